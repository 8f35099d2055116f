import type { ConsignmentDetail, ConsignmentEvaluateItem, Num, ScrambleOrder, VehiclesType } from '@/model/api';
import { NO_GRAB_STATE } from '@/model/statusWords';
import { GoodsTextUtils, quantityOf, type ShownGoods } from './GoodsTextUtils';
import { getTime, type Maybe, statusTextOf, statusTimeOf } from './texts';

/** What `CarrierCard` draws. The platform's records have some of these fields under other names. */
export interface ConsignmentCardData extends ShownGoods {
  publishTime?: string;
  telMinutes?: Num;
  telStartTime?: string;
  /** Who carries it, and in what. */
  driverId?: string;
  plateNumber?: string;
  vehiclesType?: VehiclesType;
}

/**
 * Makes one card for each record. When a list draws a row again with the same record, it gets the same card, whose
 * content is then not drawn again. A record that has changed is a new object.
 */
function oncePerRecord<Source extends object>(adapt: (record: Source) => ConsignmentCardData) {
  const cards = new WeakMap<Source, ConsignmentCardData>();
  return (record: Maybe<Source>): ConsignmentCardData => {
    if (!record) return {};
    const card = cards.get(record) ?? adapt(record);
    cards.set(record, card);
    return card;
  };
}

/** Published goods, and what came of the driver's grab. */
export const handleRobOrderCardData = oncePerRecord((order: ScrambleOrder) => ({
  ...order,
  status_Text: order.driverScrambleStatus_Str === NO_GRAB_STATE ? '' : order.driverScrambleStatus_Str,
  publishTime: getTime(order),
  // The title names the shipper already.
  carrierName: order.isShipperDirected ? undefined : order.carrierName,
  planQty: order.qty,
  unit: GoodsTextUtils.showFindUnitNameText(order),
}));

/** A waybill that the driver has taken. */
export const handleOrderCardData = oncePerRecord((waybill: ConsignmentDetail) => ({
  ...waybill,
  status_Text: statusTextOf(waybill),
  publishTime: statusTimeOf(waybill),
  ...quantityOf(waybill),
}));

/** A waybill that waits for the driver's answer. It has no status, since all in its list would have the same. */
export const handleOfferCardData = oncePerRecord((waybill: ConsignmentDetail) => ({
  ...handleOrderCardData(waybill),
  status_Text: '',
  publishTime: getTime(waybill),
}));

export const handleComplaintCardData = oncePerRecord((complaint: ConsignmentEvaluateItem) => ({
  ...complaint,
  publishTime: complaint.statusTime,
  ...quantityOf(complaint),
  price: complaint.settlePrice,
  priceUnit_txt: complaint.settlePriceType_Text,
}));
