import { action, observable } from 'mobx';
import { TimeoutRetry, Toast } from 'orvik-app-basic-module';
import { t } from '../../i18n/I18nManager';
import type { LoginReply, LoginRequest, UserInfo } from '../../model/api';
import { StorageKeys } from '../../model/StorageKeys';
import { AuthApi } from '../../net/services';
import { terminalName } from '../../platform/device';
import { Push } from '../../platform/push';
import { StorageUtil } from '../../platform/StorageUtil';
import { Actions } from '../../shell/base/Actions';
import { inBackground } from '../../shell/base/background';
import { AppEventEmitter } from '../../shell/base/events';
import { type RequestPair, RequestRunner } from '../../shell/base/RequestRunner';
import { session } from '../../shell/base/session';
import { getAppSetting } from '../../shell/settings/appSettings';
import { LocationInit } from '../../shell/settings/LocationInit';
import { UpdateStore } from '../../shell/settings/UpdateStore';
import { CurrentUser } from './CurrentUser';
import { encrypted } from './cipher';
import { LoginTab, LoginTypeStore } from './LoginTypeStore';

/** The way from a password or a code to a client that knows its driver, and the ways out again. */
export class LoginLifeCycle extends CurrentUser {
  /** The login screen lies on top of another one and goes back to it. */
  @observable accessor showBack = false;
  /** The driver must say whether he changes his password now. */
  @observable accessor passwordIsExpire = false;
  /** Logged in in this run: then expired papers are asked for. */
  isLogin = false;
  /** The platform's reply to a login that is not complete yet. */
  loginData: LoginReply | undefined;
  /** The WeChat user who has no account yet. */
  openId = '';
  /** The login under way that no button has sent. */
  private attempt: RequestRunner | undefined;
  /** How often the driver has turned away from logging in. */
  private leavings = 0;

  get terminalName() {
    return terminalName();
  }

  /**
   * Checks what was entered and gives the request that logs in; nothing after telling what is missing, and nothing
   * when it is sent directly.
   */
  login(mobileNo: string, smsCode: string, password: string, tab: LoginTab = LoginTab.password, direct = false) {
    const { needsCode, needsPassword } = LoginTypeStore.inputsOf(tab);
    const missing =
      (!mobileNo && t('appDriverHint:toast.inputPhone')) ||
      (needsPassword && !password && t('appDriverHint:toast.inputPwd')) ||
      (needsCode && !smsCode && t('appDriverHint:toast.inputSmsCode'));
    if (missing) {
      Toast.fail(missing);
      return undefined;
    }
    const request: LoginRequest = {
      terminalName: this.terminalName,
      mobileNo,
      scope: 'logon',
      terminal: 'app',
      isDriver: '1',
      ...(needsCode && { smsCode }),
    };
    const pair: RequestPair<LoginReply> = {
      loading: t('appDriverHint:toast.logining'),
      requestPromise: async () =>
        AuthApi.getLoginService().postLogin(
          needsPassword ? { ...request, password: await encrypted(password) } : request,
        ),
      dealResponse: (reply) => this.takeReply(reply, mobileNo),
      isWanted: this.untilLeft(),
    };
    if (!direct) return pair;
    void this.sendLogin(pair);
    return undefined;
  }

  async checkUserPasswordExpire() {
    const expiry = await session.during(AuthApi.getLoginService().checkUserPasswordExpire());
    return Boolean(expiry?.passwordIsExpire);
  }

  /** The driver keeps his expired password for now. */
  goOnWithExpiredPassword() {
    this.setPasswordIsExpire(false);
    void this.sendLogin({
      loading: t('appDriverHint:toast.logining'),
      requestPromise: () => this.handleAfterLogin(this.mobile),
      dealResponse: () => {},
    });
  }

  /** Loads the driver's record, unless it has just come, and all that belongs to him; then leaves the login. */
  async handleAfterLogin(phone: string, loaded?: UserInfo) {
    this.openId = '';
    this.isLogin = true;
    this.setMobile(phone);
    this.getMallSet();
    const user = loaded ?? (await this.loadUser());
    this.loginData = undefined;
    session.keep();
    void StorageUtil.saveStringData(StorageKeys.PHONE_KEY, phone);
    Push.setAlias(phone);
    Toast.success(t('appDriverHint:toast.loginSucess'));
    session.open();
    session.load(user);
    getAppSetting();
    void LocationInit.getSetting();
    UpdateStore.checkUpdate();
    AppEventEmitter.emit('login');
    if (this.showBack) Actions.leave(Actions.isOpen('WXBindPhoe') ? 'WXBindPhoe' : 'LoginScreen');
    else Actions.reset('MainScreen');
    this.setLoginBack(false);
  }

  /** Without a login screen nobody can finish a login: it is dropped, and leaves no token behind. */
  leaveLogin() {
    if (Actions.isOpen('LoginScreen')) return;
    this.leavings++;
    this.attempt?.hideLoading();
    this.attempt = undefined;
    if (this.loginData) this.cleanUserInfo();
  }

  /** The driver is out at once, whether the platform hears of it or not. */
  loginOut() {
    inBackground(AuthApi.getLoginService().loginOut(), () => {});
    this.clearData();
    Actions.reset('LoginScreen');
  }

  /** Forgets the driver; this phone gets his notifications no longer. */
  clearData() {
    Push.deleteAlias();
    this.cleanUserInfo();
  }

  /** Removes the token and all that belongs to the driver. The caller says which screen follows. */
  cleanUserInfo() {
    session.end();
  }

  @action setLoginBack(showBack: boolean) {
    this.showBack = showBack;
  }

  @action setPasswordIsExpire(isExpired: boolean) {
    this.passwordIsExpire = isExpired;
  }

  @action override reset() {
    super.reset();
    this.showBack = false;
    this.passwordIsExpire = false;
    this.loginData = undefined;
  }

  /** A driver who has turned away from a login must not find himself logged in a moment later. */
  protected untilLeft() {
    const { leavings } = this;
    return () => this.leavings === leavings;
  }

  protected async sendLogin<Result>(pair: RequestPair<Result>) {
    const attempt = new RequestRunner();
    this.attempt = attempt;
    await attempt.run(() => ({ ...pair, isWanted: () => this.attempt === attempt }));
    if (this.attempt === attempt) this.leaveLogin();
  }

  /** Goes on with the token of a reply. After a WeChat login only the driver's record tells his phone. */
  protected async takeReply(reply: LoginReply | null, typedPhone?: string) {
    if (!reply?.tokenValue) throw told(t('appDriverHint:toast.goWrong'));
    session.begin(reply.tokenValue);
    this.loginData = reply;
    const user = typedPhone ? undefined : await this.loadUser();
    const phone = typedPhone ?? this.mobile;
    if (!(await this.checkUserPasswordExpire())) return this.handleAfterLogin(phone, user);
    this.setMobile(phone);
    this.setPasswordIsExpire(true);
    // Only the login screen asks what to do about it.
    if (Actions.isOpen('LoginScreen')) return;
    const open = Actions.currentScene === 'WXBindPhoe' ? Actions.replace : Actions.push;
    open('LoginScreen', { showBack: this.showBack });
  }

  /** Without the driver's record a login cannot go on. He waits for it, so the tries are few. */
  private async loadUser() {
    const tries = new Promise<UserInfo | undefined>((end) =>
      TimeoutRetry.handleRetry({
        requestPromise: () => AuthApi.getAccountService().getUserInfo(),
        callback: end,
        errorCallback: () => end(undefined),
      }),
    );
    const user = await session.during(tries);
    if (!user) throw told(t('login.noUserRecord'));
    this.keepUser(user);
    return user;
  }
}

/** A failure like those of the request pipeline: the driver has heard why. */
function told(message: string) {
  Toast.fail(message);
  return [];
}
