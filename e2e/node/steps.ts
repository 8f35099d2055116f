import type { Locator, Page } from '@playwright/test';
import type { ConsignmentDetail } from '@/model/api';
import testIds from '@/model/testIds.json';
import type { Platform } from '../../server';
import { coal } from '../../server/goods/records';
import { waybill } from '../../server/waybill/records';
import { drivers, openClient, type Visit } from '../client';
import { addPhoto } from '../files';
import { expect } from '../fixtures';
import { pressUntil } from '../steps';

export const BILL_CODE = 'YD88000900';
const GOODS = '石油焦';

/** Gives the certified driver a waybill. The returned record is the platform's own, so it shows later changes. */
export function assign(platform: Platform, own: Partial<ConsignmentDetail> = {}, number = 900) {
  const record = waybill(number, drivers.certified, coal, { goods: GOODS, goodsName: GOODS, ...own });
  platform.state.waybills.unshift(record);
  return record;
}

/** Starts the client with a waybill under way: by itself it opens that waybill, and the sheet of its next node. */
export async function startAt(page: Page, platform: Platform, node: string, visit: Visit = {}) {
  await openClient(page, platform, '/', { as: drivers.certified, ...visit });
  await expect(sheet(page, node)).toBeVisible();
  return sheet(page, node);
}

export const sheet = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true });

export const detailsPage = (page: Page) => page.getByText('任务详情').filter({ visible: true });

export async function openFromList(page: Page, list = '已接受') {
  await page.getByTestId(testIds.TestTabbar.taskTab).click();
  await page.getByRole('tab', { name: list }).click();
  await page.getByRole('listitem').getByText(GOODS).first().click();
  await expect(detailsPage(page)).toBeVisible();
}

/** Taps once; with `until`, again and again until that is shown. */
export function tap(within: Page | Locator, name: string, until?: Locator) {
  const target = within.getByRole('button', { name, exact: true });
  return until ? pressUntil(target, until) : target.click();
}

/** Presses the page's node button. */
export async function begin(page: Page, node: string, title = node) {
  await tap(page, node, sheet(page, title));
  return sheet(page, title);
}

export const tiles = (within: Locator) => within.getByRole('button', { name: /^图片 \d/ });

export async function takePhoto(within: Locator, { isWaitedFor = true } = {}) {
  const before = await tiles(within).count();
  await addPhoto(within.getByRole('button', { name: '添加照片' }));
  await expect(tiles(within)).toHaveCount(before + 1);
  if (isWaitedFor) await expect(within.getByRole('progressbar')).toHaveCount(0);
}

/** Enters the least that a loading or a signing needs: a photo and the quantity. */
export async function weigh(within: Locator, quantity: string) {
  await takePhoto(within);
  await within.getByRole('textbox', { name: /车数量/ }).fill(quantity);
}

/** From now on collects the bodies that are posted to the consignment service, by their action. */
export function recordPosts(page: Page) {
  const posts: [action: string, body: Record<string, unknown>][] = [];
  page.on('request', (request) => {
    const action = /Bill\/Consignment\/(\w+)/.exec(request.url())?.[1];
    if (action && request.method() === 'POST') posts.push([action, request.postDataJSON()]);
  });
  return posts;
}

export const storedFiles = (platform: Platform) => [...platform.state.files.keys()];
