import { action, computed, observable, reaction } from 'mobx';
import { t } from '@/i18n/I18nManager';
import type { BankCardItem, PayChannel, WalletBalance } from '@/model/api';
import { WHOLE_LIST } from '@/net/endpoint';
import { rowsOf } from '@/net/replies';
import { PayCenter } from '@/net/services';
import { RecordLoader } from '@/shell/base/background';
import { session } from '@/shell/base/session';
import { settings } from '@/shell/settings/settings';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthStateStore } from '@/stores/certification/certification';
import { product, roundDecimal } from '@/utils/decimal';
import { PayCenterStore } from './PayCenterStore';

export const getBankCards = () => rowsOf(PayCenter.getWalletService().getBankCardList(WHOLE_LIST));

/** The driver's wallet: whether there is one, what is in it, and its first card. Amounts are in yuan. */
class Wallet {
  @observable accessor walletOpenSuccess = false;
  @observable accessor accountBalance = 0;
  /** What can be withdrawn. */
  @observable accessor drowMoney = 0;
  /** The fee of one withdrawal. */
  @observable accessor persion_Commission = 0;
  @observable accessor receiverChannel: PayChannel = 'none';
  @observable accessor walletId = '';
  @observable accessor walletNo = '';
  /** The holder's name and ID number, as the bank has them. */
  @observable accessor userName = '';
  @observable accessor idCardNo = '';
  @observable accessor isBindBanked = false;
  @observable accessor bankCardNo = '';
  /** The name of the first card's bank. */
  @observable accessor bankCerName = '';
  /** Which answers have come. Before that, the empty fields above do not mean that the driver has nothing. */
  @observable accessor isKnown = { wallet: false, balance: false, card: false };

  private readonly walletLoader = new RecordLoader(
    async () => this.holderId && PayCenter.getWalletService().hasWallet({ enterpriseId: this.holderId }),
    (has) => this.followHasWallet(has === true),
  );
  private readonly balanceLoader = new RecordLoader(
    () => PayCenter.getWalletService().balance(),
    (balance) => this.setBalance(balance ?? {}),
  );
  private readonly cardLoader = new RecordLoader(getBankCards, ([card]) => this.setCard(card));
  private readonly channelLoader = new RecordLoader(
    () => PayCenter.getWalletViewService().getView('支付通道'),
    (view) => {
      if (view) PayCenterStore.setChannel(view.walletChannel);
    },
  );

  /** Only a user who has submitted papers can have a wallet. He keeps it while they are under review, or expired. */
  @computed get holderId() {
    return AuthStateStore.isDoAuth ? LoginStore.userInfo.personID : undefined;
  }

  @computed get isShowWallet() {
    const { walletChannel } = PayCenterStore;
    if (!settings.isOpenWallet || walletChannel === '虚拟钱包') return false;
    return walletChannel !== '招商交易管家' || this.receiverChannel === '钱包';
  }

  /** The note that names who provides the payment service. */
  get getWalletChangelText() {
    const { channel } = PayCenterStore;
    return (
      channel && t('pay.payUtil_39' /* (*本项资金收付服务由{{payServiceT… */, { payServiceTip: t(channel.provider) })
    );
  }

  /** Whether the driver has yet to open his wallet; false as long as that is not known. */
  @computed get needsOpening() {
    if (!PayCenterStore.channel || this.walletOpenSuccess) return false;
    return this.holderId ? this.isKnown.wallet : AuthStateStore.isKnown;
  }

  /** Loads whether there is a wallet, and then its card and balance. Says whether the answer has come. */
  async getHasWallet() {
    return Boolean(this.holderId) && this.walletLoader.load();
  }

  async getBalance() {
    return settings.isOpenWallet && AuthStateStore.isDoAuth && this.balanceLoader.load();
  }

  getBankList() {
    return this.cardLoader.load();
  }

  getMyBankEx() {
    return this.channelLoader.load();
  }

  @action cleanData() {
    this.walletOpenSuccess = false;
    this.setBalance({});
    this.setCard(undefined);
    this.isKnown = { wallet: false, balance: false, card: false };
    PayCenterStore.setChannel('none');
  }

  @action followHasWallet(has: boolean) {
    this.isKnown.wallet = true;
    this.walletOpenSuccess = has;
    const comesWithCard =
      PayCenterStore.getNodeJurisdiction('isWallet') && !PayCenterStore.getNodeJurisdiction('isOpenAndBindSeparate');
    if (has && !comesWithCard) void this.getBankList();
    void this.getBalance();
  }

  @action setBalance(answer: WalletBalance) {
    this.isKnown.balance = true;
    this.accountBalance = Number(answer.balance) || 0;
    // Nobody can withdraw a part of a fen. But a platform may send 0.7999999999999999 for 0.8.
    this.drowMoney = Math.floor(Number(product(roundDecimal(answer.drowMoney, 6), 100))) / 100;
    this.persion_Commission = Number(answer.persion_Commission) || 0;
    this.receiverChannel = answer.receiverChannel || 'none';
    this.walletId = answer.walletId ?? '';
    this.walletNo = answer.walletNo ?? '';
    this.userName = answer.bankCerName ?? '';
    this.idCardNo = answer.ctfId ?? '';
  }

  @action private setCard(card: BankCardItem | undefined) {
    this.isKnown.card = true;
    this.isBindBanked = Boolean(card);
    this.bankCardNo = card?.cardNumber ?? '';
    this.bankCerName = card?.bankName ?? '';
  }
}

export const PayStore = new Wallet();

reaction(
  () => [PayStore.holderId, AuthStateStore.isAuthed].join(),
  () => void PayStore.getHasWallet(),
);

// The operator's settings may come after the driver's papers.
reaction(
  () => settings.isOpenWallet,
  () => void PayStore.getBalance(),
);

session.register({
  open: () => void PayStore.getMyBankEx(),
  reset: () => PayStore.cleanData(),
});
