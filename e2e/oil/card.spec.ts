import { topUpOilCard } from '../../server/oil/payments';
import { OIL_PASSWORD } from '../../server/oil/records';
import { digestOf } from '../../server/payPasswords';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { exportsOf, navigate } from '../inside';
import { loseAnswer } from '../network';
import {
  button,
  heading,
  input,
  lookAway,
  mineTab,
  press,
  receiveCode,
  row,
  shown,
  tab,
  typeCode,
  typePayPassword,
} from '../steps';
import { oilAccountOf, oilCardOf, refuelingAt } from './records';
import { openScene } from './steps';

test('a ship owner claims his card, gives it a password and changes that', async ({ page, platform, open, toast }) => {
  await page.clock.install();
  await open('/', { as: drivers.shipOwner });
  await expect.poll(() => platform.state.requestsTo('GetMyOilCard')).not.toEqual([]);
  await mineTab(page).click();
  await press(page, '领取油卡');
  await press(page, '油卡中心');
  await press(page, '我的油卡');
  await expect(page.getByTestId('oilCard')).toContainText('油卡余额：0.00元');
  await press(page, '返回');

  await press(page, '设置油卡密码/修改油卡密码');
  await typePayPassword(page, '246801246801');
  await expect(toast).toContainText('设置密码成功');
  await press(page, '设置油卡密码/修改油卡密码');
  await expect(heading(page, '修改油卡密码')).toBeVisible();
  await typePayPassword(page, '000000112233112233');
  await expect(toast).toContainText('原密码错误');
  await page.clock.fastForward(500);
  await typePayPassword(page, '246801112233112233');
  await expect(toast).toContainText('修改密码成功');
  await expect(heading(page, '油卡管理')).toBeVisible();
  expect(oilAccountOf(platform, drivers.shipOwner).password).toBe(digestOf('112233'));
});

for (const scene of ['MyOil', 'CoBrandedCardRefueling'] as const)
  for (const isPushed of [true, false])
    test(`${scene} shows a top-up ${isPushed ? 'that is pushed' : 'when the driver returns'}`, async ({
      page,
      platform,
      open,
    }) => {
      platform.state.oil.losesPushes = !isPushed;
      await open('/', { as: drivers.certified });
      await navigate(page, 'push', scene, refuelingAt(platform, '1'));
      await expect(page.getByText('油卡余额：3946.31元')).toBeVisible();
      await platform.hub.connected(drivers.certified);
      topUpOilCard(platform.state, drivers.certified, 500);
      if (!isPushed) await lookAway(page);
      await expect(page.getByText('油卡余额：4446.31元')).toBeVisible();
    });

test('a card that has not loaded is not claimed again', async ({ page, platform, open, toast }) => {
  await page.clock.install();
  const mend = platform.state.switches.add({ path: 'GetMyOilCard', answer: 500 });
  await open('/', { as: drivers.certified });
  await expect(toast).toBeVisible();
  await mineTab(page).click();
  await page.clock.fastForward(3000);
  await press(page, '领取油卡');
  await expect(toast).toBeVisible();
  mend();
  await page.clock.fastForward(2000);
  await page.getByRole('button', { name: /领取油卡|油卡中心/ }).click();
  await expect(heading(page, '油卡管理')).toBeVisible();
  expect(platform.state.requestsTo('DriverOilCard')).toEqual([]);
});

test('the transactions are those of the card that was tapped', async ({ page, platform }) => {
  Object.assign(oilCardOf(platform), { balance: undefined });
  await openScene(page, platform, 'MyOil');
  // A balance that the platform does not name is not 0.
  await expect(page.getByTestId('oilCard').first()).not.toContainText('油卡余额');
  await expect(page.getByTestId('oilCard').last()).toContainText('油卡余额');
  await button(page, '交易明细').first().click();
  await tab(page, '支出明细').click();
  await expect(row(page, '加油消费：')).toHaveCount(oilCardOf(platform).payments.length);
  await press(page, '返回');
  await button(page, '交易明细').last().click();
  await expect(row(page, '运费转油卡')).toContainText(/：青岛海晟供应链有限公司\+800/);

  platform.state.switches.add({ path: 'GetTransferOrderDetail', answer: 500, once: true });
  await row(page, '运费转油卡').click();
  await press(page, '加载失败，点击重试');
  await expect(shown(page, '+800.00元')).toBeVisible();
  await expect(page.getByRole('listitem')).toHaveText([
    /交易状态成功/,
    /交易类型/,
    /交易时间/,
    /业务流水号/,
    '油卡余额800.00元',
  ]);
  await expect(button(page, '完成')).toBeHidden();
});

test('a forgotten password is replaced by six digits, unless the platform declines', async ({
  page,
  platform,
  toast,
}) => {
  await openScene(page, platform, 'OilManager');
  await press(page, '找回油卡密码');
  await typeCode(page, await receiveCode(page, platform));
  async function submit(password: string, again = password) {
    await input(page, '请输入新密码').fill(password);
    await input(page, '请再次确认您的新密码').fill(again);
    await press(page, '确定');
  }
  await submit('1234');
  await expect(toast).toContainText('新密码不正确');
  await submit('123456', '123457');
  await expect(toast).toContainText('两次密码输入不一致');

  const result = { isSuccess: false, message: '密码过于简单' };
  platform.state.switches.add({ path: 'FindOilCardPwd', answer: { json: { success: true, result } }, once: true });
  await submit('123456');
  await expect(toast).toContainText('密码过于简单');
  expect(oilAccountOf(platform).password).toBe(digestOf(OIL_PASSWORD));

  await submit('802461');
  await expect(toast).toContainText('找回密码成功');
  await expect(heading(page, '油卡管理')).toBeVisible();
  expect(oilAccountOf(platform).password).toBe(digestOf('802461'));
});

test('who hears nothing of his new password is told that it may hold', async ({ page, platform, toast }) => {
  await openScene(page, platform, 'FindOilPwd');
  await typeCode(page, await receiveCode(page, platform));
  for (const name of ['请输入新密码', '请再次确认您的新密码']) await input(page, name).fill('802461');
  await loseAnswer(page, 'FindOilCardPwd');
  await press(page, '确定');
  await expect(toast).toContainText('无法确认新密码是否已生效');
  expect(oilAccountOf(platform).password).toBe(digestOf('802461'));
});

test.describe('the channel with a web centre', () => {
  test.use({ permissions: ['geolocation'], geolocation: { longitude: 117.11, latitude: 36.7 } });

  test('opens a safe address, with the position', async ({ page, platform, open, toast }) => {
    await page.clock.install();
    await open('/', { as: drivers.certified });
    await mineTab(page).click();
    await expect(button(page, '油卡中心')).toBeVisible();
    await page.evaluate(`${exportsOf('src/stores/oil/oilChannels.ts')}.OilChannelResolver.oilChannel = 'H5界面'`);
    const result = { isCardExisted: true, reqestH5Address: 'javascript:alert(1)' };
    platform.state.switches.add({ path: 'GetMyConsumeUrl', answer: { json: { success: true, result } }, once: true });
    await press(page, '油卡中心');
    await expect(toast).toContainText('获取失败');
    await press(page, '油卡中心');
    await expect(page.locator('iframe')).toHaveAttribute('src', /\?card=[^&]+&lng=117\.\d+&lat=36\.\d+$/);
  });
});
