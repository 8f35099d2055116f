import { Failure, Toast } from 'orvik-app-basic-module';
import type { ConsignmentDetail } from '@/model/api';
import { BillReview } from '@/net/services';
import { TaskCardActions } from '@/scene/task/lists/taskActions';
import { Actions } from '@/shell/base/Actions';
import { runnerOf } from '@/shell/base/runners';
import { AuthStateStore, isForeign } from '@/stores/certification/certification';
import { handOn, refuseOffer } from '@/stores/grab/offers';
import { nowhere } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { diceOf, pass } from '../../../scripts/chance';
import { OpenPlan } from './detail/OpenPlan';
import { PlanActions } from './detail/PlanActions';

const [reviews, consignments] = [BillReview.getBillReviewService(), BillReview.getConsignmentService()];

/** What he reads when it is done. */
const successes = { accept: '接单成功', refuse: '拒绝受理成功', handOn: '转单成功', cancel: '取消成功' };

type Kind = keyof typeof successes;

interface Wish {
  kind: Kind;
  change: Partial<ConsignmentDetail>;
  isDone?: boolean;
}

type Buttons = Record<string, () => unknown>;

/** What goes wrong in an afternoon in which a fleet's leader, the line and others do things by chance to one waybill. */
async function faultsOf(seed: number) {
  const { dice, oneOf } = diceOf(seed);
  const id = String(seed);
  const waybill: ConsignmentDetail = { id, billCode: id, status: 'waitAccept', driverId: 'he' };
  const runner = runnerOf(id);
  const story: string[] = [];
  const faults: string[] = [];
  const blame = (fault: string) => void faults.push(`${fault}: ${story.join(', ')}`);

  let isLineBad = true;
  async function answer<Reply>(reply: () => Reply | Failure) {
    const fate = isLineBad ? oneOf('answered', 'answered', 'late', 'lost', 'answer lost') : 'answered';
    story.push(fate);
    const result = fate === 'lost' ? undefined : reply();
    if (fate === 'late') await new Promise((arrive) => setTimeout(arrive, dice(9) * 1000));
    if (fate === 'lost' || fate === 'answer lost') throw new Failure('unanswered');
    if (result instanceof Failure) throw result;
    return result as never;
  }

  const isHis = () => waybill.driverId === 'he';
  const isOffer = () => waybill.status === 'waitAccept';
  const isUnderWay = () => waybill.status === 'goingLoad';
  const mayDo: Record<Kind, () => boolean> = {
    accept: () => isHis() && isOffer(),
    refuse: () => isHis() && isOffer(),
    handOn: () => isOffer() || isUnderWay(),
    cancel: () => isHis() && isUnderWay(),
  };
  /** What he has sent last, by what it was about. */
  const sent = new Map<string | undefined, Wish>();
  const asked = () => sent.get(runner.running?.about);
  /** What the platform has done for him last, as long as it holds and he has not heard of it. */
  let news: Wish | undefined;
  const isNews = () => news !== undefined && news === asked();

  function carryOut(kind: Kind, change: Wish['change']) {
    story.push(`sends: ${kind} ${change.driverId ?? ''}`);
    if (isNews()) blame('he sends more before he knows what is done');
    const wish: Wish = { kind, change };
    sent.set(runner.running?.about, wish);
    return answer(() => {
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
    carryOut('handOn', { driverId, plateNumber }),
  );
  jest.spyOn(consignments, 'getListOfDriver').mockImplementation(({ consignmentStatus }) => {
    story.push('asks');
    return answer(() => ({ items: consignmentStatus === 'none' || mayDo.accept() ? [{ ...waybill }] : [] }));
  });

  /** Counts the messages and steps that he sees. */
  let signs = 0;
  function see(sign: string) {
    story.push(sign);
    signs++;
  }
  function hear(sign: string) {
    see(sign);
    if (isNews()) news = undefined;
  }
  jest.spyOn(Toast, 'success').mockImplementation((text) => {
    const { kind = 'accept', change = {}, isDone } = asked() ?? {};
    // Others may have done the same; and whoever refuses only wants to be rid of it.
    const isSo =
      kind === 'refuse'
        ? !mayDo.refuse()
        : isDone || JSON.stringify({ ...waybill, ...change }) === JSON.stringify(waybill);
    if (successes[kind] !== text || !isSo) blame(`he reads ${text}`);
    hear(text);
  });
  jest.spyOn(Toast, 'fail').mockImplementation((text) => {
    if (/^(尚未提交成功|内容已变更)/.test(text) && isNews()) blame(`he reads ${text}`);
    see(text);
  });

  /** The open pages, by what can be pressed there. */
  const pages: (() => Buttons)[] = [];
  function close(page: () => Buttons) {
    if (pages.includes(page)) pages.splice(pages.indexOf(page), 1);
    hear('its page closes');
  }
  function goBack() {
    if (pages.pop()) see('he goes back');
  }

  jest.spyOn(Actions, 'push').mockImplementation((name, params) => {
    see(name);
    const isForOffers = name !== 'OrderTransferOrderSurePage';
    if (isForOffers && news?.kind === 'accept') blame('he does not know that he has accepted it');
    const { update, refreshList = update } = params as Record<string, () => void>;
    const leave = () => {
      refreshList?.();
      close(page);
    };
    const give = (driverId: string, plateNumber?: string) => () =>
      runner.run(() => handOn(waybill, { driverId, driverName: '', driverMobileNo: '', plateNumber }, leave));
    const page = (): Buttons => {
      if (name === 'RefuseReasonPage') return { submit: () => runner.run(() => refuseOffer(id, '', leave)) };
      if (isForOffers) return { submit: give('A'), giveToB: give('B') };
      return { submit: give('A', '1'), withOther: give('A', '2') };
    };
    pages.push(page);
  });

  async function openPlan() {
    see('plan');
    const isOpen = () => pages.includes(buttons);
    const showModal = ({ onSubmit }: { onSubmit(): void }) => onSubmit();
    const page = { isOpen, isSeen: true, updateData: () => close(buttons), showModal };
    const plan = new OpenPlan({ billCode: id }, page);
    const actions = new PlanActions(plan, page as never);
    const buttons = (): Buttons => {
      const record = plan.dataSource;
      if (!record || !plan.isOnOffer(record)) return {};
      const transfer = { handOn: () => actions.transfer(record) };
      if (isForeign(record.driverId)) return transfer;
      const accept = () => actions.checks.run(() => actions.checkContract(record));
      return { ...transfer, accept, refuse: () => actions.refuse(record) };
    };
    pages.push(buttons);
    await plan.getSourceDetails();
  }

  let listed = { ...waybill };
  function lists(): Buttons {
    if (listed.status !== 'goingLoad') return { openPlan };
    const transfer = { openPlan, handOn: () => TaskCardActions.transferOrder(listed, () => {}) };
    if (isForeign(listed.driverId)) return transfer;
    return { ...transfer, cancel: () => TaskCardActions.clickCancelConsignment(listed, () => {}) };
  }

  async function press(name: string | undefined) {
    const act = (pages.at(-1) ?? lists)()[name ?? ''];
    if (!act) return;
    const before = signs;
    story.push(`PRESSES ${name}`);
    void act();
    do await pass(2);
    while (runner.isRunning);
    if (signs === before) blame('nothing happens');
  }

  function interfere() {
    const status = oneOf('cancel', 'goingLoad', 'goingLoad');
    if (status === 'cancel' ? !mayDo.handOn() : isHis() || !isOffer()) return;
    story.push(`others: ${status}`);
    waybill.status = status;
    if (status === 'cancel') news = undefined;
  }

  for (let step = 0; step < 20; step++) {
    if (!dice(16)) setTimeout(interfere, dice(9) * 1000);
    if (!dice(8)) setTimeout(goBack, dice(9) * 1000);
    if (dice(3)) listed = { ...waybill };
    const names = Object.keys((pages.at(-1) ?? lists)());
    if (names.length > 0 && dice(6)) await press(names[dice(names.length)]);
    else goBack();
  }

  await pass(10);
  isLineBad = false;
  pages.length = 0;
  void openPlan();
  await pass(10);
  if (news?.kind === 'accept' || news?.kind === 'refuse') blame('he does not hear of what is done');
  if (!isOffer()) pages.length = 0;
  listed = { ...waybill };
  const wish = oneOf('accept', 'refuse', 'handOn', 'cancel');
  const start = story.push(`wants to ${wish}`);
  const isStuck = () =>
    mayDo[wish]() && !story.slice(start).some((sign) => sign.startsWith('sends') || sign === successes[wish]);
  for (const name of [wish, 'submit', wish, 'submit']) if (isStuck()) await press(name);
  if (isStuck()) blame('it does not go out');
  return faults;
}

test('whatever gets lost, a leader reads what has become of his waybill, and his next wish goes out', async () => {
  jest.useFakeTimers();
  jest.spyOn(AuthStateStore, 'own', 'get').mockReturnValue({ isKnown: true, record: { id: 'he' } } as never);
  jest.spyOn(ThreeRetry, 'notPrecisePositioning').mockResolvedValue(nowhere);
  for (let seed = 1; seed <= 500; seed++) expect([seed, ...(await faultsOf(seed))]).toEqual([seed]);
});
