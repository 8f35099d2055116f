import { runInAction } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import type { BankCardItem } from '@/model/api';
import { PayCenter } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter } from '@/shell/base/events';
import { openWallet } from '@/stores/wallet/openWallet';
import { PayStore } from '@/stores/wallet/PayStore';
import { addBankCard, isBound, updateBankCard } from './cardRequests';

const service = PayCenter.getWalletService();
const emit = jest.spyOn(AppEventEmitter, 'emit');
const told = jest.spyOn(Toast, 'fail');
const onDone = jest.fn();

const holder = { holderName: '王', certificateNo: '37' };
const card = { ...holder, cardNumber: '6228', bankName: 'bank', openedBankNodeCode: 'B1' };

const hold = (own: Partial<BankCardItem>) =>
  jest.spyOn(service, 'getBankCardList').mockResolvedValue({ items: [{ ...card, loginNo: '139', ...own }] } as never);

beforeEach(() => jest.clearAllMocks());

afterEach(() => Toast.hideAll());

test.each<[Partial<BankCardItem>, boolean]>([
  [{}, true],
  [{ cardNumber: '6222' }, false],
  [{ loginNo: '137' }, false],
  [{ certificateNo: '11' }, false],
  [{ openedBankNodeCode: 'B0' }, false],
])('after a lost answer a card that differs from what was sent by %j counts as changed: %s', async (own, isChanged) => {
  hold(own);
  await updateBankCard({ ...card, bankCardId: 'card-1', phoneNumber: '139' }, onDone)
    .dealNoAnswer?.()
    .catch(Failure.tell);
  expect(onDone).toHaveBeenCalledTimes(isChanged ? 1 : 0);
  expect(told).toHaveBeenCalledTimes(isChanged ? 0 : 1);
});

test('a card counts as bound wherever it stands among his cards', async () => {
  const items = Array.from({ length: 11 }, (_, index) => ({ ...card, cardNumber: String(index) })) as BankCardItem[];
  jest
    .spyOn(service, 'getBankCardList')
    .mockImplementation(async (query) => ({ items: items.slice(0, Number(query?.maxResultCount)) }) as never);
  expect(await isBound('10')).toBe(true);
});

test('an open wallet that is told everything anew claims nothing after a lost answer, and shows its cards afresh', async () => {
  hold({});
  jest.spyOn(service, 'hasWallet').mockResolvedValue(true);
  runInAction(() => (PayStore.walletOpenSuccess = true));
  await openWallet({ customerName: '王', certificateNo: '37', bankAccount: '6228' }, onDone)
    .dealNoAnswer?.()
    .catch(Failure.tell);
  expect(onDone).not.toHaveBeenCalled();
  expect(told).toHaveBeenCalledTimes(1);
  expect(emit).toHaveBeenCalledWith('bankList');
});

test.each<[string, () => jest.SpyInstance, string | undefined]>([
  ['has bound his card', () => hold({}), '绑卡成功'],
  ['has given up', () => hold({ cardNumber: '6222' }), undefined],
  [
    'may have either',
    () => hold({}).mockRejectedValue(new Failure('unanswered')),
    '网络不佳，暂未查到办理结果，请稍后查看',
  ],
  [
    'may have either, for want of a list',
    () => hold({}).mockResolvedValue(null as never),
    '网络不佳，暂未查到办理结果，请稍后查看',
  ],
  ['is logged out meanwhile', () => hold({}).mockRejectedValue(new Failure('dropped')), undefined],
])("a driver who leaves the bank's page and %s reads how his card stands", async (_, holdCards, told) => {
  const push = jest.spyOn(Actions, 'push').mockReturnValue(undefined);
  holdCards();
  const answer = { messageType: 'url', message: 'https://bank.test' } as const;
  const form = { isOpen: () => false, onceVisible() {}, close() {} };
  addBankCard({ ...card, cardType: 'personal' }, { page: form }).dealResponse(answer);
  const page = push.mock.lastCall?.[1] as { onGone(): void } | undefined;
  page?.onGone();
  await new Promise((resolve) => setTimeout(resolve));
  expect(Toast.message?.text).toBe(told);
});
