import { assignWaybill } from '../../server/waybill/assignments';
import { drivers, openClient } from '../client';
import { expect, test } from '../fixtures';
import { button, heading, input, mineTab, press, row, tab } from '../steps';
import { agreeAndApply, cardButton, cards, chooseLeader, openFleet } from './steps';

test('a driver applies, is accepted, gets a waybill of his leader, and leaves', async ({
  page: member,
  browser,
  platform,
  open,
  toast,
}) => {
  test.slow();
  const { state } = platform;
  state.drivers.splice(
    state.drivers.findIndex(({ phone }) => phone === drivers.teamApplicant),
    1,
  );
  state.waybills.length = 0;
  const waybill = assignWaybill(state, drivers.teamLeader, { goodsName: '水泥' });
  const leader = await (await browser.newContext()).newPage();
  for (const page of [member, leader]) await page.clock.install();
  await openClient(leader, platform, '/', { as: drivers.teamLeader });
  await open('/', { as: drivers.certified });
  await mineTab(leader).click();
  await expect(row(leader, '我的车队')).not.toContainText('new');
  await expect.poll(() => platform.hub.isConnected(drivers.teamLeader)).toBe(true);

  await chooseLeader(member);
  await expect(member.frameLocator('iframe').getByText('尊敬的张建国')).toBeVisible();
  await member.frameLocator('iframe').getByRole('button', { name: '我已阅读' }).click();
  await agreeAndApply(member);
  await expect(toast).toContainText('车队申请成功');
  await expect(tab(member, '账单')).toBeVisible();
  await openFleet(member);
  await tab(member, '申请中').click();
  await expect(cards(member)).toHaveText(['赵卫东138****0004']);

  await expect(row(leader, '我的车队')).toContainText('new');
  await openFleet(leader);
  await cardButton(leader, '张建国', '审核').click();
  await leader.getByRole('checkbox').check();
  await press(leader, '通过');
  await expect(cardButton(leader, '张建国', '默认用车')).toBeVisible();
  await press(leader, '返回');
  await expect(row(leader, '我的车队')).not.toContainText('new');

  await expect(cards(member)).toHaveCount(0);
  await press(member, '返回');
  await expect(mineTab(member)).toBeVisible();
  await expect(tab(member, '账单')).toHaveCount(0);

  await tab(leader, '接单').click();
  await press(leader, '转单');
  await cardButton(leader, '张建国', '委托').click();
  await press(leader, '确定');
  await expect(leader.getByTestId('toast')).toContainText('转单成功');
  expect(waybill).toMatchObject({ driverId: `driver-${drivers.certified}`, plateNumber: '鲁A8K356' });

  await openFleet(member);
  await expect(cards(member)).toContainText([drivers.teamLeader]);
  await press(member, '查看');
  await press(member, '解除车队关系');
  await press(member, '提交申请');
  await expect(toast).toContainText('请输入解除理由');
  await input(member, '请输入解除理由').fill('改跑短途');
  await press(member, '提交申请');
  await expect(tab(member, '解除中')).toHaveAttribute('aria-selected', 'true');
  await press(member, '查看');
  await expect(member.getByText('车队长:赵卫东')).toBeVisible();
  await expect(button(member, '解除车队关系')).toHaveCount(0);
  await press(member, '返回');

  await openFleet(leader);
  await cardButton(leader, '张建国', '确认解除').click();
  await expect(leader.getByText('改跑短途')).toBeVisible();
  await press(leader, '确认解除');
  await expect(cards(leader)).toHaveText([/刘德海/, /孙立军/, /郭庆林/]);

  await expect(heading(member, '我的车队')).toBeVisible();
  await expect(cards(member)).toHaveCount(0);
  await press(member, '返回');
  await expect(tab(member, '账单')).toBeVisible();
  await leader.context().close();
});
