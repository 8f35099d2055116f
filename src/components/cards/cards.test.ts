import type { ConsignmentDetail, ReceiveMoneyItem, ScrambleOrder } from '@/model/api';
import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { type Bill, BillPriceUtils } from './data/BillPriceUtils';
import * as billCards from './data/billCards';
import * as consignmentCards from './data/consignmentCards';
import * as detailCards from './data/detailCards';
import * as infoRows from './data/infoRows';
import { getInputLimit, getTransportTonCount } from './data/quantities';
import { getComment, getTransitDayTips } from './data/texts';

const Cards = { ...consignmentCards, ...detailCards, ...infoRows, ...billCards };

const NOT_SET = '0001-01-01 00:00:00';

const valuesOf = (rows: { title: string; value: unknown }[]) => rows.map(({ title, value }) => `${title} ${value}`);

afterEach(() => ServerSettingStore.setData([]));

describe('consignment cards', () => {
  const order: ScrambleOrder = Object.freeze({
    id: 'order',
    orderDate: '2024-04-30 09:00:00',
    deliveryTime: '2024-05-01 08:00:00',
    receivingTime: '2024-05-03 08:00:00',
    qty: 330,
    planQty: 100,
    scrambleCarQty: 33,
    publishUnitType: 'cube',
    publishUnitType_Text: '车',
    unitName: '吨',
  });

  test.each([
    [{}, '2024-05-01 ~ 2024-05-03'],
    [{ deliveryTime: NOT_SET }, '2024-04-30 发布'],
    [{ receivingTime: NOT_SET }, '2024-04-30 发布'],
    [{ receivingTime: undefined, orderDate: undefined }, ''],
  ])('goods with %j show the time "%s"', (times, shown) => {
    expect(Cards.handleRobOrderCardData({ ...order, ...times }).publishTime).toBe(shown);
  });

  test('goods show what was published, a waybill what one vehicle carries', () => {
    const unassigned = { ...order, driverScrambleStatus_Str: '未指定' };
    expect(Cards.handleRobOrderCardData(unassigned)).toMatchObject({
      id: 'order',
      planQty: 330,
      unit: '车',
      status_Text: '',
    });
    const waybill = { ...order, statusTime: '2024-05-01 08:30:15' } as ConsignmentDetail;
    expect(Cards.handleOrderCardData(waybill)).toMatchObject({
      planQty: 33,
      unit: '吨',
      publishTime: '2024-05-01 08:30',
    });
  });

  test('a confirmed receipt shows the state of the payment, and an offer no status', () => {
    const waybill = {
      id: '',
      status_Text: '已签收',
      payStatus_Text: '待收款',
      receiptStatus: 'shipperConfirm',
    } as const;
    expect(Cards.handleOrderCardData(waybill).status_Text).toBe('待收款');
    expect(Cards.handleOfferCardData(waybill).status_Text).toBe('');
  });

  test.each([
    [{ status_Text: '已签收' }, '2024-05-01 08:30'],
    [{ receiptStatus: 'shipperConfirm', lastPayTime_Text: '2024-05-06 10:26:00' }, '2024-05-06 10:26'],
    [{ receiptStatus: 'shipperConfirm' }, '2024-05-01 08:30 签收'],
  ] as const)('the list and the page of a waybill with %j say "%s"', (own, time) => {
    const waybill = { id: '', statusTime: '2024-05-01 08:30:15', ...own };
    const shown = [Cards.handleOrderCardData(waybill), Cards.handleCarrierProgressCardData(waybill)];
    expect(shown.map(({ publishTime }) => publishTime)).toEqual([time, time]);
  });

  test('a truckload is the same wherever a waybill is shown', () => {
    const truckload = { planQty: 33, scrambleCarQty: 1, publishUnitType: 'cube', unitType: 'cube', unitName: '车' };
    const { handleOrderCardData, handleOfferCardData, handleComplaintCardData } = Cards;
    const { handleSourceCardData, handleSourceTaskDetailCardData, handleDeliveryInfo } = Cards;
    const cards = [handleOrderCardData, handleOfferCardData, handleComplaintCardData];
    for (const adapt of [...cards, handleSourceCardData, handleSourceTaskDetailCardData])
      expect(adapt(truckload as never)).toMatchObject({ planQty: 1, unit: '车' });
    expect(valuesOf(handleDeliveryInfo(truckload as never, true))).toEqual(['任务数量 1车']);
  });

  test('a card is computed once for a record', () => {
    const card = Cards.handleRobOrderCardData(order);
    expect(Cards.handleRobOrderCardData(order)).toBe(card);
    expect(Cards.handleRobOrderCardData({ ...order, qty: 1 }).planQty).toBe(1);
  });
});

test('a remark is shown without the names of who wrote it, and with its own headings', () =>
  expect(getComment('【调度】： 带篷布 [货主]:轻放 [易碎]【严禁】：超载')).toBe('带篷布 轻放 [易碎]【严禁】：超载'));

test('a remark that opens many brackets does not hold the client up', () => {
  const start = performance.now();
  getComment('['.repeat(200_000));
  expect(performance.now() - start).toBeLessThan(1000);
});

test('telephone numbers are masked until the goods are taken', () => {
  ServerSettingStore.setData([{ key: 'ContactInfoDesensitization', value: '1' }]);
  const record = { deliveryTel: '', deliveryMobileNo: '13900000011' };
  expect(Cards.handleSourceCardData(record).pickupTel).toBe('139****0011');
  expect(Cards.handleSourceTaskDetailCardData(record).pickupTel).toBe('13900000011');
});

test.each([
  [{ scrambleClass: 'telReserve', pubScrambleTel: '0531-88886666' }, '0531-88886666'],
  [{ scrambleClass: 'telReserve', pubScrambleTel: '' }, '13900000001'],
  [{ scrambleClass: 'none', pubScrambleTel: '0531-88886666' }, '13900000001'],
] as const)('whoever hands out goods with %j is called at %s', (own, phone) => {
  const record = { carrierTel: '13900000001', shipperTel: '13900000001', ...own };
  const shown = [Cards.handleCarrierCardData(record, false), Cards.handleBrokerInfo(record)];
  expect(shown).toMatchObject([{ phone }, { phone }]);
});

test('no adapter fails for a missing record, or writes "undefined" or "NaN" for a missing field', () => {
  const adapters = Object.entries(Cards).filter(([name]) => /^handle(?!Freight)/.test(name));
  for (const [name, adapt] of adapters as [string, (record: unknown) => unknown][]) {
    expect([undefined, {}, []]).toContainEqual(adapt(undefined));
    expect(name + JSON.stringify([adapt({ isAdjustment: true })])).not.toMatch(/undefined|NaN/);
  }
});

describe('information rows', () => {
  test('only what the record has, in order', () => {
    const record = {
      goods: '玉米',
      planQty: 33,
      unitName: '吨',
      deliveryTime: NOT_SET,
      lossRate: 3,
      lossUnit_Text: '‰',
      riseWeight: '0.00',
      moreCompensation: '0.00',
      moreCompensationMultiple: 0,
      payWay: 'none',
      payWay_Text: '无',
      capacity: 31.12345,
    } as const;
    expect(valuesOf(Cards.handleDeliveryInfo(record, true))).toEqual([
      '货品名称 玉米',
      '任务数量 33吨',
      '损耗阈值 3‰',
      '载重 31.1235 吨',
    ]);
  });

  test('a bid has its units and an exact total, and no rows without a price', () => {
    const bid = { scrambleClass: 'biddingPrice', driverScrambleStatus_Str: '竞价中', driverQty: 1.15 } as const;
    expect(valuesOf(Cards.handleOtherInfo(bid))).toEqual(['抢单状态 竞价中']);
    const units = { publishUnitType_Text: '吨', priceUnit_txt: '元/吨' };
    expect(valuesOf(Cards.handleOtherInfo({ ...bid, ...units, driverPrice: 1.1 }))).toEqual([
      '抢单状态 竞价中',
      '报价金额 1.1元/吨',
      '抢单数量 1.15吨',
      '报价总价 1.27',
    ]);
  });

  test.each<[Partial<ConsignmentDetail>, string]>([
    [{ status: 'loadable' }, '2天'],
    [{ status: 'onRoad' }, '2024-05-03 08:00:00截止'],
    [{ status: 'onRoad', receivingTime: NOT_SET }, ''],
    [{ arrivedTime: '2024-05-03 08:00:00' }, '准时'],
    [{ arrivedTime: '2024-05-03 08:00:01' }, '超时'],
    [{ arrivedTime: NOT_SET }, ''],
  ])('the transit time of %j is "%s"', (waybill, tip) => {
    const record = { transitDay: 2, receivingTime: '2024-05-03 08:00:00', ...waybill };
    expect(getTransitDayTips(record, false)).toBe(tip);
  });
});

test.each<[Partial<ConsignmentDetail>, number, number]>([
  [{}, 0, 99],
  [{ unitType: 'cube', proportion: 0.5 }, 10, 99],
  [{ unitType: 'square', proportion: 0.5 }, 5, 198],
  [{ unitType: 'other', proportion: '0.7' }, 7, 141.4286],
  [{ unitType: 'square' }, 0, Number.POSITIVE_INFINITY],
  [{ unitType: 'square', proportion: '0' }, 0, Number.POSITIVE_INFINITY],
])('10 units of %j weigh %d tonnes, and %d may be entered', (waybill, tonnes, limit) => {
  expect([getTransportTonCount(waybill, '10'), getInputLimit(waybill, 'cargoTruck')]).toEqual([tonnes, limit]);
});

describe('bills', () => {
  test.each<[Partial<Bill & ReceiveMoneyItem>, string[]]>([
    [{}, ['+120.50', '钱包']],
    [{ payStatus: 'paying' }, ['收款中', '120.50']],
    [{ payStatus: 'payedToPlatform' }, ['收款中', '120.50']],
    [{ payStatus: 'payFail' }, ['待收款', '120.50']],
    [{ payStatus: 'partSuccess' }, ['120.50', '钱包']],
    [{ payStatus: 'partSuccess', receivedPart: 40, alreadyPayMoney: '40' }, ['+40.00', '钱包']],
    // Earlier settlements have paid for the same waybill, too.
    [{ payStatus: 'partSuccess', receivedPart: 120.5, alreadyPayMoney: 300 }, ['+120.50', '钱包']],
    [{ payStatus: 'paying', settlAccontStatus: 'cancled' }, ['已作废', '120.50']],
    [{ settleMoney: undefined, nonPayMoney: undefined }, ['', '钱包']],
    // More has been deducted than the freight was.
    [{ settleMoney: -80, nonPayMoney: '-80' }, ['-80.00', '钱包']],
  ])('%j in the tab and on the card', (state, shown) => {
    const bill = { settleMoney: '120.5', nonPayMoney: 120.5, currentPayMoney: 120.5, payWayName: '钱包', ...state };
    const card = Cards.handleBillPriceCardCardData(bill);
    expect([BillPriceUtils.toPrice(bill), BillPriceUtils.toPayName(bill)]).toEqual(shown);
    expect([card?.price, card?.payName]).toEqual(shown);
  });

  test.each([
    [
      { isAdjustment: true, beforAdjustmentMoney: 2600, adjustmentRemark: '亏吨' },
      '张三·鲁A·8K356; 调账前运费总价2600.00元，亏吨',
    ],
    [{ plateNumber: undefined, adjustmentRemark: '亏吨' }, '张三; 亏吨'],
    [{ plateNumber: '413790555' }, '张三·413790555'],
  ])('a bill with %j has the remark "%s"', (own, carrierRemark) => {
    const bill = { driverName: '张三', plateNumber: '鲁A8K356', ...own };
    expect(Cards.handleBillRemarksCardCardData(bill)).toEqual({ carrierRemark });
  });

  test.each([
    ['load', 32.8, '32.86吨'],
    ['sign', 32.8, '32.8吨'],
    ['minWeight', 32.8, '32.8吨'],
    ['minWeight', 32.9, '32.86吨'],
    ['minWeight', undefined, '33吨'],
    [undefined, 32.8, '33吨'],
  ] as const)('a freight by %s, with %s t signed for, shows %s', (calculateFeeType, sign_NetWeight, weight) => {
    const weights = { planQty: 33, truck_NetWeight: 32.86, sign_NetWeight };
    const units = { planQty_UnitType_Text: '吨', truck_NetWeightUnit_Text: '吨', sign_NetWeightUnit_Text: '吨' };
    expect(Cards.handleBillAddressCardCardData({ ...weights, ...units, calculateFeeType })?.weight).toBe(weight);
  });

  test.each([
    ['6228480000000001234', '6228*********1234'],
    ['1234567890', '12347890'],
  ])('the card number %s is shown as %s', (cardNumber, shown) => {
    expect(Cards.handleBankListCardCardData({ cardNumber })?.bankCardNumber).toBe(shown);
  });
});
