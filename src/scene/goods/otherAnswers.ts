import { Actions } from '@/shell/base/Actions';
import { runnerOf } from '@/shell/base/runners';
import { AuthStateStore } from '@/stores/certification/certification';

/** For a driver who does not want to carry an assigned waybill. `onDone` runs once he has refused it. */
export function refuseWaybill(id: string, onDone: () => void) {
  if (!asksAfterAnswer(id) && AuthStateStore.isReject())
    Actions.push('RefuseReasonPage', { ConsignmentId: id, update: onDone });
}

/** For a leader who has one of his drivers carry an assigned waybill. */
export function handOnWaybill(id: string, onDone: () => void) {
  if (!asksAfterAnswer(id)) Actions.push('MyDriver', { consignmentId: id, refreshList: onDone });
}

/**
 * He may have accepted it already, or refused it. Since it is then no offer any more, his next answer would pass for given
 * without having arrived.
 */
function asksAfterAnswer(id: string) {
  const sent = runnerOf(id);
  if (!sent.inDoubt()) return false;
  void sent.run(() => undefined);
  return true;
}
