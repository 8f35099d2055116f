import type { ConsignmentDetail, ConsignmentEvaluateItem, GoodsRecord, Num, ScrambleOrder } from '../../../model/api';
import { NO_GRAB_STATE } from '../../../model/statusWords';
import { cloneAndAdd } from './cloneAndAdd';
import { GoodsTextUtils } from './GoodsTextUtils';
import { getComment, getTime, getWeightUnit, type Maybe, statusTextOf } from './texts';

const { showCount, showFindUnitNameText, showPriceUnitText, showUnitNameText } = GoodsTextUtils;

/** What `CarrierCard` draws. It also holds every other field of the server's record. */
export interface ConsignmentCardData extends Omit<GoodsRecord, 'price'> {
  /** The code of a waybill's status, but the text of a complaint's. */
  status?: string;
  ConsignmentId?: string;
  EvaluateStatus?: ConsignmentDetail['evaluationStatus'];
  publishTime?: string;
  autoEndTime?: string;
  pick_up_company?: string;
  pickupAddress?: string;
  pickupDistance?: Num;
  dischargeCompany?: string;
  dischargeAddress?: string;
  dischargeDistance?: Num;
  unit?: string;
  price?: Num;
  priceUnit?: string;
  telMinutes?: Num;
  telStartTime?: string;
}

/**
 * A list asks for a row's card at each drawing. The same record gives the same card, so that the row need not be
 * drawn again; a record that has changed is a new object.
 */
function oncePerRecord<Source extends object, Flags extends (boolean | undefined)[]>(
  adapt: (record: Source, ...flags: Flags) => ConsignmentCardData,
) {
  const cards = new WeakMap<Source, Record<string, ConsignmentCardData>>();
  return (record: Maybe<Source>, ...flags: Flags): ConsignmentCardData => {
    if (!record) return {};
    const byFlags = cards.get(record) ?? {};
    const key = flags.join();
    byFlags[key] ??= adapt(record, ...flags);
    cards.set(record, byFlags);
    return byFlags[key];
  };
}

const commonFields = (record: GoodsRecord) => ({
  pick_up_company: record.deliveryName,
  pickupAddress: record.deliveryAddress,
  pickupDistance: record.deliveryDistance ?? '',
  dischargeCompany: record.receivingName,
  dischargeAddress: record.receivingAddress,
  dischargeDistance: record.receivingDistance ?? '',
  goods: record.goodsName,
  comment: getComment(record.comment, true),
});

const grabStatusOf = ({ driverScrambleStatus_Str: status }: ScrambleOrder) => (status === NO_GRAB_STATE ? '' : status);

export const handleRobOrderCardData = oncePerRecord(
  (order: ScrambleOrder, isTask: boolean, showsCallDuration: boolean) =>
    cloneAndAdd(order, {
      ...commonFields(order),
      status_Text: isTask ? statusTextOf(order) : grabStatusOf(order),
      publishTime: getTime(isTask, order),
      carrierName: order.isShipperDirected ? order.shipperName : order.carrierName,
      planQty: order.qty,
      unit: showFindUnitNameText(order),
      priceUnit: showPriceUnitText(order),
      telMinutes: showsCallDuration ? order.telMinutes : '',
    }),
);

export const handleOrderCardData = oncePerRecord((waybill: ConsignmentDetail, isTask: boolean, hidesStatus?: boolean) =>
  cloneAndAdd(waybill, {
    ...commonFields(waybill),
    status_Text: hidesStatus ? '' : statusTextOf(waybill),
    ConsignmentId: waybill.id,
    EvaluateStatus: waybill.evaluationStatus,
    publishTime: getTime(isTask, waybill),
    planQty: showCount(waybill),
    unit: showUnitNameText(waybill),
    priceUnit: showPriceUnitText(waybill),
  }),
);

export const handleComplaintCardData = oncePerRecord((complaint: ConsignmentEvaluateItem) =>
  cloneAndAdd(complaint, {
    ...commonFields(complaint),
    status: complaint.status_Text,
    ConsignmentId: complaint.consignmentId,
    publishTime: complaint.statusTime,
    carrierName: complaint.shipperName,
    planQty: showCount(complaint),
    unit: getWeightUnit(complaint),
    price: complaint.settlePrice,
    priceUnit: complaint.settlePriceType_Text,
  }),
);
