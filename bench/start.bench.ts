import type { Page } from '@playwright/test';
import { drivers, openClient } from '../e2e/client';
import { BAD_LINE, type Benchmark } from './benchmark';
import { besideEmptyPage } from './besideEmptyPage';

const CHEAP_PHONE = { rate: 4 };

interface Moment {
  time: number;
  /** Bytes of script that were loaded by then. */
  bytes: number;
}

/** Runs in the page: a promise of the first frame in which the condition holds. */
const noteWhen = (name: string, condition: string) => `window.${name} = new Promise((resolve) => {
  new MutationObserver((_, observer) => {
    if (!(${condition})) return;
    observer.disconnect();
    requestAnimationFrame(() => setTimeout(() => resolve({
      time: performance.now(),
      bytes: performance.getEntriesByType('resource')
        .filter(({ name }) => name.endsWith('.js'))
        .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0),
    })));
  }).observe(document, { childList: true, subtree: true });
});`;

const USABLE = noteWhen('usable', "document.querySelector('[role=tab]') && !document.getElementById('splash')");
const FILLED = noteWhen('filled', "document.querySelector('[data-testid=offers] [role=listitem]')");

/** An empty page has no list to fill. */
async function start(page: Page, hasList: boolean, open: () => Promise<unknown>) {
  await open();
  const usable = await page.evaluate<Moment>('window.usable');
  const filled = hasList ? await page.evaluate<Moment>('window.filled') : usable;
  // The next start uses what this one has cached, so this one must load everything first.
  await page.waitForLoadState('networkidle');
  await page.goto('about:blank');
  return { usable, filled };
}

export default {
  title: 'The start of a driver who stayed logged in: processor four times slower, 400 ms a request, 1.6 Mbit/s',
  aim: "as near to the empty page's as may be, the first card within 2.4 times; a browser test holds the bytes",
  runs: 5,
  ...besideEmptyPage(async (page, platform, isClient) => {
    const tools = await page.context().newCDPSession(page);
    await tools.send('Network.enable');
    await tools.send('Network.emulateNetworkConditions', BAD_LINE);
    await tools.send('Emulation.setCPUThrottlingRate', CHEAP_PHONE);
    await page.addInitScript(USABLE + FILLED);
    const cold = await start(page, isClient, () => openClient(page, platform, '/', { as: drivers.certified }));
    const warm = await start(page, isClient, () => page.goto(platform.url));
    return {
      'script before the tabs, kB over the line': cold.usable.bytes / 1000,
      'until the tabs stand, cold, ms': cold.usable.time,
      'until the tabs stand, warm, ms': warm.usable.time,
      "until the home list's first card, cold, ms": cold.filled.time,
      "until the home list's first card, warm, ms": warm.filled.time,
    };
  }),
} satisfies Benchmark;
