import type { Page } from '@playwright/test';
import { hoursFromNow } from '../../server/dates';
import { refuseReceipt } from '../../server/waybill/reviews';
import { nodeRecord, transportOf } from '../../server/waybill/transports';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { hold } from '../network';
import { logIn, loginScreen, mineTab } from '../steps';
import {
  assign,
  begin,
  detailsPage,
  openFromList,
  recordPosts,
  sheet,
  startAt,
  storedFiles,
  takePhoto,
  tap,
  tiles,
  weigh,
} from './steps';

const taxCalls = (page: Page) => page.evaluate<string[]>('(globalThis.taxKitCalls ?? []).map(([name]) => name)');

const expectTaxSigned = (page: Page) =>
  expect.poll(async () => (await taxCalls(page)).filter((name) => /sign|pod/.test(name))).toEqual(['sign', 'pod']);

test('the weighbridge fills the sheet and keeps its own picture; a typed code is not overwritten', async ({
  page,
  platform,
  toast,
  loading,
}) => {
  platform.state.settings.weighbridge = 'on';
  Object.assign(platform.state.settings.business, { IsAcceptanceCodeOpen: '1', IsAcceptanceCodeMust: '1' });
  assign(platform, { status: 'arrived' });
  const posts = recordPosts(page);
  const signing = await startAt(page, platform, '签收');
  await expect(signing.getByText('32.52')).toBeVisible();
  await tap(signing, '确认签收');
  await expect(toast).toHaveText('请输入签收单号');

  const code = signing.getByRole('textbox', { name: '签收单号' });
  await expect(code).not.toHaveAttribute('inputmode', 'numeric');
  await code.fill('SH 7731');
  await tap(signing, '删除 图片 1');
  await takePhoto(signing);
  await expect(loading).toHaveCount(0);
  await tap(signing, '确认签收', toast.filter({ hasText: '签收成功' }));
  const entered = { unitAmount: '32.52', acceptanceCode: 'SH7731', attachs: storedFiles(platform)[0] };
  expect(posts).toEqual([['AddAcceptanceRecord', expect.objectContaining(entered)]]);
  expect(platform.state.requestsTo('DeleteDiskFile')).toEqual([]);
});

test('a weight keeps its point, whichever sign that is, and is refused where only whole tonnes count', async ({
  page,
  platform,
  toast,
}) => {
  const formatList = [{ key: 'TonKeepNum', value: '0' }];
  await page.route('**/GetFormatSetting*', (route) =>
    route.fulfill({ json: { success: true, result: { formatList } } }),
  );
  assign(platform, { status: 'arrived' });
  const posts = recordPosts(page);
  const signing = await startAt(page, platform, '签收');
  await takePhoto(signing);
  const quantity = signing.getByRole('textbox', { name: '卸车数量' });
  await quantity.pressSequentially('3。4');
  await tap(signing, '确认签收', toast.filter({ hasText: '数量只能精确到1吨' }));
  await quantity.fill('3吨');
  await tap(signing, '确认签收', toast.filter({ hasText: '签收成功' }));
  expect(posts).toEqual([['AddAcceptanceRecord', expect.objectContaining({ tonNumber: 3, unitAmount: '3' })]]);
});

test('a truck that is weighed only after the sheet has opened is signed for with the next press', async ({
  page,
  platform,
  toast,
}) => {
  platform.state.settings.weighbridge = 'empty';
  assign(platform, { status: 'arrived' });
  const signing = await startAt(page, platform, '签收');
  await tap(signing, '确认签收', toast.filter({ hasText: '暂无榜单数据' }));
  platform.state.settings.weighbridge = 'on';
  await tap(signing, '确认签收', toast.filter({ hasText: '签收成功' }));
});

test('a signing waits for the receipt number that its photo shows', async ({ page, platform, toast }) => {
  assign(platform, { status: 'arrived' });
  const posts = recordPosts(page);
  const signing = await startAt(page, platform, '签收');
  const reading = await hold(page, 'ReceiptOcrByUrl');
  await weigh(signing, '31');
  await tap(signing, '确认签收');
  await reading.started;
  expect(posts).toEqual([]);
  await reading.arrive();
  await expect(toast).toContainText('签收成功');
  expect(posts).toEqual([['AddAcceptanceRecord', expect.objectContaining({ acceptanceCode: '20881736' })]]);
});

test('where the tax platform must have a photo first, a refused one is not stored', async ({
  page,
  platform,
  toast,
}) => {
  platform.state.settings.taxArea = 'alct56';
  assign(platform, { status: 'arrived' });
  const stored = { taxChannel: '安联', taxKitRefuses: 'uploadPODImage' };
  const signing = await startAt(page, platform, '签收', { stored });
  await weigh(signing, '31');
  await expect(signing.getByText('上传失败，点击重试')).toBeVisible();
  expect(storedFiles(platform)).toEqual([]);

  await page.evaluate(() => localStorage.removeItem('taxKitRefuses'));
  await tap(signing, '图片 1', toast.filter({ hasText: '上传成功' }));
  await tap(signing, '确认签收');
  await expect(detailsPage(page)).toHaveCount(0);
  await expectTaxSigned(page);
});

test("a ship owner's photo reaches the tax platform, which must have it first", async ({ page, platform }) => {
  platform.state.settings.taxArea = 'alct56';
  const { shipOwner } = drivers;
  const driverId = platform.state.driverWithPhone(shipOwner)?.shipOwner?.id;
  assign(platform, { status: 'arrived', vehiclesType: 'cargoVessel', driverId });
  const signing = await startAt(page, platform, '签收', { as: shipOwner, stored: { taxChannel: '安联' } });
  await weigh(signing, '31');
  await tap(signing, '确认签收');
  await expectTaxSigned(page);
});

test('a driver whose token runs out while he signs goes on after his login', async ({ page, platform, toast }) => {
  platform.state.settings.taxArea = 'alct56';
  assign(platform, { status: 'arrived' });
  const signing = await startAt(page, platform, '签收', { stored: { taxChannel: '安联' } });
  await weigh(signing, '31');
  platform.state.closeSessionsOf(drivers.certified);
  await tap(signing, '确认签收');
  await expect(loginScreen(page)).toBeVisible();
  await logIn(page, drivers.certified);
  await expect(tiles(signing)).toHaveCount(1);
  await tap(signing, '确认签收', toast.filter({ hasText: '签收成功' }));
  await expectTaxSigned(page);
});

test('nothing is signed while the real name is not known or not passed', async ({ page, platform, toast }) => {
  Object.assign(platform.state.settings, { taxArea: 'liaoningAisino', taxRealName: 'missing' });
  assign(platform, { status: 'arrived' });
  const posts = recordPosts(page);
  const signing = await startAt(page, platform, '签收', { stored: { taxChannel: '辽宁营口航信' } });
  await weigh(signing, '31');
  platform.state.switches.add({ path: 'CheckRealName', answer: 500, once: true });
  await tap(signing, '确认签收');
  await expect(toast).toContainText('服务器内部错误');
  await tap(signing, '确认签收', sheet(page, '提示'));
  await tap(sheet(page, '提示'), '立即认证');
  await expect(mineTab(page)).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(posts).toEqual([]);
});

test('a receipt that is sent back is signed again, with all its records and without losing an edit', async ({
  page,
  platform,
  open,
  toast,
}) => {
  test.slow();
  const waybill = assign(platform, { status: 'acceptance' });
  refuseReceipt(platform.state, waybill);
  const { nodes } = transportOf(platform.state, waybill);
  const earlier = { tonNumber: 30, unitAmount: 30, transportTime: hoursFromNow(-31), remark: '篷布破损' };
  nodes.push(nodeRecord('onRoad', earlier));
  const before = structuredClone(nodes);
  platform.state.switches.add({ path: 'GetTransportInfo', answer: 500, once: true });
  await open('/', { as: drivers.certified });
  await openFromList(page, '已完结');

  const again = await begin(page, '重新签收');
  await expect(again.getByText('加载失败，点击重试')).toBeVisible();
  await expect(again.getByRole('button', { name: '重新签收' })).toHaveCount(0);
  await tap(again, '加载失败，点击重试', again.getByText('拒绝原因：磅单不清晰，请重新拍摄卸货磅单'));
  const receipt = again.getByRole('group', { name: '上传签收凭证图片' });
  await tap(receipt, '删除 图片 1');
  await takePhoto(receipt);
  await again.getByRole('textbox', { name: '卸车数量' }).fill('');
  await tap(again, '重新签收');
  await expect(toast).toHaveText('请输入卸车重量');

  await again.getByRole('textbox', { name: '卸车数量' }).fill('32.7');
  platform.state.switches.add({ path: 'UpdateAcceptance', answer: 500, once: true });
  await tap(again, '重新签收', toast.filter({ hasText: '服务器内部错误' }));
  await expect(tiles(receipt)).toHaveCount(1);
  expect(platform.state.requestsTo('DeleteDiskFile')).toEqual([]);
  const deletion = page.waitForRequest(/DeleteDiskFile.*pic-unloading$/);
  await tap(again, '重新签收', toast.filter({ hasText: '签收成功' }));
  await deletion;
  await expect(detailsPage(page)).toHaveCount(0);
  expect(waybill.statusContent).not.toContain('重新签收');
  expect(transportOf(platform.state, waybill).nodes).toEqual([
    ...before.slice(0, 3),
    { ...before[3], tonNumber: 32.7, unitAmount: 32.7, attachs: storedFiles(platform)[0] },
    before[4],
  ]);
  expect(waybill.allowReAcceptance).toBe(false);
  expect(platform.state.bills[0]).toMatchObject({ settleMoney: 2566.95, waybills: [{ sign_NetWeight: 32.7 }] });
});

test('a new signing that was closed half-way begins with its records again', async ({
  page,
  platform,
  open,
  toast,
}) => {
  const waybill = assign(platform, { status: 'acceptance' });
  refuseReceipt(platform.state, waybill);
  await open('/', { as: drivers.certified });
  await openFromList(page, '已完结');
  const again = await begin(page, '重新签收');
  const receipt = again.getByRole('group', { name: '上传签收凭证图片' });
  await tap(receipt, '删除 图片 1');
  await again.getByRole('textbox', { name: '卸车数量' }).fill('3');
  await tap(again, '关闭');

  await begin(page, '重新签收');
  await expect(tiles(receipt)).toHaveCount(1);
  await takePhoto(receipt);
  await tap(again, '重新签收', toast.filter({ hasText: '签收成功' }));
  expect(waybill.showAcceptanceAmount).toBe(32.8);
});
