/** Weighs the script that a browser fetches, as it comes over the line. The site is built as for drivers. */
import { basename } from 'node:path';
import type { Browser, Page } from '@playwright/test';
import type { SceneKey } from '@/shell/base/scenes';
import { tour } from '../../phones/tour';
import { driversSite, exportClient } from '../../scripts/exportClient';
import { type Platform, startPlatform } from '../../server';
import { drivers, openClient } from '../client';
import { test as base, expect } from '../fixtures';
import { contentsOf, exportsOf, navigate } from '../inside';
import { watchLine } from '../quiet';
import { mostBytes } from './mostBytes';

/** In bytes. */
const START_LIMIT = 360_000;
const SCENE_LIMIT = 60_000;

/** Libraries that a single facility needs, by their files. They count for no scene. */
const exempt = { 'pdfjs-dist': /^\/pdf\/viewer\.html$/ };

const test = base.extend({
  runningPlatform: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names of the fixtures that this one needs.
    async ({}, use) => {
      await exportClient(driversSite);
      const platform = await startPlatform({ site: driversSite.folder });
      await use(platform);
      await platform.close();
    },
    { scope: 'worker', timeout: 600_000 },
  ],
});

// In one worker, which builds the site.
test.describe.configure({ mode: 'default', timeout: 600_000 });

test('the start of a driver who stayed logged in', async ({ browser, platform }) => {
  const { atStart, page } = await start(browser, platform);
  expectWithin(START_LIMIT, 'The start', atStart);
  test.info().annotations.push({ type: 'script', description: `${kB(sumOf(atStart))} of ${kB(START_LIMIT)}` });
  await page.close();
});

test('a second start fetches neither scripts nor pictures', async ({ browser, platform }) => {
  const { page, fetched } = await start(browser, platform);
  await page.reload();
  await expect(page.getByRole('tab', { name: '接单' })).toBeVisible();
  await fetched();
  const files = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => /\.(js|png)$/.test(name))
      .map(({ name, transferSize }) => ({ name, transferSize })),
  );
  expect(files.length).toBeGreaterThan(5);
  expect(files.filter(({ transferSize }) => transferSize > 0)).toEqual([]);
  await page.close();
});

test('the first opening of each other tab', async ({ browser, platform }) => {
  for (let position = 0, count = 1; position < count; position++) {
    const { page, fetched } = await start(browser, platform);
    const tabs = page.getByRole('tab').and(page.getByTestId(/Tabbar/));
    count = await tabs.count();
    await tabs.nth(position).click();
    await expect(tabs.nth(position)).toHaveAttribute('aria-selected', 'true');
    expectWithin(SCENE_LIMIT, `The tab ${await tabs.nth(position).innerText()}`, await fetched());
    await page.close();
  }
});

test('the first opening of each scene', async ({ browser, platform }) => {
  const first = await start(browser, platform);
  const most = await mostBytes(first.page, driversSite.folder);
  const keys = await sceneKeys(first.page);
  test.setTimeout(keys.length * 10_000);
  // Code that one scene has loaded makes the next one look lighter. Only scenes that can't be too heavy share a page.
  const shared = new Map([[drivers.certified as string, first]]);
  for (const key of keys) {
    await test.step(key, async () => {
      const { as = drivers.certified, params, shows } = tour[key](platform);
      const isLight = Number(most[key]) <= SCENE_LIMIT;
      const opened = (isLight && shared.get(as)) || (await start(browser, platform, as));
      if (isLight) shared.set(as, opened);
      const { page, fetched } = opened;
      await navigate(page, 'push', key, params, driversSite.folder);
      if (typeof shows === 'string') await expect(page.getByText(shows).filter({ visible: true })).not.toHaveCount(0);
      const files = await fetched();
      await expect(page.getByRole('button', { name: '重试', exact: true })).toBeHidden();
      expectWithin(SCENE_LIMIT, key, files);
      await (isLight ? navigate(page, 'popTo', 'MainScreen', undefined, driversSite.folder) : page.close());
    });
  }
  for (const { page } of shared.values()) await page.close();
});

/** Bytes by address. */
type Files = Map<string, number>;

/** A browser that has never seen the site, at the home list. `fetched` gives what has come since it was last asked. */
async function start(browser: Browser, platform: Platform, driver: string = drivers.certified) {
  const page = await browser.newPage();
  const fetched = watchScripts(page);
  // What the client puts off by seconds, such as fetching its other tabs, is no part of an opening.
  await page.addInitScript(
    '{ const real = setTimeout; setTimeout = (call, ms) => (ms >= 2000 ? 0 : real(call, ms)); }',
  );
  await openClient(page, platform, '/', { as: driver });
  await expect(page.getByRole('tab', { name: '接单' })).toBeAttached();
  if (platform.state.driverWithPhone(driver)) await platform.hub.connected(driver);
  return { page, fetched, atStart: await fetched() };
}

function watchScripts(page: Page) {
  let files: Files = new Map();
  const quiet = watchLine(page);
  page.on('response', (response) => {
    const { pathname } = new URL(response.url());
    if (/\.(js|html)$/.test(pathname)) files.set(pathname, Number(response.headers()['content-length']));
  });
  return async () => {
    await quiet();
    const come = files;
    files = new Map();
    return come;
  };
}

function expectWithin(limit: number, subject: string, all: Files) {
  const files = new Map([...all].filter(([address]) => !Object.values(exempt).some((file) => file.test(address))));
  const lines = heaviestFirst(files).map(
    ([address, bytes]) => `${kB(bytes)}  ${basename(address)}  ${partsOf(address)}`,
  );
  expect.soft(sumOf(files), `${subject} fetches\n${lines.join('\n')}\n`).toBeLessThanOrEqual(limit);
}

function partsOf(address: string) {
  const parts = new Map<string, number>();
  for (const { origin, length } of contentsOf(driversSite.folder)[address] ?? [])
    parts.set(origin, (parts.get(origin) ?? 0) + length);
  const named = heaviestFirst(parts).map(([origin, length]) => `${origin} ${kB(length)}`);
  return `(uncompressed: ${named.slice(0, 20).join(', ')})`;
}

const heaviestFirst = (weights: Map<string, number>) => [...weights].sort(([, one], [, other]) => other - one);

const sumOf = (files: Files) => [...files.values()].reduce((sum, bytes) => sum + bytes, 0);

const kB = (bytes: number) => `${(bytes / 1000).toFixed(1)} kB`;

const sceneKeys = (page: Page) =>
  page.evaluate<SceneKey[]>(`Object.keys(${exportsOf('src/start/scenes.ts', driversSite.folder)}.scenes)`);
