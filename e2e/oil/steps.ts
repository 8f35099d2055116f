import type { Page } from '@playwright/test';
import type { SceneKey } from '@/shell/base/scenes';
import type { Platform } from '../../server';
import { drivers, openClient } from '../client';
import { expect } from '../fixtures';
import { navigate } from '../inside';

/** Starts the client, and opens a scene once the driver's fuel card has been loaded. */
export async function openScene(
  page: Page,
  platform: Platform,
  key: SceneKey,
  params?: unknown,
  as: string = drivers.certified,
) {
  await page.clock.install();
  const card = page.waitForResponse(/GetMyOilCard/);
  await openClient(page, platform, '/', { as });
  await card;
  await expect(page.getByRole('tab', { name: '接单' })).toBeVisible();
  await navigate(page, 'push', key, params);
}
