/** Drivers read the client at noon, on cheap phones. */
import type { Browser, Page } from '@playwright/test';
import type { SceneKey } from '@/shell/base/scenes';
import { tour } from '../../phones/tour';
import type { Platform } from '../../server';
import { drivers, openClient } from '../client';
import { expect, test } from '../fixtures';
import { navigate } from '../inside';
import { watchLine } from '../quiet';
import { findUnreadable } from './findUnreadable';

test.use({ viewport: { width: 360, height: 740 } });
test.describe.configure({ timeout: 180_000 });

const PARTS = 3;
const keys = Object.keys(tour) as SceneKey[];

test('what nobody could read is found', async ({ page }) => {
  await page.setContent(`
    <p>good</p>
    <p style="font-size: 10px">small</p>
    <p style="color: #cccccc">pale</p>
    <p style="color: #cccccc" aria-disabled="true">disabled</p>`);
  expect(await page.evaluate(findUnreadable)).toEqual(['"small" has size 10', '"pale" has contrast 1.6']);
});

for (const uiTemplate of ['1', '2']) {
  test(`the home tabs can be read, template ${uiTemplate}`, async ({ browser, platform }) => {
    const { page, quiet } = await start(browser, platform, drivers.certified, uiTemplate);
    const faults: string[] = [];
    for (const tab of await page
      .getByRole('tab')
      .and(page.getByTestId(/Tabbar/))
      .all()) {
      await tab.click();
      await quiet();
      faults.push(...(await faultsOf(page, await tab.innerText())));
    }
    await page.close();
    expect(faults).toEqual([]);
  });

  for (let part = 0; part < PARTS; part++)
    test(`all scenes can be read, template ${uiTemplate}, part ${part + 1}`, async ({ browser, platform }) => {
      const pages = new Map<string, Awaited<ReturnType<typeof start>>>();
      const faults: string[] = [];
      for (const key of keys.filter((_key, position) => position % PARTS === part)) {
        await test.step(key, async () => {
          const { as = drivers.certified, params, shows } = tour[key](platform);
          const opened = pages.get(as) ?? (await start(browser, platform, as, uiTemplate));
          pages.set(as, opened);
          const { page, quiet } = opened;
          await navigate(page, 'push', key, params);
          if (typeof shows === 'string')
            await expect(page.getByText(shows).filter({ visible: true })).not.toHaveCount(0);
          await quiet();
          faults.push(...(await faultsOf(page, key)));
          await navigate(page, 'popTo', 'MainScreen');
        });
      }
      for (const { page } of pages.values()) await page.close();
      expect(faults).toEqual([]);
    });
}

async function start(browser: Browser, platform: Platform, driver: string, uiTemplate: string) {
  const page = await browser.newPage();
  const quiet = watchLine(page);
  await openClient(page, platform, '/', { as: driver, stored: { uiTemplate } });
  await expect(page.getByRole('tab').first()).toBeAttached();
  await quiet();
  return { page, quiet };
}

const faultsOf = async (page: Page, place: string) =>
  (await page.evaluate(findUnreadable)).map((fault) => `${place}: ${fault}`);
