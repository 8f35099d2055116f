import type { Page } from '@playwright/test';
import type { ScrambleOrder } from '@/model/api';
import type { Platform } from '../../server';
import { hoursFromNow } from '../../server/dates';
import { coal, order } from '../../server/goods/records';
import { expect } from '../fixtures';
import { button, heading, input } from '../steps';

/** Near where the coal is loaded. */
export const atThePort = { geolocation: { longitude: 119.32, latitude: 35.1 }, permissions: ['geolocation'] };

export const block = (page: Page, title: string) => page.getByRole('group', { name: title });

/** The task tab is shown, and lists a waybill with these goods. */
export async function expectAmongTasks(page: Page, goods: string) {
  await expect(page.getByRole('tab', { name: '任务' })).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByRole('tabpanel')).toContainText(goods);
}

/** Publishes an order, for a direct grab unless said otherwise, and gives its link. */
export function publish({ state }: Platform, own: Partial<ScrambleOrder> = {}, goods = coal) {
  const published = order(100 + state.orders.length, goods, {
    scrambleClass: 'none',
    orderDate: hoursFromNow(0),
    ...own,
  });
  state.orders.unshift(published);
  return { published, link: `/findGoods?id=${published.id}` };
}

/** From the plan's page to the confirmation, where the quantity is typed. */
export async function toConfirmation(page: Page, buttonText: string, quantity?: string) {
  await button(page, buttonText).click();
  await expect(heading(page, '抢单信息确认')).toBeVisible();
  if (quantity) await input(page, '请输入预抢重量').fill(quantity);
}
