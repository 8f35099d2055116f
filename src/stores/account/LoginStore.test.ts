import type { UserInfo } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { AuthApi } from '@/net/services';
import { nativeShell } from '@/platform/nativeShell';
import { StorageUtil } from '@/platform/StorageUtil';
import { session } from '@/shell/base/session';
import { CurrentUser } from './LoginStore';

const MINUTE = 60_000;

const platform = jest.spyOn(AuthApi.getAccountService(), 'getUserInfo');
const record = (accountName: string) => ({ accountName }) as UserInfo;

test.each([
  ['4 minutes old', (now: number) => JSON.stringify({ ...record('stored'), timestamp: now - 4 * MINUTE }), 'stored'],
  ['6 minutes old', (now: number) => JSON.stringify({ ...record('stored'), timestamp: now - 6 * MINUTE }), 'fresh'],
  ['from the future', (now: number) => JSON.stringify({ ...record('stored'), timestamp: now + MINUTE }), 'fresh'],
  ['unreadable', () => '{"accountName":', 'fresh'],
])('with a stored record that is %s', async (_name, stored, used) => {
  platform.mockResolvedValue(record('fresh'));
  await StorageUtil.saveStringData(StorageKeys.USERINFO_KEY, stored(Date.now()));
  const user = new CurrentUser();
  await user.getUserInfo();
  expect(user.mobile).toBe(used);
});

test('an empty answer is no record, and leaves the known one', async () => {
  platform.mockResolvedValueOnce(record('known')).mockResolvedValueOnce(null as never);
  const user = new CurrentUser();
  await user.getUserInfo({ isForceReq: true });
  expect([await user.getUserInfo({ isForceReq: true }), user.mobile]).toEqual([false, 'known']);
});

test('a record that comes after the log-out is neither shown nor stored', async () => {
  jest.useFakeTimers();
  platform.mockResolvedValue(record('late'));
  const user = new CurrentUser();
  session.begin('token');
  const loading = user.getUserInfo({ isForceReq: true });
  session.end();
  user.reset();
  await jest.runAllTimersAsync();
  expect([await loading, user.mobile]).toEqual([false, '']);
  expect(await StorageUtil.getObjectData(StorageKeys.USERINFO_KEY)).toBe('');
  jest.useRealTimers();
});

test('an answer that was asked for before he went to rest does not wake him', async () => {
  jest.useFakeTimers();
  let answer = (_user: UserInfo) => {};
  platform.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  platform.mockResolvedValue({ ...record('newer'), orderReceivStatus: 'resting' });
  const user = new CurrentUser();
  void user.getUserInfo({ isForceReq: true });
  await jest.advanceTimersByTimeAsync(0);
  user.setOrderReceivStatus('resting');
  answer({ ...record('older'), orderReceivStatus: 'orderReceiving' });
  await jest.advanceTimersByTimeAsync(2000);
  expect(user.userInfo).toEqual({ accountType: 'none', orderReceivStatus: 'resting' });
  await jest.advanceTimersByTimeAsync(2000);
  expect(user.userInfo).toMatchObject({ accountName: 'newer', orderReceivStatus: 'resting' });
  jest.useRealTimers();
});

test('a phone gets no notifications for a driver who has logged out', () => {
  const endNotifications = jest.spyOn(nativeShell, 'deletePushAlias').mockImplementation();
  new CurrentUser().clearData();
  expect(endNotifications).toHaveBeenCalled();
});
