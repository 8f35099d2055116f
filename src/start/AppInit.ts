import { ApiTokenService } from 'orvik-app-basic-module';
import { StorageKeys } from '../model/StorageKeys';
import { HubConnector } from '../net/HubConnector';
import { Push } from '../platform/push';
import { StorageUtil } from '../platform/StorageUtil';
import { hideSplash } from '../platform/splash';
import { Actions } from '../shell/base/Actions';
import type { SceneKey } from '../shell/base/scenes';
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

const LONGEST_SPLASH = 3000;
const TRAJECTORY_CHECK = 8000;
const DATA_POLL = 10_000;

/** Brings the client from a cold start to a screen that can be used. */
class StartUp {
  hasLeftSplash = false;
  private readonly afterSplash: (() => void)[] = [];
  private timer: ReturnType<typeof setInterval> | undefined;

  async init() {
    GlobalModalStore.setCanShowGloabalModal(false);
    setInterval(startTrajectory, TRAJECTORY_CHECK);
    void AreaStore.getAreaFromStore();
    UpdateStore.checkUpdate();
    void this.chooseStartScene();
    await this.restoreLogin();
    getAppSetting();
  }

  /** Runs now, or once a start scene stands, which would wipe away what was opened before. */
  whenStarted(call: () => void) {
    if (this.hasLeftSplash) call();
    else this.afterSplash.push(call);
  }

  /** Nobody is logged in any more: that ends the start as well, if it is still going on. */
  toLogin() {
    if (!this.hasLeftSplash) this.leaveSplash('LoginScreen');
    else if (Actions.currentScene !== 'LoginScreen') Actions.reset('LoginScreen');
  }

  /** Back in the foreground or in the network: the driver is known again, and the hub has his newest token. */
  async resumeLogin() {
    await ApiTokenService.syncToken();
    if (!ApiTokenService.getToken()) return;
    const isKnown = Boolean(LoginStore.userInfo.accountName);
    const user = await LoginStore.getUserInfo().catch(() => undefined);
    if (!user) return;
    if (isKnown) void HubConnector.connect(ApiTokenService.getToken());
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

  private async chooseStartScene() {
    setTimeout(() => this.leaveSplash('MainScreen'), LONGEST_SPLASH);
    const isOpenAdvertise = await LocationInit.getSetting().catch(() => false);
    const ADArrays = isOpenAdvertise ? await AdvertisementStore.getAdvertisement().catch(() => []) : [];
    if (ADArrays.length > 0) this.leaveSplash('AD', { ADArrays });
    else this.leaveSplash('MainScreen');
  }

  /** The one step from the splash to the first scene; whoever comes later changes nothing. */
  private leaveSplash(scene: SceneKey, params?: object) {
    if (this.hasLeftSplash) return;
    this.hasLeftSplash = true;
    Actions.reset(scene, params);
    hideSplash();
    void AgreementStore.handleLocalAgreementStatus();
    for (const call of this.afterSplash) call();
  }

  private async restoreLogin() {
    await ApiTokenService.syncToken();
    if (!ApiTokenService.getToken()) return;
    LoginStore.getMallSet();
    void StorageUtil.getStringData(StorageKeys.PHONE_KEY).then(
      (phone) => phone && Push.setAlias(phone),
      () => {},
    );
    void this.resumeLogin();
  }
}

export const AppInit = new StartUp();
