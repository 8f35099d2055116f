import dayjs from 'dayjs';
import { drivers, openClient } from '../e2e/client';
import { coal, corn, order, steel } from '../server/goods/records';
import type { Benchmark } from './benchmark';
import { scrollThrough } from './scrolling';

/** The orders end at different seconds, so that some countdown is always about to change. */
const orders = () =>
  Array.from({ length: 10_000 }, (_, index) =>
    order(index + 1, [coal, steel, corn][index % 3] ?? coal, {
      deliveryName: `第${index + 1}单`,
      orderDate: dayjs().subtract(index, 'minute').format('YYYY-MM-DD HH:mm:ss'),
      autoEndTime: dayjs()
        .add(86_400 + 7 * index, 'second')
        .format('YYYY-MM-DD HH:mm:ss'),
    }),
  );

export default {
  title: 'The tab of goods with 10,000 orders and their countdowns, ten to a page',
  aim: 'a bounded number of cards in the page, no frame over 50 ms at finger speed, no more memory after a second pass',
  runs: 1,
  subjects: {
    async client(page, platform) {
      platform.state.settings.driver.DriverAppFirstTab = '2';
      platform.state.orders.splice(0, Infinity, ...orders());
      await openClient(page, platform, '/', { as: drivers.certified });
      return scrollThrough(page);
    },
  },
} satisfies Benchmark;
