import { Failure, Toast } from 'orvik-app-basic-module';
import type { DriverScrambleStatus, ScrambleOrder } from '@/model/api';
import { AuthApi, BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { runnerOf } from '@/shell/base/runners';
import { Afternoon } from '../../../scripts/afternoon';
import { pass } from '../../../scripts/chance';
import { OpenPlan } from './detail/OpenPlan';
import { PlanActions } from './detail/PlanActions';
import { Grab } from './grab/Grab';
import { newToGrabOrders } from './grab/takeOrder';

const scrambles = BillReview.getScrambleService();

const successes = { appointment: '预约成功', biddingPrice: '竞价成功' };

/** What goes wrong in an afternoon in which a driver, the line and a shipper do things by chance to one order. */
async function faultsOf(seed: number) {
  const id = String(seed);
  const runner = runnerOf(id);
  const afternoon = new Afternoon(seed, runner, () => ({ openPlan }));
  const scrambleClass = afternoon.oneOf('appointment', 'biddingPrice');
  let order: ScrambleOrder | undefined = {
    id,
    scrambleClass,
    scrambleType: 'none',
    vehiclesType: 'cargoTruck',
    isTransportPriceShow: true,
    price: '100',
    driverScrambleStatus: 'none',
  };

  /** What he has offered last, and what the platform has taken last. */
  let sent = '';
  let taken = '';
  /** He has not heard that it is taken, and the shipper has not declined it. */
  let isNews = false;
  const isOpen = () => order !== undefined && order.driverScrambleStatus !== 'winning';

  const search = jest.spyOn(scrambles, 'getScrambleDetail');
  search.mockImplementation(() => afternoon.ask(() => (order ? { ...order } : new Failure('gone'))));
  jest.spyOn(scrambles, 'driverScramble').mockImplementation((offer) => {
    sent = `${offer.carId} for ${offer.driverPrice}`;
    afternoon.story.push(`sends: ${sent}`);
    if (isNews) afternoon.blame('he sends more before he knows what is done');
    return afternoon.ask(() => {
      if (!order || !isOpen()) return new Failure(order ? 'refused' : 'gone', '该货源已处理');
      const { carId: driverCarId, qty: driverQty, driverPrice } = offer;
      Object.assign(order, { driverCarId, driverQty, driverPrice, driverScrambleStatus: 'priced' });
      taken = sent;
      isNews = true;
      return true;
    });
  });

  jest.spyOn(Toast, 'success').mockImplementation((text) => {
    afternoon.see(text);
    // Nobody can tell an offer from an earlier one in the same terms.
    if (taken !== sent) afternoon.blame('it is not so');
    isNews = false;
  });
  jest.spyOn(Toast, 'fail').mockImplementation((text) => {
    afternoon.see(text);
    if (/^(尚未提交成功|内容已变更)/.test(text) && isNews) afternoon.blame('it is done');
  });

  async function openPlan() {
    const page = afternoon.open('plan', () => {
      const record = plan.dataSource;
      return record && plan.isOnOffer(record) ? { bid: () => actions.checks.run(() => actions.grab(record)) } : {};
    });
    const plan = new OpenPlan({ billCode: id, findGoods: true }, page);
    const actions = new PlanActions(plan, page);
    await plan.getSourceDetails();
  }
  jest.spyOn(Actions, 'popTo').mockImplementation(() => afternoon.goHome());
  jest.spyOn(Actions, 'push').mockImplementation((name, params) => {
    const grab = new Grab((params as { item: ScrambleOrder }).item);
    const offer = (carId: string, price: string) => () => {
      const biddingAmount = scrambleClass === 'biddingPrice' ? price : '';
      grab.choose({ carItem: { carId }, biddingAmount, grabOrderCount: '30' });
      return runner.run(() => newToGrabOrders(grab, page));
    };
    const page = afternoon.open(name, () => ({
      submit: offer('A', '90'),
      forLess: offer('A', '80'),
      withOther: offer('B', '90'),
    }));
  });

  // Of two offers that are accepted in the same way, he may read that the second did not arrive.
  let accepted = afternoon.oneOf<DriverScrambleStatus>('assginTurcked', 'winning');
  await afternoon.live(() => {
    const status = afternoon.oneOf<DriverScrambleStatus | undefined>(accepted, accepted, 'bidders', undefined);
    if (!order || (status && order.driverScrambleStatus !== 'priced')) return;
    afternoon.story.push(`shipper: ${status ?? 'withdraws it'}`);
    if (status) order.driverScrambleStatus = status;
    else order = undefined;
    if (status === accepted) accepted = 'winning';
    if (!status || status === 'bidders') isNews = false;
  });
  void openPlan();
  await pass(10);
  await afternoon.insist('bid', successes[scrambleClass], isOpen);
  await pass(10);
  if (isNews) afternoon.blame('he does not hear of what is done');
  return afternoon.faults;
}

test('whatever gets lost, a driver reads what has become of his offer for goods, and his next one goes out', async () => {
  jest.useFakeTimers();
  jest.spyOn(AuthApi.getDriverServiceProxyService(), 'getCurrDefCar').mockResolvedValue({});
  for (let seed = 1; seed <= 500; seed++) expect([seed, ...(await faultsOf(seed))]).toEqual([seed]);
});
