import { action, observable } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { t } from '../../../i18n/I18nManager';
import { AppEventEmitter } from '../../../shell/base/events';
import { RequestRunner } from '../../../shell/base/RequestRunner';
import { awaitPayment, driverConsume, type FuelOrder, PUSH_TIME, paymentFinder, trackPayment } from './payments';

/** Longer than a queue at the pump and the filling of a tank, in ms. */
const SCANNED_WITHIN = 30 * 60_000;

/** The code of one order. A page makes a new one for each card, so that no late answer shows the wrong one. */
export class PaymentCode {
  @observable accessor picture: string | undefined;
  private readonly runner = new RequestRunner();
  private readonly findPayment;
  private readonly pushes;
  private untilScanned: { stop(): void } | undefined;
  private isWanted = true;

  constructor(
    private readonly order: FuelOrder,
    private readonly isSeen: () => boolean,
  ) {
    this.findPayment = paymentFinder(order);
    this.pushes = AppEventEmitter.addListener('oilPayment', (news) => {
      if (news === 'accepted') this.awaitOutcome();
      // The station may scan it again.
      else if (news === 'refused') this.awaitScan();
    });
    void this.request();
  }

  get isAsking() {
    return this.runner.isRunning;
  }

  /** For a picture that did not load, too. */
  @action drop() {
    this.isWanted = false;
    this.picture = undefined;
    this.runner.hideLoading();
    this.pushes.remove();
    this.untilScanned?.stop();
  }

  private request() {
    return this.runner.run(
      () => ({
        loading: t('appDriverHint:toast.loading'),
        requestPromise: () => driverConsume(this.order),
        isWanted: () => this.isWanted,
        dealResponse: action((reply) => {
          if (!reply?.isSuccess) return Toast.fail(reply?.message || t('appDriverHint:toast.refuelingFailed'));
          this.picture = reply.data?.refuel_img_url;
          this.awaitScan();
        }),
      }),
      {
        dealCatch: (reason) =>
          Toast.fail(typeof reason === 'string' ? reason : t('appDriverHint:toast.getQrcodeFailed')),
      },
    );
  }

  /** Without a push nothing tells of the scan, so the ledger is read now and then while the code is shown. */
  private awaitScan() {
    if (!this.picture) return;
    this.untilScanned?.stop();
    const tracker = trackPayment({
      ask: async () => (this.isSeen() ? this.findPayment() : undefined),
      interval: PUSH_TIME,
      deadline: SCANNED_WITHIN,
      onUnknown() {},
    });
    this.untilScanned = tracker;
    void tracker.start();
  }

  /** It goes on when the page is left. */
  private awaitOutcome() {
    this.untilScanned?.stop();
    void awaitPayment(this.order.cardNum, this.findPayment).start();
  }
}
