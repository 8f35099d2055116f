import type { Page } from '@playwright/test';
import { drivers, openClient } from '../e2e/client';
import { BAD_LINE, type Benchmark } from './benchmark';
import { besideEmptyPage } from './besideEmptyPage';

const CHEAP_PHONE = { rate: 4 };

/** Runs in the page: notes when the tabs are first drawn without the splash above them, and the script fetched by then. */
const WATCH = `window.usable = new Promise((resolve) => {
  new MutationObserver((_, observer) => {
    if (!document.querySelector('[role=tab]') || document.getElementById('splash')) return;
    observer.disconnect();
    requestAnimationFrame(() => setTimeout(() => resolve({
      time: performance.now(),
      bytes: performance.getEntriesByType('resource')
        .filter(({ name }) => name.endsWith('.js'))
        .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0),
    })));
  }).observe(document, { childList: true, subtree: true });
})`;

async function untilTabs(page: Page, open: () => Promise<unknown>) {
  await open();
  const figures = await page.evaluate<{ time: number; bytes: number }>('window.usable');
  // The next start finds what this one keeps.
  await page.waitForLoadState('networkidle');
  await page.goto('about:blank');
  return figures;
}

export default {
  title: 'The start of a driver who stayed logged in: processor four times slower, 400 ms a request, 1.6 Mbit/s',
  aim: "as near to the empty page's as may be; a browser test holds the bytes",
  runs: 5,
  ...besideEmptyPage(async (page, platform) => {
    const tools = await page.context().newCDPSession(page);
    await tools.send('Network.enable');
    await tools.send('Network.emulateNetworkConditions', BAD_LINE);
    await tools.send('Emulation.setCPUThrottlingRate', CHEAP_PHONE);
    await page.addInitScript(WATCH);
    const cold = await untilTabs(page, () => openClient(page, platform, '/', { as: drivers.certified }));
    const warm = await untilTabs(page, () => page.goto(platform.url));
    return {
      'script before the tabs, kB over the line': cold.bytes / 1000,
      'until the tabs stand, cold, ms': cold.time,
      'until the tabs stand, warm, ms': warm.time,
    };
  }),
} satisfies Benchmark;
