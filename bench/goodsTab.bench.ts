import type { Page } from '@playwright/test';
import { drivers, openClient } from '../e2e/client';
import type { Platform } from '../server';
import { BAD_LINE, type Benchmark } from './benchmark';

const FIGURE = 'until the first card, or the answer, ms';

/** Runs in the page: from the tap on the tab to the frame that shows a card. */
const TAP = `new Promise((resolve) => {
  new MutationObserver((_, observer) => {
    const card = document.querySelector('[data-testid=goods] [role=listitem]');
    if (!card?.checkVisibility({ opacityProperty: true })) return;
    observer.disconnect();
    requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - start)));
  }).observe(document, { childList: true, subtree: true, attributes: true });
  const start = performance.now();
  [...document.querySelectorAll('[role=tab]')].find((tab) => tab.textContent === '找货').click();
})`;

/** Before the tap the position is known (a card shows its distance), and the client's start has come to rest. */
async function tapGoods(page: Page, platform: Platform) {
  await openClient(page, platform, '/', { as: drivers.certified });
  await page.getByText('距您').first().waitFor();
  await page.waitForTimeout(4000);
  const tools = await page.context().newCDPSession(page);
  await tools.send('Network.enable');
  await tools.send('Network.emulateNetworkConditions', BAD_LINE);
  const [request, time] = await Promise.all([page.waitForRequest(/GetScrambleList/), page.evaluate<number>(TAP)]);
  return { address: request.url(), headers: request.headers(), time };
}

export default {
  title: 'From the tap on the tab of goods to its first card, with a known position: 400 ms a request, 1.6 Mbit/s',
  aim: 'one round trip and 100 ms',
  runs: 5,
  subjects: {
    client: async (page, platform) => ({ [FIGURE]: (await tapGoods(page, platform)).time }),
    async 'its request alone'(page, platform) {
      const { address, headers } = await tapGoods(page, platform);
      const time = await page.evaluate(
        async ([address, headers]) => {
          const start = performance.now();
          await (await fetch(address, { headers, cache: 'no-store' })).json();
          return performance.now() - start;
        },
        [address, headers] as const,
      );
      return { [FIGURE]: time };
    },
  },
} satisfies Benchmark;
