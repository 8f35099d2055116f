import type { Page } from '@playwright/test';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { button, expectLoggedIn, goToLogin, logIn, loginScreen, logOut, pressUntil, storedToken } from '../steps';

const comeToFront = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));

test.beforeEach(({ page }) => page.clock.install());

test('two tabs of a browser keep their drivers apart', async ({ page, context, open, platform }) => {
  test.slow();
  const other = await context.newPage();
  await open();
  await other.goto(platform.url);
  await goToLogin(other);
  await goToLogin(page);
  await logIn(page, drivers.certified);
  await expectLoggedIn(page, drivers.certified);
  await logIn(other, drivers.newcomer);
  await expectLoggedIn(other, drivers.newcomer);
  const token = await storedToken(other);

  // The stored record is fresh, but it is the other driver's.
  await Promise.all([page.waitForResponse(/GetUserInfo/), comeToFront(page)]);
  await expect(page.getByText(drivers.certified)).toBeVisible();
  await Promise.all([other.waitForResponse(/GetUserInfo/), other.reload()]);
  await expectLoggedIn(other, drivers.newcomer);

  platform.state.closeSessionsOf(drivers.certified);
  // Another request may be refused before the press, and lead to the login by itself.
  await pressUntil(page.getByRole('button', { name: /检查更新/ }), loginScreen(page));
  expect(await storedToken(page)).toBe(token);
  expect(await page.evaluate(() => localStorage.getItem('user_info'))).toContain(drivers.newcomer);

  await comeToFront(page);
  await button(page, '跳过').click();
  await goToLogin(page);
});

test('a driver whose token has run out leaves nothing of himself', async ({ page, open, platform }) => {
  await open('/', { as: drivers.certified });
  const stored = () => page.evaluate(() => localStorage.getItem('user_info'));
  await expect.poll(stored).toContain(drivers.certified);
  // An open client would hear that the session has ended, and forget the login before the next start.
  await page.goto('/dev');
  platform.state.closeSessionsOf(drivers.certified);
  await page.goto('/');
  await expect(loginScreen(page)).toBeVisible();
  await expect.poll(stored).toBeNull();
});

test('a driver logs out although the storage refuses, and stays out', async ({ page, open }) => {
  await open('/', { as: drivers.certified });
  await expectLoggedIn(page, drivers.certified);
  await page.route('**/LoginOut', (route) => route.abort());
  await page.evaluate(() => {
    Storage.prototype.removeItem = () => {
      throw new Error('refused');
    };
  });
  await logOut(page);

  await comeToFront(page);
  await button(page, '跳过').click();
  await goToLogin(page);
});
