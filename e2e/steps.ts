import type { Locator, Page } from '@playwright/test';
import testIds from '@/model/testIds.json';
import type { Platform } from '../server';
import { PASSWORD } from './client';
import { expect } from './fixtures';

/** Scenes below the top one stay in the page, hidden; a role finds only what is shown. */
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** A clock that Playwright installs by itself begins in 1970 and restarts `performance.now()`. This one does not. */
async function provideClock(page: Page) {
  const sinceLoad = await page.evaluate(() => ('__pwClock' in globalThis ? undefined : Math.ceil(performance.now())));
  if (sinceLoad === undefined) return;
  await page.clock.install({ time: Date.now() - sinceLoad });
  await page.clock.fastForward(sinceLoad);
}

/** Touches the refusal that lies over the title bar, if there is one. */
export async function answerRefusal(page: Page) {
  const refusal = page.getByTestId('refusal');
  // The message ignores a touch that comes before the driver can have read it.
  await expect(async () => {
    if (await refusal.isVisible()) await refusal.click({ timeout: 1000 });
    await expect(refusal).toHaveCount(0, { timeout: 500 });
  }).toPass();
  // While the shield covers a button, Playwright scrolls to uncover it, and may swipe a page of tabs to the next tab.
  await expect(page.getByTestId('tapShield')).toHaveCount(0);
}

/** Lets two seconds pass before the press: a button ignores a quick second one, and the last message must be gone. */
export async function press(page: Page, name: string) {
  await provideClock(page);
  await page.clock.fastForward(2000);
  await answerRefusal(page);
  await button(page, name).click();
}

/** Presses again and again until the goal is shown, or has gone, since a button ignores a quick second press. */
export const pressUntil = (target: Locator, goal: Locator, state: 'visible' | 'hidden' = 'visible') =>
  expect(async () => {
    if ((await goal.isVisible()) !== (state === 'visible')) await target.click({ timeout: 2000 });
    await goal.waitFor({ state, timeout: 700 });
  }).toPass();

export const input = (page: Page, placeholder: string) =>
  page.getByPlaceholder(placeholder, { exact: true }).filter({ visible: true });

export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

export const dialog = (page: Page) => page.getByRole('dialog');

export const tab = (page: Page, name: string) => page.getByRole('tab', { name });

export const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

/** A row of a form or a menu, by the start of its label. */
export const row = (page: Page, label: string) => page.getByRole('button', { name: new RegExp(`^${label}`) });

/** For a text that a hidden scene below the top one may also contain. */
export const shown = (page: Page, text: string) => page.getByText(text).filter({ visible: true });

/** A card of a list or a line of facts, by a text that it holds. */
export const listItem = (page: Page, text: string) => page.getByRole('listitem').filter({ hasText: text });

export async function goBack(page: Page) {
  await answerRefusal(page);
  await button(page, '返回').click();
}

export const loginScreen = (page: Page) => page.getByTestId(testIds.TestLogin.loginPage);

export const mineTab = (page: Page) => page.getByTestId(testIds.TestTabbar.mineTab);

export const storedToken = (page: Page) => page.evaluate(() => localStorage.getItem('Admin-Token'));

/** From the main screen, as a visitor who is not logged in. */
export async function goToLogin(page: Page) {
  await page.getByTestId(testIds.TestTabbar.taskTab).click();
  await expect(loginScreen(page)).toBeVisible();
}

export async function logIn(page: Page, phone: string, password = PASSWORD) {
  await input(page, '请输入登录手机号').fill(phone);
  await input(page, '请输入密码').fill(password);
  await page.getByRole('checkbox').check();
  await press(page, '登录');
}

export async function expectLoggedIn(page: Page, phone: string) {
  await expect(loginScreen(page)).toHaveCount(0);
  await mineTab(page).click();
  await expect(page.getByText(phone)).toBeVisible();
}

/** From the main screen. */
export async function openSettings(page: Page) {
  await mineTab(page).click();
  const title = heading(page, '设置');
  // An error message may cover the button. On a busy machine a press may time out here, and still have worked.
  await expect(async () => {
    await answerRefusal(page);
    if (!(await title.isVisible())) await button(page, '设置').click({ timeout: 1000 });
  }).toPass();
  await expect(title).toBeVisible();
}

/** From the main screen. */
export async function logOut(page: Page) {
  await openSettings(page);
  await button(page, '退出登录').click();
  await button(page, '确定').click();
  await expect(loginScreen(page)).toBeVisible();
}

/** Types key by key, as a driver does: filled in at once, an input that loses its text between two keys would pass. */
export async function typeCode(page: Page, code: string) {
  const box = input(page, '请输入验证码');
  await box.clear();
  await box.pressSequentially(code);
  await expect(box).toHaveValue(code);
}

/** Presses the keys of the pay password's keypad. */
export async function typePayPassword(page: Page, digits: string) {
  for (const digit of digits) await button(page, digit).click();
}

/** Asks for an SMS code and gives the one that the platform has sent. */
export async function receiveCode(page: Page, platform: Platform) {
  const { sent } = platform.state.smsCodes;
  const before = sent.length;
  await button(page, '获取验证码').click();
  await expect.poll(() => sent.length).toBe(before + 1);
  return sent[before]?.code ?? '';
}

/** A link that reaches the running client. */
export const follow = (page: Page, link: string) =>
  page.evaluate((link) => {
    location.hash = link;
  }, link);

/** Scrolls a list on, page after page, until the other row is on the screen. */
export async function scrollOn(from: Locator, to: Locator) {
  await from.hover();
  await expect(async () => {
    await to.page().mouse.wheel(0, 3000);
    await expect(to).toBeInViewport({ timeout: 300 });
  }).toPass();
}

/** The driver turns to another app, or comes back. */
export const setHidden = (page: Page, isHidden: boolean) =>
  page.evaluate((isHidden) => {
    Object.defineProperty(document, 'visibilityState', { value: isHidden ? 'hidden' : 'visible', configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, isHidden);

/**
 * After a push to all drivers each client waits for a random time before its request: this one does not wait.
 * To be called before the client is opened.
 */
export const isFirstInTurn = (page: Page) => page.addInitScript('Math.random = () => 0');

/** The driver uses another app: for so long that what the client shows may be out of date, or only for a moment. */
export async function lookAway(page: Page, { isBrief = false } = {}) {
  await setHidden(page, true);
  if (!isBrief)
    // At the moment of his return the clock is a minute ahead.
    await page.evaluate(() => {
      const { now } = Date;
      Date.now = () => now() + 60_000;
      document.addEventListener('visibilitychange', () => Object.assign(Date, { now }), { once: true });
    });
  await setHidden(page, false);
}
