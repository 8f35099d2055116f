import { Actions } from '@/shell/base/Actions';
import { inBackground } from '@/shell/base/background';
import { session } from '@/shell/base/session';
import { announceWaybill, showFailure } from './grabResult';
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
  if (tellsOfSuccess(message) && paidGrabs.areInDoubt) hearInDoubt();
  else if (lastGrab) lastGrab(message);
  else if (tellsOfSuccess(message)) paidGrabs.hear();
  else showFailure(message, false);
}

/** It may be about any payment in doubt, or about another grab. A direct one asks for its own result as well. */
function hearInDoubt() {
  const isOfDirectGrab = lastGrab !== undefined;
  announceWaybill();
  inBackground(session.during(paidGrabs.lookForAll()), () => {
    if (!isOfDirectGrab) paidGrabs.hear();
  });
}
