import type { Page } from '@playwright/test';
import type { ConsignmentDetail } from '@/model/api';
import type { Platform } from '../../server';
import { inStatus } from '../../server/waybill/records';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { bodiesOf, holdBack, loseAnswer } from '../network';
import { button, dialog, heading, press } from '../steps';
import { cards } from './lists';
import { atThePort, expectAmongTasks } from './planSteps';

test.use(atThePort);
test.beforeEach(({ page }) => page.clock.install());

const ACCEPT = 'AcceptConsignment';

const openOffer = (page: Page) => cards(page, 'offers').getByRole('button', { name: '接单' }).click();

const confirm = (page: Page) => dialog(page).getByRole('button', { name: '确定' }).click();

async function pressAccept(page: Page) {
  await expect(heading(page, '计划详情')).toBeVisible();
  await press(page, '接单');
}

async function accept(page: Page) {
  await pressAccept(page);
  await confirm(page);
}

/** The waybill changes while a dialog asks the driver whether he accepts it. */
async function acceptTooLate(page: Page, { state, hub }: Platform, change: Partial<ConsignmentDetail>) {
  await hub.connected(drivers.certified);
  await openOffer(page);
  await pressAccept(page);
  await expect(dialog(page)).toBeVisible();
  Object.assign(state.waybills[0] ?? {}, change);
  await confirm(page);
}

test('an accepted waybill is sent once, with the position, and stands among the tasks', async ({
  page,
  open,
  toast,
}) => {
  const sent = bodiesOf(page, ACCEPT);
  const answer = await holdBack(page, ACCEPT);
  await open('/', { as: drivers.certified });
  await openOffer(page);
  await accept(page);
  for (const name of ['拒绝', '接单']) await expect(button(page, name)).toBeDisabled();
  answer();
  await expect(toast).toContainText('接单成功');
  expect(sent).toEqual([
    { billId: 'waybill-1', channel: 'app', longitude: expect.any(Number), latitude: expect.any(Number) },
  ]);
  await expectAmongTasks(page, '热轧卷板');
});

test('an accept that succeeds late also closes the waybill’s page that was opened anew', async ({ page, open }) => {
  const answer = await holdBack(page, ACCEPT);
  await open('/', { as: drivers.certified });
  await openOffer(page);
  await accept(page);
  await press(page, '返回');
  await openOffer(page);
  await expect(button(page, '拒绝')).toBeDisabled();
  answer();
  await expectAmongTasks(page, '热轧卷板');
});

test('an accept whose answer is lost is found to have been made', async ({ page, open, toast }) => {
  await loseAnswer(page, ACCEPT);
  await open('/', { as: drivers.certified });
  await openOffer(page);
  await accept(page);
  await expect(toast).toContainText('接单成功');
});

/** The answer to the acceptance is lost, and the client can't load the waybill to see what has become of it. */
async function acceptOnDeadLine(page: Page, { state, hub }: Platform) {
  await hub.connected(drivers.certified);
  await loseAnswer(page, ACCEPT);
  await openOffer(page);
  await pressAccept(page);
  await expect(dialog(page)).toBeVisible();
  state.switches.add({ path: 'GetListOfDriver', answer: 500 });
  await confirm(page);
  await expect(page.getByText('无法确认是否已提交')).toBeVisible();
  state.switches.clear();
}

test('on a line that stays bad, it is found at the next press', async ({ page, open, platform }) => {
  await open('/', { as: drivers.certified });
  await acceptOnDeadLine(page, platform);
  await press(page, '接单');
  await expect(page.getByText('接单成功')).toBeVisible();
});

test('what was accepted on such a line can be cancelled later', async ({ page, open, platform }) => {
  await open('/', { as: drivers.certified });
  await acceptOnDeadLine(page, platform);
  await press(page, '返回');
  await page.getByRole('tab', { name: '任务' }).click();
  await press(page, '更多');
  await press(page, '取消运输');
  await confirm(page);
  await expect.poll(() => platform.state.waybills[0]?.status).toBe('cancel');
});

for (const trouble of ['fail', 'hang'] as const) {
  test(`lists that ${trouble} keep nobody from accepting what he has open`, async ({ page, open }) => {
    const sent = bodiesOf(page, ACCEPT);
    await open('/', { as: drivers.certified });
    await openOffer(page);
    await expect(heading(page, '计划详情')).toBeVisible();
    await page.route(/GetListOfDriver/, (route) => (trouble === 'fail' ? route.abort() : undefined));
    await accept(page);
    await page.clock.runFor(8000);
    await expect.poll(() => sent).toHaveLength(1);
  });
}

test('a waybill that its carrier has taken back cannot be accepted, and goes from the list', async ({
  page,
  platform,
  open,
  toast,
}) => {
  await open('/', { as: drivers.certified });
  await acceptTooLate(page, platform, inStatus('backout'));
  await expect(toast).toContainText('该运单已处理');
  await expect(button(page, '拒绝')).toHaveCount(0);
  await press(page, '返回');
  await expect(page.getByText('暂无委托单据信息')).toBeVisible();
});

test('the page of an offer that has gone to another driver closes after a refusal', async ({
  page,
  platform,
  open,
}) => {
  await open('/', { as: drivers.certified });
  await acceptTooLate(page, platform, { driverId: 'another' });
  await expect(page.getByText('暂无委托单据信息')).toBeVisible();
  await expect(page.getByTestId('toast')).toHaveText(['运单不存在']);
});

test('a subcontracted waybill is not accepted while its need of a contract is unknown', async ({
  page,
  platform,
  open,
  toast,
}) => {
  const { settings, switches, waybills } = platform.state;
  settings.contracts = 'template';
  settings.business.AcceptConsignmentAndSign = '1';
  for (const waybill of waybills) waybill.carrierAssignMode = 'subcontract';
  const mend = switches.add({ path: 'GetAgreementConfigForCarrier2Driver', answer: 500 });
  const asked = () => platform.state.requestsTo('GetAgreementConfigForCarrier2Driver').length;
  await open('/', { as: drivers.certified, hasSettings: true });
  await platform.hub.connected(drivers.certified);
  await openOffer(page);
  await expect(toast).toBeVisible();
  await press(page, '接单');
  await expect.poll(asked).toBe(2);
  await expect(toast).toBeVisible();
  await expect(dialog(page)).toHaveCount(0);
  mend();
  await press(page, '接单');
  await expect(toast).toHaveText('请同意托运协议');
});

test('another waybill whose code holds this one’s is not shown in its place', async ({
  page,
  platform,
  open,
  toast,
}) => {
  await open('/', { as: drivers.certified });
  await expect(cards(page, 'offers')).toHaveCount(1);
  for (const waybill of platform.state.waybills) waybill.billCode += '7';
  await openOffer(page);
  await expect(toast).toContainText('获取失败');
  await expect(button(page, '接单')).toHaveCount(0);
});
