import type { Locator, Page } from '@playwright/test';

export const innerTab = (page: Page, name: string) => page.getByRole('tab', { name });

/** The cards of a list of the receipt tab, each with its buttons. */
export const cards = (page: Page, list: 'offers' | 'goods' | 'history') => page.getByTestId(list).getByRole('listitem');

/** Those at its foot. */
export const buttonsOf = (card: Locator) => card.locator('> :last-child').getByRole('button');

/** From now on collects the queries of the requests to this action. */
export function recordQueries(page: Page, action: string) {
  const queries: Record<string, string>[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname.endsWith(`/${action}`)) queries.push(Object.fromEntries(searchParams));
  });
  return queries;
}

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
