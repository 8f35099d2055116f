import { action, computed, observable, reaction } from 'mobx';
import { PayCenter } from '../../net/services';
import { inBackground } from '../../shell/base/background';
import { session } from '../../shell/base/session';
import { SysConfig } from '../../shell/settings/SysConfig';
import { LoginStore } from '../account/LoginStore';
import { AuthStateStore } from '../certification/certification';
import { PayCenterStore } from './PayCenterStore';

/** The driver's wallet: whether there is one, and at which bank or payment company. */
class Wallet {
  @observable accessor walletOpenSuccess = false;

  @computed get isOpenWallet() {
    return Boolean(SysConfig.switches.isOpenWallet);
  }

  /** Only somebody who is certified can have a wallet. */
  @computed get holderId() {
    return AuthStateStore.isAuthed ? LoginStore.userInfo.personID : undefined;
  }

  getHasWallet() {
    if (!this.holderId) return;
    const request = PayCenter.getWalletService().hasWallet({ enterpriseId: this.holderId });
    inBackground(session.during(request), (has) => this.setHasWallet(has === true));
  }

  getMyBankEx() {
    inBackground(session.during(PayCenter.getWalletViewService().getView('支付通道')), (view) => {
      if (view) PayCenterStore.setChannel(view.walletChannel);
    });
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
  load: () => PayStore.getMyBankEx(),
  reset: () => PayStore.cleanData(),
});
