import { Actions } from '@/shell/base/Actions';
import { session } from '@/shell/base/session';
import { showFailure } from './grabResult';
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
  // It may be about any of them. A direct grab asks for its own result as well.
  if (tellsOfSuccess(message) && paidGrabs.areInDoubt) paidGrabs.lookForAll();
  else if (lastGrab) lastGrab(message);
  else if (tellsOfSuccess(message)) paidGrabs.hear();
  else showFailure(message, false);
}
