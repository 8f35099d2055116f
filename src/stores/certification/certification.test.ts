import { AuthApi } from '../../net/services';
import { DriverAuthStore, isShowButton } from './certification';

test("only the driver's own waybills get buttons, and none before he is known", async () => {
  expect([undefined, ''].map(isShowButton)).toEqual([false, false]);
  jest.spyOn(AuthApi.getDriverServiceProxyService(), 'getCurrentDriver').mockResolvedValue({ id: 'own' } as never);
  await DriverAuthStore.load();
  expect(['own', 'other', undefined].map(isShowButton)).toEqual([true, false, false]);
});
