import type { Locator } from '@playwright/test';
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
