import { hoursFromNow } from '../../server/dates';
import { coal, order } from '../../server/goods/records';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { button, press } from '../steps';

test('a bidder sees his rank, sorts the bids, and finds the older ones below one divider', async ({
  page,
  open,
  platform,
}) => {
  const { orders, offers, settings } = platform.state;
  settings.business.ContactInfoDesensitization = '1';
  const plan = order(90, coal, { scrambleClass: 'biddingPrice', unitPrice: 100 });
  orders.unshift(plan);
  const terms = {
    driverScrambleStatus: 'priced',
    driverPrice: 90,
    driverQty: 33,
    driverTime: hoursFromNow(0),
  } as const;
  offers.splice(0, Infinity, { orderId: plan.id, phone: drivers.certified, terms });
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await page.getByRole('tab', { name: '历史' }).click();
  await button(page, '抢单公示 >').click();
  await expect(page.getByText('我的排名：1')).toBeVisible();
  const grabs = page.getByRole('article').filter({ hasText: '抢单时间' });
  await expect(grabs.first()).toContainText('张建国');
  await expect(grabs.first()).toContainText('手机号：138****0001');
  await expect(grabs.filter({ hasText: '吴海涛' })).not.toContainText(/挂车车牌号|处理原因/);

  // High enough to show two pages of the list at once: each contains older bids.
  await page.setViewportSize({ width: 375, height: 2000 });
  await grabs.first().hover();
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(grabs.filter({ hasText: '未中标' })).toHaveCount(4, { timeout: 500 });
  }).toPass();
  await expect(page.getByText('历史数据')).toHaveCount(1);

  for (const sorting of ['priceAsc', 'priceDesc']) {
    const asked = page.waitForRequest(new RegExp(`OrderType=${sorting}&.*SkipCount=0`));
    await press(page, '按价格');
    await asked;
  }
});

test('the board that a launch advert opens leads on to the running waybill', async ({ page, open, platform }) => {
  platform.state.settings.driver.IsOpenAdvertise = 'True';
  await page.route(/GetAdverMentInfo/i, async (route) => {
    const answer = await route.fetch();
    await route.fulfill({ response: answer, body: (await answer.text()).replace(/http[^"]*help/, 'native.public') });
  });
  await page.clock.install();
  await open('/', { as: drivers.onTheRoad });
  await button(page, '广告').first().click();
  await button(page, '查看详情 >').last().click();
  await expect(page.getByRole('heading', { name: '历史任务中选名单公示' })).toBeVisible();
  await expect(page.getByRole('article').filter({ hasText: 'HY87000420' })).toContainText('中选报价：86元/吨');
  await button(page, '返回').click();
  await expect(page.getByRole('heading', { name: '抢单公示栏' })).toBeVisible();
  await press(page, '返回');
  await expect(page.getByText('YD88000004').filter({ visible: true }).first()).toBeVisible();
  await expect(page.getByRole('tab', { name: '任务' })).toBeHidden();
});
