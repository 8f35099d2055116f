import { Failure } from 'orvik-app-basic-module';
import { transformResult } from '@/net/replies';
import { BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter } from '@/shell/base/events';
import { session } from '@/shell/base/session';
import { LoginStore } from '@/stores/account/LoginStore';
import { receiveValidation, showPayment } from '@/stores/oil/oilCharge';
import { diceOf, pass } from '../../../../scripts/chance';
import { payByCard } from './cardPayment';
import { paymentRunner } from './payments';

jest.mock('@/scene/oil/cardPassword', () => ({
  checkOilCardPassword: (_askBeside: unknown, onPassed: (hasChanged: boolean) => void) =>
    void setTimeout(onPassed, 1000, false),
}));

const platform = BillReview.getOilCardService();

interface Payment {
  orderId: string;
  stationName: string;
  amount: number;
  /** Missing for a payment that the driver has made before this afternoon, or that a colleague has made. */
  filling?: number;
  /** When the card is charged, if it ever is. */
  at?: number;
  /** He has had its receipt. */
  isRead?: boolean;
  /** He has been told to look for it in the ledger. */
  isInDoubt?: boolean;
}

/** What goes wrong in a driver's afternoon at the pumps, in which he, the line and the platform do things by chance. */
async function faultsOf(seed: number) {
  const { dice, oneOf } = diceOf(seed);
  const payments: Payment[] = [];
  const faults: string[] = [];
  const delay = dice(6) * 1000;
  let isLedgerReadable = true;

  function begin(amount: number, stationName: string, filling?: number) {
    const payment: Payment = { orderId: `${seed}.${payments.length}`, stationName, amount, filling };
    payments.unshift(payment);
    return payment;
  }
  const isInLedger = ({ at = Infinity }: Payment) => at + delay <= Date.now();
  const push = (tell: () => void, time: number) => setTimeout(() => LoginStore.mobile === 'his' && tell(), time);

  jest.spyOn(platform, 'getOilCardConsumeList').mockImplementation(async () => {
    if (!isLedgerReadable) throw new Failure('refused');
    if (dice(2)) await new Promise((end) => setTimeout(end, 9000));
    return { items: payments.filter(isInLedger) as never };
  });
  jest.spyOn(platform, 'driverConsume').mockImplementation(async () => {
    const [payment] = payments;
    const answer = oneOf('accepted', 'refused', 'an error with words', 'an error', 'lost');
    if (!payment || answer === 'refused') return { isSuccess: false, message: '油卡余额不足' };
    const time = dice(8) * 1000;
    const isPushed = dice(2) > 0;
    if (dice(3)) {
      payment.at = Date.now() + time;
      if (isPushed) push(() => showPayment(payment.orderId), time + oneOf(300, 3000));
    } else if (isPushed) push(() => receiveValidation({ code: 1, message: '油卡余额不足' }), 300);
    if (answer === 'accepted') return { isSuccess: true, message: '' };
    await new Promise((end) => setTimeout(end, dice(8) * 1000));
    const text = answer === 'an error with words' ? '{"error":{"message":"油站接口超时"}}' : '';
    const outcome =
      answer === 'lost' ? ({ kind: 'lost' } as const) : ({ kind: 'response', status: 500, text } as const);
    return transformResult('DriverConsume', outcome, '', { refusesInResult: true }) as never;
  });
  jest.spyOn(Actions, 'push').mockImplementation((_receipt, params) => {
    const payment = payments.find(({ orderId }) => orderId === (params as { orderId?: string }).orderId);
    if (!payment?.filling || payment.isRead) faults.push('he reads of a payment that he has not made, or twice');
    if (LoginStore.mobile !== 'his') faults.push('another driver reads of it');
    if (payment) payment.isRead = true;
  });
  const doubts = AppEventEmitter.addListener('oilPayment', (news) => {
    if (news.state === 'unknown') for (const payment of payments) payment.isInDoubt = true;
  });

  const logIn = async (phone: string) => {
    session.end();
    LoginStore.setMobile(phone);
    session.open();
    await pass(0);
  };
  const isUnheard = ({ filling, at, isRead, isInDoubt }: Payment) => filling && at && !isRead && !isInDoubt;
  const isKnown = (payment: Payment) => payment.isRead || (payment.isInDoubt && isInLedger(payment));

  for (const amount of [100, 200]) begin(amount, '郭店加油站').at = 1;
  await logIn('his');
  let filling = 1;
  for (let times = 0; times < 5; times++) {
    if (payments.some((payment) => payment.filling === filling && isKnown(payment))) filling++;
    if (!paymentRunner().isRunning) {
      if (payments.some((payment) => payment.filling === filling && isUnheard(payment)))
        faults.push('he pays twice, and nobody has asked him');
      const { amount } = begin(oneOf(100, 200), oneOf('郭店加油站', '郭店站'), filling);
      const [itemData, selectFuel] = [{ stationName: '郭店加油站' }, { maincard_subcard_rate: 0.97 }];
      payByCard({ itemData, selectFuel, money: String(amount) } as never, () => {});
    }
    await pass(1 + dice(12));
    if (!dice(4)) begin(...oneOf<[number, string]>([300, '郭店加油站'], [100, '历城加油站'])).at = Date.now();
    isLedgerReadable = dice(2) > 0;
    // A restart is much the same.
    if (!dice(3)) {
      await logIn('another');
      if (paymentRunner().isRunning) faults.push('another driver waits');
      await pass(dice(30));
      await logIn('his');
    }
    await pass(oneOf(0, 10, 30));
  }
  isLedgerReadable = true;
  await pass(45);
  if (paymentRunner().isRunning) faults.push('he cannot pay any more');
  if (payments.some(isUnheard)) faults.push('he does not hear of a payment');
  doubts.remove();
  return faults;
}

test('whatever gets lost, nobody pays twice for a filling unasked, and he hears of each payment', async () => {
  jest.useFakeTimers();
  for (let seed = 1; seed <= 400; seed++) expect([seed, ...(await faultsOf(seed))]).toEqual([seed]);
});
