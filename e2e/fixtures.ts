import { test as base, expect, type Locator } from '@playwright/test';
import { siteFolder } from '../scripts/exportClient';
import { type Platform, startPlatform } from '../server';
import { openClient, type Visit } from './client';

export interface Fixtures {
  platform: Platform;
  open: (path?: string, visit?: Visit) => Promise<void>;
  /** The newest message that is shown. */
  toast: Locator;
  /** The loading toast. */
  loading: Locator;
  /** Fails a test in which the client throws and nobody catches it, or does what the site's policy forbids. */
  uncaught: Error[];
}

/** Each worker has a platform of its own, which also serves the client; every test finds it in its first state. */
export const test = base.extend<Fixtures, { runningPlatform: Platform }>({
  runningPlatform: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names of the fixtures that this one needs.
    async ({}, use) => {
      const platform = await startPlatform({ site: siteFolder });
      await use(platform);
      await platform.close();
    },
    { scope: 'worker' },
  ],
  platform: async ({ runningPlatform }, use) => {
    runningPlatform.reset();
    // Most tests begin with the waybills that a driver is offered.
    runningPlatform.state.settings.driver.DriverAppFirstTab = '1';
    await use(runningPlatform);
    expect(runningPlatform.faults, 'The stand-in platform could not answer these requests').toEqual([]);
  },
  baseURL: ({ platform }, use) => use(platform.url),
  open: ({ page, platform }, use) => use((path, visit) => openClient(page, platform, path, visit)),
  toast: ({ page }, use) => use(page.getByTestId('toast').last()),
  loading: ({ page }, use) => use(page.getByTestId('loading')),
  uncaught: [
    async ({ page }, use) => {
      const errors: Error[] = [];
      page.on('pageerror', (error) => errors.push(error));
      page.on('console', (message) => {
        if (message.text().includes('Content Security Policy')) errors.push(new Error(message.text()));
      });
      await use(errors);
      expect(errors).toEqual([]);
    },
    { auto: true },
  ],
});

export { expect };
