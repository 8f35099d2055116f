import type { Locator, Page } from '@playwright/test';
import { refuseLoading } from '../../server/waybill/reviews';
import { drivers } from '../client';
import { addPhoto } from '../files';
import { expect, test } from '../fixtures';
import { recordShellCalls } from '../shellCalls';
import { goBack, logIn, loginScreen, logOut, press, pressUntil } from '../steps';
import {
  assign,
  begin,
  detailsPage,
  recordPosts,
  sheet,
  startAt,
  storedFiles,
  takePhoto,
  tap,
  tiles,
  weigh,
} from './steps';

const box = (within: Locator, name: string) => within.getByRole('checkbox', { name });

const quantity = (within: Locator) => within.getByRole('textbox', { name: '装车数量' });

async function read(page: Page, within: Locator, title: string) {
  // The sheet closes, so that the document can be read.
  await pressUntil(within.getByRole('link', { name: title }), within, 'hidden');
  await expect(page.getByText('任务详情')).toBeHidden();
  await goBack(page);
}

test('every tick is asked for in its turn, and the form outlasts each document', async ({ page, platform, toast }) => {
  test.slow();
  const { settings, ownerStatements } = platform.state;
  Object.assign(settings, { contracts: 'template', etcDeclaration: 'on', leaveFactoryTime: 'on' });
  const switchedOn = ['DirverStatement', 'IsOpenSafetyNotice', 'ForceReadAgreement', 'TolvaDriverSign'];
  Object.assign(settings.business, { DriverAcceptNode: '2' }, ...switchedOn.map((key) => ({ [key]: '1' })));
  const waybill = assign(platform, { status: 'loadable' });
  const posts = recordPosts(page);
  const loading = await startAt(page, platform, '装车');
  const isTold = (text: string) => tap(loading, '装车', toast.filter({ hasText: text }));
  await weigh(loading, '31');

  await isTold('请填写出厂时间');
  await loading.getByRole('button', { name: /^出厂时间/ }).click();
  await tap(page, '确定');
  await isTold('请同意ETC重要提示');
  await box(loading, '重要提示').click();
  await box(loading, '车主申明').click();
  await expect(toast).toHaveText('请先阅读车主申明！');
  await read(page, loading, '《车主申明》');
  await box(loading, '车主申明').click();

  await isTold('请同意托运协议');
  await box(loading, '货物运输合同').click();
  await expect(toast).toHaveText('请先阅读合同！');
  await read(page, loading, '《货物运输合同》');
  await box(loading, '货物运输合同').click();
  await page.frameLocator('iframe[src*="/Html/sign"]').getByRole('button', { name: '确认签署' }).click();
  await expect(box(loading, '货物运输合同')).toBeChecked();

  await isTold('请同意安全告知书');
  // A tap on the words ticks the box, too, and the second half of a double tap does not untick it.
  await loading.getByText('同意', { exact: true }).nth(1).dblclick();
  await isTold('装车成功');
  const driverDeliveryTime = expect.stringMatching(/^\d{4}(-[1-9]\d?){2} 1?\d+:[1-5]?\d$/);
  const entered = { unitAmount: '31', attachs: storedFiles(platform)[0], driverDeliveryTime, isSafetyNotice: true };
  expect(posts).toEqual([['AddLoadTheTruckRecord', expect.objectContaining(entered)]]);
  await expect.poll(() => [...ownerStatements]).toEqual([waybill.plateNumber]);
});

test('a truck that is weighed, and ticks that are asked for, only after the sheet has opened', async ({
  page,
  platform,
  toast,
}) => {
  const { settings } = platform.state;
  settings.weighbridge = 'empty';
  assign(platform, { status: 'loadable' });
  const loading = await startAt(page, platform, '装车');
  await tap(loading, '装车', toast.filter({ hasText: '暂无榜单数据' }));
  settings.weighbridge = 'on';
  Object.assign(settings.business, { IsOpenSafetyNotice: '1', DirverStatement: '1' });
  for (const tick of ['安全告知书', '车主申明']) {
    await tap(loading, '装车', box(loading, tick));
    await box(loading, tick).click();
  }
  await tap(loading, '装车', toast.filter({ hasText: '装车成功' }));
});

test('a generated contract counts as read only once it has opened', async ({ page, platform, toast }) => {
  platform.state.settings.contracts = 'generated';
  platform.state.settings.business.ForceReadAgreement = '1';
  platform.state.switches.add({ path: 'PreviewAgreementBySysCode', answer: 500, once: true });
  assign(platform, { status: 'loadable' });
  const loading = await startAt(page, platform, '装车');
  await loading.getByRole('link', { name: '《货物运输合同》' }).click();
  await expect(toast).toContainText('服务器内部错误');
  await box(loading, '货物运输合同').click();
  await expect(toast).toHaveText('请先阅读合同！');

  await quantity(loading).fill('31');
  await read(page, loading, '《货物运输合同》');
  await begin(page, '装车');
  await box(loading, '货物运输合同').click();
  await expect(box(loading, '货物运输合同')).toBeChecked();
  await expect(quantity(loading)).toHaveValue('31');
});

test('no loading goes out while it is not known whether it needs the contract', async ({ page, platform, toast }) => {
  platform.state.settings.contracts = 'template';
  const mend = platform.state.switches.add({ path: 'HasAgreement', answer: 500 });
  assign(platform, { status: 'loadable' });
  const posts = recordPosts(page);
  const loading = await startAt(page, platform, '装车');
  await weigh(loading, '31');
  await tap(loading, '装车');
  await expect(toast).toContainText('服务器内部错误');
  mend();
  await tap(loading, '装车', toast.filter({ hasText: '请同意托运协议' }));
  await expect(box(loading, '货物运输合同')).toBeVisible();
  expect(posts).toEqual([]);
});

for (const [status, node] of [
  ['loadable', '装车'],
  ['arrived', '签收'],
] as const)
  test(`what is entered for ${node} outlasts a restart and a token that runs out, but not the log-out`, async ({
    page,
    platform,
    loading,
  }) => {
    assign(platform, { status });
    const form = await startAt(page, platform, node);
    const quantity = form.getByRole('textbox', { name: /车数量/ });
    const mend = platform.state.switches.add({ path: 'UploadFile', answer: 500 });
    await weigh(form, '31.2');
    await expect(form.getByText('上传失败，点击重试')).toBeVisible();
    mend();
    await page.reload();
    await expect(quantity).toHaveValue('31.2');
    await expect(tiles(form)).toHaveCount(1);
    await expect.poll(() => storedFiles(platform)).toHaveLength(1);
    await expect(loading).toHaveCount(0);

    // The photo must be the first to be refused. So the session itself ends only after that.
    platform.state.switches.add({ path: 'UploadFile', answer: 401, once: true });
    await addPhoto(form.getByRole('button', { name: '添加照片' }));
    await expect(loginScreen(page)).toBeVisible();
    platform.state.closeSessionsOf(drivers.certified);
    await logIn(page, drivers.certified);
    await expect(quantity).toHaveValue('31.2');
    await expect(tiles(form)).toHaveCount(2);
    await tap(form, '图片 2');
    await expect.poll(() => storedFiles(platform)).toHaveLength(2);

    await tap(form, '关闭');
    await press(page, '返回');
    await logOut(page);
    expect(await page.evaluate(() => caches.keys())).toEqual([]);
    await logIn(page, drivers.certified);
    await expect(quantity).toHaveValue('');
  });

test('a correction waits for its record, stays one across a document, and begins with it again once it is closed', async ({
  page,
  platform,
  toast,
}) => {
  platform.state.settings.business.IsOpenSafetyNotice = '1';
  const waybill = assign(platform, { status: 'onRoad' });
  platform.state.switches.add({ path: 'GetConsignmentTransport', answer: 500, once: true });
  const [posts, calls] = [recordPosts(page), recordShellCalls(page)];
  await tap(await startAt(page, platform, '到站'), '补传图片');
  const correction = sheet(page, '补传图片');
  await expect(correction.getByText('加载失败，点击重试')).toBeVisible();
  await expect(correction.getByRole('button', { name: '装车' })).toHaveCount(0);
  await tap(correction, '加载失败，点击重试', quantity(correction));
  await expect(quantity(correction)).toHaveValue('32.86');
  await expect(correction).toContainText('(必填)');
  await quantity(correction).fill('3.286');
  await tap(correction, '关闭');
  await tap(await begin(page, '到站'), '补传图片');
  await expect(quantity(correction)).toHaveValue('32.86');

  await takePhoto(correction);
  await tap(correction, '删除 图片 1');
  await quantity(correction).fill('32.9');
  await read(page, correction, '《安全告知书》');
  await box(correction, '安全告知书').click();
  expect(platform.state.requestsTo('DeleteDiskFile')).toEqual([]);
  const deletion = page.waitForRequest(/DeleteDiskFile.*pic-loading/);
  await tap(correction, '装车');
  await expect(toast).toContainText('装车成功');
  await deletion;

  const entered = { tonNumber: 32.9, unitAmount: '32.9', attachs: storedFiles(platform)[0], remark: '' };
  const unchanged = { id: 'waybill-900-loading', consignmentId: waybill.id, driverDeliveryTime: '' };
  expect(posts).toEqual([['ModifyConsignmentTransport', { ...unchanged, ...entered, isSafetyNotice: true }]]);
  expect(calls.map(([name]) => name)).not.toContain('startLocation');
});

test('a loading that is sent back is made again; the driver stays for the release check', async ({
  page,
  platform,
}) => {
  const waybill = assign(platform, { status: 'onRoad', unitType: 'cube' });
  platform.state.settings.business.CarEvaluate = '1';
  const posts = recordPosts(page);
  await tap(await startAt(page, platform, '安全检查'), '确定');
  await platform.hub.connected(drivers.certified);
  refuseLoading(platform.state, waybill);

  const loading = await begin(page, '重新装车');
  await expect(loading).toContainText('装车信息未通过审核');
  await expect(loading).toContainText('(必填)');
  await weigh(loading, '30');
  await tap(loading, '重新装车');
  await tap(sheet(page, '安全检查'), '确定');
  await expect(detailsPage(page)).toHaveCount(0);
  const aPiece = { tonNumber: 30, unitAmount: 1 };
  expect(posts).toEqual([['ReLoadTheTruckRecord', expect.objectContaining(aPiece)]]);
});
