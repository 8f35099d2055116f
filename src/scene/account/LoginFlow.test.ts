import { session } from '@/shell/base/session';
import { LoginFlow } from './LoginFlow';

test.each([
  ['13800000001', true, undefined],
  // Only his record would have told which phone is his.
  [undefined, false, '账号信息获取失败，请重新登录'],
])('the line breaks right after the token: a driver with the phone %s is logged in: %s', async (phone, isIn, told) => {
  jest.useFakeTimers();
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('lost'));
  const login = LoginFlow.takeReply({ tokenValue: 'token' }, phone).catch((failure) => failure.told);
  await jest.advanceTimersByTimeAsync(60_000);
  expect([await login, session.isOpen]).toEqual([told, isIn]);
});
