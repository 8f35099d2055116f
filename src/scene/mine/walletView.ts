import { t } from '@/i18n/I18nManager';
import { session } from '@/shell/base/session';
import { balanceText } from '@/shell/settings/NumberFormat';
import { AuthStateStore } from '@/stores/certification/certification';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';
import { PayStore } from '@/stores/wallet/PayStore';
import { jump2BalanceCash, jump2BalanceList, jump2BindBank, jumpOpenWallet } from '@/stores/wallet/steps';
import { maskedToLastFour } from '@/utils/masks';
import { NOT_KNOWN } from '@/utils/values';

export interface WalletButton {
  text: string;
  onPress: () => void;
  /** The look of each of two buttons. A single button has none. */
  look?: 'outlined' | 'filled';
}

/** What the wallet card says and offers. */
export type WalletView = { buttons: WalletButton[] } & (
  | { mode: 'notOpened'; text: string }
  | { mode: 'wallet'; balance: string; walletNo: string }
  | { mode: 'bankCard'; bankName: string; cardNumber: string }
);

export function walletView(askToBindCard: () => void): WalletView {
  const isWallet = PayCenterStore.getNodeJurisdiction('isWallet');
  const isSeparate = PayCenterStore.getNodeJurisdiction('isOpenAndBindSeparate');
  if (PayStore.needsOpening || !session.isOpen) {
    const open = button(t(isWallet ? 'mine.openAccount' /* 开户 */ : 'mine.bindingCard' /* 绑卡 */), () =>
      jumpOpenWallet(askToBindCard),
    );
    return {
      mode: 'notOpened',
      text: t(isWallet ? 'labels.noWallet' /* 未开户 */ : 'labels.bindCard' /* 绑定银行卡 */),
      buttons: [open],
    };
  }
  const details = button(t('mine.details' /* 明细 */), () => jump2BalanceList(askToBindCard));
  if (!isWallet) {
    const cardNumber = maskedToLastFour(PayStore.bankCardNo);
    return { mode: 'bankCard', bankName: PayStore.bankCerName, cardNumber, buttons: [details] };
  }
  const withdraw = button(t('mine.withdrawal' /* 提现 */), () => jump2BalanceCash(askToBindCard));
  return {
    mode: 'wallet',
    balance: PayStore.isKnown.balance ? balanceText(PayStore.accountBalance) : NOT_KNOWN,
    walletNo: isSeparate ? PayStore.walletNo : '',
    buttons:
      isSeparate && PayStore.isKnown.card && !PayStore.isBindBanked
        ? [button(t('mine.bindingCard' /* 绑卡 */), jump2BindBank)]
        : [
            { ...details, look: 'outlined' },
            { ...withdraw, look: 'filled' },
          ],
  };
}

const button = (text: string, step: () => unknown) => ({ text, onPress: () => AuthStateStore.isCanSkip() && step() });
