import type { Page, Route } from '@playwright/test';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { hold } from '../network';
import { button, expectLoggedIn, goToLogin, input, logIn, loginScreen, mineTab, press } from '../steps';

const SCREEN = '**/ForgetPassword-*.js';
const CIPHER = '**/TextCipher-*.js';

const webPage = (route: Route) => route.fulfill({ contentType: 'text/html', body: '<!DOCTYPE html><p>Wi-Fi</p>' });
const openScreen = (page: Page) => press(page, '忘记密码');
const expectScreen = (page: Page) => expect(input(page, '请输入验证码')).toBeVisible();

/** Imitates a new release: the site's page names another script, and is also the answer for the file that is gone. */
async function releaseAnew(page: Page, gone: string) {
  const body = '<script src="/_expo/static/js/web/index-0123456789abcdef.js" defer></script>';
  for (const address of ['/', gone])
    await page.route(address, (route) =>
      route.request().isNavigationRequest() ? route.continue() : route.fulfill({ contentType: 'text/html', body }),
    );
}

test.beforeEach(async ({ page, open }) => {
  await page.clock.install();
  await open();
});

test.describe("a screen's code", () => {
  test.beforeEach(({ page }) => goToLogin(page));

  test('that the line loses once comes all the same', async ({ page }) => {
    await page.route(SCREEN, (route) => route.abort(), { times: 1 });
    await openScreen(page);
    await expectScreen(page);
  });

  test('that a dead zone has kept away comes once there is a network again', async ({ page, context }) => {
    await context.setOffline(true);
    await openScreen(page);
    await expect(page.getByText('网络连接失败')).toBeVisible();
    await context.setOffline(false);
    await expectScreen(page);
  });

  test('is asked for anew at a press, though an older try for one of its files is yet to fail', async ({ page }) => {
    const lastTry = await hold(page, '/CommonRow-');
    await page.route('**/CommonRow-*.js', (route) => route.abort(), { times: 1 });
    await page.route(SCREEN, (route) => route.abort(), { times: 2 });
    await openScreen(page);
    await lastTry.started;
    await press(page, '重试');
    await expect(page.getByRole('progressbar')).toBeVisible();
    await lastTry.fail();
    await expectScreen(page);
  });

  test('that was answered with a web page is asked for again', async ({ page }) => {
    await page.route(SCREEN, webPage, { times: 2 });
    await openScreen(page);
    await expect(page.getByText('网络连接失败')).toBeVisible();
    await press(page, '重试');
    await expectScreen(page);
  });

  test('that has gone with a release leads to the new one', async ({ page }) => {
    await releaseAnew(page, SCREEN);
    await openScreen(page);
    await expect(page.getByText('发现新版本')).toBeVisible();
    await Promise.all([page.waitForEvent('load'), press(page, '立即更新')]);
  });

  test('that hangs can be left, is broken off, and comes to whoever has opened it again', async ({ page }) => {
    await page.route(SCREEN, () => {}, { times: 1 });
    await openScreen(page);
    await expect(loginScreen(page)).toBeHidden();
    await press(page, '返回');
    await openScreen(page);
    await expect(page.getByRole('progressbar')).toBeVisible();
    await Promise.all([page.waitForEvent('requestfailed'), page.clock.fastForward(20_000)]);
    await expectScreen(page);
  });

  test('that throws is reported once, and not blamed on the network', async ({ page }) => {
    const reports: string[] = [];
    page.on('console', (message) => message.text().includes('[crash report]') && reports.push(message.text()));
    await page.route(SCREEN, async (route) => {
      const code = await (await route.fetch()).text();
      await route.fulfill({ body: code.replace('{', '{throw Error("broken");') });
    });
    for (let visit = 0; visit < 2; visit++) {
      await openScreen(page);
      await expect(page.getByText('哎，系统开了个小差~')).toBeVisible();
      await press(page, '返回');
    }
    expect(reports).toEqual([expect.stringContaining('Error: broken')]);
  });
});

test('a script that gets into the page does not run, and a screen that comes late opens', async ({
  page,
  uncaught,
}) => {
  const hasRun = await page.evaluate(() => {
    document.body.append(Object.assign(document.createElement('script'), { text: 'globalThis.hasRun = true' }));
    return 'hasRun' in globalThis;
  });
  expect(hasRun).toBe(false);
  await goToLogin(page);
  await openScreen(page);
  await expectScreen(page);
  uncaught.length = 0;
});

test('the other tabs are fetched once the first stands', async ({ page }) => {
  await Promise.all([page.waitForResponse('**/MineScreen-*.js'), page.reload()]);
  await page.route('**/MineScreen-*.js', (route) => route.abort());
  await mineTab(page).click();
  await expect(page.getByRole('button', { name: /司机认证/ })).toBeVisible();
});

test.describe('the cipher', () => {
  test('comes with the login screen; without it a login says so, and the next one succeeds', async ({
    page,
    toast,
  }) => {
    await page.route(CIPHER, (route) => route.abort());
    await Promise.all([page.waitForEvent('requestfailed'), goToLogin(page)]);
    await logIn(page, drivers.certified);
    await expect(toast).toContainText('网络连接失败');
    await page.unrouteAll();
    await press(page, '登录');
    await expectLoggedIn(page, drivers.certified);
  });

  test('that has gone with a release leads to the new one', async ({ page }) => {
    await releaseAnew(page, CIPHER);
    await goToLogin(page);
    await logIn(page, drivers.certified);
    await expect(button(page, '立即更新')).toBeVisible();
    await Promise.all([page.waitForEvent('load'), press(page, '立即更新')]);
  });
});
