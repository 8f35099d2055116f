import type { Page } from '@playwright/test';
import { coal, steel } from '../../server/goods/records';
import { waybill } from '../../server/waybill/records';
import { changePapers, drivers, type Visit } from '../client';
import { expect, test } from '../fixtures';
import { cards, search } from '../goods/lists';
import { holdAnswer, recordQueries } from '../network';
import { button, press, row, shown, tab } from '../steps';

const visit: Visit = { as: drivers.certified, stored: { uiTemplate: '2' } };

const allCards = (page: Page) => page.getByRole('listitem').filter({ visible: true });

const chip = (page: Page, name: string) => page.getByRole('radio', { name: new RegExp(`^${name}`) });

/** Chips drop from the button that names the list which is shown. */
async function change(page: Page, from: string, to: string) {
  await page.clock.fastForward(2000);
  await row(page, from).click();
  await chip(page, to).click();
  await expect(row(page, to)).toBeVisible();
}

test.beforeEach(({ page }) => page.clock.install());

test('neither an answer nor the rows of the list that a driver has left are taken for the new one', async ({
  page,
  open,
  platform,
}) => {
  platform.state.waybills.splice(0, Infinity, waybill(90, drivers.certified, coal, { status: 'acceptance' }));
  const running = waybill(91, drivers.certified, steel);
  platform.state.waybills.push(running);
  const answer = holdAnswer(page, /GetListOfDriver\?.*onRoad/);
  await open('/', visit);
  await tab(page, '任务').click();
  const release = await answer;
  await change(page, '已接受', '已完结');
  await expect(allCards(page)).toHaveText([/动力煤.*待评价/]);
  await release();
  await page.clock.runFor(1000);
  await expect(allCards(page)).toHaveText([/动力煤.*待评价/]);

  platform.state.switches.add({ path: 'GetListOfDriver', answer: 500 });
  await change(page, '已完结', '已接受');
  await expect(button(page, '加载失败，点击重试')).toBeVisible();
  await expect(allCards(page)).toHaveCount(0);
});

test('his filters and days outlive a look at another list, and his keyword does not', async ({ page, open }) => {
  const asked = recordQueries(page, 'GetScrambleList');
  const conditions = () => {
    const query = asked.at(-1) ?? {};
    const fields = ['IsOnlyShow', 'QueryKey', 'TimeStart'];
    return fields.map((field) => query[`Condition.${field}`]);
  };
  await open('/', visit);
  await expect(cards(page, 'offers')).toHaveCount(1);
  await change(page, '委托', '找货');
  await press(page, '全部状态');
  await chip(page, '竞价').click();
  await page.getByRole('button', { name: '~' }).click();
  await page.getByRole('button', { name: '开始时间' }).click();
  await page.getByRole('spinbutton', { name: '年' }).press('ArrowUp');
  await press(page, '确定');
  await press(page, '完成');
  await search(page, '唐山');
  // The days that he finds set begin a month ago: in January in another year.
  const start = new Date();
  start.setMonth(start.getMonth() - 13, 1);
  const lastYear = expect.stringContaining(String(start.getFullYear()));
  await expect.poll(conditions).toEqual(['biddingPrice', '唐山', lastYear]);

  await change(page, '找货', '委托');
  await expect(cards(page, 'offers')).toHaveCount(1);
  await page.clock.fastForward(10_000);
  await change(page, '委托', '找货');
  await expect(page.getByRole('searchbox')).toHaveValue('');
  await expect.poll(conditions).toEqual(['biddingPrice', undefined, lastYear]);
});

test('beside the goods he sees that a waybill waits for his answer', async ({ page, platform, open }) => {
  platform.state.settings.driver.DriverAppFirstTab = '2';
  await open('/', visit);
  await expect(button(page, '找货 有新内容')).toBeVisible();
  await change(page, '找货', '委托');
  await expect(cards(page, 'offers')).toHaveCount(1);
  await expect(button(page, '委托')).toBeVisible();
  await page.clock.fastForward(2000);
  await row(page, '委托').click();
  await expect(chip(page, '委托')).toHaveText('委托1');
});

test('he looks through his grabs by one state after the other, and opens the publicity of one', async ({
  page,
  platform,
  open,
}) => {
  const asked = recordQueries(page, 'GetScrambleHistoryList');
  await open('/', visit);
  await platform.hub.connected(drivers.certified);
  await change(page, '委托', '历史');
  await press(page, '全部状态');
  await chip(page, '成功').click();
  await page.clock.fastForward(1000);
  await chip(page, '失败').click();
  await expect.poll(() => asked.map((query) => query['Condition.Status'])).toEqual(['none', 'success', 'faild']);
  await press(page, '失败');
  await expect(chip(page, '失败')).toHaveCount(0);
  const publicity = cards(page, 'history').getByRole('button', { name: '抢单公示' });
  await expect(publicity).toHaveCSS('background-color', 'rgb(0, 93, 252)');
  await publicity.click();
  await expect(shown(page, '抢单公示').first()).toBeVisible();
  await expect(button(page, '返回')).toBeVisible();
});

test('he sees his grabs also while his papers are sent back', async ({ page, platform, open }) => {
  changePapers(platform, drivers.certified, { auditState: 'auditRepulse' });
  await open('/', visit);
  await button(page, '知道了').click();
  await change(page, '委托', '历史');
  await expect(cards(page, 'history').first()).toBeVisible();
});
