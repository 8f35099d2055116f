import { CommonRow } from '@/components/CommonRow/CommonRow';
import { FormPage } from '@/components/CommonRow/FormPage';
import { t } from '@/i18n/I18nManager';
import config from '@/model/forms/OpenWalletPFECGFormConfig.json';
import { CardForm } from '@/scene/pay/cards/CardForm';
import { goOn, ProviderNote } from '@/scene/pay/cards/CardFormView';
import { cardRunner } from '@/scene/pay/cards/cardRequests';
import type { SceneProps } from '@/shell/base/scenes';
import { byWalletState, type Sending } from './channelForms';
import { sendCard } from './sendCard';

const sending: Sending = { jobOf: byWalletState, isBinding: true, isExchange: true };

/** The card form of SPD Bank's custody account. It is laid out by a configuration, and sends as the others do. */
export default class OpenWalletPFECG extends FormPage<SceneProps<'OpenWalletPFECG'>> {
  private readonly job = sending.jobOf(this.props);
  readonly form = new CardForm({ card: this.props.bankData, isWalletHolder: this.job !== 'open' });
  readonly runner = cardRunner();
  readonly hidePasswd = this.job !== 'open';

  get getTitle() {
    return t(
      this.job === 'open' ? 'OpenWalletPFECG.openAccount' /* 开户 */ : 'OpenWalletPFECG.addBankCard' /* 添加银行卡 */,
    );
  }

  override fetchData() {
    this.form.checkHolder();
  }

  override renderView() {
    const { form } = this;
    const options = {
      isCanRequest: goOn,
      submit: () => sendCard(sending, { form, params: this.props, page: this }),
      onChangeText: form.onChangeText,
      addView: () => <ProviderNote text={t('OpenWalletPFECG.stoo45' /* 本项资金收付服务由浦发E存管提供 */)} />,
    };
    return <CommonRow {...this.getPageOptions(options, config)} />;
  }
}
