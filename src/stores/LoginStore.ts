import { action, computed, observable, observableRef } from 'mobx';
import { ApiTokenService, Toast } from 'orvik-app-basic-module';
import { t } from '../i18n/I18nManager';
import type { LoginReply, LoginRequest, ShopType, UserInfo } from '../model/api';
import { StorageKeys } from '../model/StorageKeys';
import { resetImageURL, serviceConfig } from '../net/serviceConfig';
import { AuthApi } from '../net/services';
import { terminalName } from '../platform/device';
import { Push } from '../platform/push';
import { StorageUtil } from '../platform/StorageUtil';
import { Actions } from '../shell/base/Actions';
import { inBackground, RecordLoader } from '../shell/base/background';
import { AppEventEmitter } from '../shell/base/events';
import { Images } from '../shell/base/Images';
import type { RequestPair } from '../shell/base/RequestRunner';
import { session } from '../shell/base/session';
import { getAppSetting } from '../shell/settings/appSettings';
import { LocationInit } from '../shell/settings/LocationInit';
import { SysConfig } from '../shell/settings/SysConfig';
import { UpdateStore } from '../shell/settings/UpdateStore';
import { Encrypt } from '../utils/TextCipher';
import { AuthStateStore } from './certification';
import { LoginType, LoginTypeStore } from './LoginTypeStore';

const CACHE_TIME = 5 * 60_000;

/** What the client knows of a user before the platform has told: nobody is logged in. */
const nobody: Partial<UserInfo> = { accountType: 'none' };

type StoredUser = UserInfo & { timestamp?: number };

/** Who is logged in, and the way from a password or a code to a client that knows its driver. */
class Login {
  /** The account's phone number; it stays after a log-out, for the next login. */
  @observable accessor mobile = '';
  @observableRef accessor userInfo: Partial<UserInfo> = nobody;
  /** A file id of the platform or a picture of this phone. */
  @observable accessor headUrl = '';
  @observable accessor shopType: ShopType = 'NONE';
  /** The login screen lies on top of another one and goes back to it. */
  @observable accessor showBack = false;
  /** The driver must say whether he changes his password now. */
  @observable accessor passwordIsExpire = false;
  /** Logged in in this run: then expired papers are asked for. */
  isLogin = false;
  /** Token of a login that is not complete. */
  private unfinishedToken = '';

  private readonly user = new RecordLoader(
    () => AuthApi.getAccountService().getUserInfo(),
    (record) => {
      if (!record) return;
      void StorageUtil.saveObjectData(StorageKeys.USERINFO_KEY, { ...record, timestamp: Date.now() });
      this.applyUser(record);
    },
  );

  @computed get isDriverTeam() {
    return Boolean(this.userInfo.isDriverTeam);
  }

  @computed get isOpenCreditRating() {
    return Boolean(SysConfig.switches.isOpenCreditRating);
  }

  @computed get isShowShop() {
    return AuthStateStore.isCanSeeFindGoods && (this.shopType === 'IntegralMall' || this.shopType === 'OldMall');
  }

  @computed get getHeadUrl() {
    if (!this.headUrl) return Images.profile_picture;
    const isLocal = /^(file|blob|data):|Application/.test(this.headUrl);
    return { uri: isLocal ? this.headUrl : serviceConfig.fileUrlView + encodeURIComponent(this.headUrl) };
  }

  /** Checks what was entered; gives the request that logs in, or nothing after telling what is missing. */
  login(mobileNo: string, smsCode: string, password: string, tab = 0): RequestPair<LoginReply> | undefined {
    const { loginType } = LoginTypeStore;
    const isEither = loginType === LoginType.PwdOrCode;
    const needsCode = loginType === LoginType.Code || loginType === LoginType.PwdAndCode || (isEither && tab === 1);
    const needsPassword = loginType === LoginType.Pwd || loginType === LoginType.PwdAndCode || (isEither && tab !== 1);
    const missing =
      (!mobileNo && t('appDriverHint:toast.inputPhone')) ||
      (needsPassword && !password && t('appDriverHint:toast.inputPwd')) ||
      (needsCode && !smsCode && t('appDriverHint:toast.inputSmsCode'));
    if (missing) {
      Toast.fail(missing);
      return undefined;
    }
    const request: LoginRequest = {
      terminalName: terminalName(),
      mobileNo,
      scope: 'logon',
      terminal: 'app',
      isDriver: '1',
      ...(needsCode && { smsCode }),
      ...(needsPassword && { password: Encrypt(password) }),
    };
    return {
      loading: t('appDriverHint:toast.logining'),
      requestPromise: () => AuthApi.getLoginService().postLogin(request),
      dealResponse: (reply) => this.takeToken(reply, mobileNo),
    };
  }

  /** The rest of a login: loads the driver's record and all that belongs to him, then leaves the login screen. */
  @action async handleAfterLogin(phone: string) {
    this.isLogin = true;
    this.mobile = phone;
    void StorageUtil.saveStringData(StorageKeys.PHONE_KEY, phone);
    this.getMallSet();
    const user = await this.getUserInfo({ isForceReq: true });
    if (!user) return;
    this.unfinishedToken = '';
    Push.setAlias(phone);
    Toast.success(t('appDriverHint:toast.loginSucess'));
    resetImageURL();
    session.load(user);
    getAppSetting();
    inBackground(LocationInit.getSetting(), () => {});
    UpdateStore.checkUpdate();
    AppEventEmitter.emit('login');
    if (this.showBack) Actions.pop();
    else Actions.reset('MainScreen');
    this.setLoginBack(false);
  }

  /** The driver's record: the stored one while it is fresh, unless a new one is forced. Nothing when none came. */
  async getUserInfo({ isForceReq = false } = {}): Promise<UserInfo | undefined> {
    const stored = isForceReq ? undefined : await session.during(this.storedUser());
    if (stored) {
      this.applyUser(stored);
      return stored;
    }
    return (await this.user.load()) && this.userInfo.accountName ? (this.userInfo as UserInfo) : undefined;
  }

  getMallSet() {
    inBackground(session.during(AuthApi.getLoginService().getMallSet()), (shopType) => {
      if (shopType) this.setShopType(shopType);
    });
  }

  /** The driver is out at once, whether the platform hears of it or not. */
  loginOut() {
    const farewell = AuthApi.getLoginService().loginOut();
    inBackground(farewell, () => {});
    Push.deleteAlias();
    session.end();
    Actions.reset('LoginScreen');
  }

  /** A login that the driver left half-way leaves no token behind. */
  leaveLogin() {
    if (this.unfinishedToken && this.unfinishedToken === ApiTokenService.getToken()) session.end();
    this.unfinishedToken = '';
  }

  @action setLoginBack(showBack: boolean) {
    this.showBack = showBack;
  }

  @action setPasswordIsExpire(isExpired: boolean) {
    this.passwordIsExpire = isExpired;
  }

  @action reset() {
    void StorageUtil.clearData(StorageKeys.USERINFO_KEY);
    this.userInfo = nobody;
    this.headUrl = '';
    this.showBack = false;
    this.passwordIsExpire = false;
  }

  private async takeToken(reply: LoginReply, phone: string) {
    session.begin(reply.tokenValue);
    this.unfinishedToken = reply.tokenValue;
    const expiry = await session.during(AuthApi.getLoginService().checkUserPasswordExpire());
    if (!expiry?.passwordIsExpire) return this.handleAfterLogin(phone);
    this.askForNewPassword(phone);
  }

  @action private askForNewPassword(phone: string) {
    this.mobile = phone;
    this.passwordIsExpire = true;
  }

  @action private setShopType(shopType: ShopType) {
    this.shopType = shopType;
  }

  @action private applyUser(record: UserInfo) {
    this.userInfo = record;
    this.headUrl = record.headPicture || '';
    this.mobile = record.accountName || '';
  }

  private async storedUser() {
    const stored = await StorageUtil.getObjectData<StoredUser>(StorageKeys.USERINFO_KEY).catch(() => '' as const);
    if (!stored) return undefined;
    const age = Date.now() - (stored.timestamp ?? 0);
    // After the clock was set back a record may seem to come from the future.
    return age >= 0 && age <= CACHE_TIME ? stored : undefined;
  }
}

export const LoginStore = new Login();

session.register({ reset: () => LoginStore.reset() });
