import { ApiTokenService } from 'orvik-app-basic-module';
import type { AdvertisementImage } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { HubConnector } from '@/net/HubConnector';
import { clearEarlierRuns } from '@/platform/leftovers';
import { Push } from '@/platform/push';
import { StorageUtil } from '@/platform/StorageUtil';
import { hideSplash } from '@/platform/splash';
import { askForFirstOffers } from '@/scene/goods/lists/EntrustList';
import { askForFirstGoods } from '@/scene/goods/lists/GoodsList';
import { firstReceiptList } from '@/scene/goods/lists/receiptLists';
import { Actions } from '@/shell/base/Actions';
import { RecordLoader } from '@/shell/base/background';
import { session } from '@/shell/base/session';
import { GlobalModalStore } from '@/shell/modals/notices';
import { AdvertisementStore } from '@/shell/settings/AdvertisementStore';
import { AgreementStore } from '@/shell/settings/AgreementStore';
import { getAppSetting } from '@/shell/settings/appSettings';
import { LocationInit } from '@/shell/settings/LocationInit';
import { SysConfig } from '@/shell/settings/SysConfig';
import { UpdateStore } from '@/shell/settings/UpdateStore';
import { LoginStore } from '@/stores/account/LoginStore';
import { WeChatService } from '@/stores/account/WeChatService';
import { startTrajectory } from '@/stores/location/trajectory';
import { GuideManager } from '@/stores/notices/guides';
import { EntrustStore } from '@/stores/waybill/EntrustStore';
import { hubGap } from './hubGap';
import { restoreLanguage, settleTexts } from './texts';

const LONGEST_SPLASH = 3000;
/** In ms. A browser has six connections to the platform, a phone five: the first list must not wait for a free one. */
const FIRST_LIST_LEAD = 100;
const TRAJECTORY_CHECK = 8000;

/** Brings the client from a cold start to a screen that can be used. */
class StartUp {
  hasLeftSplash = false;
  private readonly afterSplash: (() => void)[] = [];

  onRouterReady = () => {};
  private readonly router = new Promise<void>((resolve) => {
    this.onRouterReady = resolve;
  });

  /** The requests of the start run side by side, and while the router is first drawn. */
  async init() {
    GlobalModalStore.setCanShowGloabalModal(false);
    setInterval(startTrajectory, TRAJECTORY_CHECK);
    WeChatService.initWeChat();
    const stored = [
      restoreLanguage(),
      LocationInit.restoreFirstList(),
      GuideManager.getGuideSaveValue(),
      AgreementStore.handleLocalAgreementStatus(),
    ];
    const [phone] = await Promise.all([readLogin(), ...stored]);
    const startScene = Promise.all([launchAdverts(), settleTexts(), this.router]);
    if (ApiTokenService.getToken()) {
      if (firstReceiptList() === 'FindGoodsPage') askForFirstGoods();
      else askForFirstOffers();
      await new Promise((resolve) => setTimeout(resolve, FIRST_LIST_LEAD));
      // The platform may have refused the token by now.
      if (session.isFromStart) restoreLogin(phone);
    }
    const [adverts] = await startScene;
    this.leaveSplash(adverts);
    setTimeout(loadRest, FIRST_LIST_LEAD);
  }

  /**
   * Runs the call once the first scene is open, which would replace whatever was opened earlier. If the driver sees the
   * launch advert or the page behind it, `MainScreen` replaces that: he goes back there after taking goods.
   */
  whenStarted(call: () => void) {
    if (!this.hasLeftSplash) this.afterSplash.push(call);
    else {
      if (Actions.currentScene === 'AD' || Actions.currentParams.sourceFrom === 'AD') Actions.reset('MainScreen');
      call();
    }
  }

  /**
   * Opens the login screen. During the start that waits for the first scene, but comes before a link that waits, too.
   */
  toLogin() {
    if (!this.hasLeftSplash) this.afterSplash.unshift(() => this.toLogin());
    else if (Actions.currentScene !== 'LoginScreen') Actions.reset('LoginScreen');
  }

  /** The client is back in the foreground or in the network: data that has failed to load is loaded again. */
  resume({ isBrief = false } = {}) {
    if (!this.hasLeftSplash) return;
    if (!session.isOpen) void this.restoreLateLogin();
    RecordLoader.retryMissing({ anew: true });
    // The driver has only chosen a photo or read a message, and the hub has stayed connected.
    if (isBrief && HubConnector.isConnected && !hubGap.isOpen) return;
    if (session.isLoaded) {
      // The connection may have died unnoticed.
      void HubConnector.connect(ApiTokenService.getToken());
      hubGap.awaitHub();
    } else hubGap.catchUp();
    SysConfig.getSysConfig();
  }

  /**
   * Restores the login on a phone that was still locked at the start and gave no token then. After a log-out in this
   * run, a stored token is left alone.
   */
  async restoreLateLogin() {
    if (!session.isFromStart) return;
    const phone = await readLogin();
    if (!session.isFromStart || session.isOpen || !ApiTokenService.getToken()) return;
    restoreLogin(phone);
    getAppSetting();
    EntrustStore.findOnRoadTask();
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
    for (const call of this.afterSplash) call();
  }
}

/** What the first screen can do without. */
function loadRest() {
  UpdateStore.checkUpdate();
  getAppSetting();
  // What stays is tried again at the next start.
  clearEarlierRuns().catch(() => {});
}

/** Brings the stored token into memory, and gives the phone that has logged in with it. */
async function readLogin() {
  const phone = StorageUtil.getStringData(StorageKeys.PHONE_KEY).catch(() => '');
  await ApiTokenService.syncToken();
  return phone;
}

function restoreLogin(phone: string) {
  LoginStore.setMobile(phone);
  if (phone) Push.setAlias(phone);
  LoginStore.getMallSet();
  void LoginStore.getUserInfo();
  session.open();
}

/**
 * The pictures of the launch advert; none when it is off, none when the start would have to wait for them, and none for a
 * driver who has yet to agree to the privacy notice, which comes before all else.
 */
function launchAdverts() {
  const coming = AdvertisementStore.getAdvertisement();
  const adverts = LocationInit.getSetting().then(async (isOn) => {
    if (!isOn || AgreementStore.isCanShow) return [];
    // Without its code the advert would be a scene that can't be left.
    const [pictures] = await Promise.all([coming, import('./AD')]);
    return pictures;
  });
  const tooLate = new Promise<[]>((resolve) => setTimeout(() => resolve([]), LONGEST_SPLASH));
  return Promise.race([adverts.catch(() => []), tooLate]);
}

export const AppInit = new StartUp();
