import type { Page } from '@playwright/test';
import type { Platform } from '../../server';
import { membershipIn, teamId } from '../../server/fleet/records';
import { driverOf, drivers } from '../client';
import { expect } from '../fixtures';
import { button, heading, listItem, mineTab, press, row } from '../steps';

export const cards = (page: Page) => page.getByRole('listitem');

export const cardButton = (page: Page, card: string, name: string) =>
  listItem(page, card).getByRole('button', { name, exact: true });

/** The driver's membership in the fleet of the seed data. */
export const membershipOf = (platform: Platform, phone: string) =>
  membershipIn(driverOf(platform, phone), teamId(drivers.teamLeader));

/** From the main screen, for a leader and for a member. */
export async function openFleet(page: Page) {
  await mineTab(page).click();
  await page.clock.fastForward(2000);
  await row(page, '(我的)?车队').click();
  await expect(heading(page, '我的车队')).toBeVisible();
}

/** From the main screen up to the checks of the seed's fleet. */
export async function chooseLeader(page: Page) {
  await openFleet(page);
  await press(page, '加入车队');
  await page.getByRole('radio', { name: '赵卫东' }).click();
  await press(page, '确定');
}

export async function agreeAndApply(page: Page) {
  await expect(button(page, '提交车队申请')).toBeEnabled();
  await page.getByRole('checkbox').check();
  await press(page, '提交车队申请');
  await press(page, '确定');
}
