import { Actions } from '@/shell/base/Actions';
import { runnerOf } from '@/shell/base/runners';
import { AuthStateStore } from '@/stores/certification/certification';

// Both first ask after an earlier answer in doubt. Once he has accepted or refused the waybill it is no offer any more,
// so a later answer would pass for given without having arrived.

/** For a driver who does not want to carry an assigned waybill. `onDone` runs once he has refused it. */
export function refuseWaybill(id: string, onDone: () => void) {
  if (!runnerOf(id).askAgain() && AuthStateStore.isReject())
    Actions.push('RefuseReasonPage', { ConsignmentId: id, update: onDone });
}

/** For a leader who has one of his drivers carry an assigned waybill. */
export function handOnWaybill(id: string, onDone: () => void) {
  if (!runnerOf(id).askAgain()) Actions.push('MyDriver', { consignmentId: id, refreshList: onDone });
}
