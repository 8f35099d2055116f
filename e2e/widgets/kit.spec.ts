import type { Page } from '@playwright/test';
import { expect, test } from '../fixtures';
import { compose } from '../keyboard';

const sample = (page: Page, name: string) => page.getByRole('group', { name, exact: true });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/** A browser makes room for the keyboard by shrinking the page. */
const openKeyboard = (page: Page) => page.setViewportSize({ width: 390, height: 300 });

test.beforeEach(({ open }) => open('/dev/widgets/kit'));

test("a page's buttons stay above the keyboard, and act on the first tap", async ({ page, toast }) => {
  await sample(page, 'CountedTextArea').getByRole('textbox').fill('很好');
  await openKeyboard(page);
  await expect(button(page, '提交')).toBeInViewport({ ratio: 1 });
  await button(page, '提交').tap();
  await expect(toast).toHaveText('3: 很好');
});

test('a text is counted, and ends the typing at its limit', async ({ page }) => {
  const area = sample(page, 'CountedTextArea');
  await area.getByRole('textbox').pressSequentially('abc def');
  await expect(area).toContainText('7/10');
  await page.keyboard.insertText('ghijkl');
  await expect(area.getByRole('textbox')).toHaveValue('abc defghi');
  await expect(area).toContainText('10/10');
  await expect(area.getByRole('textbox')).not.toBeFocused();
});

test('the last word of a text that is nearly full can be composed, and ends the typing', async ({ page }) => {
  const area = sample(page, 'CountedTextArea');
  await area.getByRole('textbox').fill('车已经到了门口的');
  await compose(page, 'gong\u2006an', '公安局');
  await expect(area.getByRole('textbox')).toHaveValue('车已经到了门口的公安');
  await expect(area.getByRole('textbox')).not.toBeFocused();
  await expect(area).toContainText('10/10');
});

test('stars light up to the one that is tapped, and a part of one lights it', async ({ page }) => {
  const stars = sample(page, 'Stars');
  await stars.getByRole('radio', { name: '2星' }).tap();
  await expect(stars.getByRole('radiogroup').locator('img[src*="star_lit"]')).toHaveCount(2);
  await expect(stars.getByRole('img', { name: '5星' })).toBeVisible();
  await expect(stars.getByRole('img', { name: '0星' })).toBeVisible();
});

test('a fact may be zero or a link, and one that is missing is left out', async ({ page, toast }) => {
  const rows = sample(page, 'InfoRows').getByRole('list').first();
  await expect(rows).toContainText('超量赔付倍数0备注');
  await rows.getByRole('button', { name: '13800000009' }).tap();
  await expect(toast).toHaveText('onPress');
});

test('a panel of chips takes a choice, and closes by a tap beside it or the back key', async ({ page }) => {
  const panel = page.getByRole('radiogroup', { name: '货源类型' });
  await button(page, 'filter').tap();
  await panel.getByText('货源类型').tap();
  await panel.getByRole('radio', { name: '竞价' }).tap();
  await expect(sample(page, 'Chips').getByRole('radio', { checked: true })).toHaveText('竞价');

  await button(page, 'filter').tap();
  await expect(panel).toBeVisible();
  await page.touchscreen.tap(200, 700);
  await expect(panel).toBeHidden();

  await button(page, 'filter').tap();
  await expect(panel).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(panel).toBeHidden();
  await expect(button(page, 'filter')).toBeVisible();
});

test('a sheet that finds no room scrolls above its button', async ({ page, toast }) => {
  await button(page, 'form').tap();
  await openKeyboard(page);
  const sheet = page.getByRole('dialog');
  await expect(sheet.getByText('货品名称')).toBeInViewport();
  await sheet.getByRole('textbox').fill('已装车');
  await expect(button(page, '装车')).toBeInViewport({ ratio: 1 });
  await button(page, '装车').tap();
  await expect(toast).toHaveText('装车');
});

test("a sheet's cross cancels it", async ({ page, toast }) => {
  await button(page, 'list').tap();
  await expect(button(page, '第1物流有限公司')).toBeInViewport();
  await button(page, '关闭').tap();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(toast).toHaveText('onCancel');
});
