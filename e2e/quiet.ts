import { expect, type Page, type Request } from '@playwright/test';

/** Gives what waits until the page asks for nothing more and has drawn what has come. */
export function watchLine(page: Page) {
  const running = new Set<Request>();
  page.on('request', (request) => running.add(request));
  page.on('requestfinished', (request) => running.delete(request));
  page.on('requestfailed', (request) => running.delete(request));
  return async () => {
    // Code that has come, or an answer, may ask for more.
    do {
      await expect.poll(() => running.size, { intervals: [20] }).toBe(0);
      await page.evaluate('new Promise((done) => requestAnimationFrame(() => requestIdleCallback(done)))');
    } while (running.size > 0);
  };
}
