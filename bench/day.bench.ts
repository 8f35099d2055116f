import type { Page } from '@playwright/test';
import type { AreaTreeNode } from '@/model/api';
import { drivers, openClient } from '../e2e/client';
import { assign, begin, openFromList, sheet, tap, weigh } from '../e2e/node/steps';
import { setHidden, tab } from '../e2e/steps';
import { siteFolder } from '../scripts/exportClient';
import { startSite } from '../server/site';
import type { Benchmark, Figures } from './benchmark';

const LOOKS = 30;
const BETWEEN_LOOKS = '20:00';
const TOTAL = 'all';

/** What a request is for: the first pattern that its address matches decides. */
const purposes: [name: string, address: RegExp][] = [
  ['districts', /GetTreeArea/],
  ['photos and pictures', /\/File\//],
  ['goods and waybills', /\/Bill\/(Scramble|Consignment|BillReview|Agreement|Acceptance|LoadTheTruck)/],
  ['messages', /Message|NewsCement|FeedBack/],
  ['wallet, bills and cards', /PayCenter|OilCard|Settle/],
  ['settings and texts', /Setting|Set\/|Config|Dictionar|Version|Script|\/ls\/|\/Login\/|Advertis|Operator/],
  ['papers and fleet', /\/Auth\//],
  ['hub', /\/ws\//],
];

const area = (code: string, childrens: AreaTreeNode[] = []): AreaTreeNode => ({
  id: `3a0e5b7c-0000-4000-8000-${code.padEnd(12, '0')}`,
  code,
  name: '某某区',
  pyCode: 'mmq',
  childrens,
});

const areas = (count: number, code: string, childrensOf: (code: string) => AreaTreeNode[] = () => []) =>
  Array.from({ length: count }, (_, index) => {
    const own = code + (index + 10);
    return area(own.padEnd(6, '0'), childrensOf(own));
  });

/** As many areas as a real platform has. */
const allAreas = areas(34, '', (province) => areas(10, province, (city) => areas(10, city)));

/** Counts what the browser asks and gets from now on. */
async function countTraffic(page: Page, site: string) {
  const figures: Figures = {};
  const names = new Map<string, string>();
  const add = (name: string, unit: string, amount: number) => {
    for (const figure of [`${name}, ${unit}`, `${TOTAL}, ${unit}`]) figures[figure] = (figures[figure] ?? 0) + amount;
  };
  const nameOf = (method: string, url: string) => {
    if (method === 'OPTIONS') return 'leave to ask (OPTIONS)';
    if (url.startsWith(site)) return 'the client itself';
    return purposes.find(([, address]) => address.test(url))?.[0] ?? 'else';
  };
  const tools = await page.context().newCDPSession(page);
  await tools.send('Network.enable');
  tools.on('Network.requestWillBeSent', ({ requestId, request: { method, url } }) => {
    if (!url.startsWith('http')) return;
    const name = nameOf(method, url);
    names.set(requestId, name);
    add(name, 'requests', 1);
  });
  tools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) =>
    add(names.get(requestId) ?? 'else', 'kB', encodedDataLength / 1000),
  );
  return figures;
}

/** The steps of the driver's transport, by the number of the look at his phone in which he takes them. */
const steps: Record<number, (page: Page) => Promise<unknown>> = {
  3: async (page) => {
    await openFromList(page);
    await tap(await begin(page, '到装货点'), '到装货点');
  },
  6: async (page) => {
    const loading = await begin(page, '装车');
    await weigh(loading, '32.5');
    await tap(loading, '装车');
  },
  20: async (page) => {
    await openFromList(page);
    await tap(await begin(page, '到站'), '确认');
    await tap(sheet(page, '提示'), '确定');
  },
  21: async (page) => {
    const signing = await begin(page, '签收');
    await weigh(signing, '32.4');
    await tap(signing, '确认签收');
  },
};

export default {
  title: 'Ten hours of a driver: 30 looks at the phone and one transport, with the client on an origin of its own',
  aim: 'under 2.5 MB and 1,100 requests, without compression (the browser keeps its leave all day, not for two hours)',
  runs: 1,
  subjects: {
    async client(page, platform) {
      const site = await startSite(siteFolder, platform.url);
      const figures = await countTraffic(page, site.url);
      assign(platform);
      const answer = { json: { success: true, result: allAreas } };
      platform.state.switches.add({ path: 'GetTreeArea', answer });
      await page.clock.install();
      await openClient(page, platform, '/', { as: drivers.certified, site: site.url });
      for (let look = 1; look <= LOOKS; look++) {
        await page.waitForTimeout(3000);
        await setHidden(page, true);
        await page.clock.fastForward(BETWEEN_LOOKS);
        await setHidden(page, false);
        await page.waitForTimeout(1000);
        await (steps[look]?.(page) ?? lookAround(page, look));
      }
      await page.waitForTimeout(3000);
      site.close();
      return figures;
    },
  },
} satisfies Benchmark;

/** The driver looks at one tab each time, in turn: the waybills that he is offered, his tasks, his own pages. */
async function lookAround(page: Page, look: number) {
  const name = ['接单', '任务', '我的'][look % 3] ?? '';
  const target = tab(page, name);
  if (await target.isVisible()) await target.click();
}
