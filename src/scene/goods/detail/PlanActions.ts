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

/** What follows once the checks have their answers. It gets the plan as it is by then. */
type Next = (plan: Plan) => void;

const tell = (text: string) => () => Toast.fail(text);

/** What the buttons of a plan's page do. Nobody takes a plan that has changed since he read it: he is told instead. */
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
        const position = ThreeRetry.notPrecisePositioning('accept');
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
        // The user may lead a fleet, and have handed the waybill on since. Then its new driver has accepted it.
        finishOrFail(isAccepted(now) && !isOtherDriver(now?.driverId), finish);
      },
    };
  }

  /** Loads the plan again while the checks run, since the client may not have heard of a change. */
  private check(seen: Plan, findNext: () => Promise<Next>): RequestPair<Next> {
    return {
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: async () => {
        const asked = runnerOf(seen.id).checkDoubt();
        if (!asked) return (await Promise.all([findNext(), this.plan.lookAgain()]))[0];
        // An earlier press may have got the driver this plan. The checks would then only find that it has changed.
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

/** In ms. The client knows the platform's time from a response, which may have been on its way for so long. */
const DELAY = 9000;

/**
 * Why the order can't be grabbed at this time. A date that is empty, or the platform's date for "not set", is no limit.
 */
function timeRefusal({ autoStartTime, autoEndTime }: ScrambleOrder) {
  const time = platformTime();
  if (!isNotSet(autoEndTime) && (readDate(autoEndTime) ?? time) < time)
    return t('appDriverHint:toast.receipt330' /* 已到截止时间，不能抢单 */);
  // The platform refuses a driver who is a moment too early. If the client made him wait, others would grab the goods.
  return (readDate(autoStartTime)?.getTime() ?? 0) > time.getTime() + DELAY
    ? t('appDriverHint:toast.receipt333' /* 还未到开始时间，不能抢单 */)
    : undefined;
}

/**
 * The fleets under which the driver may take an order, after an entry for "no fleet". If they can't be loaded, he can
 * take an order, but not change a bid: the bid would leave its fleet, and the fleet's leader would lose the freight.
 */
async function getFleets(order: ScrambleOrder): Promise<GrabDriverTeam[]> {
  const areKnownOff = !settings.isOpenAuthTruckTeamWay || (PayCenterStore.channel && !areFleetsOn());
  if (LoginStore.isDriverTeam || areKnownOff) return [];
  const search = AuthApi.getDriverTeamService()
    .getDriveTeamListByDriverId(AuthStateStore.getRoleId())
    .then((found) => found ?? []);
  const isRebid = FindGoodsUtils.isRebid(order);
  const fleets = await (isRebid ? search : search.catch(Failure.tell));
  // On a slow line it may not be known yet whether the wallet's company supports fleets. Only members wait for that.
  const isKnown = !fleets?.length || PayCenterStore.channel || (await PayStore.getMyBankEx());
  if (isRebid && !isKnown) throw new Failure('dropped');
  const noFleet = { driverTeamOfDriverId: '', name: t('receipt.sou_125' /* 无 */), loginAccountName: '' };
  return fleets && areFleetsOn() ? [noFleet, ...fleets] : [];
}
