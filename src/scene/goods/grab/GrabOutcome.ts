import { action, observable } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { DriverSearchScrambleInput } from '@/model/api';
import { BillReview } from '@/net/services';
import { AppEventEmitter } from '@/shell/base/events';
import { OutcomeTracker } from '@/shell/base/OutcomeTracker';
import { runnerOf } from '@/shell/base/runners';
import { announceWaybill, noteShown, showFailure, showGrabbed } from '@/stores/grab/grabResult';
import { awaitPush, tellsOfSuccess } from '@/stores/grab/pushedResult';
import type { Grab } from './Grab';

const POLL_INTERVAL = 1000;
const POLLS = 9;

const sayEarlierGrabbed = () => Toast.success(t('labels.earlierGrabbed' /* 您先前的抢单已成功，请在任务中查看 */));

/**
 * The platform queues a direct grab and decides later. The client polls and hears pushes, but tells the driver once.
 */
export class GrabOutcome {
  private readonly tracker: OutcomeTracker<true>;
  @observable private accessor isQueued = false;

  /**
   * To be created before the grab is sent. `leave` leads from the grab's pages to the main screen, if they are open.
   */
  constructor(
    private readonly grab: Grab,
    { randomGuid, scrambleId, carId }: DriverSearchScrambleInput,
    private readonly leave: () => boolean,
  ) {
    const search = () => BillReview.getScrambleService().driverSearchScramble({ randomGuid, scrambleId, carId });
    this.tracker = new OutcomeTracker({
      ask: async () => (await search())?.isSuccess || undefined,
      interval: POLL_INTERVAL,
      deadline: POLLS * POLL_INTERVAL,
      onResult: () => this.succeed(),
      onUnknown: () => this.giveUp(),
    });
    awaitPush((message) => this.hear(message));
  }

  /** What the driver reads while he waits. */
  get loading() {
    return this.isQueued
      ? t('appDriverHint:toast.FindGoodsUtils.row241' /* 抢单中... */)
      : t('appDriverHint:toast.loading' /* 加载中··· */);
  }

  /** To be called once the platform has, or may have, the grab. Ends when the client no longer waits for the result. */
  @action intervalDeal() {
    this.isQueued = true;
    return this.tracker.start();
  }

  /** After a failure the poll goes on: the message may have been about an earlier grab. */
  private hear(message: string) {
    if (tellsOfSuccess(message)) return this.tracker.isAwaited ? this.tracker.settle(true) : sayEarlierGrabbed();
    this.grab.choose({ isRefused: true });
    this.hideLoading();
    showFailure(message, this.grab.isTeamerScramble);
  }

  private succeed() {
    this.hideLoading();
    if (!this.grab.isTeamerScramble) return showGrabbed(this.grab.orderItem.id);
    noteShown();
    announceWaybill();
    if (this.leave()) Toast.success(t('appDriverHint:toast.receipt51' /* 转单成功 */));
    else sayEarlierGrabbed();
  }

  /** No result has come in time. If the grab succeeds later, the driver finds its waybill among his tasks. */
  private giveUp() {
    if (this.grab.isRefused) return;
    announceWaybill();
    Toast.fail(t('labels.grabNotKnown' /* 抢单结果尚未确认，请稍后在任务中查看 */));
    if (this.leave()) AppEventEmitter.emit('checkTab');
  }

  /** The push may come before the response to the grab, while the driver still sees the loading message. */
  private hideLoading() {
    runnerOf(this.grab.orderItem.id).hideLoading();
  }
}
