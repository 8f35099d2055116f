import type { Page } from '@playwright/test';
import type { ConsignmentDetail } from '@/model/api';
import { coal } from '../../server/goods/records';
import { waybill } from '../../server/waybill/records';
import { drivers } from '../client';
import { test as base, expect } from '../fixtures';
import { navigate } from '../inside';
import { button } from '../steps';

interface Fixtures {
  /**
   * Starts the client, and waits for two things that could disturb a test: its search for a running waybill would open
   * that waybill, and its hub's first connection reloads the open page if it comes late.
   */
  start(as?: string): Promise<void>;
  /** Makes a waybill, the certified driver's unless said otherwise, and opens it as a message does. */
  show(own: Partial<ConsignmentDetail>, how?: { owner?: string; btnText?: string }): Promise<ConsignmentDetail>;
}

export const test = base.extend<Fixtures>({
  start: ({ page, platform, open }, use) =>
    use(async (as = drivers.certified) => {
      await page.clock.install();
      const searched = page.waitForResponse(/IsRunningOnly=true/);
      await open('/', { as });
      await Promise.all([searched, platform.hub.connected(as)]);
    }),
  show: ({ page, platform: { state } }, use) =>
    use(async (own, { owner = drivers.certified, btnText } = {}) => {
      const made = waybill(100 + state.waybills.length, owner, coal, own);
      state.waybills.push(made);
      await navigate(page, 'push', 'TaskDetailsPage', { id: made.id, btnText });
      return made;
    }),
});

export const shownText = (page: Page, text: string | RegExp = '') => page.getByText(text).filter({ visible: true });

export const expectShown = (page: Page, { billCode }: ConsignmentDetail) =>
  expect(shownText(page, billCode)).toBeVisible();

export async function goBack(page: Page) {
  await page.clock.fastForward(1000);
  await button(page, '返回').click();
}

/** Waits until the node button is no longer locked, and presses it. */
export async function pressNode(page: Page, name: string) {
  await page.clock.fastForward(5000);
  await button(page, name).click();
}
