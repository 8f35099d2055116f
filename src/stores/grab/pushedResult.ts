import { Actions } from '@/shell/base/Actions';
import { OutcomeTracker } from '@/shell/base/OutcomeTracker';
import { session } from '@/shell/base/session';
import { announceWaybill, showFailure, showGrabbed, wasShownAbout } from './grabResult';
import { paidGrabs } from './paidGrabs';

/** Words of the platform's messages. One that tells of a failure may name another driver's success. */
const SUCCESS = '成功';
const FAILURE = /失败|未成功|不成功/;

export const tellsOfSuccess = (message: string) => message.includes(SUCCESS) && !FAILURE.test(message);

let lastGrab: ((message: string) => void) | undefined;

/** A pushed result names no order, so it goes to the direct grab that was made last. */
export function awaitPush(hear: typeof lastGrab) {
  lastGrab = hear;
}

session.register({ reset: () => awaitPush(undefined) });

/** Takes the hub's message about a grab, which may have been made before the client last started. */
export function receiveGrabResult(message: unknown) {
  if (typeof message !== 'string' || Actions.currentScene === 'FindGoodsResultPage') return;
  const grab = lastGrab;
  if (tellsOfSuccess(message)) hearOfSuccess(Date.now(), grab && (() => grab(message)));
  else if (grab) grab(message);
  else showFailure(message, false);
}

/** In ms. An order shows a grab some time after its push. After a sooner look the driver would be told twice. */
const LOOK_EVERY = 10_000;
/** In ms from the push. Then the driver is told in any case: an order in doubt may not load for a while, or ever. */
const TOLD_WITHIN = 60_000;

/**
 * The platform's push does not say which order was grabbed. If the driver has paid for one, that order soon shows his
 * grab, and `paidGrabs` tells him. If none does he is told here, unless he has just been told: that was this one.
 */
export function hearOfSuccess(heardAt: number, tell = showGrabbed) {
  // The lists reload at once, before the driver is told. This also starts the search for orders that he has paid for.
  announceWaybill();
  const tellNews = () => {
    if (!wasShownAbout(heardAt)) tell();
  };
  if (!paidGrabs.areInDoubt) return tellNews();
  const looks = { ask: paidGrabs.seeAll, interval: LOOK_EVERY, deadline: TOLD_WITHIN };
  void new OutcomeTracker({ ...looks, onResult: tellNews, onUnknown: tellNews }).start();
}
