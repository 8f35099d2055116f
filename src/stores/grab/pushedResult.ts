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

/** In ms. An order may show a grab some time after its push: after a sooner look he would read of it twice. */
const LOOK_EVERY = 10_000;
/** In ms from the push. An order in doubt may be out of sight for a while, or for good. */
const TOLD_WITHIN = 60_000;

/**
 * The platform tells of a success, but not for which order. One that the driver has paid for soon shows his grab, and he
 * reads of it from there. If none does he is told all the same, unless he has just read of one: that was this one.
 */
export function hearOfSuccess(heardAt: number, tell = showGrabbed) {
  // His waybill need not wait for the words. This also starts the search for what he has paid for.
  announceWaybill();
  const tellNews = () => {
    if (!wasShownAbout(heardAt)) tell();
  };
  if (!paidGrabs.areInDoubt) return tellNews();
  const looks = { ask: paidGrabs.seeAll, interval: LOOK_EVERY, deadline: TOLD_WITHIN };
  void new OutcomeTracker({ ...looks, onResult: tellNews, onUnknown: tellNews }).start();
}
