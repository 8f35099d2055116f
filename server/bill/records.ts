import type { PayerAccountItem, ReceiveMoneyItem, SettleAccountItem } from '@/model/api';
import { sum } from '@/utils/decimal';
import { driverId } from '../account/records';
import { daysFromNow, hoursFromNow } from '../dates';

/** A settlement with the waybills that it pays for. */
export interface Bill extends SettleAccountItem, PayerAccountItem {
  driverId: string;
  waybills: ReceiveMoneyItem[];
}

export const paidWaybill = (consignmentCode: string, own: Partial<ReceiveMoneyItem> = {}): ReceiveMoneyItem => ({
  consignmentCode,
  goodsName: '动力煤',
  provideCompanyName: '日照港岚山港区',
  receivingCompanyName: '华鲁电厂',
  receiptTime: hoursFromNow(-3),
  mileage: '318km',
  calculateFeeType: 'sign',
  planQty: 33,
  planQty_UnitType_Text: '吨',
  truck_NetWeight: 32.86,
  truck_NetWeightUnit_Text: '吨',
  sign_NetWeight: 32.8,
  sign_NetWeightUnit_Text: '吨',
  transportPrice: 78.5,
  transportPriceType_Text: '元/吨',
  isTransportPriceShow: true,
  realFee: 2574.8,
  alreadyPayMoney: 2574.8,
  nonPayMoney: 0,
  currentPayMoney: 2574.8,
  beforAdjustmentMoney: 2574.8,
  payStatus: 'payed',
  settlAccontStatus: 'normal',
  payWayName: '线上支付',
  payWay_Text: '钱包',
  driverName: '张建国',
  plateNumber: '鲁A8K356',
  ...own,
});

export const owedWaybill = (consignmentCode: string, freight: number, own: Partial<ReceiveMoneyItem> = {}) =>
  paidWaybill(consignmentCode, {
    realFee: freight,
    alreadyPayMoney: 0,
    nonPayMoney: freight,
    currentPayMoney: freight,
    beforAdjustmentMoney: freight,
    payStatus: 'paying',
    ...own,
  });

export const totalOf = (waybills: ReceiveMoneyItem[], amount: 'realFee' | 'nonPayMoney') =>
  Number(waybills.reduce((total, waybill) => sum(total, waybill[amount]), '0'));

export const bill = (
  number: number,
  driverPhone: string,
  waybills: ReceiveMoneyItem[],
  own: Partial<Bill> = {},
): Bill => ({
  jsId: `settlement-${number}`,
  driverId: driverId(driverPhone),
  payerId: 'enterprise-carrier-1',
  payerName: '山东鲁运物流有限公司',
  settleAccountNo: `JS88${String(number).padStart(6, '0')}`,
  consignmentCount: waybills.length,
  settleMoney: totalOf(waybills, 'realFee'),
  isAdjustment: false,
  payStatus: 'payed',
  settlAccontStatus: 'normal',
  payWay_Text: '钱包',
  payWayName: '线上支付',
  payDate: daysFromNow(0),
  waybills,
  ...own,
});

const cornMerchant = { payerId: 'enterprise-shipper-3', payerName: '冀中粮油集团有限公司' };

const corn = {
  goodsName: '玉米',
  provideCompanyName: '石家庄藁城粮库',
  receivingCompanyName: '青岛黄岛饲料厂',
  mileage: '572km',
  transportPrice: 96,
  plateNumber: '鲁A7152V',
  receiptTime: hoursFromNow(-4),
};

const ofMember = { driverName: '孙立军', plateNumber: '鲁B4R905' };

const cancelled = { settlAccontStatus: 'cancled' } as const;

export const seedBills = (): Bill[] => [
  bill(1, '13800000001', [paidWaybill('YD88000002')]),
  bill(
    2,
    '13800000001',
    [
      owedWaybill('YD88000003', 3148.8, {
        ...corn,
        isAdjustment: true,
        beforAdjustmentMoney: 3168,
        adjustmentRemark: '按签收磅单调整',
      }),
    ],
    { ...cornMerchant, isAdjustment: true, payStatus: 'paying' },
  ),
  bill(3, '13800000001', [owedWaybill('YD88000003', 3168, { ...corn, ...cancelled })], {
    ...cornMerchant,
    ...cancelled,
    payStatus: 'paying',
  }),
  bill(4, '13800000004', [owedWaybill('YD87000412', 3148.8, { ...corn, ...ofMember })], {
    ...cornMerchant,
    payStatus: 'paying',
  }),
  bill(
    5,
    '13800000004',
    [
      paidWaybill('YD87000398', { ...ofMember, receiptTime: hoursFromNow(-52) }),
      paidWaybill('YD87000377', { driverName: '赵卫东', plateNumber: '鲁B6H217', receiptTime: hoursFromNow(-75) }),
    ],
    { payDate: daysFromNow(-1) },
  ),
];
