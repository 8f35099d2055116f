import { type LoadingToast, Toast } from 'orvik-app-basic-module';
import { t } from '../../i18n/I18nManager';
import type { DriverSearchScrambleInput } from '../../model/api';
import { BillReview } from '../../net/services';
import { Actions } from '../../shell/base/Actions';
import { AppEventEmitter } from '../../shell/base/events';
import { OutcomeTracker } from '../../shell/base/OutcomeTracker';
import { session } from '../../shell/base/session';

const POLL_INTERVAL = 1000;
const POLLS = 9;

/** Words of the platform's messages. One that tells of a failure may name another driver's success. */
const SUCCESS = '成功';
const FAILURE = /失败|未成功|不成功/;

/** A pushed result names no order, so it is taken for that of the last grab. */
let latest: GrabOutcome | undefined;

session.register({
  reset() {
    latest = undefined;
  },
});

/** The platform queues a direct grab and settles it later. Whether poll or push learns of that first, it is told once. */
export class GrabOutcome {
  private readonly tracker: OutcomeTracker<true>;
  private waiting: LoadingToast | undefined;
  private isRefused = false;

  /** To be made before the grab is sent. `leave` leads from the grab's pages to the main screen, if they are open. */
  constructor(
    { randomGuid, scrambleId, carId }: DriverSearchScrambleInput,
    private readonly isTeamerScramble: boolean,
    private readonly leave: () => boolean,
  ) {
    const ask = () => BillReview.getScrambleService().driverSearchScramble({ randomGuid, scrambleId, carId });
    this.tracker = new OutcomeTracker({
      ask: async () => (await ask())?.isSuccess || undefined,
      interval: POLL_INTERVAL,
      deadline: POLLS * POLL_INTERVAL,
      onResult: () => this.succeed(),
      onUnknown: () => this.giveUp(),
    });
    latest = this;
  }

  async intervalDeal() {
    if (!this.tracker.isAwaited) return;
    if (!this.isRefused) this.waiting = Toast.loading(t('appDriverHint:toast.FindGoodsUtils.row241'));
    await this.tracker.start();
    this.waiting?.hide();
  }

  /** After a failure the poll goes on: the message may have been about an earlier grab. */
  hear(message: string) {
    if (tellsOfSuccess(message)) return this.tracker.settle(true);
    this.isRefused = true;
    this.waiting?.hide();
    showFailure(message, this.isTeamerScramble);
  }

  private succeed() {
    if (!this.isTeamerScramble) return showGrabbed();
    announceWaybill();
    Toast.plain(t('appDriverHint:toast.receipt51'));
    this.leave();
  }

  /** Should the grab succeed after all, its waybill will stand among the tasks. */
  private giveUp() {
    if (this.isRefused) return;
    announceWaybill();
    Toast.info(t('labels.grabNotKnown'), 4);
    if (this.leave()) AppEventEmitter.emit('checkTab');
  }
}

/** Takes the hub's message about a grab, which may have been made before the client last started. */
export function receiveGrabResult(message: unknown) {
  if (typeof message !== 'string' || Actions.currentScene === 'FindGoodsResultPage') return;
  if (latest) latest.hear(message);
  else if (tellsOfSuccess(message)) showGrabbed();
  else showFailure(message, false);
}

/** For the driver's own grab, paid or not. */
export function showGrabbed() {
  announceWaybill();
  Toast.info(t('appDriverHint:toast.successfulOrderGrabbing'));
  if (Actions.currentScene !== 'FindGoodsResultPage') Actions.push('FindGoodsResultPage', { grabOrdersResult: true });
}

const tellsOfSuccess = (message: string) => message.includes(SUCCESS) && !FAILURE.test(message);

const showFailure = (message: string, isTransfer: boolean) =>
  Toast.plain(t(isTransfer ? 'appDriverHint:toast.receipt18' : 'appDriverHint:toast.receipt27', { message }), 4);

function announceWaybill() {
  AppEventEmitter.emit('refreshDriver');
  AppEventEmitter.emit('PerformTasks');
}
