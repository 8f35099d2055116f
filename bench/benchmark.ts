import type { Page } from '@playwright/test';
import type { Platform } from '../server';

/** Measured values by their names, which carry the unit. */
export type Figures = Record<string, number>;

/** One run, on a page of its own with an empty cache. */
export type Measure = (page: Page, platform: Platform) => Promise<Figures>;

export interface Benchmark {
  title: string;
  /** What the figures should be. */
  aim: string;
  runs: number;
  /** Runs once before all measurements. The function that it returns is called after the last one. */
  prepare?: () => Promise<() => Promise<void>>;
  /** The columns of the table: the client first, then what it is compared with. */
  subjects: Record<string, Measure>;
}

export const BAD_LINE = {
  offline: false,
  latency: 400,
  downloadThroughput: 1_600_000 / 8,
  uploadThroughput: 750_000 / 8,
};

export function median(values: readonly number[]) {
  const sorted = values.toSorted((one, other) => one - other);
  return sorted[Math.floor(sorted.length / 2)] ?? Number.NaN;
}

/** The median time of script, in ms, that a step takes until the frame that shows its result. */
export async function scriptTime(page: Page, steps: readonly (() => Promise<unknown>)[]) {
  const tools = await page.context().newCDPSession(page);
  await tools.send('Performance.enable');
  const spent = async () => {
    await page.evaluate(() => new Promise((done) => requestAnimationFrame(() => setTimeout(done))));
    const { metrics } = await tools.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === 'ScriptDuration')?.value ?? Number.NaN) * 1000;
  };
  const times: number[] = [];
  for (const step of steps) {
    const before = await spent();
    await step();
    times.push((await spent()) - before);
  }
  return median(times);
}
