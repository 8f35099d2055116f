import { expect, type Locator, type Page } from '@playwright/test';
import { encode } from 'jpeg-js';
import { pressUntil } from './steps';

/** An upright photo: red above, blue below. */
export function photo(width = 600, height = 1500) {
  const data = Buffer.alloc(width * height * 4);
  data.fill(Buffer.from([255, 0, 0, 255]), 0, data.length / 2).fill(Buffer.from([0, 0, 255, 255]), data.length / 2);
  return { name: 'IMG_1.jpeg', mimeType: 'image/jpeg', buffer: encode({ width, height, data }).data };
}

/** A photo of 54 megapixels, red at the left and blue at the right, that was taken with the phone on its side. */
export async function hugePhoto(page: Page) {
  const drawn = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 9000, height: 6000 });
    const context = canvas.getContext('2d');
    for (const [place, fillStyle] of ['red', 'blue'].entries()) {
      Object.assign(context ?? {}, { fillStyle });
      context?.fillRect(place * 4500, 0, 4500, 6000);
    }
    return canvas.toDataURL('image/jpeg');
  });
  const jpeg = Buffer.from(drawn.replace(/^.*,/, ''), 'base64');
  // The camera's EXIF note says that the left side of the stored picture is its top.
  const note = Buffer.from('ffe1002245786966000049492a0008000000010012010300010000000600000000000000', 'hex');
  return { ...photo(1, 2), buffer: Buffer.concat([jpeg.subarray(0, 2), note, jpeg.subarray(2)]) };
}

/** Presses the row that opens the browser's file chooser, and chooses the file there. */
export async function choose(row: Locator, file: ReturnType<typeof photo>) {
  const [chooser] = await Promise.all([row.page().waitForEvent('filechooser'), row.click()]);
  await chooser.setFiles(file);
  return chooser;
}

/** Imitates a slow processor: no photo is scaled down before the returned function is called. */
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

/** Takes a photo of each paper, and waits until the platform has read one before it takes the next. */
export async function photograph(page: Page, ...papers: string[]) {
  for (const paper of papers) {
    const read = page.waitForResponse(/OcrService/);
    await addPhoto(page.getByRole('button', { name: paper, exact: true }));
    await read;
    await expect(page.getByText('识别中...')).toHaveCount(0);
  }
}
