import type { DriverScrambleStatus, ScrambleOrder } from '@/model/api';
import { quietly } from '@/net/quiet';
import { orNothing } from '@/net/replies';
import { BillReview } from '@/net/services';
import { AppEventEmitter } from '@/shell/base/events';
import { OutcomeTracker } from '@/shell/base/OutcomeTracker';
import { session } from '@/shell/base/session';
import { awaitPush, showGrabbed } from './grabResult';

/** In ms from the driver's return. WeChat has the money before the platform books it. */
const INTERVAL = 2_000;
const DEADLINE = 10_000;
/** In ms from when WeChat was opened. What has been paid is booked by then. */
const LONGEST_DOUBT = 1_800_000;

const standing: readonly (DriverScrambleStatus | undefined)[] = ['priced', 'winning', 'assginTurcked'];

interface OpenPayment {
  order: ScrambleOrder;
  outcome: OutcomeTracker<true>;
}

/** The grab for which WeChat was opened last, as long as nobody knows whether he has paid. */
let open: OpenPayment | undefined;

/**
 * The mini program grabs for the driver once he has paid. If he comes back by the phone's own way, WeChat says nothing,
 * and what the platform pushes meanwhile is lost.
 */
export const paidGrab = {
  begin(order: ScrambleOrder) {
    // The next result that is pushed is not about any earlier grab.
    awaitPush(undefined);
    const openedAt = Date.now();
    const end = () => {
      if (open?.outcome === outcome) open = undefined;
    };
    const outcome = new OutcomeTracker<true>({
      ask: async () => (await quietly(() => isMade(order))) || undefined,
      interval: INTERVAL,
      deadline: DEADLINE,
      onResult() {
        end();
        showGrabbed();
      },
      onUnknown() {
        if (Date.now() - openedAt > LONGEST_DOUBT) end();
      },
    });
    open = { order, outcome };
  },

  end() {
    open = undefined;
  },

  isInDoubt: (orderId: string) => open?.order.id === orderId,

  /** Before he pays again. Says whether the grab was found, of which he then reads. */
  async lookUp() {
    const asked = open;
    const isFound = asked !== undefined && (await isMade(asked.order));
    if (isFound) asked.outcome.settle(true);
    return isFound;
  },
};

/** The order then has a newer offer of his than when WeChat was opened. */
async function isMade({ id, driverTime }: ScrambleOrder) {
  const order = await BillReview.getScrambleService().getScrambleDetail(id).catch(orNothing);
  return standing.includes(order?.driverScrambleStatus) && order?.driverTime !== driverTime;
}

AppEventEmitter.addListener('foreground', () => void open?.outcome.start());
session.register({ reset: paidGrab.end });
