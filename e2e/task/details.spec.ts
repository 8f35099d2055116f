import type { Page, Route } from '@playwright/test';
import type { ConsignmentDetail } from '@/model/api';
import { safetyCheck } from '../../server/waybill/detailRecords';
import { MAP_KEY } from '../../server/waybill/details';
import { inStatus } from '../../server/waybill/records';
import { refuseLoading } from '../../server/waybill/reviews';
import { driverOf, drivers } from '../client';
import { expect } from '../fixtures';
import { emit, navigate } from '../inside';
import { button, press, storedToken } from '../steps';
import { expectShown, goBack, shownText, test } from './detailsPage';

const card = (page: Page, name: string) => page.getByRole('region', { name });

const actions = (page: Page) =>
  page.getByRole('button', { name: /^(申报异常|转单|到装货点|到站|到途经点|(重新|确认)?(装车|卸车|签收))$/ });

test('each status has its button', async ({ page, start, show }) => {
  const via = { status: 'onRoad', orderPattern: 'via' } as const;
  const cases: [Partial<ConsignmentDetail>, string[]][] = [
    [{ status: 'goingLoad' }, ['到装货点']],
    [{ status: 'loadable' }, ['申报异常', '装车']],
    [{ status: 'onRoad' }, ['申报异常', '到站']],
    [{ status: 'onRoad', loadAditStatus: 'noPass' }, ['重新装车']],
    [via, ['申报异常', '到途经点']],
    [{ ...via, currentViaStatus: 'viaArrivedLoad', currentLoadType: 'unLoading' }, ['申报异常', '确认卸车']],
    [{ status: 'arrived' }, ['申报异常', '签收']],
    [{ status: 'acceptance', allowReAcceptance: true }, ['重新签收']],
    [{ status: 'acceptance' }, []],
    [{ status: 'cancel' }, []],
  ];
  await start();
  for (const [own, texts] of cases) {
    await expectShown(page, await show(own));
    await expect(actions(page), JSON.stringify(own)).toHaveText(texts);
    await goBack(page);
  }
});

test('another unloading place shows as soon as the platform tells of it', async ({ page, platform, start, show }) => {
  await start();
  const waybill = await show({ status: 'onRoad' });
  await expectShown(page, waybill);
  waybill.receivingName = '江阴码头';
  platform.hub.push(drivers.certified, { method: 'Auth.NewWebMessage' });
  await expect(shownText(page, '江阴码头')).toBeVisible();
});

test("a leader can only transfer his driver's waybill, whichever way it is opened", async ({ page, start, show }) => {
  await start(drivers.teamLeader);
  await show({ status: 'loadable' }, { owner: drivers.teamMember, btnText: '装车' });
  await expect(actions(page)).toHaveText(['转单']);
  await emit(page, 'autoNode', '装车');
  await page.waitForLoadState('networkidle');

  // The leader's own waybill opens its sheet. One for his driver's waybill would have come up before it.
  await show({ status: 'arrived' }, { owner: drivers.teamLeader, btnText: '签收' });
  await expect(page.getByRole('dialog')).toContainText('签收');
  await expect(page.getByRole('dialog', { includeHidden: true })).toHaveCount(1);
  await page.keyboard.press('Escape');

  await expectShown(page, await show({ status: 'onRoad' }, { owner: drivers.teamMember }));
  await expect(actions(page)).toHaveCount(0);
});

test('a leader who is no driver himself is led to the transfer', async ({ page, start, show, platform }) => {
  Object.assign(driverOf(platform, drivers.teamLeader), { papers: null });
  await start(drivers.teamLeader);
  await show({ status: 'goingLoad' }, { owner: drivers.teamMember });
  await expect(actions(page)).toHaveText(['转单']);
  await press(page, '转单');
  await expect(page.getByRole('heading', { name: '抢单信息确认' })).toBeVisible();
});

test('each card comes with its own answer', async ({ page, start, platform }) => {
  platform.state.settings.contracts = 'template';
  await start();
  platform.state.transitFees.set('waybill-2', [{ name: '过磅费', fee: 20 }]);
  const held: Route[] = [];
  await page.route(/GetDriverAppFee\?/, (route) => void held.push(route));
  await navigate(page, 'push', 'TaskDetailsPage', { id: 'waybill-2' });
  await expect(shownText(page, '鲁A8K356-鲁A22K8挂')).toBeVisible();
  await expect(shownText(page, '提货:日照港岚山港区(+32.86吨)')).toBeVisible();
  await expect(card(page, '在途费用')).toContainText('过磅费20');
  await expect(card(page, '收款信息')).toContainText('支付单号：JS88000001');
  await expect(card(page, '运费信息')).toHaveCount(0);
  await held[0]?.continue();
  await expect(card(page, '运费信息').getByRole('listitem')).toHaveText(['应收运费2574.80', '已收运费2574.80']);

  const map = new URL((await page.locator('iframe').getAttribute('src')) ?? '');
  expect(map.pathname).toBe('/Html/baiduMapPoint');
  const token = await storedToken(page);
  expect(Object.fromEntries(map.searchParams)).toMatchObject({
    ak: MAP_KEY,
    startLo: '119.3186',
    endLa: '36.6812',
    token,
  });

  await button(page, '查看电子合同').click();
  await expect(page.frameLocator('iframe:visible').getByRole('heading')).toHaveText('货物运输合同');
});

test("a fleet's member is not shown the freight", async ({ page, start, show, platform }) => {
  platform.state.settings.contracts = 'template';
  await start(drivers.teamMember);
  const freight = page.waitForResponse(/GetDriverAppFee\?/);
  await expectShown(page, await show({ status: 'acceptance' }, { owner: drivers.teamMember }));
  expect((await (await freight).json()).result.realFee).toBeGreaterThan(0);
  await expect(button(page, '查看电子合同')).toBeVisible();
  await expect(card(page, '运费信息')).toHaveCount(0);
});

test('two pages on top of each other keep their own waybills', async ({ page, start, show, platform }) => {
  await start();
  const lower = await show({ status: 'goingLoad' });
  await expectShown(page, lower);
  await expectShown(page, await show({ status: 'arrived' }));
  await expect(card(page, '运费信息')).toBeVisible();
  Object.assign(lower, inStatus('loadable'));
  await goBack(page);
  await expect(button(page, '装车')).toBeVisible();
  await expectShown(page, lower);
  await expect(card(page, '运费信息')).toHaveCount(0);
  expect(platform.state.requestsTo('GetScoreByEnterpriseId')).toHaveLength(1);
});

test('a failed first load can be tried again, and its node still opens', async ({ page, start, show, platform }) => {
  await start();
  const mend = platform.state.switches.add({ path: 'Consignment/GetDetail', answer: 500 });
  await show({ status: 'goingLoad' }, { btnText: '到装货点' });
  await expect(button(page, '加载失败，点击重试')).toBeVisible();
  await expect(page.getByRole('heading', { name: '任务详情' })).toBeVisible();
  mend();
  await button(page, '加载失败，点击重试').click();
  await expect(page.getByRole('dialog')).toContainText('上传装货现场图片');
});

test('a waybill that has gone closes its own page, once', async ({ page, start, show, platform, toast }) => {
  await start();
  const lower = await show({ status: 'goingLoad' });
  await expectShown(page, lower);
  await navigate(page, 'push', 'TaskDetailsPage', { id: 'gone' });
  await expect(toast).toHaveText('运单不存在');
  await expect.poll(() => platform.state.requestsTo('Consignment/GetDetail').length).toBe(3);
  await page.clock.runFor(3000);
  await expectShown(page, lower);
  expect(platform.state.requestsTo('Consignment/GetDetail')).toHaveLength(3);
});

for (const isHubAway of [false, true]) {
  test(`a loading that is sent back changes the button and opens nothing${isHubAway ? ', also when the hub was away' : ''}`, async ({
    page,
    start,
    show,
    platform,
  }) => {
    await start();
    const shown = await show({ status: 'onRoad' });
    await expect(button(page, '到站')).toBeVisible();
    if (isHubAway) platform.hub.dismiss(drivers.certified);
    refuseLoading(platform.state, shown);
    await expect(actions(page)).toHaveText(['重新装车']);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });
}

test('an exception needs a waybill on the road', async ({ page, start, show, toast }) => {
  await start();
  const shown = await show({ status: 'loadable' });
  await expect(button(page, '申报异常')).toBeVisible();
  Object.assign(shown, inStatus('backout'));
  await button(page, '申报异常').click();
  await expect(toast).toHaveText('当前没有可以提交异常的运单');
  Object.assign(shown, inStatus('loadable'));
  await press(page, '申报异常');
  await expect(page.getByRole('heading', { name: '提交异常' })).toBeVisible();
});

test("the progress can be asked for again, and shows the platform's words with their gaps", async ({
  page,
  start,
  show,
  platform,
}) => {
  const items = [
    { nodeName: '重新签收', nodeTime: '2024-05-02 08:30:59', describe: '已提交', remark: '不显示', attachs: ',' },
    { nodeName: '装车', nodeTime: null, describe: null, remark: '雨天', attachs: 'pic-loading,pic-unloading' },
  ];
  platform.state.switches.add({
    path: 'GetConsignmentProgress',
    answer: { json: { success: true, result: { items } } },
  });
  platform.state.switches.add({ path: 'GetConsignmentProgress', answer: 500, once: true });
  await start();
  await show({ status: 'acceptance' });
  await button(page, '已签收').click();
  await button(page, '加载失败，点击重试').click();
  await expect(page.getByRole('listitem')).toHaveText(['重新签收2024-05-02 08:30已提交', '装车雨天']);
  await expect(page.getByRole('listitem').getByRole('button')).toHaveCount(2);
  await button(page, '图片 2').click();
  await expect(page.getByRole('dialog').locator('img[src*="pic-unloading"]')).toBeAttached();
});

test('a safety check is shown although its icons cannot be had', async ({ page, start, show, platform }) => {
  platform.state.switches.add({ path: 'GetEvaluateInfoSettingList', answer: 500 });
  await start();
  await show({ status: 'onRoad', carEvaluateDetail: [safetyCheck('shouChe'), safetyCheck('zhuangChe')] });
  await expect(card(page, '安全检查').getByRole('button')).toHaveText([/^装车检查.*检查人：周建军$/, /^放车检查/]);
  const asked = page.waitForRequest(/GetEvaluateInfoSettingList\?type=zhuang/);
  await page.getByRole('button', { name: '装车检查' }).click();
  await asked;
  await expect(page.getByRole('listitem')).toHaveText(['车厢清洁正常', '轮胎与制动正常', '灭火器异常', '篷布正常']);
  await expect(card(page, '备注内容')).toContainText('已现场更换');
  await expect(card(page, '现场图片').getByRole('button')).toHaveCount(1);
});
