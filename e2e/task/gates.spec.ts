import { inspect } from '../../server/waybill/checks';
import { changePapers, drivers } from '../client';
import { expect } from '../fixtures';
import { emit } from '../inside';
import { button, dialog, press } from '../steps';
import { expectShown, goBack, pressNode, shownText, test } from './detailsPage';

test('a missing loading check only warns at the arrival', async ({ page, start, show, platform }) => {
  platform.state.settings.business.CarEvaluate = '0';
  await start();
  await show({ status: 'goingLoad' });
  await pressNode(page, '到装货点');
  await expect(dialog(page)).toContainText('装车检查或审核');
  await press(page, '确定');
  await expect(dialog(page)).toContainText('上传装货现场图片');
});

for (const [status, node, kind, notice, sheet] of [
  ['loadable', '装车', 'zhuangChe', '装车检查或审核', '装车凭证'],
  ['onRoad', '到站', 'shouChe', '放车检查', '上传到站现场图片'],
] as const) {
  test(`${node} waits for its check`, async ({ page, start, show, platform }) => {
    platform.state.settings.business.CarEvaluate = '0,1';
    await start();
    const { billCode = '' } = await show({ status });
    await pressNode(page, node);
    await expect(dialog(page)).toContainText(notice);
    await press(page, '确定');
    await expect(dialog(page)).toHaveCount(0);
    inspect(platform.state, billCode, kind);
    await page.clock.runFor(1000);
    await button(page, node).click();
    await expect(dialog(page)).toContainText(sheet);
  });
}

test('the line-up comes before the loading sheet, and only its button goes on', async ({
  page,
  start,
  show,
  platform,
}) => {
  platform.state.settings.lineUp = 'on';
  platform.state.switches.add({ path: 'GetSettingIsLoadLineup', wait: 3000 });
  await start();
  const shown = await show({ status: 'loadable', lineUpNum: 7 }, { btnText: '装车' });
  await expect(shownText(page, /^7当前排队$/)).toBeVisible();
  await goBack(page);
  await expectShown(page, shown);
  await expect(dialog(page)).toHaveCount(0);
  await pressNode(page, '装车');
  await press(page, '跳过');
  await expect(dialog(page)).toContainText('装车凭证');
  await expect(button(page, '跳过')).toHaveCount(0);
});

test('a loading that is sent back says so at the line-up already', async ({ page, start, show, platform }) => {
  platform.state.settings.lineUp = 'on';
  await start();
  await show({ status: 'onRoad', loadAditStatus: 'noPass' });
  await pressNode(page, '重新装车');
  await expect(shownText(page, '当前排队')).toBeVisible();
  await expect(page.getByText('装车信息未通过审核')).toBeVisible();
});

test('an arrival that needs no sheet is posted for the shell, but not by opening the page', async ({
  page,
  start,
  show,
  platform,
}) => {
  const items = [{ currentStatus: 'onRoad', targetStatus: 'arrived', requirePic: 3 }];
  platform.state.switches.add({ path: 'GetProcessSetting', answer: { json: { success: true, result: { items } } } });
  await start();
  const shown = await show({ status: 'onRoad' }, { btnText: '到站' });
  await expect(button(page, '到站')).toBeVisible();
  await emit(page, 'autoNode', '签收');
  await page.clock.runFor(6000);
  await page.waitForLoadState('networkidle');
  await expect(dialog(page)).toHaveCount(0);
  expect(shown.status).toBe('onRoad');
  await emit(page, 'autoNode', '到站');
  await expect(button(page, '已到站')).toBeVisible();
});

test('a driver whose certification was refused begins no node', async ({ page, start, show, platform, toast }) => {
  changePapers(platform, drivers.certified, { auditState: 'auditReject' });
  await start();
  await press(page, '暂不认证');
  await show({ status: 'goingLoad' }, { btnText: '到装货点' });
  await expect(toast).toHaveText('认证拒绝的司机不能进行该操作');
  await page.clock.runFor(5000);
  await page.getByRole('heading', { name: '任务详情' }).click({ force: true });
  await expect(toast).toHaveCount(0);
  await pressNode(page, '到装货点');
  await expect(toast).toHaveText('认证拒绝的司机不能进行该操作');
  await expect(dialog(page)).toHaveCount(0);
});
