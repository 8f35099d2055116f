import type { ConsignmentDetail } from '@/model/api';
import { Actions } from '@/shell/base/Actions';
import { runnerOf } from '@/shell/base/runners';
import { AuthStateStore } from '@/stores/certification/certification';

// If the answer to an acceptance was lost, both functions only ask what has become of it. A waybill that the driver has
// accepted can't be refused any more, and a transfer would give it to another driver without asking him.

/** For a driver who does not want to carry an assigned waybill. `onDone` runs once he has refused it. */
export function openRefusal(id: string, onDone: () => void) {
  if (!runnerOf(id).checkDoubt() && AuthStateStore.isReject())
    Actions.push('RefuseReasonPage', { ConsignmentId: id, update: onDone });
}

/** For a leader who has one of his drivers carry an assigned waybill. */
export function openTransfer({ id, billCode }: Pick<ConsignmentDetail, 'id' | 'billCode'>, onDone: () => void) {
  if (!runnerOf(id).checkDoubt()) Actions.push('MyDriver', { consignmentId: id, billCode, refreshList: onDone });
}
