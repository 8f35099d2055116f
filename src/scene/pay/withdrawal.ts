import { Toast } from 'orvik-app-basic-module';
import { hex_md5 } from 'orvik-app-basic-module/md5';
import { t } from '@/i18n/I18nManager';
import type { BankCardItem, WithdrawReply } from '@/model/api';
import { PayCenter } from '@/net/services';
import { askBeforeUnload } from '@/platform/askBeforeUnload';
import { AppEventEmitter } from '@/shell/base/events';
import { hasPriceChanged, sayPriceChanged } from '@/shell/base/priceCheck';
import { beforeSending, orSayRefused } from '@/shell/base/RequestRunner';
import { runnerOf } from '@/shell/base/runners';
import { ModalEnum, showPageModal } from '@/shell/modals/PemoModal';
import { PayStore } from '@/stores/wallet/PayStore';

/** A withdrawal as the page has shown it to the driver. Exactly this is sent. */
export interface Withdrawal {
  card: BankCardItem;
  /** In yuan. */
  money: number;
  /** The fee that the page shows, in yuan. */
  fee: number;
}

interface Endings {
  onAccepted(reply: WithdrawReply): void;
  /** Called when no clear answer has come: the money may have left the wallet. */
  onUnknown(): void;
}

export const withdrawalRunner = () => runnerOf('withdrawal');

// After a reload of the browser page the driver would not learn whether his money was withdrawn.
askBeforeUnload(() => withdrawalRunner().isRunning);

/**
 * Reloads balance and ledger when the driver closes the dialog. The bank may have booked the withdrawal meanwhile, and
 * if the ledger did not show it, he would withdraw again.
 */
function lookAgain() {
  void PayStore.getBalance();
  AppEventEmitter.emit('moneyMoved');
}

async function hasFeeChanged({ fee }: Withdrawal) {
  const balance = await PayCenter.getWalletService().balance();
  if (balance) PayStore.setBalance(balance);
  return PayStore.persion_Commission !== fee;
}

/**
 * Sends the withdrawal once, or not at all if the fee has changed, and tells the driver the result. `payPwd` is empty
 * where he confirms on the payment company's page instead.
 */
export function withdraw(withdrawal: Withdrawal, payPwd: string, { onAccepted, onUnknown }: Endings) {
  const { card, money } = withdrawal;
  const password = payPwd && hex_md5(payPwd);
  const body = { bank: card.bankName, payee: card.holderName, cardNo: card.cardNumber, money, password };

  async function dealNoAnswer(refusal?: string) {
    void PayStore.getBalance();
    onUnknown();
    const notKnown = t('labels.withdrawalNotKnown' /* 提现结果未知，请先查看明细 */);
    showPageModal({
      type: ModalEnum.Alert,
      content: refusal ? `${refusal}\n${notKnown}` : notKnown,
      blankBackPress: false,
      onSubmit: lookAgain,
      onCancel: lookAgain,
    });
  }

  function dealResponse(reply: WithdrawReply | undefined) {
    // An answer without a clear `isOK` counts as no answer.
    if (typeof reply?.isOK !== 'boolean') return dealNoAnswer(reply?.message);
    void PayStore.getBalance();
    if (!reply.isOK) return Toast.fail(reply.message || t('labels.withdrawalFailed' /* 提现失败 */));
    Toast.success(reply.message);
    onAccepted(reply);
  }

  return withdrawalRunner().run(() => ({
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    async requestPromise() {
      if (await beforeSending(hasPriceChanged(() => hasFeeChanged(withdrawal)))) throw sayPriceChanged();
      return PayCenter.getWalletService().withdraw(body).catch(orSayRefused('labels.withdrawalFailed' /* 提现失败 */));
    },
    dealResponse,
    dealNoAnswer,
  }));
}
