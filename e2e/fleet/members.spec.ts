import { driverOf, drivers } from '../client';
import { expect, test } from '../fixtures';
import { navigate } from '../inside';
import { hold, loseAnswer, loseRequest, recordQueries } from '../network';
import { button, dialog, heading, input, listItem, press, shown, tab } from '../steps';
import { cardButton, cards, membershipOf, openFleet } from './steps';

test.beforeEach(async ({ page, open }) => {
  await page.clock.install();
  await open('/', { as: drivers.teamLeader });
  await openFleet(page);
});

test("a leader looks at a member's papers, goes back, and is still himself", async ({ page }) => {
  const papers = await hold(page, 'GetDriverDetail');
  await cardButton(page, '刘德海', '查看').click();
  await expect(page.getByText('司机未上传')).toBeVisible();
  await expect(button(page, '通过')).toHaveCount(0);
  await tab(page, '司机资料').click();
  await papers.started;
  await expect(page.getByText('370203197906188018')).toHaveCount(0);
  await papers.arrive();
  await expect(page.getByText('370282198409121517').first()).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await expect(page.getByText('请使用本人身份信息')).toHaveCount(0);

  await page.goBack();
  await expect(tab(page, '车辆')).toBeVisible();
  const asked = recordQueries(page, 'GetAvailableDriverTeam');
  await navigate(page, 'push', 'SeeApplyAddTeamPage', { driverTeamId: 'any' });
  await expect.poll(() => asked).toMatchObject([{ DriverId: `driver-${drivers.teamLeader}` }]);
});

test('accepting needs the tick and a yes of the platform; refusing needs no tick', async ({
  page,
  platform,
  toast,
}) => {
  await cardButton(page, '高明辉', '审核').click();
  await page.getByRole('link', { name: '《资金代收协议》' }).click();
  await expect(page.locator('iframe')).toHaveAttribute('src', /fundCollectionTreaty/);
  await press(page, '返回');
  await press(page, '通过');
  await expect(toast).toContainText('请先同意协议');
  platform.state.switches.add({ path: 'UpdateDriverStatus', answer: { json: { success: true } }, once: true });
  await press(page, '拒绝');
  await expect(toast).toContainText('审核失败');

  await loseAnswer(page, 'UpdateDriverStatus');
  await press(page, '拒绝');
  await expect(cardButton(page, '高明辉', '解除')).toBeVisible();
  await expect(listItem(page, '高明辉')).toContainText('已拒绝');
  expect(membershipOf(platform, drivers.teamApplicant)?.auditState).toBe('auditReject');
});

test('a leader keeps a member who wants to leave, and releases another', async ({ page, platform, toast }) => {
  await expect(tab(page, '司机')).toHaveText('司机4');
  await cardButton(page, '郭庆林', '确认解除').click();
  await loseRequest(page, 'UnbindDriverTeamByTeam');
  await press(page, '拒绝解除');
  await expect(toast).toContainText('尚未提交成功');
  await press(page, '拒绝解除');
  await expect(cardButton(page, '郭庆林', '查看')).toBeVisible();

  await cardButton(page, '刘德海', '解除').click();
  await expect(dialog(page)).toContainText(/刘德海.*是否解除司机与车队之间的关系！/);
  await dialog(page).getByRole('button', { name: '解除' }).click();
  await expect(tab(page, '司机')).toHaveText('司机3');
  expect(membershipOf(platform, drivers.teamMember)).toBeUndefined();
});

test("a search leaves the fleet's size alone", async ({ page }) => {
  await input(page, '请输入关键词进行搜索').fill('刘');
  await page.keyboard.press('Enter');
  await expect(listItem(page, '孙立军')).toHaveCount(0);
  await expect(tab(page, '司机')).toHaveText('司机4');
});

test('a thumb that slips from the tick refuses nobody', async ({ page, platform }) => {
  await cardButton(page, '高明辉', '审核').click();
  const tick = page.getByRole('checkbox');
  await tick.click({ position: { x: 22, y: 50 }, force: true });
  await tick.check();
  await press(page, '通过');
  await expect.poll(() => membershipOf(platform, drivers.teamApplicant)?.auditState).toBe('audited');
  expect(platform.state.requestsTo('UpdateDriverStatus')).toHaveLength(1);
});

test('while one release is on its way, a leader releases the next member', async ({ page }) => {
  const late = await hold(page, '/UnbindDriverTeam');
  for (const name of ['刘德海', '孙立军']) {
    await cardButton(page, name, '解除').click();
    await press(page, '解除');
  }
  await expect(tab(page, '司机')).toHaveText('司机3');
  await late.arrive();
  await expect(tab(page, '司机')).toHaveText('司机2');
});

test("a leader sets a member's default vehicle", async ({ page, platform }) => {
  driverOf(platform, drivers.teamMember).defaultCar = undefined;
  await cardButton(page, '刘德海', '默认用车').click();
  await press(page, '确定');
  await expect(page.getByTestId('choice-鲁B73T5挂')).toBeVisible();
  await press(page, '确定');
  await expect(heading(page, '我的车队')).toBeVisible();
  await expect(cards(page).first()).toContainText('鲁B2M638 / 鲁B73T5挂');
  expect(driverOf(platform, drivers.teamMember).defaultCar).toEqual({
    carId: 'car-鲁B2M638',
    guaCarId: 'car-鲁B73T5挂',
  });
});

test('a leader is not shown the vehicles of a driver who has left meanwhile', async ({ page, platform, toast }) => {
  await expect(cardButton(page, '刘德海', '默认用车')).toBeVisible();
  driverOf(platform, drivers.teamMember).memberships = [];
  await cardButton(page, '刘德海', '默认用车').click();
  await expect(toast).toContainText('无权查看该司机的车辆');
});

test('the drivers for a transfer come with the return of the network', async ({ page, context }) => {
  await navigate(page, 'push', 'MyDriver', { consignmentId: 'any' });
  await expect(cardButton(page, '刘德海', '委托')).toBeVisible();
  await page.goBack();
  await expect(tab(page, '车辆')).toBeVisible();
  await context.setOffline(true);
  await navigate(page, 'push', 'MyDriver', { consignmentId: 'any' });
  await expect(shown(page, '网络连接失败')).toBeVisible();
  await context.setOffline(false);
  await expect(cardButton(page, '刘德海', '委托')).toBeVisible();
});
