import type { Page } from '@playwright/test';
import { exchange, handOutOrders } from '../../server/mall/goods';
import { mallGoods } from '../../server/mall/records';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { answerOnce, hold, loseAnswer, loseRequest } from '../network';
import { button, field, goBack, heading, listItem, press, row } from '../steps';
import { goToMall, score } from './steps';

const flask = () => mallGoods(90, '保温杯', { exchangeIntegral: 100, extMoney: 0.1, exchangeMaxNumber: 3 });

const startOrder = (page: Page) => listItem(page, '保温杯').getByRole('button', { name: '兑换', exact: true }).click();

test.beforeEach(async ({ page, open, platform }) => {
  platform.state.mall.goods = [flask()];
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await goToMall(page);
  await expect(score(page)).toHaveText('1430');
});

test('points go with an exchange and come back when it is cancelled', async ({ page, platform, toast }) => {
  await row(page, '保温杯').click();
  await expect(page.frameLocator('iframe').getByText('请凭订单编号')).toBeVisible();
  await button(page, '立即兑换').click();
  const quantity = field(page, '兑换数量');
  const enter = async (text: string) => {
    await quantity.clear();
    // The input selects its text a moment after its focus. On a busy machine the second key would replace the first.
    await page.clock.runFor(10);
    await quantity.pressSequentially(text);
  };
  for (const typed of ['', '1.5']) {
    await enter(typed);
    if (typed) await expect(toast).toContainText('请输入正确的兑换数量');
    await expect(page.getByText(typed ? '合计：--积分' : '合计：0积分')).toBeVisible();
    await press(page, '确认下单');
    await expect(toast).toContainText('请输入正确的兑换数量');
  }
  await enter('3a');
  await button(page, '+').click();
  await press(page, '确认下单');
  await expect(toast).toContainText('该商品限购3份');
  await button(page, '-').click();
  await expect(page.getByText('合计：300积分+0.30元')).toBeVisible();
  await press(page, '确认下单');

  await button(page, '查看订单').click();
  await expect(page.getByText(platform.state.mall.orders[0]?.orderCode ?? '?')).toBeVisible();
  await goBack(page);
  await expect(score(page)).toHaveText('1130');
  await button(page, '我的订单').click();
  await button(page, '取消订单').click();
  await expect(toast).toContainText('取消成功');
  await expect(listItem(page, '实付积分：300积分')).toContainText('已取消');
  await expect(button(page, '取消订单')).toHaveCount(0);
  await goBack(page);
  await expect(score(page)).toHaveText('1430');
});

test('a second tap on a slow line places no second order, nor does going back and coming again', async ({
  page,
  platform,
}) => {
  const order = await hold(page, 'ExchangeGoods');
  await startOrder(page);
  await button(page, '确认下单').click();
  await order.started;
  await page.clock.fastForward(2000);
  await button(page, '确认下单').dispatchEvent('click');
  await goBack(page);
  await startOrder(page);
  await expect(button(page, '确认下单')).toBeDisabled();
  await order.arrive();
  await expect(heading(page, '下单成功')).toBeVisible();
  expect(platform.state.requestsTo('ExchangeGoods')).toHaveLength(1);
});

test('an order is told of, though the page about it does not load', async ({ page, toast }) => {
  await page.route('**/Confirmation-*.js', (route) => route.abort());
  await startOrder(page);
  await press(page, '确认下单');
  await expect(page.getByText('网络连接失败')).toBeVisible();
  await expect(toast).toHaveText('下单成功');
});

test('an order whose answer is lost is looked up, and not sent again while nobody knows', async ({
  page,
  platform,
  toast,
}) => {
  await page.route('**/ExchangeGoods', async (route) => {
    await route.fetch();
    platform.state.switches.add({ path: 'GetIntegralOrderList', answer: 'html', once: true });
    await route.abort();
  });
  await startOrder(page);
  await button(page, '确认下单').click();
  await expect(toast).toContainText('暂时无法确认是否已提交');
  await press(page, '确认下单');
  await expect(toast).toHaveText('请核对已提交的内容');
  await expect(heading(page, '下单成功')).toBeVisible();
  expect(platform.state.mall.orders).toHaveLength(1);
});

test('an answer that names no order says nothing: the order is looked up', async ({ page, platform, toast }) => {
  await answerOnce(page, 'ExchangeGoods', null);
  await startOrder(page);
  await button(page, '确认下单').click();
  await expect(toast).toContainText('尚未提交成功');
  await page.route('**/ExchangeGoods', async (route) => {
    await route.fetch();
    await route.fulfill({ json: { success: true, result: null } });
  });
  await press(page, '确认下单');
  await button(page, '查看订单').click();
  await expect(page.getByText(platform.state.mall.orders[0]?.orderCode ?? '?')).toBeVisible();
  expect(platform.state.mall.orders).toHaveLength(1);
});

test('an earlier order is not taken for one that never arrived; one that arrives late is found', async ({
  page,
  platform,
  toast,
}) => {
  const place = () => exchange(platform.state, drivers.certified, flask().id, 1);
  place();
  await loseRequest(page, 'ExchangeGoods');
  await startOrder(page);
  await button(page, '确认下单').click();
  await expect(toast).toContainText('尚未提交成功');
  const late = place();
  await press(page, '确认下单');
  await expect(toast).toHaveText('请核对已提交的内容');
  await button(page, '查看订单').click();
  await expect(page.getByText(late.orderCode)).toBeVisible();
  expect(platform.state.mall.orders).toHaveLength(2);
});

test('after a refusal, an order that the driver has placed otherwise is not taken for the next', async ({
  page,
  platform,
  toast,
}) => {
  await startOrder(page);
  await field(page, '兑换数量').fill('4');
  await press(page, '确认下单');
  await expect(toast).toContainText('该商品限购3份');
  exchange(platform.state, drivers.certified, flask().id, 1);
  await button(page, '-').click();
  await press(page, '确认下单');
  await expect(heading(page, '下单成功')).toBeVisible();
  expect(platform.state.mall.orders.map(({ goodsNum }) => goodsNum)).toEqual([3, 1]);
});

test('an order whose answer is lost is found wherever the platform lists it', async ({ page, platform }) => {
  for (let count = 0; count < 10; count++) exchange(platform.state, drivers.certified, flask().id, 1);
  await page.route('**/ExchangeGoods', async (route) => {
    await route.fetch();
    platform.state.mall.orders.reverse();
    await route.abort();
  });
  await startOrder(page);
  await button(page, '确认下单').click();
  await expect(heading(page, '下单成功')).toBeVisible();
});

test('only a waiting order can be cancelled; a lost answer is looked up', async ({ page, platform, toast }) => {
  exchange(platform.state, drivers.certified, flask().id, 1);
  handOutOrders(platform.state, drivers.certified);
  exchange(platform.state, drivers.certified, flask().id, 2);
  await loseRequest(page, 'CancelOrder');
  await button(page, '我的订单').click();
  await button(page, '取消订单').click();
  await expect(toast).toContainText('尚未提交成功');
  await loseAnswer(page, 'CancelOrder');
  await press(page, '取消订单');
  await expect(toast).toContainText('取消成功');
  await expect(page.getByRole('listitem')).toHaveText([/已取消/, /已完成/]);
});

test('at a new price nothing is ordered, and every page shows that', async ({ page, platform, toast }) => {
  await row(page, '保温杯').click();
  await button(page, '立即兑换').click();
  await expect(page.getByText('合计：100积分+0.10元')).toBeVisible();
  Object.assign(platform.state.mall.goods[0] ?? {}, { exchangeIntegral: 600, extMoney: 0 });
  await press(page, '确认下单');
  await expect(toast).toHaveText('内容已变更，请核对后再操作');
  await expect(page.getByText('合计：600积分')).toBeVisible();
  expect(platform.state.mall.orders).toEqual([]);
  await goBack(page);
  await expect(page.getByText('兑换价：600积分')).toBeVisible();
  await goBack(page);
  await expect(row(page, '保温杯')).toContainText('600积分');
  await startOrder(page);
  await press(page, '确认下单');
  await expect(heading(page, '下单成功')).toBeVisible();
});
