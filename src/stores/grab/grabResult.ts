import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter } from '@/shell/base/events';
import type { SceneKey } from '@/shell/base/scenes';
import { session } from '@/shell/base/session';

/** Words of the platform's messages. One that tells of a failure may name another driver's success. */
const SUCCESS = '成功';
const FAILURE = /失败|未成功|不成功/;

/** In ms. When a success was pushed, its order has been found by then. */
const FOUND_WITHIN = 15_000;

/** Every way out of the result's page leads to the main screen. Who is busy elsewhere keeps what he has typed there. */
const leadToResult: readonly (SceneKey | undefined)[] = ['MainScreen', 'SourceOfGoodsPage', 'GrabOrderSurePage'];

let lastGrab: ((message: string) => void) | undefined;

/**
 * The success of which the driver has read last, with the id by which he was told of it, if there was one. What is
 * pushed names no order: `pushedAt` stands until that is found.
 */
let latestSuccess: { id?: string; pushedAt?: number } | undefined;

/** A pushed result names no order, so it goes to the grab that was made last. */
export function awaitPush(hear: typeof lastGrab) {
  lastGrab = hear;
  latestSuccess = undefined;
}

session.register({ reset: () => awaitPush(undefined) });

/** Takes the hub's message about a grab, which may have been made before the client last started. */
export function receiveGrabResult(message: unknown) {
  if (typeof message !== 'string' || Actions.currentScene === 'FindGoodsResultPage') return;
  if (lastGrab) lastGrab(message);
  else if (tellsOfSuccess(message)) hearOfGrab();
  else showFailure(message, false);
}

export const tellsOfSuccess = (message: string) => message.includes(SUCCESS) && !FAILURE.test(message);

/** After a failure mostly because others have been quicker. */
export const refreshGoods = () => AppEventEmitter.emit('refreshDriver');

/** For a pushed success. The platform pushes several for one grab, of which not all have an id; he reads of it once. */
export function hearOfGrab(id?: string) {
  if (latestSuccess && (!id || !latestSuccess.id || latestSuccess.id === id)) latestSuccess.id ??= id;
  else tell({ id, pushedAt: Date.now() });
}

/** For a grab of the driver's own, paid or not, whose order is known. What was pushed just before was about this one. */
export function showGrabbed(id?: string) {
  const { pushedAt = 0, ...pushed } = latestSuccess ?? {};
  if (Date.now() - pushedAt < FOUND_WITHIN) latestSuccess = pushed;
  else tell({ id });
}

function tell(success: typeof latestSuccess) {
  latestSuccess = success;
  announceWaybill();
  Toast.success(t('appDriverHint:toast.successfulOrderGrabbing' /* 抢单成功 */));
  if (leadToResult.includes(Actions.currentScene)) Actions.push('FindGoodsResultPage', { grabOrdersResult: true });
}

export function showFailure(message: string, isTransfer: boolean) {
  refreshGoods();
  Toast.fail(
    t(
      isTransfer
        ? 'appDriverHint:toast.receipt18' /* 转单失败{{message}} */
        : 'appDriverHint:toast.receipt27' /* 抢单失败{{message}} */,
      { message },
    ),
  );
}

/** The goods have become fewer, and the tasks more. */
export function announceWaybill() {
  refreshGoods();
  AppEventEmitter.emit('PerformTasks');
}
