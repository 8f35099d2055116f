import { action, computed, observable } from 'mobx';
import type { EWalletChannel } from '@/model/api';
import { channels, type JurisdictionNode } from './channels';

/** The bank or payment company that keeps the driver's wallet, and what it allows. Its steps are in `steps.ts`. */
class WalletChannel {
  @observable accessor walletChannel: EWalletChannel = 'none';
  /** A channel has asked the My tab to open the wallet. */
  @observable accessor isOpeningAsked = false;

  @computed get channel() {
    return channels[this.walletChannel];
  }

  /** Whether a withdrawal asks for the pay password; if not, the platform names a page that confirms it. */
  get isCheckPwd() {
    return !this.channel?.confirmsOnPage;
  }

  getNodeJurisdiction(flag: JurisdictionNode) {
    return this.channel?.flags.includes(flag) ?? false;
  }

  @action setChannel(channel: EWalletChannel) {
    if (channel !== this.walletChannel) this.isOpeningAsked = false;
    this.walletChannel = channel;
  }

  @action setOpeningAsked(isAsked: boolean) {
    this.isOpeningAsked = isAsked;
  }
}

export const PayCenterStore = new WalletChannel();
