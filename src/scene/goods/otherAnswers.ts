import type { ConsignmentDetail } from '@/model/api';
import { Actions } from '@/shell/base/Actions';
import { runnerOf } from '@/shell/base/runners';
import { AuthStateStore } from '@/stores/certification/certification';

// Both first ask after an earlier answer in doubt: what he has accepted he can refuse no more, and whoever he handed it
// to would have accepted it, too.

/** For a driver who does not want to carry an assigned waybill. `onDone` runs once he has refused it. */
export function refuseWaybill(id: string, onDone: () => void) {
  if (!runnerOf(id).askAgain() && AuthStateStore.isReject())
    Actions.push('RefuseReasonPage', { ConsignmentId: id, update: onDone });
}

/** For a leader who has one of his drivers carry an assigned waybill. */
export function handOnWaybill({ id, billCode }: Pick<ConsignmentDetail, 'id' | 'billCode'>, onDone: () => void) {
  if (!runnerOf(id).askAgain()) Actions.push('MyDriver', { consignmentId: id, billCode, refreshList: onDone });
}
