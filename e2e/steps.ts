import type { Locator, Page } from '@playwright/test';
import testIds from '@/model/testIds.json';
import type { Platform } from '../server';
import { PASSWORD } from './client';
import { expect } from './fixtures';

/** Scenes below the top one stay in the page, hidden; a role finds only what is shown. */
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** A clock that the runner installs by itself begins in 1970, and sets back the time since the page was loaded. */
async function provideClock(page: Page) {
  const sinceLoad = await page.evaluate(() => ('__pwClock' in globalThis ? undefined : Math.ceil(performance.now())));
  if (sinceLoad === undefined) return;
  await page.clock.install({ time: Date.now() - sinceLoad });
  await page.clock.fastForward(sinceLoad);
}

/** Touches the refusal that lies over the title bar, if there is one. */
export async function answerRefusal(page: Page) {
  const refusal = page.getByTestId('refusal');
  // A touch before he can have read it does not count.
  await expect(async () => {
    if (await refusal.isVisible()) await refusal.click({ timeout: 1000 });
    await expect(refusal).toHaveCount(0, { timeout: 500 });
  }).toPass();
  // Against the shield the runner would scroll a button about, and with it a page of tabs to its next tab.
  await expect(page.getByTestId('tapShield')).toHaveCount(0);
}

/** Takes his time as a driver does: a button ignores a quick second press, and the last message has gone by then. */
export async function press(page: Page, name: string) {
  await provideClock(page);
  await page.clock.fastForward(2000);
  await answerRefusal(page);
  await button(page, name).click();
}

/** A button ignores a quick second press, so it is pressed until that shows, or has gone. */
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

/** For a text that a scene below may hold too. */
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
  // What fails meanwhile is told over the button. On a busy machine a press may take longer, and work all the same.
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

/** Key by key, as a driver does: an input that loses its text would still pass on one that is filled in whole. */
export async function typeCode(page: Page, code: string) {
  const box = input(page, '请输入验证码');
  await box.clear();
  await box.pressSequentially(code);
  await expect(box).toHaveValue(code);
}

/** On the keypad of a pay password. */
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

/** When something is pushed to all drivers at once, this one asks first. To be called before he opens the client. */
export const isFirstInTurn = (page: Page) => page.addInitScript('Math.random = () => 0');

/** For so long that what is shown may be out of date, unless it is `brief`. */
export async function lookAway(page: Page, { isBrief = false } = {}) {
  await setHidden(page, true);
  if (!isBrief)
    // The clock goes on by a minute for the moment of his return.
    await page.evaluate(() => {
      const { now } = Date;
      Date.now = () => now() + 60_000;
      document.addEventListener('visibilitychange', () => Object.assign(Date, { now }), { once: true });
    });
  await setHidden(page, false);
}
