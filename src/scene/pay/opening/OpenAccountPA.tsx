import { observable, runInAction } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { hex_md5 } from 'orvik-app-basic-module/md5';
import type { FormRowConfig } from '@/components/CommonRow/rows';
import { t } from '@/i18n/I18nManager';
import { PayCenter } from '@/net/services';
import { CardForm } from '@/scene/pay/cards/CardForm';
import { CardFormView, inputOf, providedBy } from '@/scene/pay/cards/CardFormView';
import { cardRunner, openNext } from '@/scene/pay/cards/cardRequests';
import { cardRows, type TypedRow } from '@/scene/pay/cards/cardRows';
import { Actions } from '@/shell/base/Actions';
import { BasePage } from '@/shell/base/BasePage';
import type { RequestPair } from '@/shell/base/RequestRunner';
import { openWallet } from '@/stores/wallet/openWallet';
import { PayStore } from '@/stores/wallet/PayStore';

const { holder, idNo, phone, password, passwordAgain } = cardRows;

const rows: readonly TypedRow[] = [
  { ...holder, label: 'OpenAccountPA.stoo7' /* 会员姓名 */, placeholder: 'OpenAccountPA.stoo9' /* 请输入真实姓名 */ },
  {
    ...idNo,
    label: 'OpenAccountPA.stoo35' /* 会员证件号码 */,
    placeholder: 'OpenAccountPA.stoo37' /* 请输入证件号码 */,
  },
  {
    ...phone,
    label: 'OpenAccountPA.stoo159' /* 预留手机号 */,
    placeholder: 'OpenAccountPA.stoo161' /* 银行卡号在开户行预留手机号 */,
  },
  password,
  passwordAgain,
];

/** Opens a wallet at Ping An, still without a card. The bank's agreement follows, and then the card's form. */
export default class OpenAccountPA extends BasePage {
  private readonly form = new CardForm();
  /** The account, once it has been opened: then only the agreement is left to ask for. */
  @observable private accessor opened: { walletId?: string } | undefined;

  override fetchData() {
    this.form.checkHolder();
  }

  override renderView() {
    const { form } = this;
    const shown = rows.map(
      (row) => (): FormRowConfig => ({
        ...inputOf(form, row),
        ...(this.opened && { editable: false }),
      }),
    );
    return (
      <CardFormView
        titleBar={{ title: t('OpenAccountPA.stoo161_1' /* 开户 */) }}
        form={form}
        rows={shown}
        button={{ text: t('OpenAccountPA.stoo192_1' /* 确认 */), request: this.request, runner: cardRunner() }}
        note={providedBy('language.ind_38' /* 平安银行 */)}
      />
    );
  }

  private readonly request = (): RequestPair => {
    if (this.opened) {
      return {
        loading: t('appDriverHint:toast.loading' /* 加载中··· */),
        requestPromise: () => this.openAgreement(),
        dealResponse() {},
      };
    }
    const { cardholder, idNo, lostPhone, payPassword } = this.form;
    const body = { customerName: cardholder, certificateNo: idNo, lostPhone, payPassword: hex_md5(payPassword) };
    return openWallet(body, ({ spaBankWalletData }) => {
      runInAction(() => (this.opened = spaBankWalletData ?? {}));
      return this.openAgreement();
    });
  };

  private async openAgreement() {
    const walletId = this.opened?.walletId || PayStore.walletId;
    const page = await PayCenter.getSpaBankWalletService().registerBehaviorRecordInfo({ walletId });
    if (!page?.agreementUrl) return Toast.fail(t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */));
    openNext(this, () => {
      this.close();
      Actions.push('MSSignAuthWebview', {
        url: page.agreementUrl,
        title: t('OpenAccountPA.signInfo' /* 签约信息 */),
        isShowSureBtn: true,
        onBack: () => Actions.push('BindBankPA'),
      });
    });
  }
}
