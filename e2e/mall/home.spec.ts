import { drivers } from '../client';
import { dragFinger } from '../finger';
import { expect, test } from '../fixtures';
import { recordQueries } from '../network';
import { button, goBack, heading, listItem } from '../steps';
import { activities, activity, goToMall, score } from './steps';

test('the cards come with the first page of goods and with a pull, and not with further pages', async ({
  page,
  open,
  platform,
}) => {
  const paths = ['GetDriverIntegralInfo', 'GetMessages', 'GetActivityList', 'GetLearnRecordByDriver', 'AutoLogin'];
  const asked = () => paths.map((path) => platform.state.requestsTo(path).length);
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await goToMall(page);
  await expect(score(page)).toHaveText('1430');
  await expect(page.getByText(/^\[消息\]/)).toHaveCount(2);
  await expect(heading(page, '安全学习')).toBeVisible();
  expect(asked()).toEqual([1, 1, 1, 1, 0]);

  platform.state.mall.activities.splice(1, 3);
  await dragFinger(heading(page, '最新消息'), 200);
  await expect(button(page, '活动详情')).toHaveCount(1);
  await expect(button(page, '更多活动')).toHaveCount(0);
  await expect.poll(asked).toEqual([2, 2, 2, 2, 0]);

  await expect(async () => {
    await page.mouse.move(180, 400);
    await page.mouse.wheel(0, 2000);
    await expect(listItem(page, '加厚雨伞')).toBeVisible({ timeout: 500 });
  }).toPass();
  expect(asked()).toEqual([2, 2, 2, 2, 0]);
});

test('a driver whose points are yet to come is not told that he has none', async ({ page, open, platform }) => {
  await page.clock.install();
  platform.state.switches.add({ path: 'GetDriverIntegralInfo', answer: 500, once: true });
  await open('/', { as: drivers.certified });
  await goToMall(page);
  await expect(score(page)).toHaveText('--');
  await page.clock.fastForward(4000);
  await expect(score(page)).toHaveText('1430');
});

test('an activity is read, from the first page or from the list of all', async ({ page, open }) => {
  await open('/', { as: drivers.certified });
  await goToMall(page);
  await activity(page, activities.other).click();
  await expect(page.frameLocator('iframe').getByText('每接一单可获得20积分')).toBeVisible();
  await goBack(page);
  await button(page, '更多活动').click();
  await expect(heading(page, '更多活动')).toBeVisible();
  await expect(button(page, '活动详情')).toHaveCount(4);
  await activity(page, 3).click();
  await expect(page.frameLocator('iframe').getByText('每单可获得50积分')).toBeVisible();
});

test('goods are found by name and by class', async ({ page, open, platform }) => {
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await goToMall(page);
  await expect(listItem(page, '车用尿素')).toBeVisible();
  const queries = recordQueries(page, 'IntegralGoods_List');
  await button(page, '更多').click();
  await page.getByRole('radio', { name: '园区服务' }).click();
  await expect(page.getByRole('listitem')).toHaveText([/淋浴券0积分\+2\.00元/, /停车券/, /午餐券/]);
  const search = page.getByRole('searchbox');
  // As voice input writes it, with a full stop.
  await search.fill('手套。');
  await search.press('Enter');
  await expect(page.getByText('暂无相关数据')).toBeInViewport();
  await search.press('Enter');
  await page.getByRole('radio', { name: '全部' }).click();
  await expect(page.getByRole('listitem')).toHaveText([/手套.*80积分兑换$/]);
  expect(queries.map((query) => [query['Condition.GoodsName'], query['Condition.GoodsClassifyId']])).toEqual([
    [undefined, undefined],
    [undefined, 'service'],
    ['手套', 'service'],
    ['手套', undefined],
  ]);
});
