import { Failure, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { CarrierLinePrice, DriverScrambleInput, DriverSubmitScrambleInput, ScrambleOrder } from '@/model/api';
import { BillReview } from '@/net/services';
import { phoneCalls } from '@/platform/phoneCalls';
import { haveSameTerms, sayChanged, withinASecond } from '@/scene/goods/terms';
import { Actions } from '@/shell/base/Actions';
import type { BasePage } from '@/shell/base/BasePage';
import { inBackground } from '@/shell/base/background';
import { beforeSending, type RequestPair, sayNotSubmitted } from '@/shell/base/RequestRunner';
import { runnerOf } from '@/shell/base/runners';
import { session } from '@/shell/base/session';
import { nativeCall } from '@/shell/helpers/contact';
import { goHomeKeepingForms } from '@/stores/certification/interruptedForms';
import { findGoods } from '@/stores/grab/findGoods';
import { refreshGoods, subjectOf } from '@/stores/grab/grabResult';
import { hasStandingOffer, paidGrabs } from '@/stores/grab/paidGrabs';
import type { Place } from '@/stores/location/place';
import { sendLog } from '@/stores/location/sendLog';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { CallListener, type CallTimes } from './CallListener';
import { type Grab, offerFleets } from './Grab';
import { GrabOutcome } from './GrabOutcome';
import { grabBody, hasOwnQuantity, offerBody } from './grabBodies';
import { noteGrab } from './lastGrab';

type GrabPage = Pick<BasePage, 'isOpen' | 'isVisible' | 'showModal' | 'close'>;

const successTexts = {
  appointment: 'appDriverHint:toast.FindGoodsUtils.row323' /* 预约成功 */,
  biddingPrice: 'appDriverHint:toast.FindGoodsUtils.row326' /* 竞价成功 */,
  telReserve: 'appDriverHint:toast.FindGoodsUtils.row328' /* 电议成功 */,
} as const;

type OfferClass = keyof typeof successTexts;

const scrambles = () => BillReview.getScrambleService();

/** The request that takes the order: a direct grab, an appointment, a bid, or a reservation by telephone. */
export function newToGrabOrders(grab: Grab, page: GrabPage): RequestPair | undefined {
  const { scrambleClass } = grab.orderItem;
  switch (scrambleClass) {
    case 'none':
      return robOrder(grab, page);
    case 'appointment':
    case 'biddingPrice':
      return makeAnAppointment(grab, scrambleClass, page, () => offerFor(grab, page));
    case 'telReserve':
      return reserveByCall(grab, page);
    default:
      return void Toast.fail(t('appDriverHint:toast.orderInfoError' /* 订单信息获取异常！ */));
  }
}

export const getLinePrice = (carrierOrderId: string) =>
  BillReview.getCarrierOrderService().getCarrierLinePrice({ carrierOrderId });

/** Whether the order's line sets the terms, and not the order itself. */
export const isLinePriced = (line: CarrierLinePrice | null | undefined) =>
  line?.lineType === 'regular' || line?.lineType === 'voluntarily';

function robOrder(grab: Grab, page: GrabPage): RequestPair<string> {
  const order = grab.orderItem;
  const body = grabBody(grab);
  grab.choose({ isRefused: false });
  const outcome = new GrabOutcome(grab, body, () => leave(order, page, grab));
  return {
    get loading() {
      return outcome.loading;
    },
    async requestPromise() {
      const look = demandUnchanged(order, withinASecond(findGoods(order.id)), page);
      const questions = Promise.all([withLineQuantity(grab, body), locate(), look]);
      const [complete, place] = await beforeSending(unlessCancelled(grab, questions));
      return submitRobOrder(complete, place, order.billCode, () => unlessCancelled(grab, locate()));
    },
    dealResponse: (id) =>
      id && id === body.carId
        ? Toast.fail(t('appDriverHint:toast.FindGoodsUtils.row237' /* 已在抢单中，请勿重复提交 */))
        : outcome.intervalDeal(),
    ...afterRefusal(grab, page),
    dealNoAnswer: () => outcome.intervalDeal(),
  };
}

/**
 * Waits for what a press needs, such as a position. That may take seconds, and fails if the driver cancels meanwhile.
 */
async function unlessCancelled<Answer>(grab: Grab, questions: Promise<Answer>) {
  const answer = await questions;
  if (grab.isCancelled) throw new Failure('dropped');
  return answer;
}

const locate = () => ThreeRetry.notPrecisePositioning('robOrder');

/**
 * The phone's first position is often far off. If the platform says that the driver is too far away, the grab is sent
 * once more with a new position.
 */
async function submitRobOrder(
  grab: DriverSubmitScrambleInput,
  { longitude, latitude }: Place,
  billCode: string | undefined,
  locateAgain?: () => Promise<Place>,
): Promise<string> {
  const body = { ...grab, longitude, latitude };
  paidGrabs.obscure(body.scrambleId);
  // The phone may end the client before the answer has come.
  await session.during(noteGrab(body.scrambleId, 'sent'));
  try {
    return await scrambles().driverSubmitScramble(body);
  } catch (reason) {
    sendLog(reason, billCode, body, !locateAgain);
    if (!locateAgain || !Failure.is(reason, 'tooFar')) throw reason;
  } finally {
    void noteGrab(body.scrambleId, 'answered');
  }
  return submitRobOrder(grab, await locateAgain(), billCode);
}

/** Sends an offer: an appointment, a bid, or what was agreed by telephone. */
function makeAnAppointment(
  grab: Grab,
  kind: OfferClass,
  page: GrabPage,
  getBody: () => Promise<DriverScrambleInput>,
): RequestPair {
  let sent: DriverScrambleInput;
  const order = grab.orderItem;
  const ifRefused = afterRefusal(grab, page);
  const finish = () => {
    offerFleets.set(order.id, sent.driverTeamId);
    Toast.success(t(successTexts[kind]));
    refreshGoods();
    leave(order, page, grab);
  };
  return {
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    async requestPromise() {
      sent = await beforeSending(getBody());
      paidGrabs.obscure(order.id);
      return scrambles().driverScramble(sent);
    },
    dealResponse: finish,
    ...ifRefused,
    async dealNoAnswer() {
      const latest = await findGoods(order.id);
      if (!latest) {
        ifRefused.dealRefusal(true);
        throw new Failure('undone', ifRefused.goneText);
      }
      if (holdsOffer(latest, sent, order)) return finish();
      if (!sent.isTeamerScramble) throw sayNotSubmitted();
      throw new Failure('undone', t('labels.offerNotKnown' /* 网络不佳，无法确认是否已提交，请先向该司机核实 */));
    },
  };
}

/** Whether the order shows this offer. A leader can't see the one for his driver: the platform shows only his own. */
const holdsOffer = (order: ScrambleOrder, offer: DriverScrambleInput, before: ScrambleOrder) =>
  hasStandingOffer(order) &&
  // An earlier offer that was accepted looks the same.
  (order.driverScrambleStatus === 'priced' || order.driverScrambleStatus !== before.driverScrambleStatus) &&
  order.driverCarId === offer.carId &&
  (order.driverTrailerCarId || '') === (offer.trailerCarId || '') &&
  Number(order.driverQty) === Number(offer.qty) &&
  (offer.driverPrice === null || Number(order.driverPrice) === offer.driverPrice);

/** Asks the driver to call whoever has published the order, and books it once the call has ended. */
function reserveByCall(grab: Grab, page: GrabPage): RequestPair<DriverScrambleInput> | undefined {
  const order = grab.orderItem;
  const number = order.pubScrambleTel || (order.isShipperDirected ? order.shipperTel : order.carrierTel);
  if (!number) return void Toast.fail(t('appDriverHint:toast.noPhone' /* 没有货主电话 */));
  const dial = async (body: DriverScrambleInput) => {
    if (!(await phoneCalls.askPermission())) return;
    const book = (times: CallTimes) =>
      runnerOf(order.id).run(() => makeAnAppointment(grab, 'telReserve', page, async () => ({ ...body, ...times })));
    CallListener.startListenerTapped({ orderId: order.id, number, book });
    if (!(await nativeCall(number))) CallListener.stopListenerTapped();
  };
  return {
    requestPromise: () => offerFor(grab, page),
    isWanted: page.isOpen,
    dealResponse: (body) =>
      page.showModal({
        content: t('receipt.sou_147' /* 您将通过电话联系货源发布方洽谈承运事宜，是否继续… */),
        onSubmit: () => void dial(body),
      }),
  };
}

/** An order that belongs to a line is taken in the quantity which the line loads, unless the driver names his own. */
async function withLineQuantity<Body extends object>(grab: Grab, body: Body): Promise<Body> {
  const { lineInfoId, billId = '' } = grab.orderItem;
  if (!lineInfoId || hasOwnQuantity(grab)) return body;
  const line = await getLinePrice(billId);
  return isLinePriced(line) && Number(line.loadingQty) ? { ...body, qty: line.loadingQty } : body;
}

/** The body of an offer. Fails if the order's terms are no longer those that the driver has read. */
async function offerFor(grab: Grab, page: GrabPage) {
  const order = grab.orderItem;
  const look = demandUnchanged(order, latestOf(order), page);
  const [body] = await unlessCancelled(grab, Promise.all([withLineQuantity(grab, offerBody(grab)), look]));
  return body;
}

/**
 * The newest record of the order. Nothing if it has gone or the request fails: the platform then judges what is sent.
 */
const latestOf = ({ id }: ScrambleOrder) => findGoods(id).catch(() => undefined);

/**
 * Loads the order again before WeChat opens to pay for it. Others want the same goods, so a request that fails or is
 * slow does not hold the driver up. If he may have paid already, he must wait for the answer.
 */
export function lookBeforePaying(
  grab: Grab,
  page: GrabPage,
  pay: (order: ScrambleOrder) => void,
): RequestPair<ScrambleOrder> {
  const seen = grab.orderItem;
  return {
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    async requestPromise() {
      const look = findGoods(seen.id);
      const order = await demandUnchanged(seen, paidGrabs.isInDoubt(seen.id) ? look : withinASecond(look, seen), page);
      if (!order) throw new Failure('gone');
      return order;
    },
    isWanted: () => page.isVisible,
    dealResponse: pay,
    ...afterRefusal(grab, page),
  };
}

/**
 * The confirmation page shows neither price nor place. If these have changed since the driver read them, this closes
 * the page and fails; it also fails if he has paid for the order already. Await it together with the other requests of
 * the press, so that it costs no time.
 */
async function demandUnchanged(seen: ScrambleOrder, look: Promise<ScrambleOrder | undefined>, page: GrabPage) {
  const order = await look;
  if (!order) return undefined;
  if (paidGrabs.tellIfPaid(order)) throw new Failure('dropped');
  if (haveSameTerms(order, seen, true)) return order;
  refreshGoods();
  page.close();
  throw sayChanged();
}

/** What follows when the platform refuses a driver the order: mostly somebody else was quicker. */
const afterRefusal = ({ orderItem: order, grabOrderCount }: Grab, page: GrabPage) => ({
  goneText: t('labels.noSuchGoods' /* 货源不存在 */),
  hasGone: async () => !(await findGoods(order.id)),
  dealRefusal(hasGone: boolean) {
    refreshGoods();
    if (hasGone) leave(order, page);
    else if (page.isOpen())
      inBackground(session.during(latestOf(order)), (now) => {
        if (!now) return;
        const hasTooLittle = Number(now.qty) < Math.min(Number(order.qty), Number(grabOrderCount));
        // What the driver has entered was for the order as it was, and would only be refused again.
        if (hasTooLittle || !haveSameTerms(now, order, true)) page.close();
      });
  },
});

/** Back to the main screen, unless the driver has opened something else meanwhile. Says whether he was still here. */
function leave({ id }: ScrambleOrder, page: GrabPage, { isTeamerScramble = false } = {}) {
  const isAtGoods = subjectOf(Actions.currentParams) === id;
  // A leader may be taking more of the same goods by then, for his next driver.
  const isStillThere = page.isVisible || (isAtGoods && !isTeamerScramble);
  if (isStillThere) goHomeKeepingForms();
  else page.close('MainScreen');
  return isStillThere;
}
