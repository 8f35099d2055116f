import type { ConsignmentDetail } from '@/model/api';
import { Actions } from '@/shell/base/Actions';
import { runnerOf } from '@/shell/base/runners';
import { AuthStateStore } from '@/stores/certification/certification';

// While nobody knows whether the driver has accepted the waybill, both only ask after that. If he has, he can refuse it
// no more, and another driver would get it without being asked.

/** For a driver who does not want to carry an assigned waybill. `onDone` runs once he has refused it. */
export function openRefusal(id: string, onDone: () => void) {
  if (!runnerOf(id).checkDoubt() && AuthStateStore.isReject())
    Actions.push('RefuseReasonPage', { ConsignmentId: id, update: onDone });
}

/** For a leader who has one of his drivers carry an assigned waybill. */
export function openTransfer({ id, billCode }: Pick<ConsignmentDetail, 'id' | 'billCode'>, onDone: () => void) {
  if (!runnerOf(id).checkDoubt()) Actions.push('MyDriver', { consignmentId: id, billCode, refreshList: onDone });
}
