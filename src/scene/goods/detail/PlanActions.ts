import { Failure, Toast } from 'orvik-app-basic-module';
import { isNotSet, readDate } from 'orvik-app-basic-module/dates';
import { t } from '@/i18n/I18nManager';
import type { GrabDriverTeam, ScrambleOrder } from '@/model/api';
import { platformTime } from '@/net/HttpClient';
import { AuthApi, BillReview } from '@/net/services';
import { areFleetsOn, getDefaultCar } from '@/scene/goods/grab/Grab';
import { isJustGrabbed } from '@/scene/goods/grab/lastGrab';
import { openRefusal, openTransfer } from '@/scene/goods/refuseOrTransfer';
import { sayChanged } from '@/scene/goods/terms';
import { Actions } from '@/shell/base/Actions';
import type { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter } from '@/shell/base/events';
import { finishOrFail, type RequestPair, RequestRunner } from '@/shell/base/RequestRunner';
import { runnerOf } from '@/shell/base/runners';
import { session } from '@/shell/base/session';
import { settings } from '@/shell/settings/settings';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthStateStore, isByVessel, isOtherDriver } from '@/stores/certification/certification';
import { FindGoodsUtils } from '@/stores/grab/FindGoodsUtils';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';
import { PayStore } from '@/stores/wallet/PayStore';
import { findWaybill, isAccepted } from '@/stores/waybill/findWaybill';
import type { OpenPlan, Plan, PlanPage } from './OpenPlan';
import { overdueAlert } from './overdueAlert';

/** What follows once the checks have their answers. It gets the record as it stands by then. */
type Next = (plan: Plan) => void;

const tell = (text: string) => () => Toast.fail(text);

/** What the buttons of a plan's page lead to. None leads on to anything but what the page showed when it was pressed. */
export class PlanActions {
  /** Runs the checks; a tap meanwhile does nothing. */
  readonly checks = new RequestRunner();

  constructor(
    private readonly plan: OpenPlan,
    private readonly page: PlanPage & Pick<BasePage, 'showModal' | 'isVisible'>,
  ) {}

  grab(item: Plan) {
    return this.check(item, async () => {
      const refusal = timeRefusal(item) ?? (await this.plan.agreementRefusal());
      if (refusal) return tell(refusal);
      if (item.scrambleClass === 'none' && (await isJustGrabbed(item.id)))
        return tell(t('appDriverHint:toast.receipt357' /* 请勿重复抢单！ */));
      const alert = await overdueAlert();
      if (alert) return () => this.page.showModal(alert);
      const [defaultCars, driverTeamList] = await Promise.all([
        isByVessel(item) ? undefined : getDefaultCar(AuthStateStore.getRoleId()),
        getFleets(item),
      ]);
      return (item) => Actions.push('GrabOrderSurePage', { item, defaultCars, driverTeamList });
    });
  }

  /** A fleet's leader takes the order for one of his drivers. */
  grabForMember(item: Plan) {
    return this.check(item, async () => {
      const refusal = await this.plan.agreementRefusal();
      return refusal ? tell(refusal) : (item) => Actions.push('GrabOrderSurePage', { item, isTeamerScramble: true });
    });
  }

  checkContract(waybill: Plan) {
    if (!AuthStateStore.isReject()) return undefined;
    return this.check(waybill, async () => {
      const alert = AuthStateStore.isDriverRole && (await overdueAlert());
      if (alert) return () => this.page.showModal(alert);
      const refusal = await this.plan.agreementRefusal();
      if (refusal) return tell(refusal);
      const onSubmit = () => void runnerOf(waybill.id).run(() => this.accept(waybill));
      return () =>
        this.page.showModal({
          title: t('receipt.sou_296' /* 提示 */),
          content: t('receipt.sou_539' /* 接受运单 */),
          cancelText: t('ReceiptPage.TipsDialog.cancel' /* 取消 */),
          submitText: t('ReceiptPage.TipsDialog.sure' /* 确定 */),
          onSubmit,
        });
    });
  }

  refuse({ id }: Plan) {
    openRefusal(id, this.page.updateData);
  }

  transfer(waybill: Plan) {
    openTransfer(waybill, this.page.updateData);
  }

  private accept(waybill: Plan): RequestPair {
    const { id, billCode = '' } = waybill;
    const finish = () => {
      const isOpenAnew = !this.page.isOpen() && isOnTop(billCode);
      AppEventEmitter.emit('PerformTasks');
      if (this.page.isOpen() || isOpenAnew) AppEventEmitter.emit('checkTab');
      Toast.success(t('appDriverHint:toast.receiptSuccess' /* 接单成功 */));
      this.page.updateData();
      if (isOpenAnew) Actions.pop();
    };
    return {
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: async () => {
        const position = session.during(ThreeRetry.notPrecisePositioning('accept'));
        const [{ longitude, latitude }] = await Promise.all([position, this.plan.demandTerms(waybill)]);
        return BillReview.getBillReviewService().acceptConsignment({ billId: id, longitude, latitude, channel: 'app' });
      },
      dealResponse: finish,
      dealRefusal: (hasGone) => {
        AppEventEmitter.emit('PerformTasks');
        if (hasGone) this.page.updateData();
        else void this.plan.getSourceDetails();
      },
      async dealNoAnswer() {
        const now = await findWaybill(billCode);
        // A leader may have handed it on since, and its new driver accepted it.
        finishOrFail(isAccepted(now) && !isOtherDriver(now?.driverId), finish);
      },
    };
  }

  /** The record is read again beside the checks: nobody need have told the client of a change. */
  private check(seen: Plan, findNext: () => Promise<Next>): RequestPair<Next> {
    return {
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: async () => {
        const asked = runnerOf(seen.id).checkDoubt();
        if (!asked) return (await Promise.all([findNext(), this.plan.lookAgain()]))[0];
        // He may have it already: then the checks would only find that it has changed.
        await asked;
        throw new Failure('dropped');
      },
      isWanted: () => this.page.isVisible,
      dealResponse: (next) => {
        const plan = this.plan.asSeen(seen);
        if (plan) next(plan);
        else sayChanged();
      },
    };
  }
}

const isOnTop = (billCode: string) =>
  Actions.currentScene === 'SourceOfGoodsPage' && Actions.currentParams.billCode === billCode;

/** In ms: so long may the answer by which the platform's time is known have been on its way. */
const DELAY = 9000;

/** The platform's date for "not set" leaves its side of the window open, as an empty one does. */
function timeRefusal({ autoStartTime, autoEndTime }: ScrambleOrder) {
  const time = platformTime();
  if (!isNotSet(autoEndTime) && (readDate(autoEndTime) ?? time) < time)
    return t('appDriverHint:toast.receipt330' /* 已到截止时间，不能抢单 */);
  // Whoever tries a moment too early is refused by the platform; if he had to wait, others would have grabbed them.
  return (readDate(autoStartTime)?.getTime() ?? 0) > time.getTime() + DELAY
    ? t('appDriverHint:toast.receipt333' /* 还未到开始时间，不能抢单 */)
    : undefined;
}

/**
 * The fleets under which the driver may take an order, after an entry for none. Without them he can still take it, but
 * not change a bid: that would take it out of its fleet, and the freight from its leader.
 */
async function getFleets(order: ScrambleOrder): Promise<GrabDriverTeam[]> {
  const areKnownOff = !settings.isOpenAuthTruckTeamWay || (PayCenterStore.channel && !areFleetsOn());
  if (LoginStore.isDriverTeam || areKnownOff) return [];
  const search = AuthApi.getDriverTeamService()
    .getDriveTeamListByDriverId(AuthStateStore.getRoleId())
    .then((found) => found ?? []);
  const isRebid = FindGoodsUtils.isRebid(order);
  const fleets = await (isRebid ? search : search.catch(Failure.tell));
  // Early on a bad line it may be yet to come whether the wallet's company knows fleets. Only a member waits for that.
  const isKnown = !fleets?.length || PayCenterStore.channel || (await PayStore.getMyBankEx());
  if (isRebid && !isKnown) throw new Failure('dropped');
  const noFleet = { driverTeamOfDriverId: '', name: t('receipt.sou_125' /* 无 */), loginAccountName: '' };
  return fleets && areFleetsOn() ? [noFleet, ...fleets] : [];
}
