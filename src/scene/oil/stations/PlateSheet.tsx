import { OnceTouch, px2dp, space } from 'orvik-app-basic-module';
import { CommonList, type ListItem, PagedQuery, PageSize } from 'orvik-app-basic-module/list';
import { useRef, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Sheet } from '@/components/Sheet';
import { t } from '@/i18n/I18nManager';
import type { OilCardCarItem } from '@/model/api';
import { BillReview } from '@/net/services';
import { colors, textStyles, whiteCard } from '@/shell/base/theme';
import { getByColor, getIconByColor } from '@/stores/certification/plates';
import { stationStyles } from './stationParts';

const vehicleList = () =>
  new PagedQuery<OilCardCarItem>({
    pageSize: PageSize.short,
    request: ({ filter, skipCount, maxResultCount }) =>
      BillReview.getOilCardServiceServiceProxy().getOilCardCarList({
        plateNumber: filter.key,
        skipCount,
        maxResultCount,
      }),
  });

/** Asks which vehicle is to be refuelled. */
export function PlateSheet({ onPick }: { onPick: (plateNumber: string) => void }) {
  const [vehicles] = useState(vehicleList);
  const typed = useRef('');
  const search = () => vehicles.search(typed.current);
  return (
    <Sheet
      title={t('labels.choosePlateToRefuel' /* 选择加油车牌号 */)}
      height={500}
      ground={colors.page}
      isScrolled={false}
    >
      <CommonList
        list={vehicles}
        isShowSearch
        changeText={(text) => {
          typed.current = text;
        }}
        endView={
          <OnceTouch style={styles.search} onPress={search}>
            <Text style={textStyles.link}>{t('components.sea_64' /* 搜索 */)}</Text>
          </OnceTouch>
        }
        renderItem={({ item }: ListItem<OilCardCarItem>) => (
          <Plate car={item} onPress={() => onPick(item.plateNumber)} />
        )}
        separator={null}
      />
    </Sheet>
  );
}

function Plate({ car, onPress }: { car: OilCardCarItem; onPress: () => void }) {
  const facts = [
    t('mine.def_74' /* 载重：{{carryCapacity}}吨 */, { carryCapacity: car.carryCapacity ?? '' }),
    t('mine.car_102' /* 牌照：{{plateType}} */, { plateType: car.plateType ?? '' }),
    t('mine.car_105' /* 车辆类型：{{carType}} */, { carType: car.carType ?? '' }),
  ];
  return (
    <OnceTouch style={styles.card} onPress={onPress}>
      <View style={[stationStyles.row, styles.head]}>
        <Image source={getIconByColor(car.color)} style={styles.icon} resizeMode="contain" />
        <Text style={textStyles.title}>{car.plateNumber}</Text>
        <Text style={[textStyles.value, { color: getByColor(car.color) }]}>{car.color}</Text>
      </View>
      <View style={stationStyles.wrapping}>
        {facts.map((fact) => (
          <Text key={fact} style={styles.fact}>
            {fact}
          </Text>
        ))}
      </View>
    </OnceTouch>
  );
}

const styles = StyleSheet.create({
  search: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  card: { ...whiteCard, gap: space.m },
  head: { paddingBottom: space.m, borderBottomWidth: 1, borderColor: colors.separator },
  icon: { width: px2dp(22), height: px2dp(22) },
  fact: {
    ...textStyles.note,
    paddingHorizontal: space.s,
    paddingVertical: px2dp(2),
    color: colors.textSoft,
    backgroundColor: colors.separator,
  },
});
