import { action, observable } from 'mobx';
import { px2dp, screenWidth, Toast } from 'orvik-app-basic-module';
import { CommonRow } from '../../components/CommonRow/CommonRow';
import { FormPage } from '../../components/CommonRow/FormPage';
import { MissingRecord } from '../../components/MissingRecord';
import { Page } from '../../components/Page';
import { t } from '../../i18n/I18nManager';
import config from '../../model/forms/FindPayPwdFormConfig.json';
import { PayCenter } from '../../net/services';
import { NeededRecord } from '../../shell/base/NeededRecord';
import { Regular } from '../../shell/settings/Regular';
import { fetchCipher } from '../../stores/account/cipher';
import { getEncryptionPhone } from '../../utils/phoneNumbers';
import { resetPayPwd, sendResetSms } from './payPassword';

/** A driver proves with an SMS code that the wallet is his, and chooses a new pay password. */
export default class FindPayPwd extends FormPage {
  override readonly state = observable({ checkcode: '', password: '', repeated: '' });
  private readonly holder = new NeededRecord(
    () => PayCenter.getWalletService().getResetPayPasswordSmsPhoneData(undefined),
    undefined,
    (holder) => Boolean(holder?.walletId),
  );

  get maskedPhone() {
    return getEncryptionPhone(this.holder.value?.sms_Phone);
  }

  readonly sendSms = () => this.holder.value && sendResetSms(this.holder.value);

  readonly isCanRequest = (next: () => void) => {
    const { checkcode, password, repeated } = this.state;
    if (!checkcode) return Toast.fail(t('appDriverHint:toast.oil44'));
    if (!Regular.checkcode(checkcode)) return;
    // The keypad could never enter any other password.
    if (!/^\d{6}$/.test(password)) return Toast.fail(t('pay.fin_98'));
    if (!repeated) return Toast.fail(t('appDriverHint:toast.oil52'));
    if (repeated !== password) return Toast.fail(t('appDriverHint:toast.oil56'));
    next();
  };

  override fetchData() {
    this.holder.load();
    fetchCipher();
  }

  getButtonStyle() {
    return { width: screenWidth - px2dp(32) };
  }

  override renderView() {
    const form = this.getPageOptions({ submit: this.submit, onChangeText: this.onChangeText }, config);
    const { missing } = this.holder;
    if (!missing) return <CommonRow {...form} />;
    return (
      <Page titleBar={{ title: t('pay.fin_162') }}>
        <MissingRecord {...missing} />
      </Page>
    );
  }

  private readonly onChangeText = action((name: string, value: string) => {
    Object.assign(this.state, { [name]: value });
  });

  private readonly submit = () => {
    const { checkcode, password } = this.state;
    return this.holder.value && resetPayPwd(this.holder.value, checkcode, password, this.close);
  };
}
