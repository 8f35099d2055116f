import { ApiTokenService } from 'orvik-app-basic-module';
import type { AdvertisementImage } from '../model/api';
import { StorageKeys } from '../model/StorageKeys';
import { HubConnector } from '../net/HubConnector';
import { Push } from '../platform/push';
import { StorageUtil } from '../platform/StorageUtil';
import { hideSplash } from '../platform/splash';
import { Actions } from '../shell/base/Actions';
import { inBackground } from '../shell/base/background';
import { session } from '../shell/base/session';
import { GlobalModalStore } from '../shell/modals/notices';
import { AdvertisementStore } from '../shell/settings/AdvertisementStore';
import { AgreementStore } from '../shell/settings/AgreementStore';
import { AppInfoStore } from '../shell/settings/AppInfoStore';
import { getAppSetting } from '../shell/settings/appSettings';
import { LocationInit } from '../shell/settings/LocationInit';
import { SysConfig } from '../shell/settings/SysConfig';
import { UpdateStore } from '../shell/settings/UpdateStore';
import { LoginStore } from '../stores/account/LoginStore';
import { WeChatService } from '../stores/account/WeChatService';
import { AuthStateStore } from '../stores/certification/certification';
import { AreaStore } from '../stores/location/AreaStore';
import { startTrajectory } from '../stores/location/trajectory';
import { GuideManager } from '../stores/notices/guides';
import { EntrustStore } from '../stores/waybill/EntrustStore';
import { restoreLanguage, settleTexts } from './texts';

const LONGEST_SPLASH = 3000;
const TRAJECTORY_CHECK = 8000;
const DATA_POLL = 10_000;
/** What the platform itself refuses must not cost the driver data for as long as the client runs. */
const MOST_POLLS = 6;

/** Brings the client from a cold start to a screen that can be used. */
class StartUp {
  hasLeftSplash = false;
  private readonly afterSplash: (() => void)[] = [];
  private timer: ReturnType<typeof setInterval> | undefined;

  onRouterReady = () => {};
  private readonly router = new Promise<void>((resolve) => {
    this.onRouterReady = resolve;
  });

  /** The requests of the start run side by side, and while the router is first drawn. */
  async init() {
    GlobalModalStore.setCanShowGloabalModal(false);
    setInterval(startTrajectory, TRAJECTORY_CHECK);
    WeChatService.initWeChat();
    void AreaStore.getAreaFromStore();
    await Promise.all([restoreLanguage(), ApiTokenService.syncToken(), GuideManager.getGuideSaveValue()]);
    const startScene = Promise.all([launchAdverts(), settleTexts(), this.router]);
    UpdateStore.checkUpdate();
    void this.restoreLogin();
    getAppSetting();
    const [adverts] = await startScene;
    this.leaveSplash(adverts);
  }

  /** Runs once a start scene stands, which would wipe away what was opened before. The advert gives way to it. */
  whenStarted(call: () => void) {
    if (!this.hasLeftSplash) this.afterSplash.push(call);
    else {
      if (Actions.currentScene === 'AD') Actions.reset('MainScreen');
      call();
    }
  }

  /** Nobody is logged in any more. A link that waits for the start is followed afterwards, knowing that. */
  toLogin() {
    if (!this.hasLeftSplash) this.afterSplash.unshift(() => this.toLogin());
    else if (Actions.currentScene !== 'LoginScreen') Actions.reset('LoginScreen');
  }

  /** Back in the foreground or in the network. What the start asked for in vain is asked for again. */
  async resume() {
    if (!this.hasLeftSplash) return;
    // A phone that was still locked at the start did not give its token.
    if (!ApiTokenService.getToken()) await ApiTokenService.syncToken();
    if (AppInfoStore.isAppInfoData() && !lacksDriver()) {
      SysConfig.getSysConfig();
      await this.refreshLogin();
      return;
    }
    inBackground(LocationInit.getSetting(), () => {});
    getAppSetting();
    EntrustStore.findOnRoadTask();
    await this.restoreLogin();
  }

  /** A network that has just come back often fails again, so this goes on while something is missing. */
  catchUp() {
    void this.resume();
    AuthStateStore.getAuthInfo();
    clearInterval(this.timer);
    let polls = 0;
    this.timer = setInterval(() => {
      if (++polls === MOST_POLLS) clearInterval(this.timer);
      if (!AppInfoStore.isAppInfoData() || lacksDriver()) void this.resume();
      else if (ApiTokenService.getToken() && !AreaStore.isAreaFromStore()) AreaStore.download_city();
      else clearInterval(this.timer);
    }, DATA_POLL);
  }

  /** The one step from the splash to the first scene. */
  private leaveSplash(ADArrays: readonly AdvertisementImage[]) {
    this.hasLeftSplash = true;
    if (ADArrays.length > 0 && this.afterSplash.length === 0) Actions.reset('AD', { ADArrays });
    else {
      Actions.reset('MainScreen');
      GlobalModalStore.setCanShowGloabalModal(true);
    }
    hideSplash();
    void AgreementStore.handleLocalAgreementStatus();
    for (const call of this.afterSplash) call();
  }

  private async restoreLogin() {
    if (!isLoggedIn()) return;
    LoginStore.getMallSet();
    inBackground(StorageUtil.getStringData(StorageKeys.PHONE_KEY), (phone) => phone && Push.setAlias(phone));
    const user = await LoginStore.getUserInfo().catch(() => undefined);
    if (user) session.load(user);
  }

  /** A connection may have died unnoticed meanwhile. */
  private async refreshLogin() {
    if (!isLoggedIn()) return;
    const user = await LoginStore.getUserInfo().catch(() => undefined);
    if (user) void HubConnector.connect(ApiTokenService.getToken());
  }
}

/** A login that is under way loads its driver itself when it is complete. */
const isLoggedIn = () => Boolean(ApiTokenService.getToken()) && !LoginStore.loginData;

const lacksDriver = () => isLoggedIn() && !session.isLoaded;

/** The pictures of the launch advert; none when it is off, and none when the start would have to wait for them. */
function launchAdverts() {
  const adverts = LocationInit.getSetting().then(async (isOn) => {
    if (!isOn) return [];
    // Without its code the advert would be a scene that can't be left.
    const [pictures] = await Promise.all([AdvertisementStore.getAdvertisement(), import('./AD')]);
    return pictures;
  });
  const tooLate = new Promise<[]>((resolve) => setTimeout(() => resolve([]), LONGEST_SPLASH));
  return Promise.race([adverts.catch(() => []), tooLate]);
}

export const AppInit = new StartUp();
