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

/** In ms from the driver's return. WeChat has the money before the platform books it. */
const INTERVAL = 2_000;
const DEADLINE = 10_000;
/** In ms from when WeChat was opened. What has been paid is booked by then. */
const BOOKED_WITHIN = 1_800_000;
/** In ms from then, too. The platform may never say how the order stands. */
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
  /** He has tried to take the order for nothing since, so his newest offer tells nothing of this payment. */
  isObscured?: boolean;
}

/** The payments that may have been made or not. An order has several if he was warned and opened WeChat again. */
const open = new Map<Payment, OutcomeTracker<true>>();

/**
 * When WeChat was opened for the payments of whose grabs the driver has read. It may tell of them once more, whenever he
 * presses its button, and he may have logged in anew before.
 */
const told = new Set<number>();

const openFor = (orderId: string) => [...open.keys()].filter((payment) => payment.orderId === orderId);

/**
 * The mini program grabs for the driver once he has paid. If he comes back by the phone's own way, WeChat says nothing,
 * and what the platform pushes meanwhile is lost.
 */
export const paidGrabs = {
  /** As WeChat opens, for the order as it stands then. */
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

  /** Before he takes the order in a way that costs nothing. */
  obscure(orderId: string) {
    for (const payment of openFor(orderId)) payment.isObscured = true;
    store();
  },

  /** Before he takes the order as it stands now. Says whether he has paid for it already, of which he then reads. */
  isFound: (order: ScrambleOrder) => openFor(order.id).some((payment) => isMade(payment, order) && succeed(payment)),

  succeed,
};

/** He has paid, and reads of his grab, if he has not yet. Says whether he has by now. */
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

/** Whether its order shows by now that it was made. Fails when the order cannot be seen. */
const isShown = async (payment: Payment) => isMade(payment, await findGoods(payment.orderId));

/** The order then has a newer offer of his than when WeChat was opened. If it has none in time, he has not paid. */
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

/** Many a phone ends the client while WeChat is open. The record is the driver's, so a log-out leaves it. */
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

/** Looks at every order in doubt once, and tells of each grab that it shows. Fails when one cannot be seen. */
async function seeAll() {
  await Promise.all([...open.keys()].map(async (payment) => (await isShown(payment)) && succeed(payment)));
  return true;
}

// A waybill that is announced may come from any of them.
for (const event of ['return', 'foreground', 'PerformTasks'] as const) AppEventEmitter.addListener(event, lookForAll);
session.register({ open: restore, reset: () => open.clear() });
