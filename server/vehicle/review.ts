import type { CarAuthRecord } from '@/model/api';
import type { Driver } from '../account/records';
import type { Verdict } from '../certification/audit';
import type { PlatformState } from '../state';
import { inState } from './records';

const isWaiting = ({ auditState, changeAudit }: CarAuthRecord) =>
  auditState === 'auditing' || changeAudit === 'daiExamine';

/** The operator decides on all vehicles and changes of a driver that wait for him. Gives their number. */
export function reviewCars(state: PlatformState, driver: Driver, verdict: Verdict, refuseInfo = '行驶证照片不清晰') {
  const waiting = driver.cars.filter(isWaiting);
  const isApproved = verdict === 'audited';
  for (const car of waiting) {
    const change = state.carChanges.get(car.id);
    state.carChanges.delete(car.id);
    if (!change) Object.assign(car, inState(verdict), { refuseInfo: isApproved ? '' : refuseInfo });
    else if (isApproved) Object.assign(car, change, { changeAudit: 'yiExamine', isStart: car.isStart });
    else car.changeAudit = 'reExamine';
  }
  if (waiting.length > 0) state.hub.push(driver.phone, { method: 'Auth.Car.GetCarDetail' });
  return waiting.length;
}
