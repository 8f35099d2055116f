import { Failure } from 'orvik-app-basic-module';
import { AuthApi, PayCenter } from '@/net/services';
import { session } from '@/shell/base/session';
import { LoginStore } from '@/stores/account/LoginStore';
import { DriverAuthStore } from '@/stores/certification/certification';
import { PayCenterStore } from './PayCenterStore';
import { PayStore } from './PayStore';

const getCards = jest.spyOn(PayCenter.getWalletService(), 'getBankCardList');
const haveCards = (...items: object[]) => getCards.mockResolvedValue({ items } as never);
const firstCard = () => [PayStore.isBindBanked, PayStore.bankCardNo, PayStore.bankCerName];

beforeEach(() => haveCards({ cardNumber: '6222', bankName: '工商银行' }));

afterEach(() => session.end());

test("a driver's wallet is asked for as soon as he has handed in papers, and again once he is certified", async () => {
  const hasWallet = jest.spyOn(PayCenter.getWalletService(), 'hasWallet').mockResolvedValue(true);
  const papers = jest.spyOn(AuthApi.getDriverServiceProxyService(), 'getCurrentDriver');
  jest.spyOn(LoginStore, 'userInfo', 'get').mockReturnValue({ personID: 'person-1' });

  papers.mockResolvedValue(null);
  await DriverAuthStore.load();
  PayStore.getHasWallet();
  expect(hasWallet).not.toHaveBeenCalled();

  for (const auditState of ['auditing', 'audited']) {
    papers.mockResolvedValue({ auditState } as never);
    await DriverAuthStore.load();
    expect(hasWallet.mock.calls).toEqual([[{ enterpriseId: 'person-1' }]]);
    hasWallet.mockClear();
  }
});

test('a failure leaves the card as it was, and an empty list takes it away', async () => {
  await PayStore.getBankList();
  getCards.mockRejectedValue(new Failure('refused'));
  await PayStore.getBankList();
  expect(firstCard()).toEqual([true, '6222', '工商银行']);
  haveCards();
  await PayStore.getBankList();
  expect(firstCard()).toEqual([false, '', '']);
});

test('a log-out forgets the card, the channel, and an opening that was asked for', async () => {
  PayCenterStore.setChannel('宝付');
  PayCenterStore.setOpeningAsked(true);
  await PayStore.getBankList();
  const late = PayStore.getBankList();
  session.end();
  await late;
  expect(firstCard()).toEqual([false, '', '']);
  expect([PayCenterStore.walletChannel, PayCenterStore.isOpeningAsked]).toEqual(['none', false]);
});
