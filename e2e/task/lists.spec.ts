import { readFileSync } from 'node:fs';
import type { Locator, Page } from '@playwright/test';
import { decode } from 'jpeg-js';
import decodeQR from 'qr/decode.js';
import testIds from '@/model/testIds.json';
import { coal, corn, steel } from '../../server/goods/records';
import { sendMessage } from '../../server/message/sending';
import { waybill } from '../../server/waybill/records';
import { drivers } from '../client';
import { addPhoto, photograph } from '../files';
import { expect, test } from '../fixtures';
import { hold, loseAnswer, recordQueries } from '../network';
import { recordShellCalls } from '../shellCalls';
import { button, input, press, scrollOn, tab } from '../steps';

const card = (page: Page, text: string) => page.getByRole('listitem').filter({ hasText: text });
/** The shipper's name is a button, too. */
const actionsOf = (card: Locator) => card.getByRole('button').filter({ hasNotText: '公司' });
const question = (page: Page) => page.getByRole('dialog', { name: '确定取消运输？' });
const goToTasks = (page: Page) => page.getByTestId(testIds.TestTabbar.taskTab).click();

test('a leader has all actions on his own waybill, and only the transfer on that of his driver', async ({
  page,
  open,
  platform,
}) => {
  platform.state.waybills.splice(
    0,
    Infinity,
    waybill(90, drivers.teamLeader, coal),
    waybill(91, drivers.teamMember, steel, { plateNumber: '鲁B2M638' }),
  );
  await open('/', { as: drivers.teamLeader });
  await goToTasks(page);
  await expect(tab(page, '已接受')).toHaveText('已接受2');
  await expect(actionsOf(card(page, '唐山'))).toHaveText(['转单']);
  await expect(card(page, '唐山')).toContainText('鲁B2M638');
  await expect(card(page, '日照')).not.toContainText('鲁A8K356');
  await expect(actionsOf(card(page, '日照'))).toHaveText(['更多', '到装货点']);
  await button(page, '更多').click();
  await expect(page.getByRole('dialog').getByRole('button', { name: /转单|提单|取消/ })).toHaveText([
    '转单',
    '提单二维码',
    '取消运输',
    '取消',
  ]);
});

for (const { waybills, askedBelow, askedAtTop } of [
  { waybills: 8, askedBelow: 2, askedAtTop: 2 },
  { waybills: 25, askedBelow: 3, askedAtTop: 4 },
]) {
  test(`a message costs a leader with ${waybills} waybills neither his place nor the news`, async ({
    page,
    open,
    platform,
  }) => {
    const { state, hub } = platform;
    const destinationOf = (number: number) => `第${number}站`;
    const ofFleet = Array.from({ length: waybills }, (_, index) =>
      waybill(100 + index, drivers.teamMember, coal, { receivingAddress: destinationOf(index + 1) }),
    );
    state.waybills.splice(0, Infinity, ...ofFleet);
    await page.clock.install();
    await open('/', { as: drivers.teamLeader });
    await hub.connected(drivers.teamLeader);
    const queries = recordQueries(page, 'GetListOfDriver');
    await goToTasks(page);
    const last = card(page, destinationOf(waybills));
    await scrollOn(card(page, destinationOf(1)), last);

    state.waybills.unshift(waybill(99, drivers.teamMember, coal));
    sendMessage(state, drivers.teamLeader, { title: '运费到账', content: '' });
    await page.clock.runFor(2000);
    await expect(last).toBeInViewport();
    await expect.poll(() => queries.length).toBe(askedBelow);
    await page.mouse.wheel(0, -20_000);
    await expect(card(page, destinationOf(1))).toBeInViewport();
    await expect.poll(() => queries.length).toBe(askedAtTop);
  });
}

test('the pick-up code is saved as a picture that a scanner reads', async ({ page, open, platform, toast }) => {
  platform.state.settings.business.DriverCancelConsignment = '0';
  platform.state.waybills.splice(0, Infinity, waybill(90, drivers.certified, coal));
  await open('/', { as: drivers.certified });
  await goToTasks(page);
  await expect(actionsOf(card(page, '日照'))).toHaveText(['提单二维码', '到装货点']);
  await button(page, '提单二维码').click();
  const [download] = await Promise.all([page.waitForEvent('download'), button(page, '保存到手机').click()]);
  await expect(toast).toContainText('请截屏保存');
  const picture = decode(readFileSync(await download.path()), { useTArray: true });
  expect(decodeQR(picture)).toBe('TD88000090');
  expect(Math.min(...picture.data.slice(0, 3))).toBeGreaterThan(245);
});

test('a scanner reads the pick-up code from a phone whose browser darkens pages', async ({ page, open, platform }) => {
  platform.state.settings.business.DriverCancelConsignment = '0';
  platform.state.waybills.splice(0, Infinity, waybill(90, drivers.certified, coal));
  await page.emulateMedia({ colorScheme: 'dark' });
  await open('/', { as: drivers.certified });
  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setAutoDarkModeOverride', { enabled: true });
  await goToTasks(page);
  await button(page, '提单二维码').click();
  await expect(button(page, '保存到手机')).toBeVisible();
  const read = async () => decodeQR(decode(await page.screenshot({ type: 'jpeg' }), { useTArray: true }));
  await expect.poll(() => read().catch(() => '')).toBe('TD88000090');
});

test('a transport is cancelled only by who confirms it, and once on a slow line', async ({
  page,
  open,
  platform,
  toast,
}) => {
  platform.state.waybills.splice(0, Infinity, waybill(90, drivers.certified, coal, { pickUpQrCode: '' }));
  const cancellation = await hold(page, 'CancelConsignment');
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await goToTasks(page);
  await button(page, '取消运输').click();
  await expect(question(page)).toContainText(/动力煤\s日照港岚山港区 → 华鲁电厂/);
  await button(page, '暂不取消').click();
  await press(page, '取消运输');
  await button(page, '确定').click();
  await cancellation.started;
  await press(page, '取消运输');
  await button(page, '确定').click();
  await cancellation.arrive();
  await expect(toast).toContainText('取消成功');
  await expect(page.getByText('暂无数据')).toBeVisible();
  expect(platform.state.requestsTo('CancelConsignment')).toHaveLength(1);
});

test('a cancellation whose answer is lost is looked up', async ({ page, open, platform, toast }) => {
  platform.state.waybills.splice(0, Infinity, waybill(90, drivers.certified, coal, { pickUpQrCode: '' }));
  await loseAnswer(page, 'CancelConsignment');
  await open('/', { as: drivers.certified });
  await goToTasks(page);
  await button(page, '取消运输').click();
  await button(page, '确定').click();
  await expect(toast).toContainText('取消成功');
  await expect(page.getByText('暂无数据')).toBeVisible();
  expect(platform.state.requestsTo('CancelConsignment')).toHaveLength(1);
});

test('a delivery that somebody else has signed for is reported from the list', async ({ page, open, platform }) => {
  const signed = { status: 'acceptance', sourceOrderPattern: 'varel', signResult: 'none' } as const;
  platform.state.waybills.splice(0, Infinity, waybill(90, drivers.certified, coal, signed));
  const calls = recordShellCalls(page);
  await open('/', { as: drivers.certified });
  await goToTasks(page);
  await button(page, '签收').click();
  await expect
    .poll(() => calls.filter(([name]) => name === 'stopLocation'))
    .toMatchObject([['stopLocation', { consignmentId: 'waybill-90', status: 'acceptance' }]]);
});

test('the finished list is new after an evaluation, and is searched', async ({ page, open, platform }) => {
  const { waybills } = platform.state;
  const delivered = waybill(90, drivers.certified, coal, { status: 'acceptance' });
  waybills.splice(0, Infinity, delivered, waybill(91, drivers.certified, corn, { status: 'acceptance' }));
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await goToTasks(page);
  await tab(page, '已完结').click();
  await button(page, '待评价').first().click();
  await expect(page.getByText('装卸效率')).toBeVisible();
  await press(page, '提交');
  await expect(actionsOf(card(page, '已签收'))).toHaveText(['已评价', '待评价']);

  const search = page.getByRole('searchbox', { name: '请输入关键词进行搜索' });
  await search.fill(delivered.billCode ?? '');
  await search.press('Enter');
  await expect(actionsOf(card(page, '已签收'))).toHaveText(['已评价']);
});

test('expenses are claimed from a photographed voucher, though the answer is lost', async ({
  page,
  open,
  platform,
  toast,
}) => {
  const { waybills, openClaims } = platform.state;
  waybills.splice(0, Infinity, waybill(90, drivers.certified, coal, { status: 'acceptance' }));
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await goToTasks(page);
  await tab(page, '待报销').click();
  await button(page, '申请报销 >').click();
  await button(page, '提交').click();
  await expect(toast).toHaveText('请上传报销凭证');

  const reading = await hold(page, 'VatInvoiceByUrl');
  await addPhoto(button(page, '图片'));
  await reading.started;
  await input(page, '请输入价税金额').fill('1,410.50');
  await press(page, '提交');
  await expect(toast).toContainText('照片正在识别');
  await reading.arrive();
  await expect(input(page, '请输入税金')).toHaveValue('46.02');
  await expect(input(page, '请输入价税金额')).toHaveValue('1410.50');
  await loseAnswer(page, 'CreateSubmitExpense');
  await press(page, '提交');
  await expect(toast).toHaveText('提交成功');
  await expect(page.getByText('暂无数据').filter({ visible: true }).last()).toBeVisible();
  await expect(button(page, '申请报销 >')).toHaveCount(0);
  await expect(input(page, '请输入税金')).toHaveCount(0);
  expect(openClaims.get('waybill-90')).toMatchObject({
    submitExpenseId: '',
    taxMoney: 1410.5,
    money: 46.02,
    taxRate: null,
  });
});

test('expenses that were claimed before the driver left the page are not claimed again', async ({
  page,
  open,
  platform,
  toast,
}) => {
  platform.state.waybills.splice(0, Infinity, waybill(90, drivers.certified, coal, { status: 'acceptance' }));
  await page.route('**/CreateSubmitExpense', async (route) => {
    await route.fetch();
    platform.state.switches.add({ path: 'Consignment/GetDetail', answer: 'html', once: true });
    await route.abort();
  });
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await goToTasks(page);
  await tab(page, '待报销').click();
  for (const told of ['无法确认是否已提交', '请核对已提交的内容']) {
    await press(page, '申请报销 >');
    await addPhoto(button(page, '图片'));
    await expect(input(page, '请输入税金')).toHaveValue('46.02');
    await press(page, '提交');
    await expect(toast).toContainText(told);
    if (told.startsWith('无法')) await press(page, '返回');
  }
  expect(platform.state.requestsTo('CreateSubmitExpense')).toHaveLength(1);
});

test('a claim that may have arrived keeps its voucher, also when he takes that anew', async ({
  page,
  open,
  platform,
  toast,
}) => {
  const { waybills, openClaims, files, switches } = platform.state;
  waybills.splice(0, Infinity, waybill(90, drivers.certified, coal, { status: 'acceptance' }));
  await page.route('**/CreateSubmitExpense', async (route) => {
    await route.fetch();
    switches.add({ path: 'Consignment/GetDetail', answer: 500 });
    await route.abort();
  });
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await goToTasks(page);
  await tab(page, '待报销').click();
  await press(page, '申请报销 >');
  await photograph(page, '图片');
  await press(page, '提交');
  await expect(toast).toContainText('无法确认是否已提交');
  switches.clear();
  await press(page, '删除 图片');
  await photograph(page, '图片');
  await press(page, '提交');
  await expect(page.getByText('提交成功')).toBeVisible();
  expect(files.has(openClaims.get('waybill-90')?.attachs ?? '')).toBe(true);
});

test('an invoice goes from the list once the tax platform has taken the consent', async ({
  page,
  open,
  platform,
  toast,
}) => {
  await open('/', { as: drivers.certified, stored: { taxChannel: '安联', taxKitRefuses: 'confirmInvoice' } });
  await goToTasks(page);
  await tab(page, '待开票').click();
  const [first, second] = [card(page, 'FP24110301'), card(page, 'FP24110877')];
  await expect(second).toContainText('价税合计金额：1931.77');
  await first.getByRole('button').click();
  await expect(toast).toHaveText('运单税务开票失败，请联系管理员!');
  await expect.poll(() => platform.state.taxFailures).toMatchObject([{ MsgEnum: 'alctInvoiceConsignment' }]);

  await page.evaluate(() => localStorage.removeItem('taxKitRefuses'));
  await second.getByRole('button').click();
  await expect(second).toBeHidden();
  await expect(first).toBeVisible();
});

test('the list follows a waybill that is carried forward on its page', async ({ page, open, platform }) => {
  platform.state.waybills.splice(0, Infinity, waybill(90, drivers.certified, coal));
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await goToTasks(page);
  await button(page, '到装货点').click();
  await expect(page.getByRole('heading', { name: '任务详情' })).toBeVisible();
  await press(page, '到装货点');
  await page.clock.fastForward(2000);
  await page.getByRole('dialog').getByRole('button', { name: '到装货点' }).click();
  await expect(button(page, '装车')).toBeVisible();
  await press(page, '返回');
  await expect(actionsOf(card(page, '装货中'))).toHaveText(['更多', '装车']);
});
