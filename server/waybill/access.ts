import { type Driver, roleId } from '../account/records';
import { selfOrMember } from '../fleet/records';
import { found } from '../refusal';
import type { PlatformState } from '../state';

/** Another driver's waybill is refused like one that does not exist. */
export const ownWaybill = (state: PlatformState, driver: Driver, waybillId: string) =>
  found(state.waybills.find(({ id, driverId }) => id === waybillId && driverId === roleId(driver)));

/** A driver may read his own waybills, and a fleet's leader those of his drivers. Nothing when there is none. */
export function readableWaybill(state: PlatformState, driver: Driver, waybillId: string) {
  const waybill = state.waybills.find(({ id }) => id === waybillId);
  if (waybill) selfOrMember(state, driver, waybill.driverId);
  return waybill;
}
