import { action, observable } from 'mobx';
import { Failure, TimeoutRetry, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { LoginReply, LoginRequest, UserInfo } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { AuthApi } from '@/net/services';
import { terminalName } from '@/platform/device';
import { Push } from '@/platform/push';
import { StorageUtil } from '@/platform/StorageUtil';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter } from '@/shell/base/events';
import { type RequestPair, RequestRunner } from '@/shell/base/RequestRunner';
import { session } from '@/shell/base/session';
import { renewAppSetting } from '@/shell/settings/appSettings';
import { encrypted } from '@/stores/account/cipher';
import { LoginStore } from '@/stores/account/LoginStore';
import { LoginTab, LoginTypeStore } from '@/stores/account/LoginTypeStore';

/** The steps of a login by password, SMS code or WeChat, until the client knows its driver. */
class Login {
  /** The login screen lies on top of another one and goes back to it. */
  showBack = false;
  /** The driver's password has expired, and he must say whether he changes it now. */
  @observable accessor passwordIsExpire = false;
  /** The platform's reply to a login that is not complete yet. */
  private loginData: LoginReply | undefined;
  /** Counts how often the driver has left a login, or begun another one. */
  private leavings = 0;

  /** Gives the request that logs in. If something is missing in the form, tells the driver and gives nothing. */
  login(mobileNo: string, smsCode: string, password: string, tab: LoginTab): RequestPair<LoginReply> | undefined {
    const { needsCode, needsPassword } = LoginTypeStore.inputsOf(tab);
    const missing =
      (!mobileNo && t('appDriverHint:toast.inputPhone' /* 请输入登录账号! */)) ||
      (needsPassword && !password && t('appDriverHint:toast.inputPwd' /* 请输入登录密码! */)) ||
      (needsCode && !smsCode && t('appDriverHint:toast.inputSmsCode' /* 请输入验证码! */));
    if (missing) return void Toast.fail(missing);
    const request: LoginRequest = {
      terminalName: terminalName(),
      mobileNo,
      scope: 'logon',
      terminal: 'app',
      isDriver: '1',
      ...(needsCode && { smsCode }),
    };
    return {
      loading: t('appDriverHint:toast.logining' /* 正在登录··· */),
      requestPromise: async () =>
        AuthApi.getLoginService().postLogin(
          needsPassword ? { ...request, password: await encrypted(password) } : request,
        ),
      dealResponse: (reply) => this.takeReply(reply, mobileNo),
      isWanted: this.untilLeft(),
    };
  }

  /**
   * Logs in right after a registration. Not where a login needs an SMS code: the driver's code is used up, so he must
   * log in himself.
   */
  loginAsRegistered(phone: string, password: string) {
    if (LoginTypeStore.inputsOf(LoginTab.password).needsCode) return;
    const pair = this.login(phone, '', password, LoginTab.password);
    if (pair) void this.sendLogin(pair);
  }

  /** The driver keeps his expired password for now. */
  goOnWithExpiredPassword() {
    this.setPasswordIsExpire(false);
    void this.sendLogin({
      loading: t('appDriverHint:toast.logining' /* 正在登录··· */),
      requestPromise: () => this.handleAfterLogin(LoginStore.mobile),
      dealResponse: () => {},
    });
  }

  /** Logs in without a button that would show that it is under way. */
  async sendLogin<Result>(pair: RequestPair<Result>) {
    this.leavings++;
    const isWanted = this.untilLeft();
    await new RequestRunner().run(() => ({ ...pair, isWanted }));
    if (isWanted()) this.leaveLogin();
  }

  /**
   * Goes on with the token in the platform's reply. The driver's SMS code is used up by now, so no request that can
   * wait may end the login. After a WeChat login his phone number is known only from his record.
   */
  async takeReply(reply: LoginReply | null, typedPhone?: string) {
    if (!reply?.tokenValue)
      throw new Failure('refused').tell(t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */));
    session.begin(reply.tokenValue);
    this.loginData = reply;
    const user = typedPhone ? undefined : await loadUser();
    if (!typedPhone && !user)
      throw new Failure('refused').tell(t('login.noUserRecord' /* 账号信息获取失败，请重新登录 */));
    const phone = typedPhone ?? LoginStore.mobile;
    const question = AuthApi.getLoginService().checkUserPasswordExpire();
    const expiry = await session.during(question.catch(() => undefined));
    if (!expiry?.passwordIsExpire) return this.handleAfterLogin(phone, user);
    LoginStore.setMobile(phone);
    this.setPasswordIsExpire(true);
    // The login screen asks what to do about an expired password.
    if (Actions.isOpen('LoginScreen')) return;
    const open = Actions.currentScene === 'WXBindPhoe' ? Actions.replace : Actions.push;
    open('LoginScreen', { showBack: this.showBack });
  }

  /** Gives a function that says whether the driver still wants this login: a late answer must not log him in. */
  untilLeft() {
    const { leavings } = this;
    return () => this.leavings === leavings;
  }

  /** Once no login screen is open, nobody can finish a login. So it is dropped, together with its token. */
  leaveLogin() {
    if (Actions.isOpen('LoginScreen')) return;
    this.leavings++;
    if (this.loginData) session.end();
  }

  @action setPasswordIsExpire(isExpired: boolean) {
    this.passwordIsExpire = isExpired;
  }

  reset() {
    this.showBack = false;
    this.loginData = undefined;
    this.setPasswordIsExpire(false);
  }

  /** Loads the driver's record, unless it has just come, and all that belongs to him; then leaves the login. */
  private async handleAfterLogin(phone: string, loaded?: UserInfo) {
    LoginStore.isLogin = true;
    LoginStore.setMobile(phone);
    LoginStore.getMallSet();
    const user = loaded ?? (await loadUser());
    this.loginData = undefined;
    const stored = await session.during(StorageUtil.getStringData(StorageKeys.PHONE_KEY).catch(() => ''));
    if ((LoginStore.former || stored) !== phone) session.forgetFormer();
    void StorageUtil.saveStringData(StorageKeys.PHONE_KEY, phone);
    // The token is stored after the phone number, because the next start takes the two for the same driver's.
    session.keep();
    Push.setAlias(phone);
    Push.askToNotify();
    Toast.success(t('appDriverHint:toast.loginSucess' /* 登录成功 */));
    session.open();
    if (user) session.load(user);
    else void LoginStore.userLoader.load({ isQuiet: true });
    renewAppSetting();
    AppEventEmitter.emit('login');
    if (this.showBack) Actions.leave(Actions.isOpen('WXBindPhoe') ? 'WXBindPhoe' : 'LoginScreen');
    else Actions.reset('MainScreen');
    this.showBack = false;
  }
}

export const LoginFlow = new Login();

session.register({ reset: () => LoginFlow.reset() });

/** The driver waits for his record, so the tries are few. */
async function loadUser() {
  const tries = new Promise<UserInfo | undefined>((end) =>
    TimeoutRetry.handleRetry({
      requestPromise: () => AuthApi.getAccountService().getUserInfo(),
      callback: end,
      errorCallback: () => end(undefined),
    }),
  );
  const user = await session.during(tries);
  if (user) LoginStore.keepUser(user);
  return user;
}
