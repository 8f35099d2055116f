import { AuthApi, PayCenter } from '../../net/services';
import { LoginStore } from '../account/LoginStore';
import { DriverAuthStore } from '../certification/certification';
import { PayStore } from './PayStore';

test("a driver's wallet is asked for as soon as he is certified, and not before", async () => {
  const hasWallet = jest.spyOn(PayCenter.getWalletService(), 'hasWallet').mockResolvedValue(true);
  const papers = jest.spyOn(AuthApi.getDriverServiceProxyService(), 'getCurrentDriver');
  jest.spyOn(LoginStore, 'userInfo', 'get').mockReturnValue({ personID: 'person-1' });

  papers.mockResolvedValue({ auditState: 'auditing' } as never);
  await DriverAuthStore.load();
  PayStore.getHasWallet();
  expect(hasWallet).not.toHaveBeenCalled();

  papers.mockResolvedValue({ auditState: 'audited' } as never);
  await DriverAuthStore.load();
  expect(hasWallet.mock.calls).toEqual([[{ enterpriseId: 'person-1' }]]);
});
