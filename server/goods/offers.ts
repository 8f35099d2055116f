import type { DriverScrambleInput, ScrambleOrder } from '@/model/api';
import { ScrambleServiceProxy } from '@/net/proxies/orders';
import { type Driver, roleId } from '../account/records';
import { answer } from '../answer';
import { hoursFromNow } from '../dates';
import { sendMessage } from '../message/sending';
import { given } from '../needs';
import { found, invalid, refused } from '../refusal';
import type { PlatformState } from '../state';
import { checkTaking, driverFor, giveWaybill, type Offer, openOrder, putOffer } from './taking';

/** An order as this driver is shown it: with what he has offered for it, and what came of that. */
export const withOwnOffer =
  (state: PlatformState, driver: Driver) =>
  (order: ScrambleOrder): ScrambleOrder => ({
    driverScrambleStatus: 'none',
    ...order,
    ...state.offers.find(({ orderId, phone }) => orderId === order.id && phone === driver.phone)?.terms,
  });

/** The carrier decides on all offers of a driver that wait for him. Gives their number. */
export function decideOffers(state: PlatformState, phone: string, verdict: 'won' | 'lost') {
  const waiting = state.offers.filter(
    (offer) => offer.phone === phone && offer.terms.driverScrambleStatus === 'priced',
  );
  for (const offer of waiting) {
    if (verdict === 'won') giveWaybill(state, offer);
    else turnDown(state, offer);
  }
  return waiting.length;
}

function turnDown(state: PlatformState, { orderId, phone, terms }: Offer) {
  Object.assign(terms, { driverScrambleStatus: 'bidders', driverScrambleStatus_Str: '未中标' });
  const { billCode } = found(state.orders.find(({ id }) => id === orderId));
  sendMessage(state, phone, { title: '未中标', content: `货源${billCode}已由其他司机承运。` });
}

/** Appointments, bids and reservations by telephone: the carrier answers them later. */
export const offerAnswers = answer(ScrambleServiceProxy)({
  driverScramble: {
    needs: {
      scrambleInfoId: given,
      driverId: given,
      driverName: given,
      driverMobileNo: given,
      carId: given,
      plateNumber: given,
      carType: given,
      qty: given,
      comment: '',
      isTeamerScramble: [true, false],
    },
    reply({ state, driver: sender, body }) {
      const order = openOrder(state, body.scrambleInfoId);
      const driver = driverFor(state, sender, body.isTeamerScramble, body.driverId);
      if (roleId(driver) !== body.driverId || driver.phone !== body.driverMobileNo) throw refused('司机信息有误');
      const terms = checkTaking(state, sender, driver, order, body);
      const offer: Offer = {
        orderId: order.id,
        phone: driver.phone,
        fleet: body.driverTeamId,
        terms: { ...terms, ...termsOfClass(order, body) },
      };
      const last = state.offers.find(({ orderId, phone }) => orderId === order.id && phone === driver.phone);
      const isRebid = !body.isTeamerScramble && last?.terms.driverScrambleStatus === 'priced' && body.driverPrice;
      if (isRebid && (last.fleet || '') !== (offer.fleet || '')) throw refused('再次竞价不能修改车队长信息');
      putOffer(state, offer);
    },
  },
});

function termsOfClass(order: ScrambleOrder, { driverPrice, telStartTime, telEndTime }: DriverScrambleInput) {
  const waiting = (driverScrambleStatus_Str: string) =>
    ({ driverScrambleStatus: 'priced', driverScrambleStatus_Str, driverTime: hoursFromNow(0) }) as const;
  switch (order.scrambleClass) {
    case 'appointment':
      return waiting('已预约');
    case 'biddingPrice':
      if (!driverPrice) throw invalid('driverPrice', '请输入竞价金额');
      if (
        driverPrice < Number(order.scrambleLowestPrice) ||
        driverPrice > (Number(order.scrambleHighestPrice) || Infinity)
      )
        throw invalid('driverPrice', '竞价金额超出范围');
      return { ...waiting('已报价'), driverPrice };
    case 'telReserve': {
      const duration = Date.parse(telEndTime ?? '') - Date.parse(telStartTime ?? '');
      if (!(duration >= 0)) throw invalid('telStartTime', '通话时间有误');
      return { ...waiting('已电议'), telStartTime, telMinutes: Math.ceil(duration / 60_000) };
    }
    default:
      throw refused('该货源只能直接抢单');
  }
}
