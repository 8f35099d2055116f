import { observable } from 'mobx';
import { AccountPage } from '@/components/account/AccountPage';
import { demand } from '@/components/account/demand';
import { MissingRecord } from '@/components/MissingRecord';
import { Page } from '@/components/Page';
import { t } from '@/i18n/I18nManager';
import config from '@/model/forms/FindPayPwdFormConfig.json';
import { PayCenter } from '@/net/services';
import { NeededRecord } from '@/shell/base/NeededRecord';
import { Regular } from '@/shell/settings/Regular';
import { maskedPhone } from '@/utils/masks';
import { resetPayPwd, sendResetSms } from './payPassword';

/** A driver proves with an SMS code that the wallet is his, and chooses a new pay password. */
export default class FindPayPwd extends AccountPage {
  override readonly state = observable({ checkcode: '', password: '', repeated: '' });
  protected readonly config = config;
  private readonly holder = new NeededRecord(
    () => PayCenter.getWalletService().getResetPayPasswordSmsPhoneData(undefined),
    { isUsable: (holder) => Boolean(holder?.walletId) },
  );

  get maskedPhone() {
    return maskedPhone(this.holder.value?.sms_Phone);
  }

  readonly sendSms = () => this.holder.value && sendResetSms(this.holder.value);

  override fetchData() {
    super.fetchData();
    this.holder.load();
  }

  override renderView() {
    const { missing } = this.holder;
    if (!missing) return super.renderView();
    return (
      <Page titleBar={{ title: t('labels.recoverPayPwd' /* 找回支付密码 */) }}>
        <MissingRecord {...missing} />
      </Page>
    );
  }

  protected isComplete() {
    const { checkcode, password, repeated } = this.state;
    return (
      demand(checkcode, 'appDriverHint:toast.oil44' /* 请输入验证码 */) &&
      Regular.checkcode(checkcode) &&
      // The keypad could never enter any other password.
      demand(/^\d{6}$/.test(password), 'labels.enterNewPayPwd' /* 请输入6位数字新支付密码 */) &&
      demand(repeated, 'appDriverHint:toast.oil52' /* 请输入确认密码 */) &&
      demand(repeated === password, 'appDriverHint:toast.oil56' /* 两次密码输入不一致 */)
    );
  }

  protected submit() {
    const { checkcode, password } = this.state;
    return this.holder.value && resetPayPwd(this.holder.value, checkcode, password, this.close);
  }
}
