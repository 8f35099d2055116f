import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';

const film = join(__dirname, '../dist/camera.y4m');

/** These give Chromium a camera that shows the film. A test that uses it needs the permission "camera". */
export const cameraArguments = ['--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${film}`];

/** The film repeats one landscape picture: light, with dark edges on both sides that an upright view cuts off. */
export function writeFilm() {
  const [width, height, edge] = [1440, 1080, 300];
  const line = Buffer.alloc(width, 16).fill(200, edge, width - edge);
  const head = Buffer.from(`YUV4MPEG2 W${width} H${height} F5:1 Ip A1:1 C420\nFRAME\n`);
  const noColour = Buffer.alloc((width * height) / 2, 128);
  writeFileSync(film, Buffer.concat([head, Buffer.alloc(width * height, line), noColour]));
}

/** Starts at the open choice between camera and album. */
export async function takePhoto(page: Page) {
  for (const name of [/^拍照/, '快门', '使用照片']) await page.getByRole('button', { name }).click();
}
