import { Toast } from 'orvik-app-basic-module';
import type { ScrambleOrder } from '@/model/api';
import { BillReview } from '@/net/services';
import { AppEventEmitter } from '@/shell/base/events';
import { session } from '@/shell/base/session';
import { LoginStore } from '@/stores/account/LoginStore';
import { paidGrabs } from './paidGrabs';
import { receiveGrabResult } from './pushedResult';

const orders = new Map<string, Partial<ScrambleOrder>>();

const answer = async (id: unknown) => ({ id: String(id), ...orders.get(String(id)) });

const getDetail = jest.spyOn(BillReview.getScrambleService(), 'getScrambleDetail').mockImplementation(answer);

const pay = (id: string) => void paidGrabs.begin({ id, ...orders.get(id) });

const book = (id: string) =>
  void orders.set(id, { driverScrambleStatus: 'assginTurcked', driverTime: new Date().toISOString() });

async function comeBack() {
  AppEventEmitter.emit('foreground');
  await jest.advanceTimersByTimeAsync(11_000);
}

const push = (paymentId: string) => paidGrabs.confirm(paymentId);

const pushWord = () => receiveGrabResult('抢单成功');

const read = jest.spyOn(Toast, 'success');

beforeEach(() => {
  jest.useFakeTimers();
  session.end();
  orders.clear();
  read.mockClear();
});

const told = async (...steps: (() => unknown)[]) => {
  for (const step of steps) {
    await step();
    await jest.advanceTimersByTimeAsync(1);
  }
  return read.mock.calls.length;
};

const [payA, payB, bookA, bookB] = [() => pay('A'), () => pay('B'), () => book('A'), () => book('B')];
const [pushA, pushB] = [() => push('payment-a'), () => push('payment-b')];
const days = () => jest.advanceTimersByTimeAsync(60_000);
const hours = () => jest.advanceTimersByTimeAsync(7_200_000);

test.each<[what: string, times: number, steps: (() => unknown)[]]>([
  ['found, then pushed twice, and late', 1, [payA, bookA, comeBack, days, pushA, pushWord, pushA]],
  ['pushed, then found', 1, [payA, bookA, pushA, pushWord, comeBack]],
  ['pushed without a name first, with nothing in doubt', 1, [pushWord, pushA, pushWord, pushA]],
  ['not made, before another success was pushed without a name', 1, [payA, comeBack, pushWord, days]],
  ['pushed without a name, then found', 1, [payA, bookA, pushWord, days]],
  ['one of two, and pushed', 1, [payA, payB, bookB, pushB, comeBack, comeBack]],
  ['two, pushed in another order', 2, [payA, payB, bookA, bookB, comeBack, pushB, pushA, pushWord]],
  ['two, one pushed and the other found first', 2, [payA, payB, bookB, pushB, bookA, comeBack]],
  ['booked long after another success', 2, [payA, pushB, days, bookA, comeBack]],
  ['the second for the same goods', 2, [payA, bookA, comeBack, payA, comeBack, bookA, comeBack]],
  ['booked, and not looked for within hours', 1, [payA, bookA, hours, comeBack, comeBack]],
  ['not made, while he took the goods for nothing', 0, [payA, () => paidGrabs.obscure('A'), bookA, comeBack]],
])('of a paid grab that was %s the driver reads %s×', async (_what, times, steps) => {
  expect(await told(...steps)).toBe(times);
});

test('only a grab that was found is in doubt no longer; of one that he wants to pay again he reads in any case', async () => {
  await told(payA, payB, bookB, pushB, comeBack);
  expect(['A', 'B'].map(paidGrabs.isInDoubt)).toEqual([true, false]);
  const payAgain = () => expect(paidGrabs.isFound({ id: 'A', ...orders.get('A') })).toBe(true);
  expect(await told(pushA, bookA, payAgain)).toBe(3);
});

test('a doubt ends only by an answer of the platform', async () => {
  await told(payA, hours);
  getDetail.mockRejectedValue([]);
  await comeBack();
  expect(paidGrabs.isInDoubt('A')).toBe(true);
  getDetail.mockImplementation(answer);
  await comeBack();
  expect(paidGrabs.isInDoubt('A')).toBe(false);
});

test('who was warned, and then did not pay again, is warned the next time, too', async () => {
  await told(payA);
  paidGrabs.end(paidGrabs.begin({ id: 'A' }));
  expect(paidGrabs.isInDoubt('A')).toBe(true);
  expect(await told(payA, bookA, comeBack)).toBe(1);
  expect(paidGrabs.isInDoubt('A')).toBe(false);
});

test('the next driver on the phone has nothing paid, and the former one finds what he had in doubt', async () => {
  const logIn = (phone: string) => {
    session.end();
    LoginStore.setMobile(phone);
    session.open();
  };
  const areInDoubt = async (phone: string) => {
    await told(() => logIn(phone));
    return ['A', 'B'].map(paidGrabs.isInDoubt);
  };
  await told(() => logIn('13800000001'), payA);
  paidGrabs.end(paidGrabs.begin({ id: 'B' }));
  expect(await areInDoubt('13800000002')).toEqual([false, false]);
  expect(await areInDoubt('13800000001')).toEqual([true, false]);
});
