/** The requests about the wallet's pay password. Only its digest is ever sent. */

import { Toast } from 'orvik-app-basic-module';
import { hex_md5 } from 'orvik-app-basic-module/md5';
import { t } from '@/i18n/I18nManager';
import type { ResetPayPasswordSmsPhoneData } from '@/model/api';
import { PayCenter } from '@/net/services';
import { orSayRefused, type RequestPair, RequestRunner, sayPasswordNotKnown } from '@/shell/base/RequestRunner';
import { smsToken } from '@/stores/account/cipher';
import { PayStore } from '@/stores/wallet/PayStore';
import { cipherSettings } from '@/utils/appProfile';

/** Sets or changes the pay password, and tells the driver the result. Gives true if the platform has accepted it. */
export async function setPayPwd(oldPwd: string, newPwd: string) {
  const digests = { oldPayPassword: hex_md5(oldPwd), newPayPassword: hex_md5(newPwd) };
  let isSet = false;
  const pair: RequestPair<boolean> = {
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    requestPromise: () =>
      PayCenter.getWalletService().setPayPassword(digests).catch(orSayRefused('pay.ban_63' /* 密码设置失败 */)),
    dealResponse(isAccepted) {
      isSet = isAccepted === true;
      if (!isSet) return Toast.fail(t('appDriverHint:toast.BankLogic_106' /* 密码设置失败! */));
      void PayStore.getHasWallet();
      Toast.success(t('appDriverHint:toast.BankLogic_104' /* 密码设置成功! */));
    },
    dealNoAnswer: sayPasswordNotKnown,
  };
  await new RequestRunner().run(() => pair);
  return isSet;
}

/** Sends the SMS code for a reset of the pay password. Says whether it was sent. */
export const sendResetSms = ({ walletId, sms_Phone }: ResetPayPasswordSmsPhoneData) =>
  new RequestRunner().run(() => ({
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    requestPromise: async () => {
      const verifyCode = await smsToken(cipherSettings.paySmsMarker, sms_Phone);
      return PayCenter.getWalletService().sendResetPayPasswordSms({ walletId, verifyCode });
    },
    dealResponse: () => Toast.success(t('appDriverHint:toast.payManager83' /* 验证码发送成功 */)),
  }));

export const resetPayPwd = (
  { walletId }: ResetPayPasswordSmsPhoneData,
  verifyCode: string,
  newPwd: string,
  onReset: () => void,
): RequestPair => ({
  loading: t('appDriverHint:toast.loading' /* 加载中··· */),
  requestPromise: () =>
    PayCenter.getWalletService().resetPayPassword({ walletId, newPayPassword: hex_md5(newPwd), verifyCode }),
  dealResponse() {
    Toast.success(t('appDriverHint:toast.oilManager183' /* 找回密码成功 */));
    onReset();
  },
  dealNoAnswer: sayPasswordNotKnown,
});
