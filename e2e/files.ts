import { expect, type Locator, type Page } from '@playwright/test';
import { encode } from 'jpeg-js';
import { pressUntil } from './steps';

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

/** A slow processor: photos are being made small until the result is called. */
export async function slowDrawing(page: Page) {
  const release = await page.evaluateHandle(() => {
    const { prototype } = HTMLCanvasElement;
    const { toBlob } = prototype;
    let release = () => {};
    const released = new Promise<void>((resolve) => {
      release = resolve;
    });
    prototype.toBlob = function (...options) {
      void released.then(() => toBlob.apply(this, options));
    };
    return release;
  });
  return () => release.evaluate((release) => release());
}

/** Gives a tile of an image picker a photo from the album. */
export async function addPhoto(tile: Locator) {
  const album = tile.page().getByRole('dialog').getByRole('button', { name: '选择照片' });
  await pressUntil(tile, album);
  await choose(album, photo(60, 40));
}

/** Each photo is read before the next is taken. */
export async function photograph(page: Page, ...papers: string[]) {
  for (const paper of papers) {
    const read = page.waitForResponse(/OcrService/);
    await addPhoto(page.getByRole('button', { name: paper, exact: true }));
    await read;
    await expect(page.getByText('识别中...')).toHaveCount(0);
  }
}
