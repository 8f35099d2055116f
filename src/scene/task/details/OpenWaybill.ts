import { action, observable, observableRef } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail, DriverAppFee, DriverAppFeeItem, ExceptionReport, TransportFee } from '@/model/api';
import { WHOLE_LIST } from '@/net/endpoint';
import { nothingIfGone } from '@/net/replies';
import { BillReview } from '@/net/services';
import { RecordLoader } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import { TaskAgreement } from '@/stores/waybill/TaskAgreement';

/** The page that shows a waybill. */
export interface WaybillPage {
  isOpen(): boolean;
  close(): void;
}

/** One page's waybill, with its freight, payments, exceptions and expenses. No answer for another one can get in. */
export class OpenWaybill {
  /** Missing until the first answer. Each answer is a new object, so whoever holds one has a snapshot. */
  @observableRef accessor dataSource: ConsignmentDetail | undefined;
  @observableRef accessor drvierFreightData: DriverAppFee | undefined;
  @observableRef accessor drvierDetailData: readonly DriverAppFeeItem[] = [];
  @observableRef accessor exceptionList: readonly ExceptionReport[] = [];
  @observableRef accessor inTransitExpensesList: readonly TransportFee[] = [];
  /** The last request for the waybill has failed. */
  @observable accessor hasFailed = false;
  readonly agreement = new TaskAgreement(() => this.isShown);
  /** Something may have changed since the last request for the waybill. */
  isStale = false;
  private isGone = false;
  private hasLeft = false;

  private readonly detailLoader = this.loader(
    () => BillReview.getConsignmentService().getDetail(this.id).catch(nothingIfGone),
    (waybill) => (waybill?.id ? this.show(waybill) : this.giveUp()),
  );
  private readonly exceptionLoader = this.loader(
    () => BillReview.getConsignmentService().getExceptionByConsignmentId(this.id),
    (reports) => {
      this.exceptionList = reports ?? [];
    },
  );
  private readonly freightLoader = this.loader(
    () => BillReview.getSettleAccountService().getDriverAppFee(this.id),
    (freight) => {
      this.drvierFreightData = freight ?? undefined;
    },
  );
  private readonly paymentsLoader = this.loader(
    () => BillReview.getSettleAccountService().getDriverAppFeeList({ consignmnetId: this.id, ...WHOLE_LIST }),
    (payments) => {
      this.drvierDetailData = payments?.items ?? [];
    },
  );
  private readonly transitFeesLoader = this.loader(
    () =>
      BillReview.getTransportFeeRelationService().getTransportFeeRelationList({
        pId: this.id,
        sumFlag: false,
        from: 'consignment',
        target: 'carrierToDriver',
      }),
    (fees) => {
      this.inTransitExpensesList = fees ?? [];
    },
  );

  constructor(
    readonly id: string,
    private readonly page: WaybillPage,
  ) {}

  /**
   * Loads the waybill again and gives it, or nothing if it did not come. It never fails, and also works once the page
   * has closed.
   */
  readonly reload = async (options?: { isQuiet: boolean }) => {
    if (this.isGone) return undefined;
    this.isStale = false;
    this.setFailed(false);
    const asked = this.detailLoader.load(options);
    if (this.isShown) {
      for (const loader of [this.freightLoader, this.paymentsLoader, this.exceptionLoader, this.transitFeesLoader])
        void loader.load(options);
    }
    const hasCome = await asked;
    this.setFailed(!hasCome);
    return hasCome && !this.isGone ? this.dataSource : undefined;
  };

  readonly markStale = () => {
    this.isStale = true;
  };

  readonly getException = () => void this.exceptionLoader.load();

  /** The platform no longer has the waybill, or not for this driver. */
  readonly hasGone = () => this.isGone;

  /** Closes the waybill's own page, once, whatever lies on top by now. */
  readonly leave = () => {
    if (this.hasLeft) return;
    this.hasLeft = true;
    this.page.close();
  };

  private get isShown() {
    return !this.hasLeft && this.page.isOpen();
  }

  private loader<Result>(request: () => Promise<Result>, apply: (result: Result) => void) {
    return new RecordLoader(request, action(apply), { triesAgain: () => this.isShown });
  }

  private show(waybill: ConsignmentDetail) {
    // The contract is made at the loading, so it is asked for again when the status has changed.
    const hasMoved = !this.dataSource || this.dataSource.status !== waybill.status;
    this.dataSource = waybill;
    this.hasFailed = false;
    if (hasMoved && this.isShown) this.agreement.getAgrement(waybill);
  }

  private giveUp() {
    this.isGone = true;
    if (this.isShown) Toast.fail(t('labels.noSuchWaybill' /* 运单不存在 */));
    AppEventEmitter.emit('PerformTasks');
    this.leave();
  }

  @action private setFailed(hasFailed: boolean) {
    this.hasFailed = hasFailed;
  }
}
