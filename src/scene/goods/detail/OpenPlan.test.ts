import { Failure, Toast } from 'orvik-app-basic-module';
import { DateFormat, formatDate } from 'orvik-app-basic-module/dates';
import type { ConsignmentDetail, ScrambleOrder } from '@/model/api';
import { HttpClient } from '@/net/HttpClient';
import { AuthApi, BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { runnerOf } from '@/shell/base/runners';
import { OpenPlan } from './OpenPlan';
import { PlanActions } from './PlanActions';

test('who accepts a waybill declares whose card pays its tolls, if its own order asks for that, however late', async () => {
  const waybill = { id: 'w', billCode: 'YD1', carrierOrderId: 'order' };
  jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver').mockResolvedValue({ items: [waybill] });
  const late = (id?: unknown) => new Promise<boolean>((answer) => setTimeout(answer, 10, id === 'order'));
  jest.spyOn(BillReview.getEtcInvoiceService(), 'etcAuthConfirm').mockImplementation(late);
  const plan = new OpenPlan({ billCode: 'YD1' }, { isOpen: () => true, updateData: () => {} });
  await plan.getSourceDetails();
  expect(await plan.agreementRefusal()).toBe('请同意ETC重要提示');
});

test('the notice about tolls stays when an earlier question about them turns out to be lost', async () => {
  const waybill = { id: 'w', billCode: 'YD1', carrierOrderId: 'order' };
  jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver').mockResolvedValue({ items: [waybill] });
  const ask = jest.spyOn(BillReview.getEtcInvoiceService(), 'etcAuthConfirm').mockResolvedValue(true);
  let lose = (_: Failure) => {};
  ask.mockReturnValueOnce(new Promise((_, fail) => (lose = fail)));
  const plan = new OpenPlan({ billCode: 'YD1' }, { isOpen: () => true, updateData: () => {} });
  await plan.getSourceDetails();
  await plan.lookAgain();
  await plan.agreementRefusal();
  lose(new Failure('unanswered'));
  await new Promise((resolve) => setTimeout(resolve));
  expect(plan.showEtc).toBe(true);
});

test('on a slow line, too, nobody accepts less than he has read', async () => {
  jest.useFakeTimers();
  const waybill = { id: 'w', billCode: 'YD1', isTransportPriceShow: true, price: '132' };
  jest
    .spyOn(BillReview.getConsignmentService(), 'getListOfDriver')
    .mockImplementation(() => new Promise((answer) => setTimeout(answer, 6000, { items: [{ ...waybill }] })));
  const plan = new OpenPlan({ billCode: 'YD1' }, { isOpen: () => true, updateData: () => {} });
  void plan.getSourceDetails();
  await jest.advanceTimersByTimeAsync(6000);
  waybill.price = '40';
  void plan.lookAgain();
  const accepted = jest.fn();
  plan.demandTerms({ ...waybill, price: '132' }).then(accepted, () => {});
  await jest.advanceTimersByTimeAsync(6000);
  expect(accepted).not.toHaveBeenCalled();
  expect(plan.dataSource?.price).toBe('40');
});

test('nobody accepts a waybill whose page has shown a change while the last look at it was still on its way', async () => {
  const waybill = { id: 'w', billCode: 'YD1', isTransportPriceShow: true, price: '132' };
  const seen = { ...waybill };
  const ask = jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver');
  ask.mockReset().mockImplementation(async () => ({ items: [{ ...waybill }] }));
  const plan = new OpenPlan({ billCode: 'YD1' }, { isOpen: () => true, updateData: () => {} });
  await plan.getSourceDetails();
  ask.mockImplementationOnce(() => new Promise((answer) => setTimeout(answer, 3000, { items: [seen] })));
  const accepted = jest.fn();
  plan.demandTerms(seen).then(accepted, () => {});
  waybill.price = '40';
  void plan.getSourceDetails();
  await jest.advanceTimersByTimeAsync(3000);
  expect([accepted.mock.calls, plan.dataSource?.price]).toEqual([[], '40']);
});

test('a lost acceptance is asked after once the page shows the waybill without its buttons', async () => {
  const waybill: ConsignmentDetail = { id: 'accepted', billCode: 'YD2', status: 'waitAccept' };
  const ask = jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver');
  ask.mockImplementation(async () => ({ items: [{ ...waybill }] }));
  const plan = new OpenPlan({ billCode: 'YD2' }, { isOpen: () => true, updateData: () => {} });
  await plan.getSourceDetails();
  const requestPromise = () => Promise.reject(new Failure('unanswered'));
  const dealNoAnswer = jest.fn(async () => Toast.success('接单成功')).mockImplementationOnce(requestPromise);
  await runnerOf(waybill.id).run(() => ({ requestPromise, dealResponse() {}, dealNoAnswer }));
  for (const status of ['waitAccept', 'goingLoad'] as const) {
    waybill.status = status;
    Toast.hideAll();
    await plan.getSourceDetails();
    await jest.advanceTimersByTimeAsync(0);
    expect(Toast.messages.some(({ text }) => text === '接单成功')).toBe(status === 'goingLoad');
  }
});

test.each([
  ['is still on its way', () => new Promise(() => {})],
  ['was lost', () => Promise.reject(new Failure('unanswered'))],
])('his own bid, whose answer %s, is not told as a change of the goods', async (id, requestPromise) => {
  const order: ScrambleOrder = { id, scrambleClass: 'biddingPrice', scrambleType: 'none' };
  jest.spyOn(BillReview.getScrambleService(), 'getScrambleDetail').mockImplementation(async () => ({ ...order }));
  const plan = new OpenPlan({ billCode: id, findGoods: true }, { isOpen: () => true, updateData: () => {} });
  void runnerOf(id).run(() => ({ requestPromise, dealResponse() {}, dealNoAnswer: requestPromise }));
  await plan.getSourceDetails();
  await jest.advanceTimersByTimeAsync(0);
  Toast.hideAll();
  Object.assign(order, { driverScrambleStatus: 'priced', driverQty: 30 });
  await plan.getSourceDetails();
  expect([plan.dataSource?.driverQty, Toast.messages]).toEqual([30, []]);
});

test.each([
  ['slow grabs goods once they are open', 'autoStartTime', 90_000, 82_000],
  ['fast grabs goods as long as they are open', 'autoEndTime', -90_000, -91_000],
])('a phone that is %s by the clock of the platform', async (_name, bound, opening, time) => {
  const headers = { Date: new Date(Date.now() + time).toUTCString() };
  globalThis.fetch = async () => new Response('', { headers });
  await new HttpClient().fetch(`https://p/${bound}`);
  globalThis.fetch = async () => new Response('');
  await new HttpClient().fetch(`https://p/upload/${bound}`);
  jest.spyOn(AuthApi.getDriverServiceProxyService(), 'getCurrDefCar').mockResolvedValue({});
  const push = jest.spyOn(Actions, 'push').mockReset();
  const order = { id: 'order', [bound]: formatDate(Date.now() + opening, DateFormat.second) };
  const plan = { agreementRefusal: async () => undefined, lookAgain: async () => {} };
  const next = await new PlanActions(plan as never, {} as never).grab(order).requestPromise();
  next(order);
  expect(push.mock.lastCall?.[0]).toBe('GrabOrderSurePage');
});

test.each([true, false])('what changes while an answer is lost is told (published: %s)', async (findGoods) => {
  const id = `changing ${findGoods}`;
  const plan = { id, billCode: id, isTransportPriceShow: true, price: '132' };
  jest.spyOn(BillReview.getScrambleService(), 'getScrambleDetail').mockImplementation(async () => ({ ...plan }));
  const ask = jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver');
  ask.mockImplementation(async () => ({ items: [{ ...plan }] }));
  const lost = () => Promise.reject(new Failure('unanswered'));
  await runnerOf(id).run(() => ({ requestPromise: lost, dealResponse() {}, dealNoAnswer: lost }));
  const open = new OpenPlan({ billCode: id, findGoods }, { isOpen: () => true, updateData: () => {} });
  await open.getSourceDetails();
  Toast.hideAll();
  plan.price = '40';
  await open.getSourceDetails();
  expect(Toast.messages.map(({ text }) => text)).toEqual(['内容已变更，请核对后再操作']);
});
