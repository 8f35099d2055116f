import { action, computed, observable } from 'mobx';
import type { EWalletChannel } from '../../model/api';
import { PayCenter } from '../../net/services';
import { inBackground } from '../../shell/base/background';
import { session } from '../../shell/base/session';
import { SysConfig } from '../../shell/settings/SysConfig';

/** The channels that grant each feature. */
const jurisdictions = {
  ShowPasswordManager: ['浦发', '中信', '招商交易管家', '民生', '平安钱包', '浦发E存管'],
  PersonalCenterCarTeam: [
    '网商',
    '宝付',
    '中信',
    '招商银行',
    '建设银行',
    '招商交易管家',
    '虚拟钱包',
    '民生',
    '平安钱包',
    '浦发E存管',
    '平安银企直联',
    '中信智能快付',
  ],
  IsCanDoAuthBindBank: ['虚拟钱包'],
} satisfies Record<string, EWalletChannel[]>;

/** The driver's wallet: whether there is one, and at which bank or payment company. */
class Wallet {
  @observable accessor walletOpenSuccess = false;
  @observable accessor walletChannel: EWalletChannel = 'none';

  @computed get isOpenWallet() {
    return Boolean(SysConfig.switches.isOpenWallet);
  }

  getNodeJurisdiction(feature: keyof typeof jurisdictions) {
    return jurisdictions[feature].some((channel) => channel === this.walletChannel);
  }

  getHasWallet() {
    inBackground(session.during(PayCenter.getWalletService().hasWallet()), (has) => this.setHasWallet(has === true));
  }

  getMyBankEx() {
    inBackground(session.during(PayCenter.getWalletViewService().getView()), (view) => {
      if (view) this.setChannel(view.walletChannel);
    });
  }

  @action cleanData() {
    this.walletOpenSuccess = false;
    this.walletChannel = 'none';
  }

  @action private setHasWallet(has: boolean) {
    this.walletOpenSuccess = has;
  }

  @action private setChannel(channel: EWalletChannel) {
    this.walletChannel = channel;
  }
}

export const PayStore = new Wallet();

session.register({
  load: (user) => {
    PayStore.getMyBankEx();
    if (user.personID) PayStore.getHasWallet();
  },
  reset: () => PayStore.cleanData(),
});
