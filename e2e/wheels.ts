import { expect, type Page } from '@playwright/test';

/** A wheel of the open sheet, by its name for screen readers. */
export const wheel = (page: Page, name: string) => page.getByRole('spinbutton', { name, exact: true });

/** Turns a wheel downwards by its keys until it stands on the text. */
export async function turnDownTo(page: Page, name: string, text: string) {
  const column = wheel(page, name);
  await expect(async () => {
    if ((await column.getAttribute('aria-valuetext')) !== text) await column.press('ArrowDown');
    expect(await column.getAttribute('aria-valuetext')).toBe(text);
  }).toPass({ intervals: [0], timeout: 10_000 });
}

/** Checks what the wheels of the open sheet stand on, from the left. */
export const expectWheels = (page: Page, texts: string[]) =>
  expect
    .poll(() => page.getByRole('spinbutton').evaluateAll((wheels) => wheels.map((one) => one.ariaValueText)))
    .toEqual(texts);

/** Changes the month of a list from this month to the last one. */
export async function chooseLastMonth(page: Page) {
  const now = new Date();
  await page.getByRole('button', { name: `${now.getFullYear()}-${now.getMonth() + 1}`, exact: true }).click();
  if (now.getMonth() > 0) await wheel(page, '月').press('ArrowUp');
  else {
    await wheel(page, '年').press('ArrowUp');
    await turnDownTo(page, '月', '12月');
  }
  await page.getByRole('button', { name: '确定', exact: true }).click();
}
