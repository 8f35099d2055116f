import type { Locator, Page } from '@playwright/test';

/** The cards of a list of the receipt tab, each with its buttons. */
export const cards = (page: Page, list: 'offers' | 'goods' | 'history') => page.getByTestId(list).getByRole('listitem');

/** The buttons at the card's foot. */
export const buttonsOf = (card: Locator) => card.locator('> :last-child').getByRole('button');

export async function search(page: Page, key: string) {
  const box = page.getByRole('searchbox');
  await box.fill(key);
  await box.press('Enter');
}

export async function filterBy(page: Page, chip: string) {
  await page.clock.fastForward(1000);
  await page.getByRole('button', { name: '筛选' }).click();
  await page.getByRole('radio', { name: chip }).click();
}
