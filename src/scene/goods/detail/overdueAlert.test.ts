import { AuthApi } from '@/net/services';
import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { overdueAlert } from './overdueAlert';

test.each([
  ['0', true],
  ['1', false],
])('with DriverExpired at %s, papers that have run out stop a driver: %s', async (value, isStopped) => {
  ServerSettingStore.setData([{ key: 'DriverExpired', value }]);
  const findings = [{ type: '2', error: '行驶证已过期' }];
  jest.spyOn(AuthApi.getDriverServiceProxyService(), 'getImgTops').mockResolvedValue(findings as never);
  expect(Boolean(await overdueAlert())).toBe(isStopped);
});
