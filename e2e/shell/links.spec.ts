import type { Page } from '@playwright/test';
import { drivers, type Visit } from '../client';
import { expect, test } from '../fixtures';
import { follow, heading, mineTab, openSettings } from '../steps';

const GOODS = '/findGoods?id=scramble-1';
const INVITATION = '/register?promotionCode=13800000004';

const pages = {
  goods: (page: Page) => page.getByRole('heading', { name: '计划详情' }),
  login: (page: Page) => page.getByRole('button', { name: '登录', exact: true }),
  registration: (page: Page) => page.locator('input[value="13800000004"]'),
  home: (page: Page) => page.getByRole('tab', { name: '接单' }),
};

const cases: [who: string, Visit, link: string, ends: keyof typeof pages][] = [
  ['a driver', { as: drivers.certified }, GOODS, 'goods'],
  ['a guest', {}, GOODS, 'login'],
  ['a driver', { as: drivers.certified }, INVITATION, 'home'],
  ['a guest', {}, INVITATION, 'registration'],
];

for (const [who, visit, link, ends] of cases) {
  test(`${link} at a cold start takes ${who} past the advert to ${ends}`, async ({ page, open, platform }) => {
    platform.state.settings.driver.IsOpenAdvertise = 'True';
    await open(link, visit);
    await expect(pages[ends](page)).toBeVisible();
    // The link has opened its page, and does not open it again.
    platform.state.settings.driver.IsOpenAdvertise = 'False';
    await page.reload();
    await expect(pages.home(page)).toBeVisible();
  });

  if (ends === 'home') continue;

  test(`${link} twice while running takes ${who} to ${ends}, once`, async ({ page, open }) => {
    await open('/', visit);
    await expect(pages.home(page)).toBeVisible();
    await follow(page, link);
    await expect(pages[ends](page)).toBeVisible();
    await follow(page, link);
    await page.getByRole('button', { name: ends === 'login' ? '跳过' : '返回' }).click();
    await expect(pages.home(page)).toBeVisible();
  });
}

test('a waybill under way does not cover the goods of a link', async ({ page, open }) => {
  const found = page.waitForResponse(/GetEnterPriseReporting/);
  await open(GOODS, { as: drivers.onTheRoad });
  await found;
  await expect(pages.goods(page)).toBeVisible();
});

test('a `#` that is no link leaves the back button working', async ({ page, open }) => {
  await open('/#share');
  await page.getByRole('tab', { name: '任务' }).click();
  await expect(pages.login(page)).toBeVisible();
  await page.goBack();
  await expect(pages.home(page)).toBeVisible();

  await follow(page, INVITATION);
  await expect(pages.registration(page)).toBeVisible();
  for (const hash of ['#a', '#b', '#']) await page.evaluate((hash) => location.assign(hash), hash);
  await expect(page).toHaveURL('/');
  await expect(pages.registration(page)).toBeVisible();
  await page.goBack();
  await expect(pages.registration(page)).toBeHidden();
});

test('the back button works again before the next touch', async ({ page, open }) => {
  const browser = await page.context().newCDPSession(page);
  const steps = async () => (await browser.send('Page.getNavigationHistory')).entries.map(({ id }) => id);
  await open('/', { as: drivers.certified });
  await openSettings(page);
  const before = await steps();
  await page.goBack();
  await expect(heading(page, '设置')).toBeHidden();
  // The client must not add an entry to the history here. Otherwise the browser's own back button, which no test can
  // press, would skip all entries of the client.
  expect(await steps()).toEqual(before);
});

test('a browser that forgets to return once still leads back from the next page', async ({ page, open }) => {
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await openSettings(page);
  await page.evaluate(() => Object.assign(history, { forward() {} }));
  await page.goBack();
  await expect(heading(page, '设置')).toBeHidden();
  await page.clock.fastForward(3000);
  await openSettings(page);
  await page.goBack();
  await expect(heading(page, '设置')).toBeHidden();
  await expect(mineTab(page)).toBeVisible();
});

test('in a tab that it cannot leave, the back button goes on working', async ({ page, open }) => {
  await open('/', { as: drivers.certified });
  const [tab] = await Promise.all([page.waitForEvent('popup'), page.evaluate(() => void window.open('/'))]);
  await mineTab(tab).click();
  await tab.goBack();
  await expect(tab.getByText('再按一次退出应用')).toBeVisible();
  await tab.goBack();
  await openSettings(tab);
  await tab.goBack();
  await expect(heading(tab, '设置')).toBeHidden();
});
