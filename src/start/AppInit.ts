import { ApiTokenService } from 'orvik-app-basic-module';
import type { AdvertisementImage } from '../model/api';
import { StorageKeys } from '../model/StorageKeys';
import { HubConnector } from '../net/HubConnector';
import { Push } from '../platform/push';
import { StorageUtil } from '../platform/StorageUtil';
import { hideSplash } from '../platform/splash';
import { Actions } from '../shell/base/Actions';
import { AppEventEmitter } from '../shell/base/events';
import { GuideManager } from '../shell/base/guides';
import { session } from '../shell/base/session';
import { startTrajectory } from '../shell/base/trajectory';
import { GlobalModalStore } from '../shell/modals/notices';
import { AdvertisementStore } from '../shell/settings/AdvertisementStore';
import { AgreementStore } from '../shell/settings/AgreementStore';
import { AppInfoStore } from '../shell/settings/AppInfoStore';
import { getAppSetting } from '../shell/settings/appSettings';
import { LocationInit } from '../shell/settings/LocationInit';
import { UpdateStore } from '../shell/settings/UpdateStore';
import { AreaStore } from '../stores/AreaStore';
import { LoginStore } from '../stores/LoginStore';
import { WeChatService } from '../stores/WeChatService';
import { Tab } from './homeTabs';
import { restoreLanguage, settleTexts } from './texts';

const LONGEST_SPLASH = 3000;
const TRAJECTORY_CHECK = 8000;
const DATA_POLL = 10_000;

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
    this.restoreLogin();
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

  /** Back in the foreground or in the network: the driver is known again, and the hub has his newest token. */
  async resumeLogin() {
    await ApiTokenService.syncToken();
    // A login that is under way does all this when it is complete.
    if (!ApiTokenService.getToken() || LoginStore.loginData) return;
    const user = await LoginStore.getUserInfo().catch(() => undefined);
    if (!user) return;
    if (session.isLoaded) void HubConnector.connect(ApiTokenService.getToken());
    else session.load(user);
  }

  /** Loads what a time without network has left out. */
  startTimer() {
    clearInterval(this.timer);
    this.timer = setInterval(() => {
      const hasAreas = AreaStore.tree.length > 0;
      if (!hasAreas && ApiTokenService.getToken()) AreaStore.download_city();
      if (!AppInfoStore.isAppInfoData()) AppInfoStore.getAppInfo();
      else if (hasAreas) clearInterval(this.timer);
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

  private restoreLogin() {
    if (!ApiTokenService.getToken()) return;
    LoginStore.getMallSet();
    void StorageUtil.getStringData(StorageKeys.PHONE_KEY).then(
      (phone) => phone && Push.setAlias(phone),
      () => {},
    );
    void this.resumeLogin().then(() => {
      if (LoginStore.isDriverTeam) AppEventEmitter.emit('checkTab', Tab.bill);
    });
  }
}

/** The pictures of the launch advert; none when it is off, and none when the start would have to wait for them. */
function launchAdverts() {
  const adverts = LocationInit.getSetting().then((isOn) => (isOn ? AdvertisementStore.getAdvertisement() : []));
  const tooLate = new Promise<[]>((resolve) => setTimeout(() => resolve([]), LONGEST_SPLASH));
  return Promise.race([adverts.catch(() => []), tooLate]);
}

export const AppInit = new StartUp();
