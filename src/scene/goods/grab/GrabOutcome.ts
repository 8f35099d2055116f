import { type LoadingToast, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { DriverSearchScrambleInput } from '@/model/api';
import { BillReview } from '@/net/services';
import { AppEventEmitter } from '@/shell/base/events';
import { OutcomeTracker } from '@/shell/base/OutcomeTracker';
import type { RequestRunner } from '@/shell/base/RequestRunner';
import { runnerOf } from '@/shell/base/runners';
import { announceWaybill, noteShown, showFailure, showGrabbed } from '@/stores/grab/grabResult';
import { awaitPush, tellsOfSuccess } from '@/stores/grab/pushedResult';

const POLL_INTERVAL = 1000;
const POLLS = 9;

const sayEarlierGrabbed = () => Toast.success(t('labels.earlierGrabbed' /* 您先前的抢单已成功，请在任务中查看 */));

/** The platform queues a direct grab and settles it later. Whether poll or push learns of that first, it is told once. */
export class GrabOutcome {
  private readonly tracker: OutcomeTracker<true>;
  private readonly runner: RequestRunner;
  private waiting: LoadingToast | undefined;
  private isRefused = false;

  /** To be made before the grab is sent. `leave` leads from the grab's pages to the main screen, if they are open. */
  constructor(
    { randomGuid, scrambleId, carId }: DriverSearchScrambleInput,
    private readonly isTeamerScramble: boolean,
    private readonly leave: () => boolean,
    private readonly onRefused = () => {},
  ) {
    const search = () => BillReview.getScrambleService().driverSearchScramble({ randomGuid, scrambleId, carId });
    this.tracker = new OutcomeTracker({
      ask: async () => (await search())?.isSuccess || undefined,
      interval: POLL_INTERVAL,
      deadline: POLLS * POLL_INTERVAL,
      onResult: () => this.succeed(scrambleId),
      onUnknown: () => this.giveUp(),
    });
    this.runner = runnerOf(scrambleId);
    awaitPush((message) => this.hear(message));
  }

  async intervalDeal() {
    if (!this.tracker.isAwaited) return;
    this.runner.hideLoading();
    if (!this.isRefused) this.waiting = Toast.loading(t('appDriverHint:toast.FindGoodsUtils.row241' /* 抢单中... */));
    await this.tracker.start();
    this.waiting?.hide();
  }

  /** After a failure the poll goes on: the message may have been about an earlier grab. */
  private hear(message: string) {
    if (tellsOfSuccess(message)) return this.tracker.isAwaited ? this.tracker.settle(true) : sayEarlierGrabbed();
    this.isRefused = true;
    this.onRefused();
    this.waiting?.hide();
    showFailure(message, this.isTeamerScramble);
  }

  private succeed(orderId: string) {
    // The push may overtake the answer.
    this.runner.hideLoading();
    if (!this.isTeamerScramble) return showGrabbed(orderId);
    noteShown();
    announceWaybill();
    if (this.leave()) Toast.success(t('appDriverHint:toast.receipt51' /* 转单成功 */));
    else sayEarlierGrabbed();
  }

  /** Should the grab succeed after all, its waybill will stand among the tasks. */
  private giveUp() {
    if (this.isRefused) return;
    announceWaybill();
    Toast.fail(t('labels.grabNotKnown' /* 抢单结果尚未确认，请稍后在任务中查看 */));
    if (this.leave()) AppEventEmitter.emit('checkTab');
  }
}
