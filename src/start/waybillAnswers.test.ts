import { Failure, Toast } from 'orvik-app-basic-module';
import type { ConsignmentDetail } from '@/model/api';
import { BillReview } from '@/net/services';
import { OpenPlan } from '@/scene/goods/detail/OpenPlan';
import { PlanActions } from '@/scene/goods/detail/PlanActions';
import { TaskCardActions } from '@/scene/task/lists/taskActions';
import { Actions } from '@/shell/base/Actions';
import { runnerOf } from '@/shell/base/runners';
import { AuthStateStore, isOtherDriver } from '@/stores/certification/certification';
import { refuseOffer, transferTo } from '@/stores/grab/offers';
import { unknownPlace } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { Afternoon, type Buttons } from '../../scripts/afternoon';
import { pass } from '../../scripts/chance';

const [reviews, consignments] = [BillReview.getBillReviewService(), BillReview.getConsignmentService()];

/** The message after each success. */
const successes = { accept: '接单成功', refuse: '拒绝受理成功', transfer: '转单成功', cancel: '取消成功' };

type Kind = keyof typeof successes;

interface Wish {
  kind: Kind;
  change: Partial<ConsignmentDetail>;
  isDone?: boolean;
}

/**
 * Plays random steps of a fleet's leader, a bad network and others on one waybill. Returns what the client did wrong.
 */
async function faultsOf(seed: number) {
  const id = String(seed);
  const waybill: ConsignmentDetail = { id, billCode: id, status: 'waitAccept', driverId: 'he' };
  const runner = runnerOf(id);
  const afternoon = new Afternoon(seed, runner, () => lists());

  const isHis = () => waybill.driverId === 'he';
  const isOffer = () => waybill.status === 'waitAccept';
  const isUnderWay = () => waybill.status === 'goingLoad';
  const mayDo: Record<Kind, () => boolean> = {
    accept: () => isHis() && isOffer(),
    refuse: () => isHis() && isOffer(),
    transfer: () => isOffer() || isUnderWay(),
    cancel: () => isHis() && isUnderWay(),
  };

  /** The leader's last request for each `doubtKey`. */
  const sent = new Map<string | undefined, Wish>();
  const asked = () => sent.get(runner.running?.doubtKey);
  /** The last request that the platform has carried out, until the leader hears of it or others cancel the waybill. */
  let news: Wish | undefined;
  const isNews = () => news !== undefined && news === asked();

  function carryOut(kind: Kind, change: Wish['change']) {
    afternoon.story.push(`sends: ${kind} ${change.driverId ?? ''}`);
    if (isNews()) afternoon.blame('he sends more before he knows what is done');
    const wish: Wish = { kind, change };
    sent.set(runner.running?.doubtKey, wish);
    return afternoon.ask(() => {
      if (!mayDo[kind]()) return new Failure(isHis() ? 'refused' : 'gone', '该运单已处理');
      Object.assign(waybill, change);
      news = Object.assign(wish, { isDone: true });
      return true;
    });
  }
  jest.spyOn(reviews, 'acceptConsignment').mockImplementation(() => carryOut('accept', { status: 'goingLoad' }));
  jest.spyOn(reviews, 'disallowConsignment').mockImplementation(() => carryOut('refuse', { status: 'refused' }));
  jest.spyOn(reviews, 'cancelConsignment').mockImplementation(() => carryOut('cancel', { status: 'cancel' }));
  const changeDriver = jest.spyOn(consignments, 'changeDriver');
  changeDriver.mockImplementation(({ driverId, plateNumber = 'usual' }) =>
    carryOut('transfer', { driverId, plateNumber }),
  );
  const search = jest.spyOn(consignments, 'getListOfDriver');
  search.mockImplementation(({ consignmentStatus }) =>
    afternoon.ask(() => ({ items: consignmentStatus === 'none' || mayDo.accept() ? [{ ...waybill }] : [] })),
  );

  jest.spyOn(Toast, 'success').mockImplementation((text) => {
    afternoon.see(text);
    const { kind = 'accept', change = {}, isDone } = asked() ?? {};
    // Others may have done the same. A refusal also counts as done when the waybill is no longer his to refuse.
    const isSo = kind === 'refuse' ? !mayDo.refuse() : isDone || isEqual(waybill, { ...waybill, ...change });
    if (successes[kind] !== text || !isSo) afternoon.blame('it is not so');
    if (isNews()) news = undefined;
  });
  jest.spyOn(Toast, 'fail').mockImplementation((text) => {
    afternoon.see(text);
    if (/^(尚未提交成功|内容已变更)/.test(text) && isNews()) afternoon.blame('it is done');
  });

  let listed = waybill;
  function lists(): Buttons {
    // The lists may be out of date.
    if (afternoon.dice(3) || !afternoon.isLineBad) listed = { ...waybill };
    if (listed.status !== 'goingLoad') return { openPlan };
    const buttons = { openPlan, transfer: () => TaskCardActions.transferOrder(listed, () => {}) };
    if (isOtherDriver(listed.driverId)) return buttons;
    return { ...buttons, cancel: () => TaskCardActions.clickCancelConsignment(listed, () => {}) };
  }

  async function openPlan() {
    const page = afternoon.open('plan', () => {
      const record = plan.dataSource;
      if (!record || !plan.isOnOffer(record)) return {};
      const buttons = { transfer: () => actions.transfer(record) };
      if (isOtherDriver(record.driverId)) return buttons;
      const accept = () => actions.checks.run(() => actions.checkContract(record));
      return { ...buttons, accept, refuse: () => actions.refuse(record) };
    });
    const plan = new OpenPlan({ billCode: id }, page);
    const actions = new PlanActions(plan, page);
    await plan.getSourceDetails();
  }

  jest.spyOn(Actions, 'push').mockImplementation((name, params) => {
    const isForOffers = name !== 'OrderTransferOrderSurePage';
    if (isForOffers && news?.kind === 'accept') afternoon.blame('he does not know that he has accepted it');
    const { update, refreshList = update } = params as Record<string, () => void>;
    const leave = () => {
      if (isNews()) news = undefined;
      refreshList?.();
      page.close();
    };
    const give = (driverId: string, plateNumber?: string) => () =>
      runner.run(() => transferTo(waybill, { driverId, driverName: '', driverMobileNo: '', plateNumber }, leave));
    const page = afternoon.open(name, () => {
      if (name === 'RefuseReasonPage') return { submit: () => runner.run(() => refuseOffer(id, '', leave)) };
      if (isForOffers) return { submit: give('A'), giveToB: give('B') };
      return { submit: give('A', '1'), withOther: give('A', '2') };
    });
  });

  await afternoon.live(() => {
    const status = afternoon.oneOf('cancel', 'goingLoad', 'goingLoad');
    if (status === 'cancel' ? !mayDo.transfer() : isHis() || !isOffer()) return;
    afternoon.story.push(`others: ${status}`);
    waybill.status = status;
    if (status === 'cancel') news = undefined;
  });
  void openPlan();
  await pass(10);
  if (news?.kind === 'accept' || news?.kind === 'refuse') afternoon.blame('he does not hear of what is done');
  if (!isOffer()) afternoon.goHome();
  const wish = afternoon.oneOf('accept', 'refuse', 'transfer', 'cancel');
  await afternoon.insist(wish, successes[wish], mayDo[wish]);
  return afternoon.faults;
}

const isEqual = (one: object, other: object) => JSON.stringify(one) === JSON.stringify(other);

test('whatever gets lost, a leader reads what has become of his waybill, and his next wish goes out', async () => {
  jest.useFakeTimers();
  jest
    .spyOn(AuthStateStore, 'ownCertification', 'get')
    .mockReturnValue({ isKnown: true, record: { id: 'he' } } as never);
  jest.spyOn(ThreeRetry, 'notPrecisePositioning').mockResolvedValue(unknownPlace);
  for (let seed = 1; seed <= 500; seed++) expect([seed, ...(await faultsOf(seed))]).toEqual([seed]);
});
