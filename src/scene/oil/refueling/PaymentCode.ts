import { action, observable } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { AppEventEmitter } from '@/shell/base/events';
import { RequestRunner, tellWithReason } from '@/shell/base/RequestRunner';
import { PaymentFinder } from './PaymentFinder';
import { awaitPayment, driverConsume, type FuelOrder, PUSH_TIME, trackPayment } from './payments';

/**
 * The payment code of one order. For another card the page creates a new one, so that no late answer shows the code of
 * the card before.
 */
export class PaymentCode {
  @observable accessor picture: string | undefined;
  private readonly runner = new RequestRunner();
  private readonly finder;
  private readonly pushes;
  private untilScanned: ReturnType<typeof trackPayment> | undefined;
  @observable private accessor isWanted = true;

  constructor(
    private readonly order: FuelOrder,
    private readonly isVisible: () => boolean,
  ) {
    this.finder = new PaymentFinder(order);
    this.pushes = AppEventEmitter.addListener('oilPayment', ({ state }) => {
      if (state === 'accepted') this.awaitOutcome();
      // After a refusal the station may scan the same code again.
      else if (state === 'refused') this.awaitScan();
    });
    void this.request();
  }

  get isAsking() {
    return this.runner.isRunning;
  }

  /** Removes the code. Also called when its picture fails to load. */
  @action drop() {
    this.isWanted = false;
    this.picture = undefined;
    this.pushes.remove();
    // The code may have been scanned since the ledger was last read.
    void this.untilScanned?.stopAfterLastLook();
    this.untilScanned = undefined;
  }

  private request() {
    return this.runner.run(
      () => ({
        loading: t('appDriverHint:toast.loading' /* 加载中··· */),
        requestPromise: () => driverConsume(this.order),
        isWanted: () => this.isWanted,
        dealResponse: action((reply) => {
          if (!reply?.isSuccess)
            return Toast.fail(reply?.message || t('appDriverHint:toast.refuelingFailed' /* 加油失败 */));
          this.picture = reply.data?.refuel_img_url;
          this.finder.catchUp();
          this.awaitScan();
        }),
      }),
      {
        dealCatch: (failure) =>
          tellWithReason(failure, t('appDriverHint:toast.getQrcodeFailed' /* 获取加油二维码失败 */)),
      },
    );
  }

  /** The push about the scan may be lost, so the ledger is read now and then while the code is shown. */
  private awaitScan() {
    if (!this.picture) return;
    this.untilScanned?.stop();
    this.untilScanned = trackPayment(this.finder, {
      ask: async () => (this.isVisible() ? (await this.finder.find()).orderId : undefined),
      interval: PUSH_TIME,
      deadline: Number.POSITIVE_INFINITY,
    });
    void this.untilScanned.start();
  }

  /** Once the platform has accepted the payment, the driver is told its result even if he has left the page. */
  private awaitOutcome() {
    this.untilScanned?.stop();
    void awaitPayment(this.finder).untilKnown();
  }
}
