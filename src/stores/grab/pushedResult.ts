import { Actions } from '@/shell/base/Actions';
import { inBackground } from '@/shell/base/background';
import { session } from '@/shell/base/session';
import { showFailure, showGrabbed, wasShownAbout } from './grabResult';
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

/**
 * The platform tells of a success, but not for which order. One that the driver has paid for shows his grab by now, and
 * he reads of it from there. Otherwise he is told, unless he has just read of one: that was the same.
 */
export function hearOfSuccess(heardAt: number, tell = showGrabbed) {
  inBackground(session.during(paidGrabs.lookForAll()), () => {
    if (!wasShownAbout(heardAt)) tell();
  });
}
