import { when } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { inBackground } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import type { SceneKey } from '@/shell/base/scenes';
import { session } from '@/shell/base/session';
import { GlobalModalStore } from '@/shell/modals/notices';

/** Every way out of the result's page leads to the main screen. Who is busy elsewhere keeps what he has typed there. */
const leadToResult: readonly (SceneKey | undefined)[] = ['MainScreen', 'SourceOfGoodsPage', 'GrabOrderSurePage'];

/** After a failure mostly because others have been quicker. */
export const refreshGoods = () => AppEventEmitter.emit('refreshDriver');

/** In ms. The client hears of a success in several ways, and in all of them within this time. */
const ALL_HEARD_WITHIN = 15_000;

/** When the driver last read of a success. */
let shownAt = 0;

session.register({
  reset() {
    shownAt = 0;
  },
});

/** Whether he has read of a success since that moment, or so shortly before it that one heard of then is the same. */
export const wasShownAbout = (heardAt: number) => heardAt - shownAt < ALL_HEARD_WITHIN;

export function noteShown() {
  shownAt = Date.now();
}

/** For a grab of the driver's own, paid or not. Of which order is not always known. */
export function showGrabbed(orderId?: string) {
  noteShown();
  announceWaybill();
  const show = () => showResult(orderId);
  if (GlobalModalStore.isCanShowGlobalModal) show();
  // The start, and an advert after it, would take the page along.
  else inBackground(session.during(when(() => GlobalModalStore.isCanShowGlobalModal)), show);
}

/** The order or the waybill that a scene with these parameters is about, if any. */
export const subjectOf = ({ item, billCode = item?.id }: { item?: { id?: string }; billCode?: string }) => billCode;

function showResult(orderId?: string) {
  const areOthers = (params: object) => orderId !== undefined && (subjectOf(params) ?? orderId) !== orderId;
  // Whoever looks at other goods by now, or bids for them, would take it for a success with those.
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
  // The confirmation would invite him to pay and to grab once more, if only by its open dialog.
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

/** The goods have become fewer, and the tasks more. */
export function announceWaybill() {
  refreshGoods();
  AppEventEmitter.emit('PerformTasks');
}
