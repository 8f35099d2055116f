import { AppState } from 'react-native';
import { inBackground } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import { session } from '@/shell/base/session';
import { renewOldSetting } from '@/shell/settings/appSettings';
import { LocationInit } from '@/shell/settings/LocationInit';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthStateStore } from '@/stores/certification/certification';
import { CarTeamStore } from '@/stores/fleet/CarTeamStore';
import { isRecording } from '@/stores/location/trajectory';
import { MessageStore } from '@/stores/message/MessageStore';
import { EntrustStore } from '@/stores/waybill/EntrustStore';

/** In ms. Mostly the hub is back sooner. */
const HUB_TIME = 3000;

let waiting: ReturnType<typeof setTimeout> | undefined;

/**
 * For a return to the client or of the network. All is asked for once the hub stands, or what is pushed until then would
 * be lost, too. But some networks let no hub through.
 */
export function catchUpSoon() {
  clearTimeout(waiting);
  waiting = setTimeout(catchUp, HUB_TIME);
}

/** What the platform has pushed meanwhile is lost. So the shown page asks again, and all that any page or gate needs. */
export function catchUp() {
  clearTimeout(waiting);
  // Behind another app it can wait: his return brings a new connection.
  if (AppState.currentState === 'background') return;
  AppEventEmitter.emit('foreground');
  if (!session.isLoaded) return;
  // Whether he leads a fleet or belongs to one may have changed, too.
  inBackground(session.during(LoginStore.getUserInfo({ isForceReq: true })), () => CarTeamStore.load());
  AuthStateStore.getAuthInfo();
  // His carrier may have ended the waybill whose way is recorded.
  if (isRecording()) EntrustStore.findOnRoadTask();
  MessageStore.catchUp();
  void LocationInit.getSetting();
  renewOldSetting();
}
