import { action, observable } from 'mobx';
import type { EWalletChannel } from '../../model/api';

const fleetChannels: EWalletChannel[] = [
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
];

/** The channels that grant each feature. */
const jurisdictions = {
  ShowPasswordManager: ['浦发', '中信', '招商交易管家', '民生', '平安钱包', '浦发E存管'],
  PersonalCenterCarTeam: fleetChannels,
  IsSupportCarTeam: fleetChannels,
  TransferOrder: fleetChannels.filter((channel) => channel !== '建设银行'),
  IsCanDoAuthBindBank: ['虚拟钱包'],
} satisfies Record<string, EWalletChannel[]>;

/** The bank or payment company that keeps the driver's wallet, and what it allows. */
class WalletChannel {
  @observable accessor walletChannel: EWalletChannel = 'none';

  getNodeJurisdiction(feature: keyof typeof jurisdictions) {
    return jurisdictions[feature].some((channel) => channel === this.walletChannel);
  }

  @action setChannel(channel: EWalletChannel) {
    this.walletChannel = channel;
  }
}

export const PayCenterStore = new WalletChannel();
