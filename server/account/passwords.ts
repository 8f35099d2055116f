import { AccountServiceProxy } from '@/net/proxies/account';
import { answer, answerAnyone } from '../answer';
import { given } from '../needs';
import { invalid, refused } from '../refusal';
import type { PlatformState } from '../state';
import type { Driver } from './records';
import { decipher } from './smsCodes';

const SHORTEST_PASSWORD = 6;

/** The platform demands a longer password than the client's own rule does. */
export function chosenPassword(field: string, enciphered: string) {
  const password = decipher(enciphered);
  if (password.length < SHORTEST_PASSWORD) throw invalid(field, `密码不能少于${SHORTEST_PASSWORD}位`);
  return password;
}

function setPassword(state: PlatformState, driver: Driver, password: string) {
  driver.password = password;
  driver.passwordIsExpire = false;
  state.closeSessionsOf(driver.phone);
}

export const passwordAnswers = [
  answerAnyone(AccountServiceProxy)({
    findPwd: {
      needs: { accountName: given, smsCode: given, newPassword: given, scope: 'resetPassword', isDriver: '1' },
      reply: ({ state, body: { accountName, smsCode, newPassword, scope } }) => {
        const driver = state.driverWithPhone(accountName);
        if (!driver) throw refused('该手机号尚未注册');
        const password = chosenPassword('NewPassword', newPassword);
        state.smsCodes.redeem(accountName, scope, smsCode);
        setPassword(state, driver, password);
      },
    },
  }),
  answer(AccountServiceProxy)({
    updateAccountPwd: {
      needs: { oldPassword: given, newPassword: given, isDriver: '1' },
      reply: ({ state, driver, body: { oldPassword, newPassword } }) => {
        if (decipher(oldPassword) !== driver.password) throw refused('旧密码错误');
        setPassword(state, driver, chosenPassword('NewPassword', newPassword));
      },
    },
  }),
];
