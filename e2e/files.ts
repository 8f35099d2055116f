import { expect, type Locator, type Page, type Route } from '@playwright/test';
import { encode } from 'jpeg-js';

/** An upright photo: red above, blue below. */
export function photo(width = 600, height = 1500) {
  const data = Buffer.alloc(width * height * 4);
  data.fill(Buffer.from([255, 0, 0, 255]), 0, data.length / 2).fill(Buffer.from([0, 0, 255, 255]), data.length / 2);
  return { name: 'IMG_1.jpeg', mimeType: 'image/jpeg', buffer: encode({ width, height, data }).data };
}

/** Presses what opens the browser's file chooser, and gives that the file. */
export async function choose(row: Locator, file: ReturnType<typeof photo>) {
  const [chooser] = await Promise.all([row.page().waitForEvent('filechooser'), row.click()]);
  await chooser.setFiles(file);
  return chooser;
}

/** Gives a tile of an image picker a photo from the album. */
export async function addPhoto(tile: Locator) {
  const album = tile.page().getByRole('dialog').getByRole('button', { name: '选择照片' });
  // A tap right after the last one counts as a bounce.
  await expect(async () => {
    if (await album.isHidden()) await tile.click();
    await expect(album).toBeVisible({ timeout: 500 });
  }).toPass();
  await choose(album, photo(60, 40));
}

/** Keeps the next request for a path on its way, until the test lets it arrive or fail. */
export async function hold(page: Page, path: string) {
  let take = (_route: Route) => {};
  const started = new Promise<Route>((resolve) => {
    take = resolve;
  });
  let isTaken = false;
  await page.route(new RegExp(path), (route) => {
    if (isTaken) return route.fallback();
    isTaken = true;
    return take(route);
  });
  return {
    started,
    async arrive() {
      const route = await started;
      await route.continue();
      await (await route.request().response())?.finished();
    },
    fail: async () => (await started).abort(),
  };
}
