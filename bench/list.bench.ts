import { openClient } from '../e2e/client';
import type { Benchmark, Measure } from './benchmark';
import { scrollThrough } from './scrolling';

const scrolling =
  (list: string): Measure =>
  async (page, platform) => {
    await openClient(page, platform, '/dev/widgets/long-lists');
    await page.getByRole('button', { name: list }).click();
    return scrollThrough(page);
  };

export default {
  title: 'A list of 10,000 waybill cards, loaded page by page',
  aim: 'a bounded number of cards in the page, no frame over 50 ms at finger speed, no more memory after a second pass',
  runs: 1,
  subjects: { CommonList: scrolling('CommonList'), FlatList: scrolling('FlatList') },
} satisfies Benchmark;
