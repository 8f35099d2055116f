import { randomUUID } from 'node:crypto';
import type { DriverSubmitScrambleInput, ScrambleOrder } from '@/model/api';
import { ScrambleServiceProxy } from '@/net/proxies/orders';
import { answer } from '../answer';
import { hoursFromNow } from '../dates';
import { given } from '../needs';
import { invalid, refused } from '../refusal';
import type { PlatformState } from '../state';
import { feeChosen } from '../waybill/detailRecords';
import { kilometresTo } from './distance';
import { checkTaking, driverFor, giveWaybill, type Offer, openOrder, putOffer } from './taking';

/** A direct grab, from the moment it is queued. */
export interface QueuedGrab extends Offer {
  randomGuid: string;
  /** The phone number of the driver who has sent the grab, and who is told its result. */
  sender: string;
  result?: 'won' | 'lost';
}

/** Settles the grabs that wait, the oldest first: each wins if the order still has its quantity. */
export function settleGrabs(state: PlatformState) {
  for (const grab of state.grabs) settle(state, grab);
}

/** A direct grab is queued and settled a moment later. The result is pushed, and can be asked for. */
export const grabAnswers = answer(ScrambleServiceProxy)({
  driverSubmitScramble: {
    needs: {
      scrambleId: given,
      carId: given,
      plateNumber: given,
      carType: given,
      vehiclesType: ['cargoTruck', 'cargoVessel'],
      qty: given,
      channel: 'app',
      isTeamerScramble: [true, false],
      randomGuid: given,
    },
    reply({ state, driver: sender, body }) {
      const order = openOrder(state, body.scrambleId);
      if (order.scrambleClass !== 'none' || order.vehiclesType !== body.vehiclesType)
        throw refused('该货源不能直接抢单');
      if (!/^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/.test(body.randomGuid))
        throw invalid('randomGuid', '请求标识有误');
      const driver = driverFor(state, sender, body.isTeamerScramble, body.teamerSubDriverId);
      if (body.isTeamerScramble && !body.driverTeamId) throw invalid('driverTeamId', '缺少车队信息');
      if (body.vehiclesType === 'cargoVessel' && !body.shipName) throw invalid('shipName', '缺少船舶名称');
      const terms = checkTaking(state, sender, driver, order, body);
      const fee = feeNotDue(order, body);
      checkFence(state, order, body);
      const { driverCarId } = terms;
      if (state.grabs.some((other) => !other.result && other.terms.driverCarId === driverCarId)) return driverCarId;
      const { randomGuid } = body;
      const grab = { orderId: order.id, phone: driver.phone, terms, fee, randomGuid, sender: sender.phone };
      state.grabs.push(grab);
      state.later(state.settings.grabDelay, () => settle(state, grab));
      return randomUUID();
    },
  },
  driverSearchScramble: {
    needs: { randomGuid: given, scrambleId: given, carId: given },
    reply: ({ state, driver, body }) => ({
      isSuccess: state.grabs.some(
        ({ result, sender, randomGuid, orderId, terms }) =>
          result === 'won' &&
          sender === driver.phone &&
          randomGuid === body.randomGuid &&
          orderId === body.scrambleId &&
          terms.driverCarId === body.carId,
      ),
    }),
  },
});

function settle(state: PlatformState, grab: QueuedGrab) {
  if (grab.result) return;
  const left = state.orders.find(({ id }) => id === grab.orderId)?.qty;
  const hasWon = Number(left) >= Number(grab.terms.driverQty);
  grab.result = hasWon ? 'won' : 'lost';
  grab.terms.driverTime = hoursFromNow(0);
  if (hasWon) giveWaybill(state, grab);
  else Object.assign(grab.terms, { driverScrambleStatus: 'bidders', driverScrambleStatus_Str: '抢单失败' });
  putOffer(state, grab);
  if (state.settings.grabPush === 'off') return;
  const data = hasWon ? '抢单成功' : '，货源已被抢完，本次抢单未成功';
  state.hub.push(grab.sender, { method: 'Bill.SubmitScrambleResultStatus', data });
}

/** The state of the fee for a free option. Any other is refused: the mini program grabs the order after the payment. */
function feeNotDue(order: ScrambleOrder, { carrierOrderPaymentSetId }: DriverSubmitScrambleInput) {
  if (!order.orderPaymentIsOpen) return undefined;
  const option = order.orderPayOptions?.find(({ optionsId }) => optionsId === carrierOrderPaymentSetId);
  if (!option || Number(option.optionsPrice) !== 0) throw refused('请先支付再抢单');
  return feeChosen(option, 'none');
}

function checkFence(
  { settings }: PlatformState,
  order: ScrambleOrder,
  { longitude, latitude }: DriverSubmitScrambleInput,
) {
  if (settings.grabFence && !(kilometresTo(order, longitude, latitude) <= settings.grabFence))
    throw refused('不在电子围栏范围内，不能抢单');
}
