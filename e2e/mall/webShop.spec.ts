import type { Page } from '@playwright/test';
import { driverOf, drivers } from '../client';
import { expect, test } from '../fixtures';
import { navigate } from '../inside';
import { hold, holdAnswer } from '../network';
import { button, dialog, heading, logIn, logOut, press, tab } from '../steps';
import { goToMall } from './steps';

const shop = (page: Page) => page.frameLocator('iframe[title="商城"]');

test.beforeEach(async ({ page, open, platform }) => {
  platform.state.settings.mall = 'OldMall';
  await page.clock.install();
  await open('/', { as: drivers.certified });
});

test("the next driver gets his own shop, also when the last one's answer comes late", async ({ page, platform }) => {
  const welcome = (phone: string) => shop(page).getByText(`欢迎您，${driverOf(platform, phone).user.personName}`);
  await goToMall(page);
  await expect(welcome(drivers.certified)).toBeVisible();

  const late = holdAnswer(page, /AutoLogin/);
  await tab(page, '接单').click();
  await page.clock.fastForward(1000);
  await goToMall(page);
  const deliver = await late;
  await logOut(page);
  await logIn(page, drivers.teamLeader);
  await goToMall(page);
  await expect(welcome(drivers.teamLeader)).toBeVisible();
  const address = await page.locator('iframe').getAttribute('src');
  await deliver();
  await page.clock.runFor(1000);
  await expect(page.locator('iframe')).toHaveAttribute('src', address ?? '');
});

test('back goes back inside the shop only while it is seen, and the shop closes no scene', async ({ page }) => {
  await goToMall(page);
  await shop(page).getByText('查看购物车').click();
  await expect(shop(page).getByText('关闭页面')).toBeVisible();
  await navigate(page, 'push', 'MyOrder');
  await expect(heading(page, '我的订单')).toBeVisible();
  await shop(page).getByText('关闭页面').dispatchEvent('click');
  await button(page, '返回').focus();
  await page.keyboard.press('Escape');
  await expect(shop(page).getByText('关闭页面')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(shop(page).getByText('查看购物车')).toBeVisible();
});

test('the shop asks for its address also when it is opened by itself', async ({ page }) => {
  await navigate(page, 'push', 'ShopScreen');
  await expect(shop(page).getByText('查看购物车')).toBeVisible();
});

test('an address that is no web page is refused, and the driver may ask again', async ({ page, platform }) => {
  const answer = { json: { success: true, result: 'data:text/html,shop' } };
  const mend = platform.state.switches.add({ path: 'AutoLogin', answer });
  await goToMall(page);
  await expect(dialog(page)).toContainText('商城页面请求失败');
  await page.keyboard.press('Escape');
  await press(page, '重试');
  await expect.poll(() => platform.state.requestsTo('AutoLogin').length).toBe(2);
  await press(page, '取消');
  await expect(page.locator('iframe')).toHaveCount(0);

  mend();
  const late = await hold(page, 'AutoLogin');
  await press(page, '加载失败，点击重试');
  await expect(page.getByRole('progressbar')).toBeVisible();
  await late.arrive();
  await expect(shop(page).getByText('查看购物车')).toBeVisible();
});
