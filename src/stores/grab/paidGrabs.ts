import type { DriverScrambleStatus, ScrambleOrder } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { StorageUtil } from '@/platform/StorageUtil';
import { inBackground } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import { OutcomeTracker } from '@/shell/base/OutcomeTracker';
import { session } from '@/shell/base/session';
import { LoginStore } from '@/stores/account/LoginStore';
import { findGoods } from './findGoods';
import { showGrabbed } from './grabResult';

/** In ms from the driver's return, to look for his grab. WeChat has the money before the platform books it. */
const INTERVAL = 2_000;
const DEADLINE = 10_000;
/** In ms from when WeChat was opened. What has been paid is booked by then. */
const BOOKED_WITHIN = 1_800_000;
/** In ms from then, too. After that the client gives up, since the platform may never say how the order stands. */
const LONGEST_DOUBT = 86_400_000;

const standing: readonly (DriverScrambleStatus | undefined)[] = ['priced', 'winning', 'assginTurcked'];

/** Whether the order shows a grab of this driver that counts. */
export const hasStandingOffer = (order: ScrambleOrder | undefined) => standing.includes(order?.driverScrambleStatus);

/** WeChat was opened to pay for a grab of this order. */
export interface Payment {
  orderId: string;
  /** When the driver had made his last offer for the order, if any. A paid grab makes a newer one. */
  driverTime?: string;
  openedAt: number;
  /** The driver has since tried to take the order without paying, so a newer offer does not prove this payment. */
  isObscured?: boolean;
}

/** Payments that may have been made or not. An order has several if the driver was warned and opened WeChat again. */
const open = new Map<Payment, OutcomeTracker<true>>();

/**
 * The payments of whose grabs the driver has been told, by the time at which WeChat was opened. WeChat may report one
 * again whenever he presses its button, even after a new login.
 */
const told = new Set<number>();

const openFor = (orderId: string) => [...open.keys()].filter((payment) => payment.orderId === orderId);

/**
 * WeChat's mini program makes the grab once the driver has paid. If he comes back without pressing its button, WeChat
 * reports nothing, and what the platform has pushed meanwhile is lost.
 */
export const paidGrabs = {
  /** To be called when WeChat opens, with the order as it is then. */
  begin({ id: orderId, driverTime }: ScrambleOrder) {
    const payment = { orderId, driverTime, openedAt: Date.now() };
    follow(payment);
    store();
    return payment;
  },

  /** This payment has failed, or was not made. */
  end,

  get areInDoubt() {
    return open.size > 0;
  },

  isInDoubt: (orderId: string) => openFor(orderId).length > 0,

  lookForAll,
  seeAll,

  /** To be called before the driver takes the order without paying. */
  obscure(orderId: string) {
    for (const payment of openFor(orderId)) payment.isObscured = true;
    store();
  },

  /** To be called before the driver takes the order. Says whether he has paid for it already, and then tells him so. */
  tellIfPaid: (order: ScrambleOrder) => openFor(order.id).some((payment) => isMade(payment, order) && succeed(payment)),

  succeed,
};

/** The driver has paid. Tells him of his grab, unless he knows of it. Says whether he has been told by now. */
function succeed(payment: Payment | undefined) {
  if (payment && open.has(payment)) {
    const payments = openFor(payment.orderId);
    for (const { openedAt } of payments) told.add(openedAt);
    end(...payments);
    showGrabbed(payment.orderId);
  }
  return payment !== undefined && told.has(payment.openedAt);
}

function follow(payment: Payment) {
  const outcome = new OutcomeTracker<true>({
    ask: async () => (open.has(payment) && (await isShown(payment))) || undefined,
    interval: INTERVAL,
    deadline: DEADLINE,
    onResult: () => succeed(payment),
    onUnknown: () => isOlder(payment, LONGEST_DOUBT) && end(payment),
  });
  open.set(payment, outcome);
}

/** Whether the order shows by now that the payment was made. Fails if the order can't be loaded. */
const isShown = async (payment: Payment) => isMade(payment, await findGoods(payment.orderId));

/** Whether the order has a newer offer of the driver's than when WeChat opened. Without one in time he has not paid. */
function isMade(payment: Payment, order: ScrambleOrder | undefined) {
  const { driverTime, isObscured } = payment;
  const hasOffer = hasStandingOffer(order) && order?.driverTime !== driverTime;
  if (hasOffer && !isObscured) return true;
  if (isOlder(payment, BOOKED_WITHIN)) end(payment);
  return false;
}

const isOlder = ({ openedAt }: Payment, age: number) => Math.abs(Date.now() - openedAt) > age;

function end(...payments: (Payment | undefined)[]) {
  const ended = payments.filter((payment) => payment && open.delete(payment));
  if (ended.length > 0) store();
}

const storageKey = () => `${StorageKeys.PAID_GRABS}-${LoginStore.mobile}`;

/** Stored, since many phones end the client while WeChat is open. It is the driver's own, so a log-out leaves it. */
const store = () => void StorageUtil.saveObjectData(storageKey(), [...open.keys()]);

function restore() {
  inBackground(session.during(StorageUtil.getObjectData<Payment[]>(storageKey())), (payments) => {
    for (const payment of payments || []) follow(payment);
    void lookForAll();
  });
}

/** Ends once all have been found, or looked for in vain. */
async function lookForAll() {
  await Promise.all([...open.values()].map((outcome) => outcome.start()));
}

/**
 * Loads every order in doubt once, and tells the driver of each grab that it shows. Fails if an order can't be loaded.
 */
async function seeAll() {
  await Promise.all([...open.keys()].map(async (payment) => (await isShown(payment)) && succeed(payment)));
  return true;
}

// A new waybill may come from any of these payments.
for (const event of ['return', 'foreground', 'PerformTasks'] as const) AppEventEmitter.addListener(event, lookForAll);
session.register({ open: restore, reset: () => open.clear() });
