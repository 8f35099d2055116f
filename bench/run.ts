/** Runs each `*.bench.ts` of this folder, or those that are named, against the production build. */
import { readdirSync } from 'node:fs';
import { type Browser, chromium } from '@playwright/test';
import { phone, provideBrowser } from '../scripts/browser';
import { runCommand } from '../scripts/command';
import { exportClient, siteFolder } from '../scripts/exportClient';
import { type Platform, startPlatform } from '../server';
import { type Benchmark, type Figures, median } from './benchmark';

async function run({ title, aim, runs, prepare, subjects }: Benchmark, browser: Browser, platform: Platform) {
  const measured: Record<string, Record<string, number[]>> = {};
  const note = (subject: string, figures: Figures) => {
    for (const [name, value] of Object.entries(figures)) {
      const row = measured[name] ?? {};
      measured[name] = { ...row, [subject]: [...(row[subject] ?? []), value] };
    }
  };
  const finish = await prepare?.();
  // The subjects take turns, so that a busy moment of the machine hits them alike.
  for (let turn = 0; turn < runs; turn++) {
    for (const [subject, measure] of Object.entries(subjects)) {
      platform.reset();
      // The benchmarks begin at the list of the waybills that a driver is offered.
      platform.state.settings.driver.DriverAppFirstTab = '1';
      const context = await browser.newContext(phone);
      note(subject, await measure(await context.newPage(), platform));
      await context.close();
    }
  }
  await finish?.();
  console.log(`\n${title} (medians of ${runs} runs)\nAim: ${aim}`);
  console.table(mapValues(measured, (row) => withRatio(mapValues(row, median))));
}

function withRatio(row: Figures) {
  const [client, other] = Object.values(row);
  const ratio = client !== undefined && other !== undefined && { ratio: Number((client / other).toFixed(2)) };
  return { ...mapValues(row, (value) => Number(value.toFixed(1))), ...ratio };
}

const mapValues = <From, To>(record: Record<string, From>, map: (value: From) => To) =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, map(value)]));

async function main(names: readonly string[]) {
  const files = readdirSync(__dirname).filter(
    (file) => file.endsWith('.bench.ts') && (names.length === 0 || names.includes(file.replace('.bench.ts', ''))),
  );
  await exportClient();
  const browser = await chromium.launch({ executablePath: provideBrowser() });
  const platform = await startPlatform({ site: siteFolder });
  try {
    for (const file of files) await run(require(`./${file}`).default, browser, platform);
  } finally {
    await browser.close();
    await platform.close();
  }
}

runCommand(() => main(process.argv.slice(2)));
