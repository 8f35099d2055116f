import { Actions } from '@/shell/base/Actions';
import { RecordLoader } from '@/shell/base/background';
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
 * The platform tells of a success, but not for which order. One that the driver has paid for soon shows his grab, and he
 * reads of it from there. Once none does he is told, unless he has just read of one: that was the same.
 */
export function hearOfSuccess(heardAt: number, tell = showGrabbed) {
  const isNews = () => !wasShownAbout(heardAt);
  const loader = new RecordLoader(paidGrabs.seeAll, () => isNews() && tell(), { isWanted: isNews });
  void loader.load();
}
