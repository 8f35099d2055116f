import type { Page } from '@playwright/test';
import { dragFinger } from '../finger';
import { expect, test } from '../fixtures';
import { pressUntil } from '../steps';
import { expectWheels, turnDownTo, wheel } from '../wheels';

const ROW = 44;
const sample = (page: Page, name: string) => page.getByRole('group', { name, exact: true });
const rowButton = (page: Page, name: string) => sample(page, name).getByRole('button').first();
const openRow = (page: Page, name: string) => rowButton(page, name).click();
const press = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name }).click();
const reported = (page: Page) => page.getByTestId('reported');

test.beforeEach(({ open }) => open('/dev/widgets/wheels'));

test('a wheel follows a drag, a tap, the mouse wheel, the keys and a fling', async ({ page }) => {
  await openRow(page, 'day, clearable');
  const years = wheel(page, '年');
  const restsOn = async (text: string) => {
    await expect(years).toHaveAttribute('aria-valuetext', text);
    const middleOf = async (box = years.boundingBox()) => box.then((at) => at && Math.round(at.y + at.height / 2));
    await expect.poll(() => middleOf(years.getByText(text).boundingBox())).toBe(await middleOf());
  };
  await dragFinger(years, -2 * ROW, { rest: 200 });
  await restsOn('2026年');
  await years.tap({ position: { x: 40, y: 1.5 * ROW } });
  await restsOn('2025年');
  await years.hover();
  await page.mouse.wheel(0, -120);
  await restsOn('2024年');
  await years.press('End');
  await restsOn('2098年');
  await years.press('Home');
  await restsOn('1998年');
  await dragFinger(years, -2 * ROW, { steps: 3 });
  await expect
    .poll(async () => Number.parseInt((await years.getAttribute('aria-valuetext')) ?? '', 10))
    .toBeGreaterThan(2000);
});

test('a sheet reports positions, and only when it is confirmed', async ({ page }) => {
  await page.getByText('columns that depend on each other').click();
  await expectWheels(page, ['河北省', '唐山市']);
  await turnDownTo(page, '省', '山西省');
  await expectWheels(page, ['山西省', '太原市']);
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(reported(page)).toHaveText('-');

  await page.getByText('one column').click();
  await turnDownTo(page, '托运人', '唐山港务');
  await wheel(page, '托运人').press('ArrowUp');
  await press(page, '确定');
  await expect(reported(page)).toHaveText('[2]');
});

test('a date keeps to the calendar and its bounds, and a cancelled choice is forgotten', async ({ page, toast }) => {
  await openRow(page, 'day, clearable');
  await turnDownTo(page, '月', '2月');
  await expectWheels(page, ['2024年', '2月', '29日']);
  await press(page, '取消');

  await openRow(page, 'bounded');
  await wheel(page, '年').press('ArrowDown');
  await expect(toast).toHaveText('选择时间不能大于签收时间！');
  await expectWheels(page, ['2024年', '3月', '5日']);
  await press(page, '确定');
  await expect(sample(page, 'bounded')).toContainText('2024-03-05');

  await pressUntil(rowButton(page, 'day, clearable'), page.getByRole('dialog'));
  await press(page, '确定');
  await expect(reported(page)).toHaveText('[2024,1,31]');
  await sample(page, 'day, clearable').getByRole('button', { name: '清除' }).click();
  await expect(reported(page)).toHaveText('""');
});

test('a long term is chosen on the sheet and taken back in the row', async ({ page }) => {
  const box = sample(page, 'long term').getByRole('checkbox', { name: '长期' });
  await openRow(page, 'long term');
  await press(page, '长期');
  await expect(reported(page)).toContainText(`[${new Date().getFullYear() + 100},`);
  await expect(box).toBeChecked();
  await box.click();
  await expect(reported(page)).toHaveText('""');
  await expect(box).not.toBeChecked();
});
