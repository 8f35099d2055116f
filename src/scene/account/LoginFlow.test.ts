import { ApiTokenService } from 'orvik-app-basic-module';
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

test('a client that is ended before it has forgotten another driver starts logged out', async () => {
  jest.useFakeTimers();
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('lost'));
  const store = jest.spyOn(ApiTokenService, 'setToken');
  const left: number[] = [];
  session.register({ leave: () => left.push(store.mock.calls.length) });
  void LoginFlow.takeReply({ tokenValue: 'token' }, '13800000002');
  await jest.advanceTimersByTimeAsync(60_000);
  expect([left, store.mock.calls]).toEqual([[0], [['token']]]);
});
