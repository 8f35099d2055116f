import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { driversSite, exportClient, siteFolder } from '../scripts/exportClient';
import { type Platform, startPlatform } from '../server';
import type { Benchmark, Figures } from './benchmark';

const emptySite = { folder: `${siteFolder}-empty`, hasDevPages: false, entry: join(__dirname, 'emptyPage.tsx') };

async function serve(site: typeof driversSite) {
  await exportClient(site);
  return startPlatform({ site: site.folder });
}

/** Measures the site that drivers get, and an empty page on the same libraries that is built and served alike. */
export function besideEmptyPage(
  measure: (page: Page, platform: Platform, isClient: boolean) => Promise<Figures>,
): Pick<Benchmark, 'prepare' | 'subjects'> {
  let client: Platform;
  let empty: Platform;
  return {
    async prepare() {
      client = await serve(driversSite);
      // The benchmarks wait for the card of an offered waybill, so the client must open with that list.
      client.state.settings.driver.DriverAppFirstTab = '1';
      empty = await serve(emptySite);
      return async () => void (await Promise.all([client.close(), empty.close()]));
    },
    subjects: {
      client: (page) => measure(page, client, true),
      'empty page': (page) => measure(page, empty, false),
    },
  };
}
