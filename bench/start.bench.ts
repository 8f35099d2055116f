import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { openClient } from '../e2e/client';
import { exportClient, siteFolder } from '../scripts/exportClient';
import { type Platform, startPlatform } from '../server';
import { type Benchmark, scriptTime } from './benchmark';

/** Runs in the page: notes when an input is first drawn without the splash above it, and the script loaded by then. */
const WATCH = `window.usable = new Promise((resolve) => {
  new MutationObserver((_, observer) => {
    if (!document.querySelector('input') || document.getElementById('splash')) return;
    observer.disconnect();
    requestAnimationFrame(() => setTimeout(() => resolve({
      time: performance.now(),
      bytes: performance.getEntriesByType('resource')
        .filter(({ name }) => name.endsWith('.js'))
        .reduce((sum, { decodedBodySize }) => sum + decodedBodySize, 0),
    })));
  }).observe(document, { childList: true, subtree: true });
})`;

async function measure(page: Page, platform: Platform, leaveLogin?: () => Promise<void>) {
  await page.addInitScript(WATCH);
  // For nobody in particular a goods link leads to the login screen, without a tap in between.
  await openClient(page, platform, '/findGoods?id=1');
  const { time, bytes } = await page.evaluate<{ time: number; bytes: number }>('window.usable');

  await page.getByLabel('请输入密码').focus();
  const keys = [...'orvik1234567890'].map((key) => () => page.keyboard.press(key));
  const keyPress = await scriptTime(page, keys);

  await leaveLogin?.();
  const taps = [];
  for (const name of ['我的', '接单']) {
    const { x, y } = (await page.getByRole('tab', { name }).boundingBox()) ?? { x: 0, y: 0 };
    taps.push(() => page.touchscreen.tap(x + 5, y + 5));
  }
  return {
    'script before the login screen, kB': bytes / 1000,
    'until the login screen takes input, ms': time,
    'key press, ms of script': keyPress,
    'tab switch, ms of script': await scriptTime(page, Array(8).fill(taps).flat()),
  };
}

let emptySite: Platform;

export default {
  title: 'Start and login',
  aim: "the login screen within 1.3 times the empty page's time; a key press under 4 ms",
  runs: 9,
  async prepare() {
    const folder = `${siteFolder}-empty`;
    await exportClient({ folder, entry: join(__dirname, 'emptyPage.tsx') });
    emptySite = await startPlatform({ site: folder });
    return () => emptySite.close();
  },
  subjects: {
    client: (page, platform) => measure(page, platform, () => page.getByText('跳过').click()),
    'empty page': (page) => measure(page, emptySite),
  },
} satisfies Benchmark;
