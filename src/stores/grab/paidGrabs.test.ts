import { Failure, Toast } from 'orvik-app-basic-module';
import type { AggregationPayState, ScrambleOrder } from '@/model/api';
import { BillReview } from '@/net/services';
import { consent } from '@/platform/consent';
import type { WeChatAnswer } from '@/platform/weChatKit';
import { AppEventEmitter } from '@/shell/base/events';
import { session } from '@/shell/base/session';
import { LoginStore } from '@/stores/account/LoginStore';
import { WeChatService } from '@/stores/account/WeChatService';
import { diceOf, pass } from '../../../scripts/chance';
import { paidGrabs } from './paidGrabs';
import { hearOfSuccess, receiveGrabResult } from './pushedResult';

let mockHear: (answer: WeChatAnswer) => void;

jest.mock('@/platform/weChatKit', () => ({
  weChatKit: {
    isWXAppSupportApi: async () => true,
    isWXAppInstalled: async () => true,
    launchMiniProgram: async () => {},
    onAnswer: (hear: typeof mockHear) => {
      mockHear = hear;
    },
  },
}));

const orders = new Map<string, Partial<ScrambleOrder>>();

const answer = async (id: unknown) => ({ id: String(id), ...orders.get(String(id)) });

const getDetail = jest.spyOn(BillReview.getScrambleService(), 'getScrambleDetail');

const read = jest.spyOn(Toast, 'success');

const book = (id: string) =>
  void orders.set(id, { driverScrambleStatus: 'assginTurcked', driverTime: new Date().toISOString() });

const pushWord = () => receiveGrabResult('抢单成功');

async function comeBack() {
  AppEventEmitter.emit('return');
  await pass(11);
}

beforeAll(() => {
  consent.grant();
  WeChatService.initWeChat();
});

beforeEach(() => {
  jest.useFakeTimers();
  session.end();
  orders.clear();
  getDetail.mockImplementation(answer);
  read.mockReset();
});

interface Payment {
  id: string;
  orderId: string;
  status: AggregationPayState['transactionStatus'];
  isRead?: boolean;
}

/** WeChat has the money, and the platform has not booked it. */
const isOnItsWay = ({ status }: Payment) => status === 'pay' || status === 'paying';

/** What goes wrong, and after what, in a driver's afternoon in which he, WeChat and the platform act by chance. */
async function faultsOf(seed: number) {
  const { dice, oneOf } = diceOf(seed);
  const goods = ['A', 'B', 'C'] as const;
  const payments: Payment[] = [];
  const story: string[] = [];
  const faults: string[] = [];
  const blame = (fault: string) => void faults.push(`${fault}: ${story.join(', ')}`);

  jest.spyOn(BillReview.getAggregationPayService(), 'refreshOrder').mockImplementation(async (id) => {
    const transactionStatus = payments.find((payment) => payment.id === id)?.status ?? 'none';
    // The line may break, and the client asks again some time later.
    if (transactionStatus === 'success' && dice(2)) throw new Failure('refused');
    return { transactionStatus, transactionStatusDescription: '' };
  });
  // What the platform says may be out of date once it arrives, or is lost for a while, but not for a minute.
  let isLineBad = true;
  let lostUntil = 0;
  getDetail.mockImplementation(async (id) => {
    const order = await answer(id);
    if (!isLineBad) return order;
    if (Date.now() > lostUntil + 30_000 && !dice(10)) lostUntil = Date.now() + dice(40) * 1000;
    await new Promise((arrive) => setTimeout(arrive, dice(3) * 1000));
    if (Date.now() < lostUntil) throw new Failure('refused');
    return order;
  });
  read.mockImplementation(() => {
    story.push('he reads of a grab');
    const news = payments.find(({ status, isRead }) => status === 'success' && !isRead);
    if (news) news.isRead = true;
    else blame('he reads of a grab that he does not have, or twice');
  });

  const logIn = async (phone: string) => {
    story.push(`log-in: ${phone}`);
    session.end();
    LoginStore.setMobile(phone);
    session.open();
    await pass(0);
  };

  function settle(payment: Payment, isConnected: boolean) {
    payment.status = 'success';
    story.push(`${payment.orderId} is booked`);
    // The order shows it a moment later.
    setTimeout(book, dice(5) * 1000, payment.orderId);
    if (!isConnected) return;
    const pushPayment = () =>
      WeChatService.receivePayResult({ method: '', code: 1, msg: 'Scramble', data: payment.id });
    for (const push of oneOf([pushPayment], [pushPayment, pushWord], [pushWord, pushPayment])) push();
  }

  async function pay(orderId: string) {
    const orderItem = await answer(orderId);
    if (paidGrabs.tellIfPaid(orderItem) || paidGrabs.isInDoubt(orderId)) return;
    if (payments.some((payment) => payment.orderId === orderId && isOnItsWay(payment)))
      blame('he pays twice, and nobody has asked him');
    const payment: Payment = { id: `${seed}.${payments.length}`, orderId, status: 'none' };
    payments.push(payment);
    WeChatService.openWechat(true, { orderItem });
    await pass(dice(20));
    payment.status = oneOf('none', 'fail', 'pay', 'paying');
    story.push(`${orderId} in WeChat: ${payment.status}`);
    if (isOnItsWay(payment)) setTimeout(settle, 500 + dice(60) * 1000, payment, oneOf(true, false));
    await pass(dice(15));
    const way = oneOf('WeChat’s button', 'its button without a word', 'the phone’s');
    story.push(`back by ${way}`);
    const extraData = { aggregationPay_Id: payment.id, paySource: 'AppGrabOrders' };
    if (way === 'WeChat’s button') mockHear({ type: 'WXLaunchMiniProgramReq.Resp', extraData });
    if (way === 'its button without a word') mockHear({ type: 'WXLaunchMiniProgramReq.Resp' });
    AppEventEmitter.emit('return');
    if (way === 'the phone’s' && dice(2)) {
      await pass(dice(40));
      story.push('WeChat’s button later');
      mockHear({ type: 'WXLaunchMiniProgramReq.Resp', extraData });
    }
    await pass(5 + dice(40));
    if (way === 'WeChat’s button' && payment.status === 'fail' && paidGrabs.isInDoubt(orderId))
      blame('he is asked about a payment that has failed');
  }

  await logIn('his');
  for (let times = 0; times < 5; times++) {
    await pay(oneOf(...goods));
    if (dice(4)) continue;
    await logIn('another');
    if (goods.some(paidGrabs.isInDoubt)) blame('another driver is asked');
    await logIn('his');
  }
  isLineBad = false;
  await pass(60);
  await comeBack();
  if (payments.some(({ status, isRead }) => status === 'success' && !isRead)) blame('he does not read of a grab');
  jest.advanceTimersByTime(1_800_000);
  await comeBack();
  if (goods.some(paidGrabs.isInDoubt)) blame('he is asked for ever');
  return faults;
}

test('whatever comes in whatever order, nobody pays twice unasked, and he reads of each paid grab once', async () => {
  for (let seed = 1; seed <= 400; seed++) expect([seed, ...(await faultsOf(seed))]).toEqual([seed]);
});

const pay = () => void paidGrabs.begin({ id: 'A' });
const hours = () => jest.advanceTimersByTime(7_200_000);

test.each<[what: string, steps: (() => unknown)[]]>([
  ['told of in several ways, with nothing in doubt', [pushWord, () => hearOfSuccess(Date.now()), pushWord]],
  ['told of while a payment is in doubt that was not made', [pay, comeBack, pushWord, comeBack]],
  ['booked, and not looked for within hours', [pay, () => book('A'), hours, comeBack, comeBack]],
])('of a grab that was %s he reads once', async (_what, steps) => {
  for (const step of steps) {
    await step();
    await pass(1);
  }
  expect(read).toHaveBeenCalledTimes(1);
});

test('of a paid grab that is pushed he reads within seconds, and a minute later of the next one, too', async () => {
  pay();
  book('A');
  pushWord();
  await pass(3);
  expect(read).toHaveBeenCalledTimes(1);
  await pass(60);
  pushWord();
  expect(read).toHaveBeenCalledTimes(2);
});

test('who has read of his grab after a new login does not read of it again when he presses WeChat’s button', async () => {
  const payment = paidGrabs.begin({ id: 'A' });
  book('A');
  session.end();
  session.open();
  await pass(11);
  expect(read).toHaveBeenCalledTimes(1);
  expect(paidGrabs.succeed(payment)).toBe(true);
  expect(read).toHaveBeenCalledTimes(1);
});

test('while an order in doubt cannot be seen, a success reloads his tasks at once, and is told within a minute', async () => {
  const reload = jest.fn();
  const tasks = AppEventEmitter.addListener('PerformTasks', reload);
  pay();
  getDetail.mockRejectedValue(new Failure('refused'));
  pushWord();
  expect(reload).toHaveBeenCalled();
  await pass(60);
  expect(read).toHaveBeenCalledTimes(1);
  tasks.remove();
});

test('a doubt ends by an answer of the platform, or after a day', async () => {
  const isInDoubtAfter = async (time: number) => {
    jest.advanceTimersByTime(time);
    await comeBack();
    return paidGrabs.isInDoubt('A');
  };
  pay();
  getDetail.mockRejectedValue(new Failure('refused'));
  expect(await isInDoubtAfter(7_200_000)).toBe(true);
  expect(await isInDoubtAfter(86_400_000)).toBe(false);
  pay();
  getDetail.mockImplementation(answer);
  expect(await isInDoubtAfter(7_200_000)).toBe(false);
});

test('who was warned, and then did not pay again, is warned the next time, too', async () => {
  pay();
  paidGrabs.end(paidGrabs.begin({ id: 'A' }));
  expect(paidGrabs.isInDoubt('A')).toBe(true);
  const again = paidGrabs.begin({ id: 'A' });
  book('A');
  await comeBack();
  expect(paidGrabs.succeed(again)).toBe(true);
  expect(read).toHaveBeenCalledTimes(1);
  expect(paidGrabs.isInDoubt('A')).toBe(false);
});
