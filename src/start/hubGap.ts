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

/** In ms. A new hub takes eight round trips, of 0.4 s each on a bad line. Some networks let none through. */
const HUB_TIME = 5_000;

/** What the platform pushes while the hub is not connected is lost. So it is asked for afterwards. */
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
   * For a return to the client or of the network. All is asked for once the hub stands, or what is pushed until then
   * would be lost, too.
   */
  awaitHub() {
    clearTimeout(this.returning);
    this.returning = setTimeout(() => this.catchUp(), HUB_TIME);
  }

  /** The hub stands. After a start or a login all else has just been asked for. */
  readonly close = (isFirst: boolean) => {
    if (this.returning !== undefined) return this.catchUp();
    if (this.isPutOff()) return;
    AppEventEmitter.emit('foreground');
    if (!isFirst) this.endWait ??= stagger(() => this.askForRest());
  };

  /** The shown page asks again, and all that any page or gate needs. */
  catchUp() {
    clearTimeout(this.returning);
    this.returning = undefined;
    if (this.isPutOff()) return;
    AppEventEmitter.emit('foreground');
    this.askForRest();
  }

  private askForRest() {
    this.endWait?.();
    this.endWait = undefined;
    if (this.isPutOff() || !session.isLoaded) return;
    // Whether he leads a fleet or belongs to one may have changed, too.
    inBackground(session.during(LoginStore.getUserInfo({ isForceReq: true })), () => CarTeamStore.load());
    AuthStateStore.getAuthInfo();
    checkTracking();
    MessageStore.catchUp();
    void LocationInit.getSetting();
    // The client itself refuses a step by these.
    void ServerSettingStore.fetchAllSettings();
    TaskProcessStore.getProcessSetting();
    renewOldSetting();
  }

  /** Behind another app it can wait for his return. */
  private isPutOff() {
    this.isMissed = AppState.currentState === 'background';
    return this.isMissed;
  }
}

export const hubGap = new HubGap();
