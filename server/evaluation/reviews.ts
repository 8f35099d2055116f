/** What a shipper and the operator do about a driver's signed waybills. Each gives the code of the waybill it took. */
import type { ConsignmentDetail } from '@/model/api';
import { type Driver, roleId } from '../account/records';
import type { PlatformState } from '../state';
import { type Evaluation, praise, shippersComplaint } from './records';

export const signedWaybills = (state: PlatformState, driver: Driver | undefined) =>
  state.waybills.filter(({ driverId, status }) => driver && driverId === roleId(driver) && status === 'acceptance');

export const evaluationOf = (state: PlatformState, waybill: ConsignmentDetail, side: string) =>
  state.evaluations.find(({ consignmentId, direction }) => consignmentId === waybill.id && direction === side);

/** The shipper judges a signed waybill that he has not judged yet. If there is none, he judges the first one anew. */
const shipperSays = (say: (consignmentId: string) => Evaluation) => (state: PlatformState, phone: string) => {
  const signed = signedWaybills(state, state.driverWithPhone(phone));
  const waybill = signed.find((one) => !evaluationOf(state, one, 'shipper')) ?? signed[0];
  if (!waybill) return undefined;
  const earlier = evaluationOf(state, waybill, 'shipper');
  if (earlier) state.evaluations.splice(state.evaluations.indexOf(earlier), 1);
  state.evaluations.push(say(waybill.id));
  return waybill.billCode;
};

const operatorHandles = (side: string, verdict: Partial<Evaluation>) => (state: PlatformState, phone: string) => {
  for (const waybill of signedWaybills(state, state.driverWithPhone(phone))) {
    const complaint = evaluationOf(state, waybill, side);
    if (complaint?.handleStatus !== 'pendingDisposal') continue;
    Object.assign(complaint, { handleStatus: 'processed', ...verdict });
    return waybill.billCode;
  }
  return undefined;
};

export const evaluationReviews = {
  praise: shipperSays(praise),
  complain: shipperSays(shippersComplaint),
  upholdDrivers: operatorHandles('driverToShipper', {
    statement: '当天卸货车辆较多，已调整排队办法。',
    handleResult_Text: '投诉成立',
    examineReason: '经核实情况属实，已扣减货主信用分。',
  }),
  dismissShippers: operatorHandles('shipper', {
    handleResult_Text: '投诉不成立',
    examineReason: '经核实为道路封闭所致，不扣分。',
  }),
};
