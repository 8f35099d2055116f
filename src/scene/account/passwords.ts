import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { AuthApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { type RequestPair, sayPasswordNotKnown } from '@/shell/base/RequestRunner';
import { session } from '@/shell/base/session';
import { encrypted } from '@/stores/account/cipher';
import { LoginStore } from '@/stores/account/LoginStore';

type Form<Field extends string> = Record<Field, string>;

export const findPwd = ({ phone, checkcode, passwrod }: Form<'phone' | 'checkcode' | 'passwrod'>): RequestPair => ({
  loading: t('appDriverHint:toast.loading' /* 加载中··· */),
  requestPromise: async () =>
    AuthApi.getAccountService().findPwd({
      accountName: phone,
      smsCode: checkcode,
      newPassword: await encrypted(passwrod),
      scope: 'resetPassword',
      isDriver: '1',
    }),
  dealResponse() {
    logInAnew(t('appDriverHint:toast.modifyPwdSuccess' /* 修改密码成功 */));
    LoginStore.setMobile(phone);
  },
  dealNoAnswer: sayPasswordNotKnown,
});

export const updateAccountPwd = ({ oldpwd, newpwd }: Form<'oldpwd' | 'newpwd'>): RequestPair => ({
  requestPromise: async () =>
    AuthApi.getAccountService().updateAccountPwd({
      oldPassword: await encrypted(oldpwd),
      newPassword: await encrypted(newpwd),
      isDriver: '1',
    }),
  dealResponse: () => logInAnew(t('appDriverHint:toast.stores205' /* 修改成功！ */)),
  dealNoAnswer: sayPasswordNotKnown,
});

/** A new password ends the login, if there is one: the driver logs in anew. */
function logInAnew(message: string) {
  session.end();
  Toast.success(message);
  Actions.reset('LoginScreen');
}
