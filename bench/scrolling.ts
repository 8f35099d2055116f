import type { CDPSession, JSHandle, Page } from '@playwright/test';
import type { Figures } from './benchmark';

/** A brisk finger, in pixels a second. */
const FINGER_SPEED = 2500;
/** Far enough to load two pages on the way. */
const FINGER_DISTANCE = 10_000;
/** How often a pass over the whole list stops to draw. */
const STOPS = 40;

/** Scrolls through the list that is shown: 10,000 cards, which name themselves "第1单" and so on. */
export async function scrollThrough(page: Page): Promise<Figures> {
  await page.getByText('第1单').waitFor();
  const tools = await page.context().newCDPSession(page);
  const scroller = await findScroller(page);

  const frameAtStart = await longestFrame(page, () => dragBy(tools, FINGER_DISTANCE));
  await loadUpTo(scroller, 9920);
  const frameAtEnd = await longestFrame(page, () => dragBy(tools, FINGER_DISTANCE));
  await loadUpTo(scroller, 10_000);
  const frameBack = await longestFrame(page, () => dragBy(tools, -FINGER_DISTANCE));

  const firstPass = await passOver(scroller);
  const firstMemory = await memory(tools);
  const secondPass = await passOver(scroller);
  return {
    'longest frame while the first pages load, ms': frameAtStart,
    'longest frame while the last pages load, ms': frameAtEnd,
    'longest frame on the way back, ms': frameBack,
    'most cards in the page': Math.max(firstPass, secondPass),
    'memory after one pass, MB': firstMemory,
    'memory after two passes, MB': await memory(tools),
  };
}

const findScroller = (page: Page) =>
  page.getByText('第1单').evaluateHandle((card) => {
    let element = card as Element;
    while (element.parentElement && getComputedStyle(element).overflowY !== 'auto') element = element.parentElement;
    return element;
  });

const dragBy = (tools: CDPSession, distance: number) =>
  tools.send('Input.synthesizeScrollGesture', { x: 200, y: 450, yDistance: -distance, speed: FINGER_SPEED });

async function longestFrame(page: Page, scroll: () => Promise<unknown>) {
  const watch = await page.evaluateHandle(() => {
    const watch = { longest: 0, isOn: true };
    void (async () => {
      for (let last = await new Promise(requestAnimationFrame); watch.isOn; ) {
        const time = await new Promise(requestAnimationFrame);
        watch.longest = Math.max(watch.longest, time - last);
        last = time;
      }
    })();
    return watch;
  });
  await scroll();
  return watch.evaluate((watch) => Object.assign(watch, { isOn: false }).longest);
}

/** Scrolls to the end of the list again and again, until this card or a later one is drawn. */
const loadUpTo = (scroller: JSHandle<Element>, card: number) =>
  scroller.evaluate(async (element, card) => {
    while (!element.textContent?.match(/(?<=第)\d+(?=单)/g)?.some((drawn) => Number(drawn) >= card)) {
      element.scrollTop = element.scrollHeight;
      await new Promise(requestAnimationFrame);
    }
  }, card);

/** Scrolls from the first card to the last, and returns the largest number of cards that were drawn at one time. */
const passOver = (scroller: JSHandle<Element>) =>
  scroller.evaluate(async (element, stops) => {
    let most = 0;
    for (let stop = 0; stop <= stops; stop++) {
      element.scrollTop = (element.scrollHeight * stop) / stops;
      await new Promise((drawn) => setTimeout(drawn, 100));
      most = Math.max(most, element.textContent?.match(/第\d+单/g)?.length ?? 0);
    }
    return most;
  }, STOPS);

async function memory(tools: CDPSession) {
  await tools.send('HeapProfiler.collectGarbage');
  return (await tools.send('Runtime.getHeapUsage')).usedSize / 2 ** 20;
}
