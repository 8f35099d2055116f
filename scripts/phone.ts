/**
 * Photographs what the phones' tests lay out, with usual letters and with large ones, into `dist/phone`:
 * `npm run phone -- TaskPage mineTab [--ios]`. A name is one of the tour's.
 */
import { spawnSync } from 'node:child_process';
import { readdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';
import { provideBrowser } from './browser';

const folder = join(__dirname, '../dist/phone');

const { positionals: names, values } = parseArgs({ allowPositionals: true, options: { ios: { type: 'boolean' } } });

function layOut() {
  rmSync(folder, { recursive: true, force: true });
  const pattern = `^(${names.join('|')})( in the second template)?$`;
  const tests = ['phones/tour.test.ts', 'phones/secondTemplate.test.ts'];
  const system = values.ios ? 'ios' : 'android';
  const { status } = spawnSync('npx', ['jest', ...tests, '--selectProjects', system, '-t', pattern], {
    stdio: 'inherit',
    env: { ...process.env, PHONE_PAGES: folder },
  });
  process.exitCode = status ?? 1;
}

async function photograph() {
  // A picture from a file could not be coloured otherwise.
  const args = ['--allow-file-access-from-files'];
  const browser = await chromium.launch({ executablePath: provideBrowser(), args });
  const page = await browser.newPage({ deviceScaleFactor: 2 });
  for (const file of readdirSync(folder).filter((name) => name.endsWith('.html'))) {
    const path = join(folder, file);
    await page.goto(pathToFileURL(path).href);
    const picture = path.replace(/html$/, 'png');
    await page.locator('body').screenshot({ path: picture });
    console.log(picture);
  }
  await browser.close();
}

layOut();
photograph();
