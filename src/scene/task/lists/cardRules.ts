import type { ActionButtonProps } from '@/components/buttons/ActionButton';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail } from '@/model/api';
import { Actions } from '@/shell/base/Actions';
import type { DialogConfig } from '@/shell/modals/dialogConfig';
import { settings } from '@/shell/settings/settings';
import { isShowButton } from '@/stores/certification/certification';
import { CarTeamStore } from '@/stores/fleet/CarTeamStore';
import { isBeforeLoading, nextNode, nodeText } from '@/stores/waybill/nodes';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';
import { TaskCardActions } from './taskActions';

export interface CardAction {
  text: string;
  type?: ActionButtonProps['type'];
  /** What the driver must confirm first, since he cannot take the action back. */
  question?: DialogConfig;
  onPress(): void;
}

/** The buttons of an accepted waybill's card. Beside the node button one action has room; several go into a sheet. */
export function actionsOf(waybill: ConsignmentDetail, done: () => void) {
  const { status, pickUpQrCode, sourceOrderPattern, signResult } = waybill;
  const isOwn = isShowButton(waybill.driverId);
  const awaitsLoading = isBeforeLoading(waybill);
  const actions: CardAction[] = [];
  if (awaitsLoading && CarTeamStore.isCancarTeamChangePeopleAndCar)
    actions.push({
      text: t('receipt.sou_492' /* 转单 */),
      type: 'themed',
      onPress: () => TaskCardActions.transferOrder(waybill, done),
    });
  if (isOwn && pickUpQrCode && status !== 'acceptance' && status !== 'carrierRefused')
    actions.push({
      text: t('task.acc_269' /* 提单二维码 */),
      type: 'themed',
      onPress: () => Actions.push('OrderQRCode', { item: waybill }),
    });
  if (isOwn && status === 'acceptance' && sourceOrderPattern === 'varel' && signResult === 'none')
    actions.push({
      text: t('task.acc_285' /* 签收 */),
      type: 'main',
      onPress: () => TaskCardActions.clickUpload(waybill, done),
    });
  if (isOwn && awaitsLoading && settings.isOpenDriverCancelConsignment) {
    const onPress = () => TaskCardActions.clickCancelConsignment(waybill, done);
    actions.push({ text: t('task.acc_306' /* 取消运输 */), question: cancellationOf(waybill), onPress });
  }
  return { hasNodeButton: isOwn, actions };
}

/** The button that keeps the transport is not called "取消" (cancel), which could be read as a yes. */
const cancellationOf = (waybill: ConsignmentDetail): DialogConfig => ({
  title: t('labels.cancelTransport' /* 确定取消运输？ */),
  content: t('labels.cancelledTransport' /* {{goods}} {{from}} → {{t… */, {
    goods: waybill.goodsName ?? waybill.goods ?? '',
    from: waybill.deliveryName || waybill.deliveryAddress || '',
    to: waybill.receivingName || waybill.receivingAddress || '',
  }),
  cancelText: t('labels.keepTransport' /* 暂不取消 */),
  isDestructive: true,
});

/** The driver's places in the queues, as long as he has to wait for his loading. */
export function lineUpOf(waybill: ConsignmentDetail) {
  const node = nextNode(waybill);
  if (!TaskProcessStore.isLoadLineup || (node !== 'load' && node !== 'arriveLoading')) return '';
  const { isSkipDriverAcceptNode, isOpenGoingLoadNode } = settings;
  const accepted = isSkipDriverAcceptNode ? '' : `${t('task.acc_294' /* 接单数 */)}:${waybill.acceptLineUpNum ?? 0}`;
  const waiting = isOpenGoingLoadNode ? `${t('task.acc_297' /* 排队数 */)}:${waybill.lineUpNum ?? 0}` : '';
  return `${accepted} ${waiting}`.trim();
}

/** Where drivers line up, a tap on the card leads straight to the queue. */
export const startingNodeOf = (waybill: ConsignmentDetail) =>
  TaskProcessStore.isLoadLineup && nextNode(waybill) === 'load' ? nodeText('load') : undefined;

/** The button of a finished waybill; nothing for another driver's. */
export function evaluationTextOf({ driverId, status, evaluationStatus }: ConsignmentDetail) {
  if (!isShowButton(driverId) || status !== 'acceptance') return undefined;
  return t(
    evaluationStatus === 'none' || evaluationStatus === 'unevaluated'
      ? 'task.hav_149_1' /* 待评价 */
      : 'task.hav_149_2' /* 已评价 */,
  );
}
