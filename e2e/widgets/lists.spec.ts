import type { Page } from '@playwright/test';
import { dragFinger } from '../finger';
import { expect, test } from '../fixtures';
import { expectWheels, turnDownTo } from '../wheels';

const SLOW_ANSWER = 3000;

const list = (page: Page) => page.getByTestId('list');
const asked = (page: Page) => page.getByTestId('asked');
const row = (page: Page, number: number) => page.getByText(`运单 ${number}`, { exact: true });
const choose = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/** Scrolls on until the text is on the screen. */
const scrollTo = (page: Page, text: string) =>
  expect(async () => {
    await list(page).hover();
    await page.mouse.wheel(0, 500);
    await expect(page.getByText(text, { exact: true })).toBeInViewport({ timeout: 100 });
  }).toPass({ intervals: [0], timeout: 15_000 });

test.beforeEach(({ open }) => open('/dev/widgets/lists'));

test('a list loads page after page and draws only the rows near the screen', async ({ page }) => {
  await choose(page, 'plain');
  await expect(row(page, 1)).toBeVisible();
  await expect(asked(page)).toContainText('45 rows, request 1: from 0');
  await scrollTo(page, '没有更多数据了~');
  await expect(asked(page)).toContainText('request 3: from 40');
  await expect(row(page, 45)).toBeInViewport();
  expect(await list(page).getByRole('button').count()).toBeLessThan(25);
});

test('pages that do not fill the screen are followed by the next ones', async ({ page }) => {
  await choose(page, 'small pages');
  await expect(row(page, 7)).toBeVisible();
  await dragFinger(list(page), 200);
  await expect(asked(page)).toContainText('request 8: from 6');
});

test('an end that was reached during a refresh is followed by the next page', async ({ page }) => {
  await page.clock.install();
  await choose(page, 'slow');
  await page.clock.fastForward(SLOW_ANSWER);
  await expect(row(page, 1)).toBeVisible();
  await dragFinger(list(page), 200);
  await scrollTo(page, '正在加载...');
  await page.mouse.wheel(0, 500);
  await expect(page.getByText('正在加载...')).toBeInViewport({ ratio: 1 });
  await page.clock.fastForward(SLOW_ANSWER);
  await expect(asked(page)).toContainText('request 3: from 20');
});

test('a next page that a refresh has overtaken is asked for again, also when all rows fit', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 2500 });
  await page.clock.install();
  await choose(page, 'slow');
  await page.clock.fastForward(SLOW_ANSWER);
  await expect(asked(page)).toContainText('request 2: from 20');
  await dragFinger(list(page), 200);
  await expect(asked(page)).toContainText('request 3: from 0');
  await page.clock.fastForward(SLOW_ANSWER);
  await expect(asked(page)).toContainText('request 4: from 20');
});

test('a search from the end of a list is followed by the next pages, too', async ({ page }) => {
  await choose(page, 'small full pages');
  await expect(row(page, 7)).toBeVisible();
  await scrollTo(page, '没有更多数据了~');
  await expect(asked(page)).toContainText('request 4: from 9');
  await page.getByRole('searchbox').press('Enter');
  await expect(asked(page)).toContainText('request 7: from 6');
});

test('rows whose keys repeat are all drawn, and a row that has changed is drawn anew', async ({ page }) => {
  await choose(page, 'keys that repeat');
  await expect(list(page).getByRole('button')).toHaveCount(5);
  await row(page, 3).click();
  await expect(list(page).getByRole('button', { name: '已读' })).toHaveText('运单 3已读');
});

test('a failed page says so, and the next drag or a tap fetches it', async ({ page, context }) => {
  await choose(page, 'plain');
  await expect(row(page, 1)).toBeVisible();
  await context.setOffline(true);
  await scrollTo(page, '加载失败，点击重试');
  await expect(asked(page)).toContainText('request 2: from 20');
  await choose(page, '加载失败，点击重试');
  await expect(asked(page)).toContainText('request 3: from 20');
  await expect(page.getByText('加载失败，点击重试')).toBeVisible();

  await context.setOffline(false);
  await dragFinger(list(page), -100);
  await expect(row(page, 21)).toBeVisible();
  await expect(asked(page)).toContainText('request 4: from 20');
});

test('a list that has not come does not pass for an empty one, and a press asks for it again', async ({
  page,
  context,
}) => {
  await expect(page.getByRole('button', { name: 'plain' })).toBeVisible();
  await context.setOffline(true);
  await choose(page, 'plain');
  await expect(page.getByText('网络连接失败')).toBeVisible();
  await context.setOffline(false);
  await choose(page, '加载失败，点击重试');
  await expect(row(page, 1)).toBeVisible();
});

test('a pull refreshes, by finger or mouse, and presses no row', async ({ page }) => {
  await choose(page, 'plain');
  await expect(row(page, 1)).toBeVisible();
  await dragFinger(list(page), 50);
  await dragFinger(list(page), 200);
  await expect(asked(page)).toContainText('request 2: from 0');

  await page.mouse.move(200, 200);
  await page.mouse.down();
  for (const y of [220, 240, 400, 210]) await page.mouse.move(200, y, { steps: 3 });
  await page.mouse.up();
  await expect(page.getByText('已读')).toBeHidden();
  await page.mouse.down();
  await page.mouse.move(200, 400, { steps: 10 });
  await page.mouse.up();
  await expect(asked(page)).toContainText('request 3: from 0');
});

test('a search waits for its key; the empty view follows the network', async ({ page, context }) => {
  await choose(page, 'search');
  const box = page.getByRole('searchbox', { name: '请输入关键词进行搜索' });
  await box.fill('煤');
  await box.press('Enter');
  await expect(page.getByText('暂无数据')).toBeVisible();
  await expect(asked(page)).toContainText('0 rows, request 2');

  await context.setOffline(true);
  await expect(page.getByText('网络连接失败')).toBeVisible();
  await context.setOffline(false);
  await choose(page, '清除');
  await expect(box).toHaveValue('');
  await expect(row(page, 1)).toBeVisible();
});

test('the month that the head names is asked for, from its first to its last day', async ({ page }) => {
  await page.clock.setFixedTime('2024-01-15T10:00:00+08:00');
  await choose(page, 'month');
  await expect(asked(page)).toContainText('request 1: from 0, 2024-1-1 to 2024-1-31');
  await choose(page, '2024-1');
  await expectWheels(page, ['2024年', '1月']);
  await turnDownTo(page, '月', '2月');
  await choose(page, '确定');
  await expect(asked(page)).toContainText('request 2: from 0, 2024-2-1 to 2024-2-29');
  await expect(page.getByRole('button', { name: '2024-2' })).toBeVisible();
});

test('a range of days comes back from its page and is asked for', async ({ page }) => {
  await page.clock.setFixedTime('2024-05-31T10:00:00+08:00');
  await choose(page, 'days');
  await choose(page, '2024-02-29 ~ 2024-05-31');
  await page.getByRole('button', { name: /开始时间/ }).click();
  await turnDownTo(page, '月', '4月');
  await choose(page, '确定');
  await choose(page, '完成');
  await expect(asked(page)).toContainText('request 2: from 0, 2024-04-29 to 2024-05-31');
  await expect(page.getByRole('button', { name: '2024-04-29 ~ 2024-05-31' })).toBeVisible();
});
