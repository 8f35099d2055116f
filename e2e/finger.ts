import type { Locator, Page } from '@playwright/test';

interface Drag {
  steps?: number;
  /** How long the finger rests before it lifts, in ms; without a rest the drag is a fling. */
  rest?: number;
  /** To the right instead of down. */
  isSideways?: boolean;
}

/** Puts a finger on the middle of an element and moves it down by the distance, or up by a negative one. */
export async function dragFinger(element: Locator, distance: number, { steps = 10, rest = 0, isSideways }: Drag = {}) {
  const box = await element.boundingBox();
  if (!box) throw new Error('There is nothing to put a finger on.');
  const page = element.page();
  const tools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove', moved: number) =>
    tools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [
        { x: box.x + box.width / 2 + (isSideways ? moved : 0), y: box.y + box.height / 2 + (isSideways ? 0 : moved) },
      ],
    });
  await touch('touchStart', 0);
  for (let step = 1; step <= steps; step++) await touch('touchMove', (distance * step) / steps);
  await page.waitForTimeout(rest);
  await tools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await tools.detach();
}

/**
 * Taps the same spot twice, whatever has come to lie there meanwhile. The page's clock must be installed: it stands
 * still, so that a busy machine does not make the pause longer.
 */
export async function doubleTap(page: Page, { x, y }: { x: number; y: number }, pause: number) {
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 2000);
  // The shield of an earlier tap ends after a few steps of its timer: a jump of the clock is only one.
  await page.clock.runFor(500);
  await page.touchscreen.tap(x, y);
  await page.clock.runFor(pause);
  await page.touchscreen.tap(x, y);
  await page.clock.resume();
}
