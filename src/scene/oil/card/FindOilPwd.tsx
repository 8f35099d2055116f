import { observable } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { hex_md5 } from 'orvik-app-basic-module/md5';
import { AccountPage } from '@/components/account/AccountPage';
import { demand } from '@/components/account/demand';
import { t } from '@/i18n/I18nManager';
import type { OilCardResult } from '@/model/api';
import config from '@/model/forms/FindOilPwdFormConfig.json';
import { BillReview } from '@/net/services';
import { notePassword } from '@/scene/oil/cardPassword';
import { type RequestPair, sayPasswordNotKnown } from '@/shell/base/RequestRunner';
import { Regular } from '@/shell/settings/Regular';
import { LoginStore } from '@/stores/account/LoginStore';
import { sendVerifyCode } from '@/stores/account/sendVerifyCode';

/** The keypad takes nothing else, so any other password could never be entered. */
const SIX_DIGITS = /^\d{6}$/;

/** A driver proves with an SMS code that the account is his, and chooses a new password for his fuel card. */
export default class FindOilPwd extends AccountPage {
  readonly phone = LoginStore.mobile;
  override readonly state = observable({ checkcode: '', passwrod: '', checkpasswrod: '' });
  protected readonly config = config;
  protected override readonly pageOptions = { dealCatch() {} };

  readonly sendSms = () => sendVerifyCode(this.phone, 'resetPassword');

  protected isComplete() {
    const { checkcode, passwrod, checkpasswrod } = this.state;
    return (
      demand(checkcode, 'appDriverHint:toast.oil44' /* 请输入验证码 */) &&
      Regular.checkcode(checkcode) &&
      demand(passwrod, 'appDriverHint:toast.oil48' /* 请输入新密码 */) &&
      demand(SIX_DIGITS.test(passwrod), 'appDriverHint:toast.newPwdError' /* 新密码不正确 */) &&
      demand(checkpasswrod, 'appDriverHint:toast.oil52' /* 请输入确认密码 */) &&
      demand(SIX_DIGITS.test(checkpasswrod), 'appDriverHint:toast.surePwdError' /* 确认密码不正确 */) &&
      demand(passwrod === checkpasswrod, 'appDriverHint:toast.oil56' /* 两次密码输入不一致 */)
    );
  }

  protected readonly submit = (): RequestPair<OilCardResult | null> => ({
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    requestPromise: () =>
      BillReview.getOilCardService().findOilCardPwd({
        accountName: this.phone,
        smsCode: this.state.checkcode,
        newPassword: hex_md5(this.state.checkpasswrod),
        scope: 'resetPassword',
      }),
    dealResponse: (reply) => {
      if (reply?.isSuccess === false)
        return Toast.fail(reply.message || t('appDriverHint:toast.setPwdFailed' /* 设置密码失败 */));
      notePassword();
      Toast.success(t('appDriverHint:toast.oilManager183' /* 找回密码成功 */));
      this.close();
    },
    dealNoAnswer: sayPasswordNotKnown,
  });
}
