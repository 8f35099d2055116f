import { Toast } from 'orvik-app-basic-module';
import { hex_md5 } from 'orvik-app-basic-module/md5';
import { Sheet } from '@/components/Sheet';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import type { BankCardItem, DeleteBankCardResult } from '@/model/api';
import { AuthApi, PayCenter } from '@/net/services';
import { editBank } from '@/scene/pay/cards/cardProof';
import { isBound, openNext } from '@/scene/pay/cards/cardRequests';
import { ForgottenLink } from '@/scene/pay/ForgottenLink';
import { PasswordKeypad } from '@/scene/pay/PasswordKeypad';
import { Actions } from '@/shell/base/Actions';
import type { BasePage } from '@/shell/base/BasePage';
import { inBackground } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import { finishOrFail, orSayRefused, type RequestPair, RequestRunner } from '@/shell/base/RequestRunner';
import { ModalEnum } from '@/shell/modals/PemoModal';
import { encrypted, fetchCipher } from '@/stores/account/cipher';
import { LoginStore } from '@/stores/account/LoginStore';
import { sayWalletNotKnown } from '@/stores/wallet/openWallet';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';
import { PayStore } from '@/stores/wallet/PayStore';
import { jump2BindBank, jump2MyBank, jump2ResetPwd } from '@/stores/wallet/steps';
import { LoginPasswordSheet } from './LoginPasswordSheet';

interface CardAction {
  text: TextKey;
  run: () => void;
}

/** Changing and unbinding a card. Each first asks for the password that the channel guards its cards with. */
export class CardActions {
  private readonly runner = new RequestRunner();

  constructor(private readonly page: BasePage) {}

  offeredFor(card: BankCardItem) {
    const { changeBank, editBank, keepsCard } = PayCenterStore.channel ?? {};
    const offered: CardAction[] = [];
    const hasForm = changeBank || editBank;
    if (hasForm)
      offered.push({
        text: changeBank ? 'pay.ban_216' /* 更换银行卡 */ : 'language.ind_9' /* 修改 */,
        run: () => this.change(card),
      });
    // Where no form can change a card, the driver unbinds it, and is then led to bind the next one.
    if (card.canUnBindCard && !(keepsCard && hasForm)) {
      offered.push({
        text: keepsCard ? 'pay.ban_216' /* 更换银行卡 */ : 'pay.ban_221' /* 解绑银行卡 */,
        run: () => this.unbind(card),
      });
    }
    return offered;
  }

  private change(bankData: BankCardItem) {
    this.askForPassword((pwd) => {
      this.page.hideModal();
      editBank({ bankData, updateBank: () => Actions.popTo('MainScreen') }, pwd);
    });
  }

  private unbind(card: BankCardItem) {
    this.page.showModal({
      content: t('labels.confirmUnbinding' /* 解绑后将无法使用该银行卡提现，是否确认解绑？ */),
      onSubmit: () => this.askForPassword((pwd) => this.runner.run(() => this.relieve(card, pwd))),
    });
  }

  private askForPassword(proceed: (pwd: string) => unknown) {
    const isWallet = PayCenterStore.getNodeJurisdiction('isWallet');
    const title = t('pay.bank_186' /* 请输入{{loginType}}密码 */, {
      loginType: t(isWallet ? 'pay.pay_35' /* 支付 */ : 'pay.bank_login' /* 登录 */),
    });
    let isCancelled = false;
    const checkLogin = async (password: string) => {
      const pwd = await this.validPwd(password);
      const hasLeft = isCancelled || !this.page.isVisible;
      if (pwd && !hasLeft) await proceed(pwd);
    };
    if (!isWallet) fetchCipher();
    this.page.showModal({
      type: ModalEnum.Sheet,
      title,
      onCancel: () => {
        isCancelled = true;
      },
      content: isWallet ? (
        <Sheet title={title}>
          <PasswordKeypad onEntered={(digits) => proceed(hex_md5(digits))}>
            <ForgottenLink onPress={this.resetPayPassword} />
          </PasswordKeypad>
        </Sheet>
      ) : (
        <LoginPasswordSheet title={title} onEntered={checkLogin} onForgotten={this.resetLoginPassword} />
      ),
    });
  }

  /** Checks the login password. Gives it encrypted, as the platform takes it, or nothing if it is wrong. */
  private async validPwd(password: string) {
    let proof: string | undefined;
    await this.runner.run(() => ({
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      async requestPromise() {
        const pwd = await encrypted(password);
        return (await AuthApi.getAccountService().validPwd(pwd)) ? pwd : undefined;
      },
      dealResponse(pwd) {
        proof = pwd;
        if (!pwd) Toast.fail(t('appDriverHint:toast.bank153' /* 登录密码不正确 */));
      },
    }));
    return proof;
  }

  /** At some channels a driver who skipped his first pay password can only set one by this link. */
  private readonly resetPayPassword = () => {
    this.page.hideModal();
    void jump2ResetPwd();
  };

  private readonly resetLoginPassword = () => {
    this.page.hideModal();
    Actions.push('ForgetPassword', { phone: LoginStore.mobile });
  };

  private relieve(card: BankCardItem, pwd: string): RequestPair<DeleteBankCardResult> {
    return {
      doubtKey: card.id,
      loading: t('appDriverHint:toast.submiting' /* 提交中... */),
      requestPromise: () =>
        PayCenter.getWalletService()
          .deleteBankCard({ id: card.id, pwd })
          .catch(orSayRefused('pay.ban_61' /* 解绑银行卡失败 */)),
      dealResponse: (answer) =>
        answer?.contentType === 'url' ? this.finishOnPage(card, answer.content) : this.finish(),
      dealNoAnswer: async () => finishOrFail(!(await isBound(card.cardNumber)), () => this.finish(), sayWalletNotKnown),
    };
  }

  /** The driver unbinds the card on the bank's page. Only the list of cards tells afterwards whether he has. */
  private finishOnPage({ cardNumber }: BankCardItem, url: string) {
    this.page.hideModal();
    const onGone = () => {
      AppEventEmitter.emit('bankList');
      inBackground(isBound(cardNumber), (isStillBound) => isStillBound || this.finish());
    };
    openNext(this.page, () => Actions.push('CommonWebPage', { url, onGone }));
  }

  private finish() {
    Toast.success(t('appDriverHint:toast.BankLogic_82' /* 解绑银行卡成功! */));
    void PayStore.getBankList();
    this.page.hideModal();
    if (!this.page.isVisible) return AppEventEmitter.emit('bankList');
    this.page.close();
    void (PayCenterStore.getNodeJurisdiction('isOpenAndBindSeparate') ? jump2BindBank() : jump2MyBank());
  }
}
