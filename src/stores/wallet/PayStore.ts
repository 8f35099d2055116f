import { action, computed, observable, reaction } from 'mobx';
import { PayCenter } from '../../net/services';
import { RecordLoader } from '../../shell/base/background';
import { session } from '../../shell/base/session';
import { SysConfig } from '../../shell/settings/SysConfig';
import { LoginStore } from '../account/LoginStore';
import { AuthStateStore } from '../certification/certification';
import { PayCenterStore } from './PayCenterStore';

/** The driver's wallet: whether there is one, and at which bank or payment company. */
class Wallet {
  @observable accessor walletOpenSuccess = false;
  private readonly walletLoader = new RecordLoader(
    async () => this.holderId && PayCenter.getWalletService().hasWallet({ enterpriseId: this.holderId }),
    (has) => this.setHasWallet(has === true),
  );
  private readonly channelLoader = new RecordLoader(
    () => PayCenter.getWalletViewService().getView('支付通道'),
    (view) => {
      if (view) PayCenterStore.setChannel(view.walletChannel);
    },
  );

  @computed get isOpenWallet() {
    return Boolean(SysConfig.switches.isOpenWallet);
  }

  /** Only somebody who is certified can have a wallet. */
  @computed get holderId() {
    return AuthStateStore.isAuthed ? LoginStore.userInfo.personID : undefined;
  }

  getHasWallet() {
    if (this.holderId) void this.walletLoader.load();
  }

  getMyBankEx() {
    void this.channelLoader.load();
  }

  @action cleanData() {
    this.walletOpenSuccess = false;
    PayCenterStore.setChannel('none');
  }

  @action private setHasWallet(has: boolean) {
    this.walletOpenSuccess = has;
  }
}

export const PayStore = new Wallet();

reaction(
  () => PayStore.holderId,
  () => PayStore.getHasWallet(),
);

session.register({
  open: () => PayStore.getMyBankEx(),
  reset: () => PayStore.cleanData(),
});
