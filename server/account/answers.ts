import type { LoginRequest } from '@/model/api';
import { AccountServiceProxy, LoginServiceProxy, VerifyCodeServiceServiceProxy } from '@/net/proxies/account';
import { DriverServiceProxy } from '@/net/proxies/drivers';
import { answer, answerAnyone } from '../answer';
import { given } from '../needs';
import { invalid, refused } from '../refusal';
import type { PlatformState } from '../state';
import { endingAnswers } from './ending';
import { passwordAnswers } from './passwords';
import { roleId } from './records';
import { registrationAnswers } from './registration';
import { decipher } from './smsCodes';
import { weChatAnswers } from './weChat';

function logIn(state: PlatformState, { mobileNo, password, smsCode, scope }: LoginRequest) {
  const { loginValidType } = state.settings;
  const either = loginValidType === '3';
  const needsPassword = either ? !smsCode : loginValidType !== '2';
  const needsCode = either ? !!smsCode : loginValidType !== '0';
  if (!mobileNo) throw invalid('mobileNo', '请输入手机号');
  if (needsPassword && !password) throw invalid('password', '请输入密码');
  if (needsCode && !smsCode) throw invalid('smsCode', '请输入验证码');

  const driver = state.driverWithPhone(mobileNo);
  if (!driver) throw refused('该手机号尚未注册');
  if (needsPassword && decipher(password) !== driver.password) throw refused('账号或密码错误');
  if (needsCode) state.smsCodes.redeem(mobileNo, scope, smsCode ?? '');
  return { tokenValue: state.openSession(driver) };
}

export const accountAnswers = [
  answerAnyone(LoginServiceProxy)({
    postLogin: {
      needs: { terminalName: given, mobileNo: given, scope: 'logon', terminal: 'app', isDriver: '1' },
      reply: ({ state, body }) => logIn(state, body),
    },
  }),
  answerAnyone(VerifyCodeServiceServiceProxy)({
    sendVerifyCode: {
      needs: {
        Scope: ['logon', 'driverRegister', 'resetPassword', 'carManage'],
        MobileNumber: given,
        VerifyCode: given,
      },
      reply: ({ state, query: { MobileNumber, Scope, VerifyCode } }) =>
        state.smsCodes.send(MobileNumber, Scope, VerifyCode),
    },
  }),
  answer(LoginServiceProxy)({
    checkUserPasswordExpire: ({ driver }) => ({ passwordIsExpire: driver.passwordIsExpire }),
    getMallSet: ({ state }) => state.settings.mall,
    getLoginArea: () => '山东省济南市',
    loginOut: ({ state, token }) => state.closeSession(token),
  }),
  answer(AccountServiceProxy)({
    getUserInfo: ({ driver }) => driver.user,
    updateAccountHeadPicture: {
      needs: { id: given, headPicture: given },
      reply: ({ state, driver, body: { id, headPicture } }) => {
        if (id !== driver.user.accountId) throw invalid('Id', '账号不存在');
        if (!state.files.has(headPicture)) throw invalid('HeadPicture', '图片不存在');
        driver.user.headPicture = headPicture;
      },
    },
  }),
  answer(DriverServiceProxy)({
    updateOrderRateStatus: {
      needs: { driverId: given, accountType: given, orderReceivStatus: ['resting', 'orderReceiving'] },
      reply: ({ driver, body }) => {
        if (body.driverId !== roleId(driver) || body.accountType !== driver.user.accountType)
          throw refused('司机不存在');
        driver.user.orderReceivStatus = body.orderReceivStatus;
        return true;
      },
    },
  }),
  ...endingAnswers,
  ...passwordAnswers,
  ...registrationAnswers,
  ...weChatAnswers,
];
