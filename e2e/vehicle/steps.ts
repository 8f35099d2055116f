import type { Page } from '@playwright/test';
import type { Platform } from '../../server';
import { found } from '../../server/refusal';
import { drivers } from '../client';
import { photograph } from '../files';
import { expect } from '../fixtures';
import { button, mineTab, press, row } from '../steps';

export const LICENCE = '行驶证主页';
export const SECOND_PAGE = '行驶证副页正面';
export const PAPERS = [LICENCE, SECOND_PAGE, '道路运输证'];

export const defaultPair = (page: Page) => page.getByRole('region', { name: '默认用车信息' });

export const carsOf = ({ state }: Platform, phone: string = drivers.certified) =>
  found(state.driverWithPhone(phone)).cars;

export const carOf = (platform: Platform, plate: string, phone?: string) =>
  found(carsOf(platform, phone).find(({ plateNumber }) => plateNumber === plate));

export async function openList(page: Page, title: '车辆认证' | '挂车认证') {
  await mineTab(page).click();
  await row(page, title).click();
  await expect(button(page, '添加车辆')).toBeVisible();
}

export async function openVehicle(page: Page, plate: string) {
  await page.clock.fastForward(2000);
  await row(page, plate).click();
  await expect(button(page, LICENCE)).toBeVisible();
}

/** Chooses a vehicle on the page for the default vehicle, or a trailer on the page for its trailer. */
export async function choose(page: Page, plate: string) {
  await page.clock.fastForward(2000);
  await page.getByTestId(`choice-${plate}`).getByRole('button').click();
}

export async function replacePhoto(page: Page, paper: string) {
  await press(page, `删除 ${paper}`);
  await photograph(page, paper);
}
