import { when } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import type { ConsignmentDetail, GrabDriverTeam, ScrambleOrder } from '@/model/api';
import { AuthApi, BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { runnerOf } from '@/shell/base/runners';
import { takeSettings } from '@/shell/settings/settings';
import { AuthStateStore } from '@/stores/certification/certification';
import { unknownPlace } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { PayStore } from '@/stores/wallet/PayStore';
import { OpenPlan } from './OpenPlan';
import { PlanActions } from './PlanActions';

const opening = (order: ScrambleOrder) => {
  const push = jest.spyOn(Actions, 'push').mockReset();
  const plan = { agreementRefusal: async () => undefined, lookAgain: async () => {}, asSeen: () => order };
  const page = { isVisible: true, isOpen: () => true, updateData() {}, showModal() {} };
  const actions = new PlanActions(plan as unknown as OpenPlan, page);
  return { push, ended: new RequestRunner().run(() => actions.grab(order)) };
};

const isRebid = { driverScrambleStatus: 'priced', driverQty: 30 } as const;

test.each<[string, Partial<ScrambleOrder>, GrabDriverTeam[] | undefined, number]>([
  ['bid while his fleets do not come', {}, undefined, 1],
  ['only change a bid, which would leave its fleet, once they have come', isRebid, undefined, 0],
  ['only do so once it is known whether his wallet goes by fleets', isRebid, [{} as GrabDriverTeam], 0],
])('a driver can %s', async (_, own, fleets, openings) => {
  takeSettings('driver', new Map([['AuthTruckTeamWay', '1']]));
  jest.spyOn(PayStore, 'getMyBankEx').mockResolvedValue(false);
  jest.spyOn(AuthApi.getDriverServiceProxyService(), 'getCurrDefCar').mockResolvedValue({});
  const search = jest.spyOn(AuthApi.getDriverTeamService(), 'getDriveTeamListByDriverId');
  search.mockImplementation(async () => fleets ?? Promise.reject(new Failure('unanswered')));
  const { push, ended } = opening({ id: 'order', scrambleClass: 'biddingPrice', scrambleType: 'none', ...own });
  await ended;
  expect(push).toHaveBeenCalledTimes(openings);
});

test.each([
  ['cargoTruck', 0],
  ['cargoVessel', 1],
] as const)('the usual truck is waited for where goods go by %s', async (vehiclesType, openings) => {
  const ask = jest.spyOn(AuthApi.getDriverServiceProxyService(), 'getCurrDefCar');
  ask.mockRejectedValue(new Failure('refused'));
  const { push, ended } = opening({ id: 'order', scrambleClass: 'appointment', vehiclesType });
  await ended;
  expect(push).toHaveBeenCalledTimes(openings);
});

test.each(['appointment', 'biddingPrice'] as const)(
  'who presses twice for goods (%s) after a lost answer reads that he has them, not that they have changed',
  async (scrambleClass) => {
    const order: ScrambleOrder = { id: scrambleClass, scrambleClass, scrambleType: 'none' };
    jest.spyOn(BillReview.getScrambleService(), 'getScrambleDetail').mockImplementation(async () => ({ ...order }));
    const page = { isVisible: true, isOpen: () => true, updateData() {}, showModal() {} };
    const plan = new OpenPlan({ billCode: order.id, findGoods: true }, page);
    await plan.getSourceDetails();
    const requestPromise = async () => {
      Object.assign(order, { driverScrambleStatus: 'priced', driverQty: 30 });
      throw new Failure('unanswered');
    };
    const dealNoAnswer = jest
      .fn(async () => Toast.success('预约成功'))
      .mockRejectedValueOnce(new Failure('unanswered'));
    await runnerOf(order.id).run(() => ({ requestPromise, dealResponse() {}, dealNoAnswer }));
    Toast.hideAll();
    const actions = new PlanActions(plan, page);
    const open = jest.spyOn(Actions, 'push').mockClear();
    const press = () => actions.checks.run(() => actions.grab(plan.dataSource ?? order));
    await Promise.all([press(), press()]);
    await when(() => !runnerOf(order.id).isRunning);
    expect(Toast.messages.map(({ text }) => text)).toEqual(['预约成功', '请核对已提交的内容']);
    expect(open).not.toHaveBeenCalled();
  },
);

const lost = () => Promise.reject(new Failure('unanswered'));

const taken = ['接单成功', '请核对已提交的内容'];

test.each<[string, Partial<ConsignmentDetail>, 'refuse' | 'transfer' | undefined, string[]]>([
  ['has carried it out since', { status: 'arrived' }, undefined, taken],
  ['has it, and wants to refuse it', { status: 'goingLoad' }, 'refuse', taken],
  ['has it, and wants to hand it on', { status: 'goingLoad' }, 'transfer', taken],
  ['has handed it on', { status: 'goingLoad', driverId: 'member' }, undefined, ['尚未提交成功，请重试']],
])('whoever has got no answer as he accepted a waybill, and %s, reads how it stands', async (id, now, press, texts) => {
  jest
    .spyOn(AuthStateStore, 'ownCertification', 'get')
    .mockReturnValue({ isKnown: true, record: { id: 'he' } } as never);
  jest.spyOn(ThreeRetry, 'notPrecisePositioning').mockResolvedValue(unknownPlace);
  const waybill: ConsignmentDetail = { id, billCode: id, status: 'waitAccept', driverId: 'he' };
  const ask = jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver');
  ask.mockImplementation(async () => ({ items: [{ ...waybill }] }));
  jest.spyOn(BillReview.getBillReviewService(), 'acceptConsignment').mockImplementation(() => {
    ask.mockImplementationOnce(lost);
    return lost();
  });
  const page = { isVisible: true, isOpen: () => true, updateData() {}, showModal: jest.fn() };
  const plan = new OpenPlan({ billCode: id }, page);
  await plan.getSourceDetails();
  const actions = new PlanActions(plan, page);
  await actions.checks.run(() => actions.checkContract(waybill));
  page.showModal.mock.lastCall?.[0].onSubmit();
  const sent = runnerOf(id);
  await when(() => !sent.isRunning);
  expect(sent.inDoubt()).toBeDefined();
  Toast.hideAll();
  Object.assign(waybill, now);
  if (press) actions[press](waybill);
  else await plan.getSourceDetails();
  await when(() => !sent.isRunning);
  expect(Toast.messages.map(({ text }) => text)).toEqual(texts);
});
