import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail, DriverAppFee, ExceptionReport, GoodsRecord } from '@/model/api';
import { idsIn } from '@/net/fileLinks';
import { phoneDesensitization } from '@/shell/helpers/contact';
import { GoodsTextUtils, quantityOf, type ShownGoods } from './GoodsTextUtils';
import { isAtPayment, type Maybe, statusTextOf, statusTimeOf } from './texts';

type Weights = Pick<ConsignmentDetail, 'showLoadingAmount' | 'showAcceptanceAmount'>;

/** What the route card of a detail page draws: the platform's record, and whom to call at both ends. */
export interface GoodsRouteCardData extends ShownGoods, Weights {
  pickupTel?: string;
  dischargeTel?: string;
}

/** For goods that the driver has not taken yet: the telephone numbers may be masked. */
export function handleSourceCardData(record: Maybe<GoodsRecord>, isFindGoods = false): GoodsRouteCardData {
  if (!record) return {};
  const card = handleSourceTaskDetailCardData(record);
  return {
    ...card,
    pickupTel: phoneDesensitization(card.pickupTel),
    dischargeTel: phoneDesensitization(card.dischargeTel),
    ...(isFindGoods && { planQty: record.qty, unit: GoodsTextUtils.showFindUnitNameText(record) }),
    price: isFindGoods ? record.price : record.price || record.unitPrice,
  };
}

export function handleSourceTaskDetailCardData(waybill: Maybe<GoodsRecord & Weights>): GoodsRouteCardData {
  if (!waybill) return {};
  return {
    ...waybill,
    pickupTel: waybill.deliveryTel || waybill.deliveryMobileNo,
    dischargeTel: waybill.receivingTel || waybill.receivingMobileNo,
    ...quantityOf(waybill),
  };
}

export function handleCarrierProgressCardData(waybill: Maybe<Partial<ConsignmentDetail>>) {
  if (!waybill) return {};
  return {
    status: statusTextOf(waybill),
    publishTime: statusTimeOf(waybill),
    taskDescribe: isAtPayment(waybill) ? '' : waybill.statusContent,
    carNo: waybill.plateNumber,
    trailerNo: waybill.trailerPlateNumber,
  };
}

/** Goods that are reserved by telephone may have a separate number for these calls. */
const phoneOf = ({ scrambleClass, pubScrambleTel }: GoodsRecord, usual: string | undefined) =>
  (scrambleClass === 'telReserve' && pubScrambleTel) || usual;

export function handleCarrierCardData(record: Maybe<GoodsRecord>, isFindGoods: boolean) {
  if (!record) return {};
  return {
    carrierCompany: record.carrierName,
    name: record.carrierContacts || record.carrierContact,
    phone: phoneOf(record, record.carrierTel),
    orderNum: isFindGoods ? record.carrierOrderCode : record.billCode,
    carrierTypeName: t(isFindGoods ? 'components.car_341' /* 订单号 */ : 'components.car_621' /* 运单号 */),
  };
}

/** For goods that the shipper hands out himself. */
export function handleBrokerInfo(record: Maybe<GoodsRecord>) {
  if (!record) return {};
  return {
    name: record.shipperContacts,
    phone: phoneOf(record, record.shipperTel),
    orderNum: record.sourceOrderCode,
    billCode: record.billCode,
  };
}

const exceptionFields = (report: ExceptionReport) => ({
  submissionTime: report.exceptionTime ?? '',
  abnormalLabel: report.exceptionType_Text ?? '',
  abnormalDescribe: report.exceptionContent ?? '',
});

/** The card shows the first report only. */
export const handleAbnormalCardData = (reports: Maybe<readonly ExceptionReport[]>) =>
  reports?.[0] && exceptionFields(reports[0]);

export function handleAbnormalListCardData(report: Maybe<ExceptionReport>) {
  if (!report) return undefined;
  return {
    ...exceptionFields(report),
    handleTime: report.replyTime ?? '',
    handleResult: report.exceptionReply ?? '',
    imagePath: idsIn(report.attachs),
  };
}

export function handleFreightCardData(isPriceShown: boolean | undefined, freight: Maybe<DriverAppFee>) {
  if (!freight) return {};
  return {
    receivable: isPriceShown && freight.realFee,
    waitingCollect: isPriceShown && freight.nonPayMoney,
    accepted: isPriceShown && freight.alreadyPayMoney,
    remarks: freight.adjustmentRemark,
  };
}
