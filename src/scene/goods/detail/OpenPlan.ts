import { action, observable, observableRef } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { TickStatus } from '@/components/waybill/documentTick';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail, ScrambleOrder } from '@/model/api';
import { haveSameTerms, sayChanged, withinASecond } from '@/scene/goods/terms';
import { RecordLoader } from '@/shell/base/background';
import { runnerOf } from '@/shell/base/runners';
import type { SceneProps } from '@/shell/base/scenes';
import { session } from '@/shell/base/session';
import { settings } from '@/shell/settings/settings';
import { FindGoodsUtils } from '@/stores/grab/FindGoodsUtils';
import { findGoods } from '@/stores/grab/findGoods';
import { EtcDeclaration } from '@/stores/waybill/EtcDeclaration';
import { askForWaybills, findWaybill } from '@/stores/waybill/findWaybill';
import { isOnForSubcontracts } from '@/stores/waybill/TaskAgreement';

/** A published order, or a waybill that was assigned to the driver. */
export type Plan = ScrambleOrder &
  Pick<ConsignmentDetail, 'status' | 'driverId' | 'carrierOrderId' | 'carrierAssignMode'>;

export interface PlanPage {
  isOpen(): boolean;
  /** Tells the opener that the plan has changed, and closes the page. */
  updateData(): void;
}

/**
 * The order or waybill of one page, and what the driver must agree to before he takes it. Each page has its own, so no
 * answer for another page can get in.
 */
export class OpenPlan {
  @observableRef accessor dataSource: Plan | undefined;
  @observable accessor hasFailed = false;
  @observable accessor contractStatus: TickStatus = TickStatus.untouched;
  @observable accessor isCheckEtc = false;
  /** Missing until the platform has answered. */
  @observable private accessor subcontractsHaveContract: boolean | undefined;
  private readonly etc = new EtcDeclaration();
  private questions: Promise<unknown> | undefined;
  private readonly loader: RecordLoader<Plan | undefined>;

  constructor(
    private readonly params: SceneProps<'SourceOfGoodsPage'>,
    private readonly page: PlanPage,
  ) {
    this.loader = new RecordLoader(
      () => this.ask(),
      (plan) => {
        if (!page.isOpen()) return;
        if (plan?.id) this.show(plan);
        else if (this.dataSource) this.giveUp();
      },
      { triesAgain: page.isOpen },
    );
  }

  get showEtc() {
    return this.etc.isShowReceiptEct;
  }

  get showContract() {
    return this.areContractsOn && (!this.isSubcontracted || this.subcontractsHaveContract === true);
  }

  readonly getSourceDetails = async () => {
    this.set({ hasFailed: false });
    // The platform answers with nothing when there is no such plan.
    const failure = await this.loader.loadOrThrow().then(
      () => new Failure('gone'),
      (reason) => Failure.of(reason).tell(),
    );
    if (this.dataSource || !this.page.isOpen()) return;
    this.set({ hasFailed: true });
    failure.tell(t('appDriverHint:toast.getError' /* 获取失败 */));
  };

  /**
   * Loads the plan again during a press's checks. They wait a second at most: it is loaded once more before sending.
   */
  readonly lookAgain = () => withinASecond(this.getSourceDetails());

  /** Whether the driver can still take the plan. */
  readonly isOnOffer = (plan: Plan) => {
    const { findGoods, transferOrder } = this.params;
    if (findGoods) return transferOrder || FindGoodsUtils.isShowAppointment(plan);
    return plan.status === undefined || plan.status === 'waitAccept' || plan.status === 'none';
  };

  /** The pressed plan as it is now. Nothing if its terms have changed since, or the driver can no longer take it. */
  asSeen(seen: Plan) {
    const plan = this.dataSource ?? seen;
    return this.isSame(plan, seen) && this.isOnOffer(plan) ? plan : undefined;
  }

  /**
   * Loads the waybill again before the driver accepts it, and fails if he has read other terms. Nobody else can take
   * the waybill, so a slow answer is waited for, but the request does not queue behind the lists. If the waybill has
   * gone, the platform refuses.
   */
  async demandTerms(seen: Plan) {
    const look = findWaybill(this.params.billCode, askForWaybills).catch(() => undefined);
    const plan = await session.during(look);
    const hasChanged = plan !== undefined && !this.isSame(plan, seen);
    if (hasChanged && this.page.isOpen()) this.show(plan);
    // The page may have reloaded already, under the dialog that asks the driver, and show other terms than he has read.
    if (!hasChanged && this.isSame(this.dataSource ?? seen, seen)) return;
    throw sayChanged();
  }

  /**
   * Says which tick is missing. On a slow line a tick may appear late, so this first waits until it is known which are
   * needed. It fails if that can't be learnt.
   */
  async agreementRefusal() {
    await this.questions;
    await this.checkStatus();
    if (this.showEtc && !this.isCheckEtc) return t('labels.etcRefusal' /* 请同意ETC重要提示 */);
    const lacksContract = this.showContract && this.contractStatus !== TickStatus.ticked;
    return lacksContract ? t('appDriverHint:toast.agreeWithShippingAgreement' /* 请同意托运协议 */) : undefined;
  }

  @action set(fields: Partial<Pick<OpenPlan, 'dataSource' | 'hasFailed' | 'contractStatus' | 'isCheckEtc'>>) {
    Object.assign(this, fields);
  }

  private ask(): Promise<Plan | undefined> {
    const { billCode, findGoods: isPublished } = this.params;
    return isPublished ? findGoods(billCode) : findWaybill(billCode);
  }

  private isSame(one: Plan, other: Plan) {
    return haveSameTerms(one, other, Boolean(this.params.findGoods));
  }

  private get areContractsOn() {
    return settings.isAcceptConsignmentAndSign;
  }

  private get isSubcontracted() {
    const { findGoods, assignMode = this.dataSource?.carrierAssignMode } = this.params;
    return !findGoods && assignMode === 'subcontract';
  }

  private show(plan: Plan) {
    const sent = runnerOf(plan.id);
    // While the answer to the driver's own bid is missing, the platform may show the bid already. That is no change.
    const before = this.dataSource && { ...this.dataSource, ...(sent.inDoubt() && bidOf(plan)) };
    const hasChanged = before && !this.isSame(before, plan);
    this.set({ dataSource: plan, hasFailed: false });
    if (this.params.isShowBtn === false) return;
    // While a request of the driver's runs, the change may be his own bid, or that request tells him of it.
    if (hasChanged && !sent.isRunning) sayChanged();
    // The page has no button any more with which the driver could ask what became of a lost request.
    if (!this.isOnOffer(plan)) void sent.checkDoubt();
    const carrierOrderId = this.params.findGoods ? plan.billId : plan.carrierOrderId;
    // Once the ETC notice is shown, it stays: the platform is not asked about it again.
    const declaration = this.showEtc || this.etc.etcAuthConfirm(carrierOrderId);
    this.questions = Promise.allSettled([declaration, this.checkStatus().catch(Failure.tell)]);
  }

  /** The order or waybill that the page has shown is gone: another driver has it, or it was taken back. */
  private giveUp() {
    Toast.fail(
      t(this.params.findGoods ? 'labels.noSuchGoods' /* 货源不存在 */ : 'labels.noSuchWaybill' /* 运单不存在 */),
    );
    this.page.updateData();
  }

  private async checkStatus() {
    if (!this.areContractsOn || !this.isSubcontracted || this.subcontractsHaveContract !== undefined) return;
    this.setSubcontractRule(await isOnForSubcontracts());
  }

  @action private setSubcontractRule(haveContract: boolean) {
    this.subcontractsHaveContract = haveContract;
  }
}

const bidOf = ({ driverScrambleStatus, driverQty }: Plan) => ({ driverScrambleStatus, driverQty });
