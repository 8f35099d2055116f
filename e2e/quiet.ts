import { expect, type Page, type Request } from '@playwright/test';

/** The returned function waits until the page has no request under way and has drawn all responses. */
export function watchLine(page: Page) {
  const running = new Set<Request>();
  page.on('request', (request) => running.add(request));
  page.on('requestfinished', (request) => running.delete(request));
  page.on('requestfailed', (request) => running.delete(request));
  return async () => {
    // Code or a response that has just arrived may cause further requests.
    do {
      await expect.poll(() => running.size, { intervals: [20] }).toBe(0);
      await page.evaluate('new Promise((done) => requestAnimationFrame(() => requestIdleCallback(done)))');
    } while (running.size > 0);
  };
}
