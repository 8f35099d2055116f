import type { Locator } from '@playwright/test';

interface Drag {
  steps?: number;
  /** How long the finger rests before it lifts, in ms; without a rest the drag is a fling. */
  rest?: number;
}

/** Puts a finger on the middle of an element and moves it down by the distance, or up by a negative one. */
export async function dragFinger(element: Locator, distance: number, { steps = 10, rest = 0 }: Drag = {}) {
  const box = await element.boundingBox();
  if (!box) throw new Error('There is nothing to put a finger on.');
  const page = element.page();
  const tools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove', moved: number) =>
    tools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [{ x: box.x + box.width / 2, y: box.y + box.height / 2 + moved }],
    });
  await touch('touchStart', 0);
  for (let step = 1; step <= steps; step++) await touch('touchMove', (distance * step) / steps);
  await page.waitForTimeout(rest);
  await tools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await tools.detach();
}
