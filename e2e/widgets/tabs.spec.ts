import type { Page } from '@playwright/test';
import { dragFinger } from '../finger';
import { expect, test } from '../fixtures';
import { tab } from '../steps';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/** For each tab that is drawn, how often it has reloaded. */
const drawn = (page: Page) => page.getByTestId('reported');
const swipe = (page: Page, distance: number, rest = 0) =>
  dragFinger(page.getByRole('tabpanel'), distance, { isSideways: true, rest });

async function expectSelected(page: Page, name: string) {
  await expect(page.getByRole('tab', { selected: true })).toContainText(name);
  await expect(button(page, `${name} 1`)).toBeInViewport({ ratio: 0.99 });
}

test.beforeEach(async ({ page, open }) => {
  await open('/dev/widgets/tabs');
  await expectSelected(page, '已完结');
});

test('a tab is drawn when it is first selected, stays, and reloads only while it is seen', async ({ page }) => {
  await expect(tab(page, '待开票')).toHaveText('待开票99');
  await expect(drawn(page)).toHaveText(['"已完结: 0"', '"待开票: 0"']);
  await button(page, 'event').tap();
  await expect(drawn(page)).toHaveText(['"已完结: 1"', '"待开票: 0"']);
  await tab(page, '待报销').tap();
  await expectSelected(page, '待报销');
  await expect(drawn(page)).toHaveText(['"已完结: 1"', '"待开票: 0"', '"待报销: 0"']);
  await tab(page, '待开票').tap();
  await expect(drawn(page)).toHaveText(['"已完结: 1"', '"待开票: 1"', '"待报销: 0"']);
});

test('a swipe goes to the next tab and presses no row; a short drag springs back', async ({ page, toast }) => {
  await swipe(page, -60, 500);
  await expectSelected(page, '已完结');
  await swipe(page, -250);
  await expectSelected(page, '待开票');
  await swipe(page, 250);
  await expectSelected(page, '已完结');
  await expect(toast).toHaveCount(0);
  await expect(drawn(page)).toHaveCount(2);
});

test('the selected tab is shown in a window of another size, and when it was chosen out of sight', async ({ page }) => {
  await tab(page, '待开票').tap();
  await page.setViewportSize({ width: 260, height: 600 });
  await expectSelected(page, '待开票');

  await button(page, 'first tab, while away').tap();
  await expect(page.getByRole('heading', { name: 'widgets/toasts' })).toBeVisible();
  await expect(drawn(page).filter({ hasText: '已接受' })).toBeAttached();
  await button(page, '返回').tap();
  await expectSelected(page, '已接受');
});

test('the first tab is shown in Safari, too', async ({ page }) => {
  // Safari may ignore a call that scrolls back to the first tab.
  await page.evaluate(() => {
    const { scroll } = Element.prototype;
    Element.prototype.scroll = function (options) {
      if (Object(options).left > 0) Reflect.apply(scroll, this, [options]);
    };
  });
  await tab(page, '已接受').tap();
  await expectSelected(page, '已接受');
});

test('a tab stays selected when its page is covered before the scrolling has come to rest', async ({ page, open }) => {
  await page.clock.install();
  await open('/');
  const history = tab(page, '历史');
  await expect(history).toBeVisible();
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 2000);
  await history.tap();
  await expect(page.getByRole('tabpanel')).toBeInViewport({ ratio: 0.99 });
  await tab(page, '我的').tap();
  await page.clock.runFor(500);
  await page.clock.resume();
  await tab(page, '接单').tap();
  await expect(history).toHaveAttribute('aria-selected', 'true');
});
