import type { ConsignmentDetail, OrderPayOption, SafetyCheck, TransportFee } from '@/model/api';
import { hoursFromNow } from '../dates';

export const checkedItems = {
  zhuangChe: ['车厢清洁', '轮胎与制动', '灭火器', '篷布'],
  shouChe: ['篷布', '捆扎固定', '铅封'],
};

export type CheckKind = keyof typeof checkedItems;

export const safetyCheck = (kind: CheckKind, own: Partial<SafetyCheck> = {}): SafetyCheck => ({
  carEvaluateType: kind,
  inspectTime: hoursFromNow(0),
  inspectName: '周建军',
  evaluateInfo: checkedItems[kind].map((name) => ({ name, status: name !== '灭火器' })),
  imgIds: ['pic-loading'],
  remark: kind === 'zhuangChe' ? '灭火器压力不足，已现场更换。' : '',
  ...own,
});

/** By the waybill's id. */
export const seedTransitFees = () =>
  new Map<string, TransportFee[]>().set('waybill-4', [
    { name: '装卸费', fee: 120 },
    { name: '过磅费', fee: 20 },
  ]);

/** For a waybill whose carrier asks a fee of the driver. */
export const feeAsked: Partial<ConsignmentDetail> = {
  orderPaymentIsOpen: true,
  orderPaymentName: '信息服务费',
  aggregationPayStatus: 'pay',
  aggregationPayStatus_Text: '待支付',
};

const feeStatuses = { none: '无需支付', success: '已支付', paying: '支付中', fail: '支付失败' } as const;

export type FeeStatus = keyof typeof feeStatuses;

/** The option of a fee that a driver has chosen, and how its payment stands. */
export const feeChosen = (
  { optionsName, optionsPrice }: OrderPayOption,
  status: FeeStatus,
): Partial<ConsignmentDetail> => ({
  aggregationPayStatus: status,
  aggregationPayStatus_Text: feeStatuses[status],
  carrierOrderPaymentSetName: optionsName,
  carrierOrderPaymentSetPrice: optionsPrice,
});

export const feeOptions: OrderPayOption[] = [
  { optionsId: 'fee-single', optionsName: '单趟', optionsPrice: '12.5' },
  { optionsId: 'fee-month', optionsName: '包月', optionsPrice: '200' },
];
