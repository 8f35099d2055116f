import { runInAction } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import type { EWalletChannel, WalletViewOutput } from '@/model/api';
import { PayCenter } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { session } from '@/shell/base/session';
import { settings } from '@/shell/settings/settings';
import { AuthStateStore } from '@/stores/certification/certification';
import { channels, type JurisdictionNode } from './channels';
import { PayCenterStore } from './PayCenterStore';
import { PayStore } from './PayStore';
import {
  authAutoBindBank,
  jump2BalanceCash,
  jump2BalanceList,
  jump2BindBank,
  jump2MyBank,
  jump2UpdatePwd,
} from './steps';

const { getView: askForView } = PayCenter.getWalletViewService();
const getView = jest.spyOn(PayCenter.getWalletViewService(), 'getView');
const getCards = jest.spyOn(PayCenter.getWalletService(), 'getBankCardList');
const push = jest.spyOn(Actions, 'push');
const isCanSkip = jest.spyOn(AuthStateStore, 'isCanSkip');

const serve = (walletChannel: EWalletChannel, viewOf: (node: string) => Partial<WalletViewOutput> = () => ({})) =>
  getView.mockImplementation(async (node) => ({
    walletChannel,
    viewType: 'orvik',
    content: String(node),
    operType: '',
    ...viewOf(String(node)),
  }));

const haveCards = (count: number) => getCards.mockResolvedValue({ items: Array(count).fill({}) } as never);
const opened = () => push.mock.calls.map(([key]) => key);

beforeEach(() => {
  jest.clearAllMocks();
  isCanSkip.mockReturnValue(true);
  haveCards(1);
});

afterEach(() => Toast.hideAll());

const withFleets = '网商 宝付 中信 招商银行 招商交易管家 虚拟钱包 民生 平安钱包 浦发E存管 平安银企直联 中信智能快付';

test.each<[JurisdictionNode, string]>([
  ['ShowPasswordManager', '浦发 中信 招商交易管家 民生 平安钱包 浦发E存管'],
  ['ShowApplyCarTeam', `${withFleets} 建设银行`],
  ['PersonalCenterCarTeam', `${withFleets} 建设银行`],
  ['IsSupportCarTeam', `${withFleets} 建设银行`],
  ['TransferOrder', withFleets],
  ['IsAccountOpeningAuthorization', '宝付'],
  ['BankChannelIsCanUpdateIdCardInfo', '宝付'],
  ['IsCanDoAuthBindBank', '虚拟钱包'],
  ['isOpenAndBindSeparate', '平安钱包 浦发E存管'],
  ['isWallet', '浦发 网商 宝付 招商交易管家 民生 平安钱包 浦发E存管'],
])('%s is on at %s', (flag, names) => {
  const granting = [...Object.keys(channels), 'none', '中国银行'].filter((name) => {
    PayCenterStore.setChannel(name as EWalletChannel);
    return PayCenterStore.getNodeJurisdiction(flag);
  });
  expect(granting.sort()).toEqual(names.split(' ').sort());
});

test.each<[string, (node: string) => string]>([
  ['come back', (node) => (node === '提现' ? '银行绑卡' : '提现')],
  ['never end', (node) => `${node}+`],
])('nodes that %s are given up with a message', async (_, next) => {
  serve('宝付', (node) => ({ viewType: 'none', content: next(node) }));
  await jump2BalanceCash();
  expect(getView).toHaveBeenCalledTimes(5);
  expect([opened(), Toast.message?.kind]).toEqual([[], 'fail']);
});

test.each<[EWalletChannel, Partial<WalletViewOutput>, unknown[]]>([
  ['中信', { viewType: 'none' }, [['CheckPayPwd', { pwdType: 1, screen: 'MainScreen' }]]],
  ['中信', { content: '验证支付密码' }, [['OpenWalletZX']]],
  ['中信', { content: '预绑银行卡' }, []],
  ['中信', { content: '提现' }, [['BalanceCash', { bankData: [{}] }]]],
  ['网商', { content: '设置支付密码' }, [['CheckPayPwd', { pwdType: 2, screen: 'NewBankList' }]]],
  ['中国银行', {}, []],
  ['中信', { viewType: 'url', content: '' }, []],
  ['中信', { viewType: 'form', content: '' }, []],
  [
    '中国银行',
    { viewType: 'url', content: 'https://bank.test', operType: '解绑银行卡' },
    [['CommonWebPage', { url: 'https://bank.test', title: '修改密码', operType: '解绑银行卡' }]],
  ],
])('a change of password that %s answers with %j opens %j', async (channel, view, scenes) => {
  serve(channel, () => view);
  await jump2UpdatePwd();
  expect(push.mock.calls).toEqual(scenes);
  expect(PayCenterStore.walletChannel).toBe(channel);
});

test('only one company lets an uncertified driver through, and not at every step', async () => {
  isCanSkip.mockReturnValue(false);
  serve('浦发');
  await jump2BalanceList();
  serve('宝付');
  await jump2BindBank();
  expect(opened()).toEqual([]);
  await jump2BalanceList();
  expect(opened()).toEqual(['BalanceList']);
});

test('a withdrawal tells a missing card from a list that has not come', async () => {
  const onNoCard = jest.fn();
  serve('浦发');
  getCards.mockResolvedValue(null as never);
  await jump2BalanceCash(onNoCard);
  expect([onNoCard.mock.calls.length, Toast.message?.text]).toEqual([0, '获取银行卡异常']);
  haveCards(0);
  await jump2BalanceCash(onNoCard);
  expect([onNoCard.mock.calls.length, opened()]).toEqual([1, []]);
});

test.each<[EWalletChannel, boolean | undefined, unknown[]]>([
  ['平安钱包', true, [['BindBankPA']]],
  ['平安钱包', false, [['OpenAccountPA']]],
  ['平安钱包', undefined, []],
  ['浦发E存管', true, [['OpenWalletPFECG', { isOpen: false }]]],
  ['民生', undefined, []],
])('%s waits for the word whether the wallet is open; %s leads to %j', async (channel, isOpen, scenes) => {
  const holder = jest.spyOn(PayStore, 'holderId', 'get').mockReturnValue('person-1');
  jest.spyOn(PayCenter.getWalletService(), 'sign_Auth').mockResolvedValue({ content: 'https://bank.test' });
  const hasWallet = jest.spyOn(PayCenter.getWalletService(), 'hasWallet');
  if (isOpen === undefined) hasWallet.mockRejectedValue(new Failure('refused'));
  else hasWallet.mockResolvedValue(isOpen);
  // At the bank from which he has been moved.
  PayStore.followHasWallet(!isOpen);
  serve(channel);
  haveCards(0);
  await jump2MyBank();
  holder.mockRestore();
  session.end();
  expect(push.mock.calls).toEqual(scenes);
});

test('a second tap runs no second step, and an answer after the log-out none at all', async () => {
  serve('浦发');
  await Promise.all([jump2BalanceList(), jump2BalanceCash()]);
  expect(opened()).toEqual(['BalanceList']);

  session.begin('token');
  globalThis.fetch = async () => Response.json({ success: true, result: { walletChannel: '浦发' } });
  getView.mockImplementationOnce(askForView);
  const late = jump2BalanceCash();
  session.end();
  await late;
  expect([opened(), PayCenterStore.walletChannel]).toEqual([['BalanceList'], 'none']);
});

test.each<[string, jest.SpyInstance]>([
  ['step', getView],
  ['cards', getCards],
])('a driver who has turned to another page before the %s came stays there', async (_, request) => {
  const scene = jest.spyOn(Actions, 'currentId', 'get').mockReturnValue('asking');
  serve('浦发');
  const answer = request.getMockImplementation();
  request.mockImplementation((node) => answer?.(node).finally(() => scene.mockReturnValue('typing')));
  await jump2BalanceCash();
  scene.mockRestore();
  expect([opened(), Toast.message]).toEqual([[], undefined]);
});

test.each<[EWalletChannel, boolean, number, boolean]>([
  ['虚拟钱包', true, 0, true],
  ['虚拟钱包', true, 1, false],
  ['虚拟钱包', false, 0, false],
  ['平安钱包', true, 0, false],
])('%s, binding allowed %s, %i cards: led to a card %s', async (channel, allowDriverBindCard, cards, isLed) => {
  serve(channel);
  haveCards(cards);
  PayCenterStore.setChannel(channel);
  runInAction(() => Object.assign(settings, { allowDriverBindCard }));
  await authAutoBindBank();
  expect(opened()).toEqual(isLed ? ['OpenWalletVirtualWallet'] : []);
});
