import { CommonList, type ListItem, PagedQuery } from 'orvik-app-basic-module/list';
import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { CarrierCard } from '@/components/cards/CarrierCard';
import { type ConsignmentCardData, handleOrderCardData } from '@/components/cards/data/consignmentCards';
import { Opener } from '@/dev/Sample';

const COUNT = 10_000;
const PAGE_SIZE = 20;
/** The benchmark measures frames in so many cards at either end. In between the pages are larger, to save time. */
const MEASURED = 100;
const LARGE_PAGE_SIZE = 200;

const sizeOfPageAt = (first: number) => (first < MEASURED || first >= COUNT - MEASURED ? PAGE_SIZE : LARGE_PAGE_SIZE);

/** The same ten thousand waybills in our list and in the platform's plain one. The benchmark scrolls both. */
export default function LongLists() {
  const [kind, setKind] = useState<keyof typeof lists>();
  if (kind)
    return (
      <View style={styles.page} testID="list">
        {lists[kind]}
      </View>
    );
  return (['CommonList', 'FlatList'] as const).map((kind) => (
    <Opener key={kind} title={kind} onPress={() => setKind(kind)} />
  ));
}

function PlainList() {
  const [rows, setRows] = useState(() => waybillsFrom(0));
  const addPage = () => setRows((held) => (held.length < COUNT ? [...held, ...waybillsFrom(held.length)] : held));
  return (
    <FlatList
      style={styles.margins}
      data={rows}
      renderItem={renderCard}
      onEndReached={addPage}
      onEndReachedThreshold={0.1}
    />
  );
}

const waybills: PagedQuery<ConsignmentCardData> = new PagedQuery({
  async request({ skipCount }) {
    const first = skipCount === 0 ? 0 : waybills.rows.length;
    return { items: first < COUNT ? waybillsFrom(first) : [], hasMore: first < COUNT };
  },
});

const renderCard = ({ item, index }: ListItem<ConsignmentCardData>) => (
  <View>
    <Text>{`第${index + 1}单`}</Text>
    <CarrierCard item={item} />
  </View>
);

const lists = {
  CommonList: <CommonList list={waybills} renderItem={renderCard} separator={null} />,
  FlatList: <PlainList />,
};

/** One page. Every third card has a remark, so that they differ in height. */
const waybillsFrom = (first: number) =>
  Array.from({ length: sizeOfPageAt(first) }, (_, offset) =>
    handleOrderCardData({
      id: `waybill-${first + offset}`,
      status: 'onRoad',
      status_Text: '运输中',
      statusTime: '2024-03-05 08:30:00',
      shipperName: '华鲁能源有限公司',
      carrierName: '山东鲁运物流有限公司',
      deliveryName: '日照港岚山港区',
      deliveryAddress: '山东省日照市岚山区港中路1号',
      receivingName: '华鲁电厂',
      receivingAddress: '山东省济南市章丘区明水街道电厂路8号',
      goodsName: '动力煤',
      planQty: 20 + offset,
      unitName: '吨',
      price: '78.5',
      isTransportPriceShow: true,
      comment: offset % 3 === 0 ? '需带篷布，到厂前一小时请电话联系仓库' : '',
    }),
  );

const styles = StyleSheet.create({ page: { flex: 1 }, margins: { marginHorizontal: 16 } });
