import { when } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { inBackground } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import type { SceneKey } from '@/shell/base/scenes';
import { session } from '@/shell/base/session';
import { GlobalModalStore } from '@/shell/modals/notices';

/**
 * The result page opens only over these scenes. It always leads on to the main screen, and a driver who is busy on
 * another page would lose what he has typed there.
 */
const leadToResult: readonly (SceneKey | undefined)[] = ['MainScreen', 'SourceOfGoodsPage', 'GrabOrderSurePage'];

/** Reloads the goods on offer. After a failed grab that is needed, since others have mostly been quicker. */
export const refreshGoods = () => AppEventEmitter.emit('refreshDriver');

/** In ms. The client may hear of one success in several ways, and then hears of it in all of them within this time. */
const ALL_HEARD_WITHIN = 15_000;

/** When the driver was last told of a success. */
let shownAt = 0;

session.register({
  reset() {
    shownAt = 0;
  },
});

/**
 * Whether the driver has been told of a success after `heardAt`, or so shortly before it that both are the same one.
 */
export const wasShownAbout = (heardAt: number) => heardAt - shownAt < ALL_HEARD_WITHIN;

export function noteShown() {
  shownAt = Date.now();
}

/** Tells the driver that his own grab has succeeded, paid or not. The client does not always know for which order. */
export function showGrabbed(orderId?: string) {
  noteShown();
  announceWaybill();
  const show = () => showResult(orderId);
  if (GlobalModalStore.isCanShowGlobalModal) show();
  // While the client starts or shows its advert, the result page would close together with these.
  else inBackground(session.during(when(() => GlobalModalStore.isCanShowGlobalModal)), show);
}

/** The order or the waybill that a scene with these parameters is about, if any. */
export const subjectOf = ({ item, billCode = item?.id }: { item?: { id?: string }; billCode?: string }) => billCode;

function showResult(orderId?: string) {
  const areOthers = (params: object) => orderId !== undefined && (subjectOf(params) ?? orderId) !== orderId;
  // A driver who looks at other goods by now, or bids for them, would think that he has got those.
  const isAmongOthers = areOthers(Actions.currentParams);
  Toast.success(
    t(
      isAmongOthers
        ? 'labels.earlierGrabbed' /* 您先前的抢单已成功，请在任务中查看 */
        : 'appDriverHint:toast.successfulOrderGrabbing' /* 抢单成功 */,
    ),
  );
  if (!isAmongOthers && leadToResult.includes(Actions.currentScene))
    Actions.push('FindGoodsResultPage', { grabOrdersResult: true });
  // An open confirmation page, or its dialog, would invite the driver to pay and to grab once more.
  Actions.closeAll('GrabOrderSurePage', (params) => !areOthers(params));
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

/** Reloads the lists: there are fewer goods on offer, and the driver has a new waybill. */
export function announceWaybill() {
  refreshGoods();
  AppEventEmitter.emit('PerformTasks');
}
