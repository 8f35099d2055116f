/** What happens at the pump and at the carrier's desk. Each pushes its message. */
import type { HubMessage } from '../hub';
import type { PlatformState } from '../state';
import { bookPayment, bookTopUp, chargeFor, type Purchase } from './records';

const CHARGING_TIME = 300;

const pusher = (state: PlatformState, phone: string) => (message: HubMessage) =>
  state.oil.losesPushes || state.hub.push(phone, message);

/** The platform checks a payment, and charges the card a moment later. Says whether the card can pay. */
export function charge(state: PlatformState, phone: string, purchase: Purchase, money: number) {
  const push = pusher(state, phone);
  const isCovered = chargeFor(purchase, money) <= Number(purchase.card.balance);
  push({ method: 'OilCards.PayedValidEvent', data: isCovered ? { code: 0 } : { code: 1, message: '油卡余额不足' } });
  if (!isCovered) return false;
  const orderId = bookPayment(purchase, money);
  state.later(CHARGING_TIME, () => push({ method: 'OilCards.PayedBackReceived', data: { orderId } }));
  return true;
}

/** The station scans the driver's code and enters the amount. Says whether there was a code. */
export function scanPaymentCode(state: PlatformState, phone: string, money: number) {
  const code = state.oil.codes.get(phone);
  if (code && charge(state, phone, code, money)) state.oil.codes.delete(phone);
  return Boolean(code);
}

/** Pays into the driver's first card. Says whether he has one. */
export function topUpOilCard(state: PlatformState, phone: string, amount: number) {
  const card = state.oil.accounts.get(phone)?.cards[0];
  if (!card) return false;
  bookTopUp(card, amount);
  pusher(state, phone)({ method: 'OilCards.TransferOilCardSuccess' });
  return true;
}
