import { WalletServiceProxy } from '../../src/net/proxies/wallet';
import { cipherSettings } from '../../src/utils/appProfile';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { given } from '../needs';
import { Fault, refused } from '../refusal';

const RESET_SCOPE = 'resetPayPassword';

function openWallet({ wallet }: Driver, walletId = wallet.walletId) {
  if (!wallet.isOpen || walletId !== wallet.walletId) throw refused('钱包不存在');
  return wallet;
}

/** No client may send a password as it was typed. */
export function asDigest(password: string) {
  if (!/^[0-9a-f]{32}$/.test(password)) throw new Fault(400, 'A pay password is no digest');
  return password;
}

export const payPasswordAnswers = [
  answer(WalletServiceProxy)({
    setPayPassword: {
      needs: { oldPayPassword: given, newPayPassword: given },
      reply({ driver, body: { oldPayPassword, newPayPassword } }) {
        const wallet = openWallet(driver);
        // A first password comes in both fields.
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
        const marker = `&${cipherSettings.paySmsMarker}&`;
        const { code } = state.smsCodes.send(driver.phone, RESET_SCOPE, body.verifyCode, marker);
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
