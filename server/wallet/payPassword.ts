import { WalletServiceProxy } from '@/net/proxies/wallet';
import { cipherSettings } from '@/utils/appProfile';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { given } from '../needs';
import { asDigest } from '../payPasswords';
import { refused } from '../refusal';

const RESET_SCOPE = 'resetPayPassword';

function openWallet({ wallet }: Driver, walletId = wallet.walletId) {
  if (!wallet.isOpen || walletId !== wallet.walletId) throw refused('钱包不存在');
  return wallet;
}

export const payPasswordAnswers = [
  answer(WalletServiceProxy)({
    setPayPassword: {
      needs: { oldPayPassword: given, newPayPassword: given },
      reply({ driver, body: { oldPayPassword, newPayPassword } }) {
        const wallet = openWallet(driver);
        // The first password is sent as the old and as the new one.
        if (asDigest(oldPayPassword) !== (wallet.payPassword ?? newPayPassword)) return false;
        wallet.payPassword = asDigest(newPayPassword);
        return true;
      },
    },
    getResetPayPasswordSmsPhoneData: {
      needs: {},
      reply: ({ driver }) => ({ walletId: openWallet(driver).walletId, sms_Phone: driver.phone }),
    },
    sendResetPayPasswordSms: {
      needs: { walletId: given, verifyCode: given },
      reply({ state, driver, body }) {
        openWallet(driver, body.walletId);
        const { paySmsMarker } = cipherSettings;
        const { code } = state.smsCodes.send(driver.phone, RESET_SCOPE, body.verifyCode, paySmsMarker);
        if (code !== 0) throw refused('验证码发送过于频繁，请稍后再试');
      },
    },
    resetPayPassword: {
      needs: { walletId: given, newPayPassword: given, verifyCode: given },
      reply({ state, driver, body }) {
        const wallet = openWallet(driver, body.walletId);
        state.smsCodes.redeem(driver.phone, RESET_SCOPE, body.verifyCode);
        wallet.payPassword = asDigest(body.newPayPassword);
      },
    },
  }),
];
