import type { Page } from '@playwright/test';
import type { Platform } from '../../server';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { button, expectLoggedIn, goToLogin, input, loginScreen, logOut, press, receiveCode, typeCode } from '../steps';

test.beforeEach(({ page }) => page.clock.install());

/** Presses what leads to WeChat, and lets its stand-in answer. */
async function throughWeChat(page: Page, opener: string, answer: string) {
  await press(page, opener);
  await button(page, answer).click();
}

async function fillInBinding(page: Page, platform: Platform, phone: string) {
  await throughWeChat(page, '微信登录', 'A new user');
  await input(page, '请输入手机号').fill(phone);
  const code = await receiveCode(page, platform);
  await typeCode(page, code);
  await page.getByRole('checkbox').check();
  return code;
}

test.describe('signing in', () => {
  test.beforeEach(async ({ page, open }) => {
    await open();
    await goToLogin(page);
  });

  test('takes only an answer to its own request, and only with an open id', async ({ page, platform, toast }) => {
    await throughWeChat(page, '微信登录', 'An answer to another request');
    const json = { success: true, result: { haveUser: false } };
    platform.state.switches.add({ path: 'GetWxOpenId', answer: { json }, once: true });
    await throughWeChat(page, '微信登录', 'A new user');
    await expect(toast).toContainText('获取失败');
    expect(platform.state.requestsTo('GetWxOpenId')).toHaveLength(1);

    await throughWeChat(page, '微信登录', 'A user with an account');
    await expect(toast).toContainText('登录成功');
    expect(platform.state.requestsTo('GetUserInfo')).toHaveLength(1);
    await expectLoggedIn(page, drivers.certified);
  });

  test('binds a phone to a new user, who then needs no code', async ({ page, platform, toast }) => {
    const code = await fillInBinding(page, platform, drivers.newcomer);
    await typeCode(page, '000000');
    await press(page, '完成绑定');
    await expect(toast).toContainText('验证码错误或已过期');
    await typeCode(page, code);
    await press(page, '完成绑定');
    await expectLoggedIn(page, drivers.newcomer);

    await logOut(page);
    await throughWeChat(page, '微信登录', 'A new user');
    await expectLoggedIn(page, drivers.newcomer);
  });

  test('asks about a password that the binding finds expired', async ({ page, platform }) => {
    await fillInBinding(page, platform, drivers.passwordExpired);
    await press(page, '完成绑定');
    await expect(page.getByRole('dialog')).toContainText('您的密码已到期');
    await button(page, '取消').click();
    await expectLoggedIn(page, drivers.passwordExpired);
  });

  test('leaves no token when the driver turns back during the binding', async ({ page, platform }) => {
    platform.state.switches.add({ path: 'GetUserInfo', answer: 'nothing' });
    await fillInBinding(page, platform, drivers.newcomer);
    await press(page, '完成绑定');
    await expect.poll(() => platform.state.requestsTo('GetUserInfo')).toHaveLength(1);
    await button(page, '返回').click();
    await goToLogin(page);
  });
});

test('a binding with nothing below it leads back to the login', async ({ page, open }) => {
  await open('/findGoods?id=scramble-1');
  for (const goBack of [() => button(page, '返回').click(), () => page.keyboard.press('Escape')]) {
    await throughWeChat(page, '微信登录', 'A new user');
    await expect(button(page, '完成绑定')).toBeVisible();
    await goBack();
    await expect(loginScreen(page)).toBeVisible();
  }
});
