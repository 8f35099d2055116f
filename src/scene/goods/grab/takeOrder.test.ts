import { Failure, Toast } from 'orvik-app-basic-module';
import type { ScrambleOrder } from '@/model/api';
import { BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter } from '@/shell/base/events';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { runnerOf } from '@/shell/base/runners';
import { takeSettings } from '@/shell/settings/settings';
import { paidGrabs } from '@/stores/grab/paidGrabs';
import { unknownPlace } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';
import { orderChangeDriverAndCar } from './assignedWaybill';
import { Grab, ownIdentity } from './Grab';
import { newToGrabOrders } from './takeOrder';

const page = { isOpen: () => true, isVisible: true, showModal() {}, close() {} };

test.each(['none', 'appointment'] as const)(
  'goods that he takes for nothing (%s) do not pass for those of a payment in doubt',
  async (scrambleClass) => {
    jest.useFakeTimers();
    const scrambles = BillReview.getScrambleService();
    const order: ScrambleOrder = { id: scrambleClass, scrambleClass };
    const takeUnheard = async () => {
      Object.assign(order, { driverScrambleStatus: 'priced', driverTime: '2026-01-01 08:00:00' });
      throw new Failure('unanswered');
    };
    jest.spyOn(scrambles, 'getScrambleDetail').mockImplementation(async () => ({ ...order }));
    jest.spyOn(scrambles, 'driverSubmitScramble').mockImplementation(takeUnheard);
    jest.spyOn(scrambles, 'driverScramble').mockImplementation(takeUnheard);
    jest.spyOn(scrambles, 'driverSearchScramble').mockResolvedValue({ isSuccess: false });
    jest.spyOn(ThreeRetry, 'notPrecisePositioning').mockResolvedValue(unknownPlace);
    const read = jest.spyOn(Toast, 'success');

    paidGrabs.begin(order);
    void runnerOf(order.id).run(() => newToGrabOrders(new Grab({ ...order }), page));
    await jest.advanceTimersByTimeAsync(11_000);
    AppEventEmitter.emit('return');
    await jest.advanceTimersByTimeAsync(11_000);
    expect(order.driverTime).toBeDefined();
    expect(read).not.toHaveBeenCalled();
    expect(paidGrabs.isInDoubt(order.id)).toBe(true);
  },
);

test('a late success for one driver leaves a leader with the next, for whom he takes the same goods', async () => {
  jest.useFakeTimers();
  const scrambles = BillReview.getScrambleService();
  const order: ScrambleOrder = { id: 'of several trucks', scrambleClass: 'none' };
  jest.spyOn(scrambles, 'getScrambleDetail').mockResolvedValue(order);
  jest.spyOn(scrambles, 'driverSubmitScramble').mockResolvedValue('guid');
  jest.spyOn(scrambles, 'driverSearchScramble').mockResolvedValue({ isSuccess: true });
  jest.spyOn(ThreeRetry, 'notPrecisePositioning').mockResolvedValue(unknownPlace);
  jest.spyOn(Actions, 'isOpen').mockReturnValue(true);
  const lead = jest.spyOn(Actions, 'popTo').mockImplementation();
  const grab = new Grab(order, { isTeamerScramble: true });
  void runnerOf(order.id).run(() => newToGrabOrders(grab, { ...page, isOpen: () => false, isVisible: false }));
  await jest.advanceTimersByTimeAsync(2000);
  expect([Toast.message?.text, lead.mock.calls]).toEqual(['您先前的抢单已成功，请在任务中查看', []]);
});

test('a driver reads that goods are being grabbed once the platform has his grab, not while he is still located', async () => {
  jest.useFakeTimers();
  const scrambles = BillReview.getScrambleService();
  const order: ScrambleOrder = { id: 'on a slow line', scrambleClass: 'none' };
  jest.spyOn(scrambles, 'getScrambleDetail').mockResolvedValue(order);
  jest.spyOn(scrambles, 'driverSubmitScramble').mockResolvedValue('guid');
  jest.spyOn(scrambles, 'driverSearchScramble').mockResolvedValue({ isSuccess: false });
  const locate = jest.spyOn(ThreeRetry, 'notPrecisePositioning');
  locate.mockImplementationOnce(() => new Promise((found) => setTimeout(found, 2000, unknownPlace)));
  void runnerOf(order.id).run(() => newToGrabOrders(new Grab(order), page));
  const texts = () => Toast.loadings.map(({ text }) => text);
  const before = texts();
  await jest.advanceTimersByTimeAsync(3000);
  const after = texts();
  await jest.advanceTimersByTimeAsync(9000);
  expect([before, after, texts()]).toEqual([['加载中···'], ['抢单中...'], []]);
});

test('a driver whose position comes only at the second try reads nothing of a refusal when that takes the goods', async () => {
  jest.useFakeTimers();
  const scrambles = BillReview.getScrambleService();
  const order: ScrambleOrder = { id: 'in a hall', scrambleClass: 'none' };
  jest.spyOn(scrambles, 'getScrambleDetail').mockResolvedValue(order);
  const take = jest.spyOn(scrambles, 'driverSubmitScramble').mockClear().mockResolvedValue('guid');
  take.mockRejectedValueOnce(new Failure('tooFar'));
  const locate = jest.spyOn(ThreeRetry, 'notPrecisePositioning').mockResolvedValueOnce(unknownPlace);
  locate.mockResolvedValue({ ...unknownPlace, longitude: 117.07, latitude: 36.67 });
  const refuse = jest.spyOn(Toast, 'fail').mockClear();
  void runnerOf(order.id).run(() => newToGrabOrders(new Grab(order), page));
  await jest.advanceTimersByTimeAsync(1000);
  expect([take.mock.calls.length, refuse.mock.calls]).toEqual([2, []]);
});

test('goods that are booked late leave the driver where a link or a push has led him', async () => {
  const order: ScrambleOrder = { id: 'booked late', scrambleClass: 'appointment' };
  const scrambles = BillReview.getScrambleService();
  jest.spyOn(scrambles, 'getScrambleDetail').mockResolvedValue(order);
  jest.spyOn(scrambles, 'driverScramble').mockResolvedValue(undefined);
  const lead = jest.spyOn(Actions, 'popTo').mockClear();
  const close = jest.fn();
  await runnerOf(order.id).run(() => newToGrabOrders(new Grab(order), { ...page, isVisible: false, close }));
  expect([lead.mock.calls, close.mock.calls]).toEqual([[], [['MainScreen']]]);
});

test.each(['assginTurcked', 'winning'] as const)(
  'a bid that its shipper accepts (%s) while the driver changes it stays as it was',
  async (driverScrambleStatus) => {
    const order = { id: 'won', scrambleClass: 'biddingPrice', scrambleType: 'none', driverQty: 30 } as const;
    const scrambles = BillReview.getScrambleService();
    jest.spyOn(scrambles, 'getScrambleDetail').mockResolvedValue({ ...order, driverScrambleStatus });
    const send = jest.spyOn(scrambles, 'driverScramble').mockClear();
    const grab = new Grab({ ...order, driverScrambleStatus: 'priced' });
    await new RequestRunner().run(() => newToGrabOrders(grab, page));
    expect([send.mock.calls, Toast.message?.text]).toEqual([[], '内容已变更，请核对后再操作']);
  },
);

test('a second offer stays with the fleet of the first; of a bid whose fleet is not known he has to name it', async () => {
  const driverTeamList = ['', 'A', 'B'].map((id) => ({ driverTeamOfDriverId: id, name: id, loginAccountName: id }));
  const order = { id: 'first', scrambleClass: 'biddingPrice', scrambleType: 'none' } as const;
  takeSettings('driver', new Map([['AuthTruckTeamWay', '1']]));
  jest.spyOn(PayCenterStore, 'getNodeJurisdiction').mockReturnValue(true);
  jest.spyOn(BillReview.getScrambleService(), 'getScrambleDetail').mockResolvedValue(order);
  jest.spyOn(BillReview.getScrambleService(), 'driverScramble').mockResolvedValue(undefined);
  const grab = new Grab(order, { driverTeamList });
  expect(grab.driverTeamItem?.name).toBe('A');
  grab.choose({ driverTeamItem: driverTeamList[0] });
  await runnerOf(order.id).run(() => newToGrabOrders(grab, page));

  const fleetOf = (own: Partial<ScrambleOrder>) =>
    new Grab({ ...order, driverScrambleStatus: 'priced', driverQty: 30, ...own }, { driverTeamList }).driverTeamItem;
  const [none] = driverTeamList;
  expect([{}, { scrambleClass: 'appointment' } as const, { id: 'other' }].map(fleetOf)).toEqual([
    none,
    none,
    undefined,
  ]);
});

test.each([
  ['transfer', (grab: Grab) => orderChangeDriverAndCar(grab, () => {})],
  ['appointment', (grab: Grab) => newToGrabOrders(grab, page)],
])('a lost %s that was only to bring another trailer does not count as done', async (_, take) => {
  const car = { carId: 'car', plateNumber: '鲁A8K356', carType: '重型半挂牵引车' };
  const earlier = {
    driverScrambleStatus: 'priced',
    driverCarId: 'car',
    driverTrailerCarId: 'old',
    driverQty: 33,
  } as const;
  const order = {
    id: 'order',
    billCode: 'YD1',
    scrambleClass: 'appointment',
    vehiclesType: 'cargoTruck',
    ...earlier,
  } as const;
  const waybill = { id: 'waybill', billCode: 'YD1', driverId: ownIdentity().id, trailerPlateNumber: '鲁A1挂' };
  const [scrambles, consignments] = [BillReview.getScrambleService(), BillReview.getConsignmentService()];
  jest.spyOn(scrambles, 'getScrambleDetail').mockResolvedValue(order);
  jest.spyOn(consignments, 'getListOfDriver').mockResolvedValue({ items: [waybill], totalCount: 1 });
  jest.spyOn(scrambles, 'driverScramble').mockRejectedValue(new Failure('unanswered'));
  jest.spyOn(consignments, 'changeDriver').mockRejectedValue(new Failure('unanswered'));
  const grab = new Grab(order);
  grab.choose({ carItem: car, trailerCarItem: { carId: 'new', plateNumber: '鲁A2挂' }, grabOrderCount: '33' });
  await new RequestRunner().run(() => take(grab));
  expect(Toast.message?.text).toBe('尚未提交成功，请重试');
});

test.each([
  ['none', 'winning', '预约成功'],
  ['none', 'assginTurcked', '预约成功'],
  ['assginTurcked', 'assginTurcked', '尚未提交成功，请重试'],
] as const)('a lost offer for goods in the state %s that then show %s: %s', async (before, now, text) => {
  const offer = { driverCarId: 'car', driverQty: 33 };
  const order: ScrambleOrder = { id: `${before} ${now}`, scrambleClass: 'appointment', vehiclesType: 'cargoTruck' };
  const scrambles = BillReview.getScrambleService();
  const seen = { ...order, driverScrambleStatus: before };
  jest.spyOn(scrambles, 'getScrambleDetail').mockResolvedValueOnce(seen);
  jest.spyOn(scrambles, 'getScrambleDetail').mockResolvedValue({ ...order, ...offer, driverScrambleStatus: now });
  jest.spyOn(scrambles, 'driverScramble').mockRejectedValue(new Failure('unanswered'));
  const grab = new Grab(seen);
  grab.choose({ carItem: { carId: 'car', plateNumber: '鲁A8K356' }, grabOrderCount: '33' });
  await new RequestRunner().run(() => newToGrabOrders(grab, page));
  expect(Toast.message?.text).toBe(text);
});
