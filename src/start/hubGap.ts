import { AppState } from 'react-native';
import { inBackground } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import { stagger } from '@/shell/base/navigation';
import { session } from '@/shell/base/session';
import { renewOldSetting } from '@/shell/settings/appSettings';
import { LocationInit } from '@/shell/settings/LocationInit';
import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthStateStore } from '@/stores/certification/certification';
import { CarTeamStore } from '@/stores/fleet/CarTeamStore';
import { MessageStore } from '@/stores/message/MessageStore';
import { checkTracking } from '@/stores/waybill/runningWaybill';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';

/** In ms. A new connection of the hub takes eight round trips, of 0.4 s each on a bad line. Some networks block it. */
const HUB_TIME = 5_000;

/** What the platform pushes while the hub is not connected is lost. So this asks for the data afterwards. */
class HubGap {
  /** Runs from a return of the driver or the network until the hub is connected again. */
  private returning: ReturnType<typeof setTimeout> | undefined;
  /** Ends the pause before `askForRest`; nothing when none is planned. */
  private endWait: (() => void) | undefined;
  /** The hub came back while the client was in the background, where nothing is asked for. */
  private isMissed = false;

  /** Something may have been lost that nobody has asked for yet. */
  get isOpen() {
    return this.isMissed || this.returning !== undefined;
  }

  /**
   * Call it when the driver or the network is back. The data is loaded only once the hub is connected: otherwise pushes
   * between the load and the connection would be lost, too.
   */
  awaitHub() {
    clearTimeout(this.returning);
    this.returning = setTimeout(() => this.catchUp(), HUB_TIME);
  }

  /**
   * Called once the hub is connected. After a start or a login, everything but the visible page has just been loaded.
   */
  readonly close = (isFirst: boolean) => {
    if (this.returning !== undefined) return this.catchUp();
    if (this.putOff()) return;
    AppEventEmitter.emit('foreground');
    if (!isFirst) this.endWait ??= stagger(() => this.askForRest());
  };

  /** Reloads the visible page, and the data that any page or check may need. */
  catchUp() {
    clearTimeout(this.returning);
    this.returning = undefined;
    if (this.putOff()) return;
    AppEventEmitter.emit('foreground');
    this.askForRest();
  }

  private askForRest() {
    this.endWait?.();
    this.endWait = undefined;
    if (this.putOff() || !session.isLoaded) return;
    // Whether the driver leads a fleet or belongs to one may have changed, too.
    inBackground(session.during(LoginStore.getUserInfo({ isForceReq: true })), () => CarTeamStore.load());
    AuthStateStore.getAuthInfo();
    checkTracking();
    MessageStore.catchUp();
    void LocationInit.getSetting();
    // By these settings the client itself refuses some steps.
    void ServerSettingStore.fetchAllSettings();
    TaskProcessStore.getProcessSetting();
    renewOldSetting();
  }

  /** While the client is in the background, the load waits for the driver's return. */
  private putOff() {
    this.isMissed = AppState.currentState === 'background';
    return this.isMissed;
  }
}

export const hubGap = new HubGap();
