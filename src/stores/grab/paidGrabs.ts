import type { DriverScrambleStatus, ScrambleOrder } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { quietly } from '@/net/quiet';
import { BillReview } from '@/net/services';
import { StorageUtil } from '@/platform/StorageUtil';
import { inBackground } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import { OutcomeTracker } from '@/shell/base/OutcomeTracker';
import { session } from '@/shell/base/session';
import { LoginStore } from '@/stores/account/LoginStore';
import { awaitPush, showGrabbed } from './grabResult';

/** In ms from the driver's return. WeChat has the money before the platform books it. */
const INTERVAL = 2_000;
const DEADLINE = 10_000;
/** In ms from when WeChat was opened. What has been paid is booked by then. */
const LONGEST_DOUBT = 1_800_000;

/** Of an order on which the driver has a grab that counts. */
const standing: readonly (DriverScrambleStatus | undefined)[] = ['priced', 'winning', 'assginTurcked'];

/** WeChat was opened to pay for a grab of this order. */
interface Payment {
  orderId: string;
  /** Of the driver's offer that the order had then, if any. */
  driverTime?: string;
  openedAt: number;
}

/** Those of which nobody knows whether he has paid, the latest last. */
const open = new Map<Payment, OutcomeTracker<true>>();

const openFor = (orderId: string) => [...open.keys()].find((payment) => payment.orderId === orderId);

/**
 * The mini program grabs for the driver once he has paid. If he comes back by the phone's own way, WeChat says nothing,
 * and what the platform pushes meanwhile is lost.
 */
export const paidGrabs = {
  /** As WeChat opens. The result ends the doubt, for when WeChat itself tells how it went. */
  begin({ id: orderId, driverTime }: ScrambleOrder) {
    // The next result that is pushed is not about any earlier grab.
    awaitPush(undefined);
    end(openFor(orderId));
    const payment = { orderId, driverTime, openedAt: Date.now() };
    follow(payment);
    store();
    return () => end(payment);
  },

  isInDoubt: (orderId: string) => openFor(orderId) !== undefined,

  /** Before he pays again. Says whether the grab was found, of which he then reads. */
  async lookUp(orderId: string) {
    const payment = openFor(orderId);
    const isFound = payment !== undefined && (await isMade(payment));
    if (isFound) open.get(payment)?.settle(true);
    return isFound;
  },
};

function follow(payment: Payment) {
  const outcome = new OutcomeTracker<true>({
    ask: async () => (await quietly(() => isMade(payment))) || undefined,
    interval: INTERVAL,
    deadline: DEADLINE,
    onResult() {
      // WeChat may have told of it while it was looked for.
      if (!open.has(payment)) return;
      end(payment);
      showGrabbed();
    },
    onUnknown: () => isRecent(payment) || end(payment),
  });
  open.set(payment, outcome);
}

const isRecent = ({ openedAt }: Payment) => Math.abs(Date.now() - openedAt) < LONGEST_DOUBT;

/** The order then has a newer offer of his than when WeChat was opened. */
async function isMade({ orderId, driverTime }: Payment) {
  const order = await BillReview.getScrambleService().getScrambleDetail(orderId);
  return standing.includes(order?.driverScrambleStatus) && order?.driverTime !== driverTime;
}

function end(payment: Payment | undefined) {
  if (payment && open.delete(payment)) store();
}

const storageKey = () => `${StorageKeys.PAID_GRABS}-${LoginStore.mobile}`;

/** Many a phone ends the client while WeChat is open. The record is the driver's, so a log-out leaves it. */
const store = () => void StorageUtil.saveObjectData(storageKey(), [...open.keys()]);

function restore() {
  inBackground(session.during(StorageUtil.getObjectData<Payment[]>(storageKey())), (payments) => {
    for (const payment of payments || []) if (isRecent(payment)) follow(payment);
    lookForAll();
  });
}

function lookForAll() {
  for (const outcome of open.values()) void outcome.start();
}

// A waybill that is announced may come from any of them.
for (const event of ['foreground', 'PerformTasks'] as const) AppEventEmitter.addListener(event, lookForAll);
session.register({ open: restore, reset: () => open.clear() });
