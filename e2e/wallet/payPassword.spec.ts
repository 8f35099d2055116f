import { digestOf } from '../../server/payPasswords';
import { PAY_PASSWORD } from '../../server/wallet/records';
import { driverOf, drivers } from '../client';
import { expect, test } from '../fixtures';
import { navigate } from '../inside';
import { bodiesOf, hold, loseAnswer } from '../network';
import { button, heading, input, loginScreen, mineTab, press, receiveCode, typeCode, typePayPassword } from '../steps';

test.beforeEach(async ({ page, open }) => {
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await expect(mineTab(page)).toBeVisible();
});

test('a change: a mismatch asks for the new password again, a refusal for the old one', async ({
  page,
  platform,
  toast,
}) => {
  await navigate(page, 'push', 'CheckPayPwd', { pwdType: 1, screen: 'NewBankList' });
  await typePayPassword(page, '111');
  await button(page, '完成').click();
  await expect(toast).toContainText('密码错误');
  await typePayPassword(page, ['111', '246800', '246801'].join(''));
  await expect(toast).toContainText('两次密码输入不一致');
  await expect(heading(page, '设置支付密码')).toBeVisible();
  await typePayPassword(page, '246800'.repeat(2));
  await expect(toast).toContainText('密码设置失败!');
  await expect(page.getByText('请输入原支付密码')).toBeVisible();

  await typePayPassword(page, '9');
  await button(page, '删除').click();
  await typePayPassword(page, PAY_PASSWORD + '246800'.repeat(2));
  await expect(toast).toContainText('密码设置成功!');
  await expect(mineTab(page)).toBeVisible();
  expect(driverOf(platform, drivers.certified).wallet.payPassword).toBe(digestOf('246800'));
});

test('a first password is sent twice, and a lost answer is not called a failure', async ({ page, platform, toast }) => {
  driverOf(platform, drivers.certified).wallet.payPassword = undefined;
  const bodies = bodiesOf(page, 'SetPayPassword');
  await loseAnswer(page, 'SetPayPassword');
  await navigate(page, 'push', 'CheckPayPwd', { pwdType: 2 });
  await typePayPassword(page, '246800'.repeat(2));
  await expect(toast).toContainText('网络不佳，无法确认新密码是否已生效');
  expect(bodies).toEqual([{ oldPayPassword: digestOf('246800'), newPayPassword: digestOf('246800') }]);
});

test('a password that is set while the driver is logged out is not called a failure', async ({
  page,
  platform,
  toast,
  loading,
}) => {
  const request = await hold(page, 'SetPayPassword');
  await navigate(page, 'push', 'CheckPayPwd', { pwdType: 1 });
  await typePayPassword(page, PAY_PASSWORD + '246800'.repeat(2));
  const route = await request.started;
  const response = await route.fetch();
  platform.state.hub.push(drivers.certified, { method: 'Auth.NotifyUserOffline', data: null });
  await expect(loginScreen(page)).toBeVisible();
  await route.fulfill({ response });
  await expect(loading).toHaveCount(0);
  expect(await toast.count()).toBe(0);
});

test('a forgotten password is reset with an SMS code', async ({ page, platform, toast }) => {
  await navigate(page, 'push', 'FindPayPwd');
  await expect(page.getByText('138****0001').last()).toBeVisible();
  const code = await receiveCode(page, platform);
  await typeCode(page, '000000');
  for (const [password, repeated, message] of [
    ['24680', '24680', '请输入6位数字新支付密码'],
    ['246800', '246801', '两次密码输入不一致'],
    ['246800', '246800', '验证码错误或已过期'],
  ] as const) {
    await input(page, '请输入6位数字新支付密码').fill(password);
    await input(page, '请再次输入支付密码').fill(repeated);
    await press(page, '确定');
    await expect(toast).toContainText(message);
  }
  await typeCode(page, code);
  await press(page, '确定');
  await expect(toast).toContainText('找回密码成功');
  await expect(mineTab(page)).toBeVisible();
  expect(driverOf(platform, drivers.certified).wallet.payPassword).toBe(digestOf('246800'));
});
