/** Photographs the client for the README: `docs/screens.jpg`, one strip of a transport from the goods to the money. */
import '../server/environment';
import { mkdirSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { drivers, openClient } from '../e2e/client';
import { startPlatform } from '../server';
import { phone, provideBrowser } from './browser';
import { runCommand } from './command';
import { exportClient, siteFolder } from './exportClient';

const strip = join(__dirname, '../docs/screens.jpg');

const tab = (name: string) => (page: Page) => page.getByRole('tab', { name }).click();

/** Who is shown, and what he does from the home list until his screen has come. */
const screens: [driver: string, show: (page: Page) => Promise<void>][] = [
  [
    drivers.certified,
    async (page) => {
      await tab('找货')(page);
      await page.getByTestId('goods').getByRole('listitem').first().waitFor();
    },
  ],
  [
    drivers.certified,
    async (page) => {
      await tab('找货')(page);
      await page.getByTestId('goods').getByRole('listitem').getByText('提货').first().click();
      await page.getByText('发货信息').waitFor();
    },
  ],
  // His waybill opens by itself, and over it the sheet of its next step.
  [drivers.onTheRoad, (page) => page.getByRole('heading', { name: '到站' }).waitFor()],
  [drivers.certified, tab('账单')],
  [drivers.certified, tab('我的')],
];

async function photograph() {
  await exportClient();
  const platform = await startPlatform({ site: siteFolder });
  const browser = await chromium.launch({ executablePath: provideBrowser() });
  const pictures: string[] = [];
  for (const [driver, show] of screens) {
    const context = await browser.newContext({ ...phone, deviceScaleFactor: 2 });
    const page = await context.newPage();
    await openClient(page, platform, '/', { as: driver });
    await show(page);
    await page.waitForLoadState('networkidle');
    await page.waitForTimeout(1000);
    pictures.push((await page.screenshot()).toString('base64'));
    await context.close();
  }
  const { width, height } = phone.viewport;
  const page = await browser.newPage({ viewport: { width: 1500, height: Math.round((300 * height) / width) } });
  await page.setContent(
    `<body style="margin:0;display:flex;justify-content:space-between;background:#fff">${pictures
      .map((one) => `<img src="data:image/png;base64,${one}" width="292" style="border-radius:12px">`)
      .join('')}`,
  );
  mkdirSync(dirname(strip), { recursive: true });
  await page.screenshot({ path: strip, type: 'jpeg', quality: 80 });
  await browser.close();
  await platform.close();
}

runCommand(photograph);
