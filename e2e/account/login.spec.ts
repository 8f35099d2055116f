import type { Page } from '@playwright/test';
import type { Platform } from '../../server';
import type { SwitchAnswer } from '../../server/switches';
import { drivers, PASSWORD } from '../client';
import { expect, test } from '../fixtures';
import { compose } from '../keyboard';
import {
  button,
  expectLoggedIn,
  goToLogin,
  input,
  logIn,
  loginScreen,
  logOut,
  mineTab,
  press,
  receiveCode,
  storedToken,
} from '../steps';

const phone = drivers.certified;

test.beforeEach(({ page }) => page.clock.install());

test.describe('a visitor', () => {
  test.beforeEach(async ({ page, open }) => {
    await open();
    await goToLogin(page);
  });

  test('logs in with his password once he has agreed and got it right', async ({ page, platform, toast }) => {
    await press(page, '登录');
    await expect(toast).toContainText('请先同意隐私协议');
    await logIn(page, phone, '');
    await expect(toast).toContainText('请输入登录密码!');
    expect(platform.state.requestsTo('PostLogin')).toEqual([]);

    await logIn(page, phone, 'wrong');
    await expect(toast).toContainText('账号或密码错误');
    await button(page, '显示密码').click();
    await expect(input(page, '请输入密码')).toHaveValue('wrong');
    await expect(input(page, '请输入密码')).not.toHaveAttribute('type', 'password');

    await logIn(page, phone);
    await expect(toast).toContainText('登录成功');
    await expectLoggedIn(page, phone);
    // The records that are the same for everybody were loaded at the start, and not again after the login.
    for (const record of ['GetDriverSetting', 'GetAppInfo', 'GetFormatSetting', 'GetSysConfig', 'GetVersion'])
      expect(platform.state.requestsTo(record)).toHaveLength(1);
    await page.reload();
    await expectLoggedIn(page, phone);
  });

  test('logs in with a phone number that he speaks, and a password that a Chinese keyboard composes', async ({
    page,
    toast,
  }) => {
    await logIn(page, phone, 'wrong');
    await expect(toast).toContainText('账号或密码错误');
    await input(page, '请输入登录手机号').clear();
    // Voice input writes what it has heard so far, and at the end the whole number once more.
    await compose(page, phone, phone);
    await button(page, '显示密码').click();
    await input(page, '请输入密码').clear();
    await compose(page, 'or\u2006vi\u2006k', 'or\u2006vi\u2006k');
    await page.keyboard.type('123');
    await press(page, '登录');
    await expectLoggedIn(page, phone);
  });

  test('logs in with an SMS code; a wrong one is refused', async ({ page, platform, toast }) => {
    await page.getByRole('tab', { name: '验证码登录' }).click();
    await page.getByRole('checkbox').check();
    await button(page, '获取验证码').click();
    await expect(toast).toContainText('请输入正确的手机号');
    await input(page, '请输入登录手机号').fill('+86 138 0000 0001');
    await expect(input(page, '请输入登录手机号')).not.toBeFocused();
    await expect(input(page, '请输入登录手机号')).toHaveValue(phone);
    const code = await receiveCode(page, platform);
    for (const name of ['密码登录', '验证码登录']) await page.getByRole('tab', { name }).click();
    await expect(page.getByRole('button', { name: /\d+s后重新获取/ })).toBeDisabled();

    await input(page, '请输入验证码').fill('000000');
    await press(page, '登录');
    await expect(toast).toContainText('验证码错误或已过期');
    await expect(input(page, '请输入验证码')).toHaveValue('000000');

    // An iPhone may fill in the code twice.
    await input(page, '请输入验证码').fill(code + code);
    await expect(input(page, '请输入验证码')).toHaveValue(code);
    await press(page, '登录');
    await expectLoggedIn(page, phone);
  });

  test('is told when he has had too many codes, and may ask again', async ({ page, platform, toast }) => {
    platform.state.settings.smsPerDay = 0;
    await page.getByRole('tab', { name: '验证码登录' }).click();
    await input(page, '请输入登录手机号').fill(phone);
    await button(page, '获取验证码').click();
    await expect(toast).toContainText('当日短信验证码发送已达上限');
    await expect(button(page, '获取验证码')).toBeEnabled();
  });

  test('may keep an expired password', async ({ page }) => {
    await logIn(page, drivers.passwordExpired);
    await expect(page.getByText('您的密码已到期,请修改密码登录')).toBeVisible();
    await button(page, '取消').click();
    await expectLoggedIn(page, drivers.passwordExpired);
  });

  test('is told that there is no network, and logs in when it is back', async ({ page, context, toast, loading }) => {
    await context.setOffline(true);
    await logIn(page, phone);
    await expect(toast).toContainText('网络');
    await expect(loading).toBeHidden();
    await context.setOffline(false);
    await press(page, '登录');
    await expectLoggedIn(page, phone);
  });

  test('is not kept waiting by an answer that begins and never ends', async ({ page, platform, toast, loading }) => {
    platform.state.switches.add({ path: 'PostLogin', answer: 'half', once: true });
    await Promise.all([page.waitForResponse(/PostLogin/), logIn(page, phone)]);
    await page.clock.fastForward(8000);
    await expect(toast).toContainText('请求超时');
    await expect(loading).toBeHidden();
    await press(page, '登录');
    await expectLoggedIn(page, phone);
  });

  const brokenAnswers: [path: string, answer: SwitchAnswer, message: string][] = [
    ['PostLogin', 'html', '出了一点小状况'],
    ['PostLogin', 400, '提交的内容有误'],
    ['PostLogin', { json: { success: true, result: null } }, '出了一点小状况'],
  ];
  for (const [path, answer, message] of brokenAnswers) {
    test(`tries again after ${path} has answered ${JSON.stringify(answer)}`, async ({
      page,
      platform,
      toast,
      loading,
    }) => {
      platform.state.switches.add({ path, answer, once: true });
      await logIn(page, phone);
      await expect(toast).toContainText(message);
      await expect(loading).toBeHidden();
      await press(page, '登录');
      await expectLoggedIn(page, phone);
    });
  }

  test('waits for the whole of a slow login, and is nobody when he skips it', async ({ page, platform, loading }) => {
    platform.state.switches.add({ path: 'GetUserInfo', answer: 'nothing', once: true });
    await logIn(page, phone);
    await expect.poll(() => platform.state.requestsTo('GetUserInfo')).toHaveLength(1);
    await expect(loading).toHaveText('正在登录···');
    await expect(button(page, '登录')).toBeDisabled();

    await button(page, '跳过').click();
    await expect(loading).toBeHidden({ timeout: 2000 });
    await goToLogin(page);
    await logIn(page, drivers.newcomer);
    await expectLoggedIn(page, drivers.newcomer);
  });

  test('sees the addresses of the servers with the pair for developers', async ({ page, platform, toast }) => {
    await logIn(page, '10000000000', 'addresses');
    await button(page, '复制').click();
    await expect(toast).toContainText(`appApi地址：server:${platform.url}`);
    expect(platform.state.requestsTo('PostLogin')).toEqual([]);
  });
});

for (const { setting, title, hasPassword, hasCode } of [
  { setting: '0', title: '密码登录', hasPassword: true, hasCode: false },
  { setting: '1', title: '密码及验证码登录', hasPassword: true, hasCode: true },
  { setting: '2', title: '验证码登录', hasPassword: false, hasCode: true },
] as const) {
  test(`the platform's setting ${setting} asks for ${title} only`, async ({ page, open, platform }) => {
    platform.state.settings.loginValidType = setting;
    await open();
    await goToLogin(page);
    await expect(loginScreen(page).getByRole('tab')).toHaveCount(0);
    await expect(page.getByText(title, { exact: true })).toBeVisible();
    await expect(input(page, '请输入密码')).toBeVisible({ visible: hasPassword });
    await expect(button(page, '忘记密码')).toBeVisible({ visible: hasPassword });
    await expect(input(page, '请输入验证码')).toBeVisible({ visible: hasCode });

    await input(page, '请输入登录手机号').fill(phone);
    if (hasPassword) await input(page, '请输入密码').fill(PASSWORD);
    if (hasCode) await input(page, '请输入验证码').fill(await receiveCode(page, platform));
    await page.getByRole('checkbox').check();
    await press(page, '登录');
    await expectLoggedIn(page, phone);
  });
}

const waysOut: Record<string, (page: Page, platform: Platform) => Promise<void>> = {
  'a log-out that the platform answers late': async (page, platform) => {
    platform.state.switches.add({ path: 'LoginOut', wait: 1500, answer: 401 });
    await logOut(page);
  },
  'a refused token': async (page, platform) => {
    platform.state.switches.add({ path: 'GetDriverSetting', answer: 401, once: true });
    await page.getByRole('button', { name: /检查更新/ }).click();
  },
  'a forced log-out': async (page, platform) => {
    platform.forceLogout(phone);
    await button(page, '确定').click();
  },
};

for (const [name, leave] of Object.entries(waysOut)) {
  test(`${name} leads to a login screen that works`, async ({ page, open, platform }) => {
    await open('/', { as: phone });
    await expectLoggedIn(page, phone);
    await platform.hub.connected(phone);
    await leave(page, platform);
    await expect(input(page, '请输入登录手机号')).toHaveValue(phone);
    await expect(mineTab(page)).toHaveCount(0);
    expect(await storedToken(page)).toBeNull();

    await logIn(page, drivers.newcomer);
    await expect.poll(() => platform.state.requestsTo('LoginOut').every(({ status }) => status)).toBe(true);
    await expectLoggedIn(page, drivers.newcomer);
    await expect(page.getByRole('button', { name: /司机认证.*未认证/ })).toBeVisible();
  });
}
