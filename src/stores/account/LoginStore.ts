import { Toast } from 'orvik-app-basic-module';
import { t } from '../../i18n/I18nManager';
import type { LoginReply, OrderReceivStatusEnum, PromoterInfo } from '../../model/api';
import { AuthApi } from '../../net/services';
import { Push } from '../../platform/push';
import { Actions } from '../../shell/base/Actions';
import { awaitCode } from '../../shell/base/awaitCode';
import { type RequestPair, RequestRunner } from '../../shell/base/RequestRunner';
import { session } from '../../shell/base/session';
import { RegularUtil } from '../../shell/settings/RegularUtil';
import { AuthStateStore } from '../certification/certification';
import { encrypted } from './cipher';
import { LoginLifeCycle } from './LoginLifeCycle';
import { PromoterStore } from './PromoterStore';
import { weChatLogin } from './weChatSignIn';

interface Registration {
  phone: string;
  checkcode: string;
  pwd: string;
  /** A promoter's code. */
  recommendCode: string;
  /** The phone of the driver who invited. */
  shareDriverMobileNo?: string;
}

const driverApp = { terminalWxType: 'driver', terminal: 'app', isDriver: '1' } as const;

/** All that a driver can do with his account besides logging in with a password or a code. */
class Account extends LoginLifeCycle {
  private readonly registration = new RequestRunner();

  registerAccount({ phone, checkcode, pwd, recommendCode, shareDriverMobileNo }: Registration, callBack?: () => void) {
    void this.registration.run(() => ({
      loading: t('appDriverHint:toast.loading'),
      requestPromise: async () =>
        AuthApi.getAccountService().registerAccount({
          accountName: phone,
          smsCode: checkcode,
          password: await encrypted(pwd),
          scope: 'driverRegister',
          isDriver: '1',
          code: PromoterStore.open ? recommendCode : '',
          shareDriverMobileNo,
        }),
      dealResponse: () => {
        Push.setAlias(phone);
        Toast.success(t('appDriverHint:toast.registerSuccess'));
        this.setMobile(phone);
        callBack?.();
      },
    }));
  }

  /** Tells whose code it is; an empty record when it is nobody's. */
  ValidatePromoterCodeAndRetrunInfos(code: string, callBack: (promoter: Partial<PromoterInfo>) => void) {
    if (!RegularUtil.verifyTip(code, 'recommendCode')) return;
    void new RequestRunner().run(() => ({
      requestPromise: () => AuthApi.getPromoterService().validatePromoterCodeAndRetrunInfos(code),
      dealResponse: (promoters) => callBack(promoters?.[0] ?? {}),
    }));
  }

  findPwd({ phone, checkcode, passwrod }: { phone: string; checkcode: string; passwrod: string }): RequestPair {
    return {
      loading: t('appDriverHint:toast.loading'),
      requestPromise: async () =>
        AuthApi.getAccountService().findPwd({
          accountName: phone,
          smsCode: checkcode,
          newPassword: await encrypted(passwrod),
          scope: 'resetPassword',
          isDriver: '1',
        }),
      dealResponse: () => this.logInAnew(t('appDriverHint:toast.modifyPwdSuccess')),
    };
  }

  updateAccountPwd({ oldpwd, newpwd }: { oldpwd: string; newpwd: string }): RequestPair {
    return {
      requestPromise: async () =>
        AuthApi.getAccountService().updateAccountPwd({
          oldPassword: await encrypted(oldpwd),
          newPassword: await encrypted(newpwd),
          isDriver: '1',
        }),
      dealResponse: () => this.logInAnew(t('appDriverHint:toast.stores205')),
    };
  }

  /** Makes a picture of this phone the account's. */
  async uploadHead(imagePath: string, fileName?: string) {
    const { ImageFileUtil } = await awaitCode(import('../../shell/files/ImageFileUtil'));
    const upload = { imagePath, fileName, photoScope: 'headPic', isCancelToastTip: true } as const;
    const headPicture = await ImageFileUtil.uploadFile(upload);
    if (!headPicture) return;
    await new RequestRunner().run(() => ({
      loading: t('appDriverHint:toast.uploading'),
      requestPromise: () =>
        AuthApi.getAccountService().updateAccountHeadPicture({ id: this.userInfo.accountId ?? '', headPicture }),
      dealResponse: () => {
        // The stored record would bring the old picture back.
        this.keepUser({ ...this.userInfo, headPicture });
        Toast.success(t('components.log_467'));
      },
    }));
  }

  /** The platform has taken the new state. The stored record would bring the old one back. */
  setOrderReceivStatus(orderReceivStatus: OrderReceivStatusEnum) {
    this.keepUser({ ...this.userInfo, orderReceivStatus });
  }

  /** Asks WeChat who the driver is; its code comes to the login screen as `wxLoginEvent`. */
  threePartLogin() {
    weChatLogin();
  }

  /** Logs the WeChat user in, or leads him to bind a phone when he has no account. */
  wxLogin(wxCode: string) {
    const service = AuthApi.getLoginService();
    void this.sendLogin({
      loading: t('appDriverHint:toast.loading'),
      requestPromise: async () => {
        const { openId, haveUser } =
          (await service.getWxOpenId({ wxcode: wxCode, terminalWxType: 'driver', isDriver: '1' })) ?? {};
        return { openId, reply: openId && haveUser ? await service.wxLogin({ openId, ...driverApp }) : undefined };
      },
      dealResponse: ({ openId, reply }) => {
        if (!openId) return Toast.fail(t('appDriverHint:toast.getError'));
        if (reply !== undefined) return this.takeReply(reply);
        this.openId = openId;
        Actions.popTo('LoginScreen');
        Actions.replace('WXBindPhoe');
      },
    });
  }

  /** Binds the WeChat user to this phone and logs him in. */
  wxSmsLogin(accountName: string, code: string): RequestPair<LoginReply> | undefined {
    const { openId } = this;
    if (!openId) {
      Toast.fail(t('appDriverHint:toast.getError'));
      return undefined;
    }
    return {
      loading: t('appDriverHint:toast.logining'),
      requestPromise: () =>
        AuthApi.getLoginService().wxLogin({ openId, accountName, scope: 'logon', ...driverApp, code }),
      dealResponse: (reply) => this.takeReply(reply, accountName),
      isWanted: this.untilLeft(),
    };
  }

  /** A new password ends whatever login there is. */
  private logInAnew(message: string) {
    this.cleanUserInfo();
    Toast.success(message);
    Actions.reset('LoginScreen');
  }
}

export const LoginStore = new Account();

AuthStateStore.follow(LoginStore);
session.register({ reset: () => LoginStore.reset() });
