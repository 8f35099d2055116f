import type { DriverScrambleStatus, ScrambleOrder } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { quietly } from '@/net/quiet';
import { orNothing } from '@/net/replies';
import { BillReview } from '@/net/services';
import { StorageUtil } from '@/platform/StorageUtil';
import { inBackground } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import { OutcomeTracker } from '@/shell/base/OutcomeTracker';
import { runnerOf } from '@/shell/base/runners';
import { session } from '@/shell/base/session';
import { LoginStore } from '@/stores/account/LoginStore';
import { showGrabbed } from './grabResult';

/** In ms from the driver's return. WeChat has the money before the platform books it. */
const INTERVAL = 2_000;
const DEADLINE = 10_000;
/** In ms. When a success is pushed its order is looked for, and found by then. */
const FOUND_WITHIN = 15_000;
/** In ms from when WeChat was opened. What has been paid is booked by then. */
const LONGEST_DOUBT = 1_800_000;

/** With one of these states an order shows a grab of this driver that counts. */
const standing: readonly (DriverScrambleStatus | undefined)[] = ['priced', 'winning', 'assginTurcked'];

/** WeChat was opened to pay for a grab of this order. */
export interface Payment {
  orderId: string;
  /** When the driver had made his last offer for the order, if any. A paid grab makes a newer one. */
  driverTime?: string;
  openedAt: number;
  /** He has taken the order without paying since, so his newest offer tells nothing of this payment. */
  isObscured?: boolean;
}

/** The payments that may have been made or not. An order has several if he was warned and opened WeChat again. */
const open = new Map<Payment, OutcomeTracker<true>>();

const openFor = (orderId: string) => [...open.keys()].filter((payment) => payment.orderId === orderId);

/** A success that has been shown to the driver. */
interface Told {
  at: number;
  /** Missing until the platform has pushed the payment. */
  paymentId?: string;
  /** Its order has been found. */
  isPlaced: boolean;
}

/**
 * The client learns of one grab in two ways, in either order, and sometimes only in one: its order shows it, and a push
 * names its payment, or nothing at all. So what comes second is paired with what was shown first, and not shown again.
 */
let told: Told[] = [];

/** When WeChat was opened last. */
let lastOpenedAt = 0;

/**
 * The mini program grabs for the driver once he has paid. If he comes back by the phone's own way, WeChat says nothing,
 * and what the platform pushes meanwhile is lost.
 */
export const paidGrabs = {
  /** As WeChat opens, for the order as it stands then. */
  begin({ id: orderId, driverTime }: ScrambleOrder) {
    lastOpenedAt = Date.now();
    const payment = { orderId, driverTime, openedAt: lastOpenedAt };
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

  /** He has taken the order in a way that costs nothing. */
  obscure(orderId: string) {
    for (const payment of openFor(orderId)) payment.isObscured = true;
    store();
  },

  /** Before he takes the order as it stands now. Says whether he has paid for it already, of which he then reads. */
  isFound(order: ScrambleOrder) {
    const payment = openFor(order.id).find((one) => isMade(one, order));
    if (!payment) return false;
    if (!place(payment)) showGrabbed();
    return true;
  },

  /** The platform has confirmed a payment. Only WeChat itself tells for which order it was. */
  confirm(paymentId: string, payment?: Payment) {
    if (payment && open.has(payment)) place(payment);
    const known = told.find((one) => one.paymentId === paymentId) ?? told.find((one) => !one.paymentId);
    if (known) known.paymentId = paymentId;
    else tell({ paymentId, isPlaced: false });
  },

  /** A success was pushed without any name, and belongs to none in doubt. It may be the second word of one. */
  hear() {
    if (!told.some(({ at }) => at >= lastOpenedAt)) tell({ isPlaced: false });
  },
};

/** Says whether the driver reads of it now. */
function place(payment: Payment) {
  end(...openFor(payment.orderId));
  const isOfThis = ({ isPlaced, at }: Told) => !isPlaced && at >= payment.openedAt && Date.now() - at < FOUND_WITHIN;
  const pushed = told.find(isOfThis);
  if (pushed) pushed.isPlaced = true;
  else tell({ isPlaced: true });
  return !pushed;
}

function tell(success: Omit<Told, 'at'>) {
  told.push({ at: Date.now(), ...success });
  showGrabbed();
}

function follow(payment: Payment) {
  const { orderId } = payment;
  const ask = async () => {
    const order = await quietly(() => BillReview.getScrambleService().getScrambleDetail(orderId)).catch(orNothing);
    return isMade(payment, order) || undefined;
  };
  const outcome = new OutcomeTracker<true>({
    // While he takes the order himself, a new offer may be of that.
    ask: async () => (open.has(payment) && !runnerOf(orderId).isRunning ? ask() : undefined),
    interval: INTERVAL,
    deadline: DEADLINE,
    // WeChat may have told of it while it was looked for.
    onResult: () => open.has(payment) && place(payment),
    onUnknown: () => {},
  });
  open.set(payment, outcome);
}

/** The order then has a newer offer of his than when WeChat was opened. If it has none in time, he has not paid. */
function isMade(payment: Payment, order: ScrambleOrder | undefined) {
  const { driverTime, isObscured, openedAt } = payment;
  const hasOffer = standing.includes(order?.driverScrambleStatus) && order?.driverTime !== driverTime;
  if (hasOffer && !isObscured) return true;
  if (Math.abs(Date.now() - openedAt) > LONGEST_DOUBT) end(payment);
  return false;
}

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

// A waybill that is announced may come from any of them.
for (const event of ['return', 'foreground', 'PerformTasks'] as const) AppEventEmitter.addListener(event, lookForAll);
session.register({
  open: restore,
  reset() {
    open.clear();
    told = [];
  },
});
