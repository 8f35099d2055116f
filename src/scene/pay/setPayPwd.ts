import { Toast } from 'orvik-app-basic-module';
import { hex_md5 } from 'orvik-app-basic-module/md5';
import { t } from '../../i18n/I18nManager';
import { PayCenter } from '../../net/services';
import { RequestRunner } from '../../shell/base/RequestRunner';
import { PayStore } from '../../stores/wallet/PayStore';

/** Sets or changes the wallet's pay password, tells the driver, and says whether it is set. */
export async function setPayPwd(oldPwd: string, newPwd: string) {
  const digests = { oldPayPassword: hex_md5(oldPwd), newPayPassword: hex_md5(newPwd) };
  let isSet = false;
  await new RequestRunner().run(() => ({
    loading: t('appDriverHint:toast.loading'),
    requestPromise: () => PayCenter.getWalletService().setPayPassword(digests),
    dealResponse(isAccepted) {
      isSet = isAccepted === true;
      if (!isSet) return Toast.fail(t('appDriverHint:toast.BankLogic_106'));
      PayStore.getHasWallet();
      Toast.success(t('appDriverHint:toast.BankLogic_104'));
    },
    dealNoAnswer: async () => Toast.info(t('labels.payPwdNotKnown'), 4),
  }));
  return isSet;
}
