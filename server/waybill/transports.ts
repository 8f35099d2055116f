import type { ConsignmentDetail, ReceiptDetail, TransportNodeRecord, ViaLoadInput } from '@/model/api';
import { hoursFromNow } from '../dates';
import type { PlatformState } from '../state';

/** The statuses that a driver's records lead to, in their order. */
export const stages = ['loadable', 'onRoad', 'arrived', 'acceptance'] as const;

export type Stage = (typeof stages)[number];

/** What the driver has recorded of one waybill. */
export interface Transport extends Omit<ReceiptDetail, 'showLoadingAmount' | 'showAcceptanceAmount'> {
  nodes: TransportNodeRecord[];
  viaLoads: ViaLoadInput[];
}

export const nodeRecord = (node: Stage, own: Partial<TransportNodeRecord> = {}): TransportNodeRecord => ({
  node,
  transportTime: hoursFromNow(0),
  tonNumber: 0,
  unitAmount: 0,
  attachs: '',
  comment: '',
  serialNumber: stages.indexOf(node) + 1,
  remark: '',
  ...own,
});

/** A waybill that was created with a later status gets the records that must have led to it. */
export function transportOf(state: PlatformState, waybill: ConsignmentDetail) {
  const transport = state.transports.get(waybill.id) ?? {
    nodes: pastNodes(waybill),
    viaLoads: [],
    acceptanceCode: '',
    driverDeliveryTime: '',
    refusedReason: '',
    shipperRemark: '',
    carrierRemark: '',
  };
  state.transports.set(waybill.id, transport);
  return transport;
}

function pastNodes({ status, unitType, showLoadingAmount, showAcceptanceAmount }: ConsignmentDetail) {
  const weighed = (amount: unknown, attachs: string) => ({
    tonNumber: Number(amount),
    unitAmount: unitType === 'cube' ? 1 : Number(amount),
    attachs,
  });
  const own = {
    loadable: { transportTime: hoursFromNow(-31) },
    onRoad: { transportTime: hoursFromNow(-30), ...weighed(showLoadingAmount, 'pic-loading') },
    arrived: { transportTime: hoursFromNow(-6) },
    acceptance: { transportTime: hoursFromNow(-5), ...weighed(showAcceptanceAmount, 'pic-unloading') },
  };
  return stages.slice(0, stages.indexOf(status as Stage) + 1).map((stage) => nodeRecord(stage, own[stage]));
}

/** For a waybill that leads past two further places. */
export function viaPoints(waybillId: string): Partial<ConsignmentDetail> {
  const transprotViaList = [
    { transportViaId: `${waybillId}-via-1`, name: '莒县中转库', address: '山东省日照市莒县工业园区12号' },
    { transportViaId: `${waybillId}-via-2`, name: '沂源货场', address: '山东省淄博市沂源县南麻街道货场路3号' },
  ];
  return { orderPattern: 'via', transprotViaList, currentViaId: plannedId(`${waybillId}-via-1`) };
}

/** A via point has one id in the order's plan, and another once the driver is there. */
export const plannedId = (transportViaId: string) => `planned-${transportViaId}`;
