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

/** The plan of one page, and what the driver must agree to before he takes it. No other page's answer can get in. */
export class OpenPlan {
  @observableRef accessor dataSource: Plan | undefined;
  @observable accessor hasFailed = false;
  @observable accessor contractStatus: TickStatus = TickStatus.untouched;
  @observable accessor isCheckEtc = false;
  /** Missing until the platform has told. */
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

  /** Runs beside the checks of a press, which don't wait long for it: another look follows before anything is sent. */
  readonly lookAgain = () => withinASecond(this.getSourceDetails());

  /** Whether the driver can take it, or can no more. */
  readonly isOnOffer = (plan: Plan) => {
    const { findGoods, transferOrder } = this.params;
    if (findGoods) return transferOrder || FindGoodsUtils.isShowAppointment(plan);
    return plan.status === undefined || plan.status === 'waitAccept' || plan.status === 'none';
  };

  /** What he has pressed on, as the page shows it by now; nothing when that is something else. */
  asSeen(seen: Plan) {
    const plan = this.dataSource ?? seen;
    return this.isSame(plan, seen) && this.isOnOffer(plan) ? plan : undefined;
  }

  /**
   * Looks once more as he commits himself to a waybill, and fails when it is not what he has seen. Nobody else can take
   * it, so a slow answer is waited for; but not the lists that load meanwhile. If it has gone the platform refuses.
   */
  async demandTerms(seen: Plan) {
    const look = findWaybill(this.params.billCode, askForWaybills).catch(() => undefined);
    const plan = await session.during(look);
    const hasChanged = plan !== undefined && !this.isSame(plan, seen);
    if (hasChanged && this.page.isOpen()) this.show(plan);
    // The page may have shown the change already, under the dialog that asks him.
    if (!hasChanged && this.isSame(this.dataSource ?? seen, seen)) return;
    throw sayChanged();
  }

  /** Which tick is missing. A quick tap must not get past one that is yet to appear; fails when that stays unknown. */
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
    // His own bid is no change, although he is yet to hear what has become of it.
    const before = this.dataSource && { ...this.dataSource, ...(sent.inDoubt() && bidOf(plan)) };
    const hasChanged = before && !this.isSame(before, plan);
    this.set({ dataSource: plan, hasFailed: false });
    if (this.params.isShowBtn === false) return;
    // While he is sending, it may be his own bid, too, or he is told by what he sends.
    if (hasChanged && !sent.isRunning) sayChanged();
    // The button with which he could ask after a lost answer has gone.
    if (!this.isOnOffer(plan)) void sent.checkDoubt();
    const carrierOrderId = this.params.findGoods ? plan.billId : plan.carrierOrderId;
    // A notice that is asked for again would go meanwhile, and a press get past it.
    const declaration = this.showEtc || this.etc.etcAuthConfirm(carrierOrderId);
    this.questions = Promise.allSettled([declaration, this.checkStatus().catch(Failure.tell)]);
  }

  /** What was there a moment ago has gone to another driver, or was taken back. */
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
