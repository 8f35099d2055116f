import { Toast } from 'orvik-app-basic-module';
import { addDays, DateFormat, formatDate, now } from 'orvik-app-basic-module/dates';
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { CommonCell, type CommonCellItem } from '@/components/CommonCell';
import { CarrierCard } from '@/components/cards/CarrierCard';
import { type Bill, BillPriceUtils } from '@/components/cards/data/BillPriceUtils';
import {
  handleBankListCardCardData,
  handleBillPriceCardCardData,
  handleBillRemarksCardCardData,
  handleOilExpenditureDetailedList,
} from '@/components/cards/data/billCards';
import { handleOrderCardData, handleRobOrderCardData } from '@/components/cards/data/consignmentCards';
import { handleDeliveryInfo, handleOtherInfo } from '@/components/cards/data/infoRows';
import { getTransportCount } from '@/components/cards/data/quantities';
import { Opener, Sample } from '@/dev/Sample';
import type { ConsignmentDetail, ScrambleOrder } from '@/model/api';

const timeOf = (date: Date | number) => formatDate(date, DateFormat.second);

const order = {
  id: 'order',
  shipperName: '华鲁能源有限公司',
  carrierName: '山东鲁运物流有限公司',
  deliveryName: '日照港岚山港区',
  deliveryAddress: '山东省日照市岚山区港中路1号',
  deliveryMobileNo: '13900000011',
  deliveryDistance: '12.4km',
  receivingName: '华鲁电厂',
  receivingAddress: '山东省济南市章丘区明水街道电厂路8号',
  receivingDistance: '318km',
  orderDate: timeOf(now()),
  deliveryTime: timeOf(addDays(now(), 1)),
  receivingTime: timeOf(addDays(now(), 3)),
  telMinutes: '3分钟',
  autoEndTime: timeOf(now().getTime() + (27 * 60 + 5.5) * 60_000),
  goods: '动力煤',
  goodsName: '动力煤',
  qty: 330,
  planQty: 33,
  unitName: '吨',
  publishUnitType_Text: '吨',
  carLength: 13,
  carTypeName: '自卸车,仓栅车',
  price: '78.5',
  priceUnit_txt: '元/吨',
  isTransportPriceShow: true,
  isShowOilPrice: true,
  taxRate: 5.5,
  platFormProfits: 120,
  comment: '【调度】：需带篷布',
} satisfies ScrambleOrder;

const LONG_REMARK = '进厂须戴安全帽、穿反光背心，夜间十点以后不装货，到厂前一小时请电话联系仓库，雨天必须加盖篷布。';

const orders: ScrambleOrder[] = [order, { ...order, comment: LONG_REMARK }];

const lostBid: ScrambleOrder = {
  ...order,
  shipperName: '唐山北方钢铁贸易集团华东销售服务有限责任公司',
  orderPattern: 'cityDelivery',
  scrambleClass: 'biddingPrice',
  driverScrambleStatus_Str: '竞价失败',
  driverPrice: 76.35,
  driverQty: 33,
  price: '-1',
  autoEndTime: timeOf(addDays(now(), -1)),
  sourceOrderViaList: [{ transportViaId: 'via', name: '临沂中转仓', address: '山东省临沂市兰山区物流大道6号' }],
};

const waybill: ConsignmentDetail = {
  ...order,
  status: 'onRoad',
  status_Text: '运输中',
  statusTime: timeOf(now()),
  orderPaymentIsOpen: true,
  orderPaymentName: '信息服务费',
  aggregationPayStatus_Text: '待支付',
};

const bill = {
  settleMoney: 2579.5,
  nonPayMoney: 2579.5,
  payWayName: '钱包',
  driverName: '张三',
  plateNumber: '鲁A8K356',
};
const bills: Partial<Bill>[] = [bill, { ...bill, payStatus: 'paying' }, { ...bill, settlAccontStatus: 'cancled' }];

function billRow(row: (typeof bills)[number], position: number): CommonCellItem {
  return {
    labelText: `${BillPriceUtils.toNumCodeName(row)} ${position + 1} (${BillPriceUtils.toPayName(row)})`,
    statusText: BillPriceUtils.toPrice(row),
    statusStyle: { color: BillPriceUtils.toPriceColor(row) },
  };
}

function recordRows(): CommonCellItem[] {
  const receivable = handleBillPriceCardCardData(bill);
  const card = handleBankListCardCardData({ bankIcon: 'ABC', cardNumber: '6228480000000001234' });
  const fuel = handleOilExpenditureDetailedList(
    { orderId: 'fuel', amount: 600, depositChannel_Text: '加油', stationName: '泰安服务区', orderTime: timeOf(now()) },
    false,
  );
  return [
    ...bills.map(billRow),
    { labelText: handleBillRemarksCardCardData(bill)?.carrierRemark, statusText: receivable?.price },
    { leftIcon: { uri: card?.bankIcon }, labelText: card?.bankCardNumber },
    { labelText: fuel.describe, statusText: fuel.transactionAmount },
    { labelText: '33吨, 0.5吨/方', statusText: `${getTransportCount('square', 33, 0.5)}方` },
  ];
}

const infoRows = () =>
  [...handleDeliveryInfo(waybill, false), ...handleOtherInfo(lostBid)].map(
    ({ title, value }): CommonCellItem => ({ labelText: title, statusText: String(value), showRightIcon: false }),
  );

export default function Cards() {
  const [turn, setTurn] = useState(0);
  const onPress = () => Toast.plain('onPress');
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Sample title="Published goods">
        <CarrierCard item={handleRobOrderCardData(orders[turn % 2])} onPress={onPress} />
      </Sample>
      <Opener title="The same row with another remark" onPress={() => setTurn(turn + 1)} />
      <Sample title="A bid that was lost">
        <CarrierCard item={handleRobOrderCardData(lostBid)} isShowCallDuration={false} onPress={onPress} />
      </Sample>
      <Sample title="A waybill">
        <CarrierCard item={handleOrderCardData(waybill)} isShowDistance={false} isShowPayInfo />
      </Sample>
      <Sample title="Information rows">
        <CommonCell cellData={infoRows()} />
      </Sample>
      <Sample title="Bills, a bank card, fuel and a quantity">
        <CommonCell cellData={recordRows()} />
      </Sample>
    </ScrollView>
  );
}

const styles = StyleSheet.create({ page: { paddingHorizontal: 16, paddingBottom: 24 } });
