import type { Page } from '@playwright/test';
import { drivers, PASSWORD } from '../client';
import { expect, test } from '../fixtures';
import { loseRequest } from '../network';
import {
  button,
  expectLoggedIn,
  goToLogin,
  input,
  logIn,
  openSettings,
  press,
  receiveCode,
  storedToken,
  typeCode,
} from '../steps';

const phone = drivers.certified;
/** As long as a password may be. */
const NEW_PASSWORD = 'a-password-of-thirty-character';

test.beforeEach(({ page }) => page.clock.install());

async function change(page: Page, oldPassword: string, newPassword: string) {
  await page.getByLabel(/旧\s+密\s+码/).fill(oldPassword);
  await input(page, '请输入新密码').fill(newPassword);
  await input(page, '请再次确认新密码').fill(newPassword);
  await press(page, '确定');
}

test('a forgotten password is reset with an SMS code', async ({ page, open, platform, toast }) => {
  await open();
  await goToLogin(page);
  await input(page, '请输入登录手机号').fill(phone);
  await button(page, '忘记密码').click();
  await expect(input(page, '请输入手机号')).toHaveValue(phone);
  const code = await receiveCode(page, platform);
  await typeCode(page, '000000');
  await input(page, '请输入新密码').fill(NEW_PASSWORD);
  await input(page, '请再次确认您的新密码').fill(NEW_PASSWORD);
  await press(page, '确定');
  await expect(toast).toContainText('验证码错误或已过期');

  await typeCode(page, code);
  await press(page, '确定');
  await expect(toast).toContainText('修改密码成功');
  await logIn(page, phone, PASSWORD);
  await expect(toast).toContainText('账号或密码错误');
  await logIn(page, phone, NEW_PASSWORD);
  await expectLoggedIn(page, phone);
});

test('a code that did not go out can be asked for again at once', async ({ page, open, platform, toast }) => {
  await open();
  await goToLogin(page);
  await input(page, '请输入登录手机号').fill(phone);
  await button(page, '忘记密码').click();
  await expect(input(page, '请输入手机号')).toHaveValue(phone);
  platform.state.switches.add({ path: 'SendVerifyCode', answer: 500, once: true });
  await button(page, '获取验证码').click();
  await expect(toast).toBeVisible();
  await expect(button(page, '获取验证码')).toBeEnabled();
  await page.clock.fastForward(2000);
  await receiveCode(page, platform);
  await expect(page.getByRole('button', { name: /s后重新获取/ })).toBeDisabled();
});

test('a driver changes his password and logs in with the new one', async ({ page, open, toast }) => {
  await open('/', { as: phone });
  await expectLoggedIn(page, phone);
  await openSettings(page);
  await button(page, '修改密码').click();
  await change(page, 'wrong', NEW_PASSWORD);
  await expect(toast).toContainText('旧密码错误');
  await page.clock.fastForward(60_000);
  await expect(toast).toBeVisible();
  await input(page, '请输入新密码').click();
  await expect(toast).toBeHidden();
  await expect(input(page, '请输入新密码')).toHaveValue(NEW_PASSWORD);
  await change(page, PASSWORD, 'short');
  await expect(toast).toContainText('密码不能少于6位');

  await loseRequest(page, 'UpdateAccountPwd');
  await change(page, PASSWORD, NEW_PASSWORD);
  await expect(toast).toContainText('无法确认新密码是否已生效');
  await change(page, PASSWORD, NEW_PASSWORD);
  await expect(toast).toContainText('修改成功！');
  expect(await storedToken(page)).toBeNull();
  await logIn(page, phone, NEW_PASSWORD);
  await expectLoggedIn(page, phone);
});

test('a change that succeeds after the driver has gone back is told, and logs him out', async ({
  page,
  open,
  platform,
  toast,
}) => {
  await open('/', { as: phone });
  await expectLoggedIn(page, phone);
  await openSettings(page);
  await button(page, '修改密码').click();
  platform.state.switches.add({ path: 'UpdateAccountPwd', wait: 1500 });
  await change(page, PASSWORD, NEW_PASSWORD);
  await button(page, '返回').click();
  await expect(toast).toContainText('修改成功！');
  expect(await storedToken(page)).toBeNull();
});

test.describe('an expired password', () => {
  test.beforeEach(async ({ page, open }) => {
    await open();
    await goToLogin(page);
    await logIn(page, drivers.passwordExpired);
    await button(page, '确定').click();
  });

  test('leads to the change and back to the login, also after a time in the background', async ({ page, toast }) => {
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await change(page, PASSWORD, NEW_PASSWORD);
    await expect(toast).toContainText('修改成功！');
    await logIn(page, drivers.passwordExpired, NEW_PASSWORD);
    await expectLoggedIn(page, drivers.passwordExpired);
  });

  test('leaves no token when the driver turns back and skips', async ({ page }) => {
    await expect(input(page, '请输入新密码')).toBeVisible();
    await button(page, '返回').click();
    await button(page, '跳过').click();
    await goToLogin(page);
  });

  test('leaves no token when the client is ended half-way', async ({ page }) => {
    await expect(input(page, '请输入新密码')).toBeVisible();
    await page.reload();
    await goToLogin(page);
  });
});
