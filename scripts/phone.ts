/**
 * Photographs what the phones' tests lay out, with usual letters and with large ones, into `dist/phone`:
 * `npm run phone -- TaskPage mineTab [--ios]`. Names are those of the tests; without one all are photographed.
 * `--press TEXT` presses the first such text before, and may be given several times: so dialogs and sheets can be seen.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, readdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';
import { provideBrowser } from './browser';
import { runCommand } from './command';

const folder = join(__dirname, '../dist/phone');

const { positionals: names, values } = parseArgs({
  allowPositionals: true,
  options: { ios: { type: 'boolean' }, press: { type: 'string', multiple: true } },
});

function layOut() {
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  const tests = ['phones/tour.test.ts', 'phones/secondTemplate.test.ts'];
  const system = ['--selectProjects', values.ios ? 'ios' : 'android'];
  const chosen = names.length > 0 ? ['-t', `^(${names.join('|')})( in the second template)?$`] : [];
  const { status } = spawnSync(process.execPath, [require.resolve('jest/bin/jest'), ...tests, ...system, ...chosen], {
    stdio: 'inherit',
    env: { ...process.env, PHONE_PAGES: folder, ...(values.press && { PHONE_PRESSES: values.press.join('\n') }) },
  });
  process.exitCode = status ?? 1;
}

async function photograph(pages: readonly string[]) {
  // Without this the browser could not colour pictures that come from files.
  const args = ['--allow-file-access-from-files'];
  const browser = await chromium.launch({ executablePath: provideBrowser(), args });
  const page = await browser.newPage({ deviceScaleFactor: 2 });
  for (const file of pages) {
    const path = join(folder, file);
    await page.goto(pathToFileURL(path).href);
    const picture = path.replace(/html$/, 'png');
    await page.locator('body').screenshot({ path: picture });
    console.log(picture);
  }
  await browser.close();
}

layOut();
const pages = readdirSync(folder);
if (pages.length > 0) runCommand(() => photograph(pages));
// After a failure Jest has said why there are none.
else if (!process.exitCode) {
  console.error('No test of `phones/tour.test.ts` has such a name.');
  process.exitCode = 1;
}
