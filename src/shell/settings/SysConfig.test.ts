import { AuthApi } from '@/net/services';
import { SysConfig } from './SysConfig';
import { settings } from './settings';

test('a reply without the configuration changes nothing, and the next one counts', async () => {
  jest.useFakeTimers();
  const known = { SysConfigObj: { isOpenWallet: true }, LoginValidType: '2' };
  const next = { SysConfigObj: { isOpenWallet: false } };
  const platform = jest.spyOn(AuthApi.getSysConfigService(), 'getSysConfig');
  for (const reply of [known, { LoginValidType: '0' }, next]) platform.mockResolvedValueOnce(reply as never);
  SysConfig.getSysConfig();
  await jest.advanceTimersByTimeAsync(1000);
  // The phone sleeps, and only its own clock goes on.
  jest.setSystemTime(Date.now() + 301_000);
  SysConfig.getSysConfig();
  await jest.advanceTimersByTimeAsync(1000);
  expect(settings).toMatchObject({ isOpenWallet: true, loginValidType: '2' });
  await jest.advanceTimersByTimeAsync(10_000);
  expect(settings).toMatchObject({ isOpenWallet: false, loginValidType: '' });
});
