import type { ScrambleOrder } from '@/model/api';
import { hoursFromNow } from '../../server/dates';
import { coal, corn, order, steel } from '../../server/goods/records';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { answerRefusal, button, goToLogin, logIn, press, tab } from '../steps';
import { cards, filterBy } from './lists';

const attempts: [ScrambleOrder, Partial<ScrambleOrder>][] = [
  [
    order(101, corn, { scrambleClass: 'biddingPrice' }),
    { driverScrambleStatus: 'priced', driverPrice: 92.456, driverQty: 33 },
  ],
  [
    order(102, coal, { scrambleClass: 'telReserve' }),
    { driverScrambleStatus: 'bidders', telMinutes: '2分钟', actionReason: '车型不符', actionReasonMemo: '其他' },
  ],
  [order(103, steel, { scrambleClass: 'none' }), { driverScrambleStatus: 'assginTurcked', driverQty: 33 }],
];

test.beforeEach(async ({ page, platform: { state } }) => {
  await page.clock.install();
  state.offers.length = 0;
  for (const [goods, terms] of attempts) {
    state.orders.push(goods);
    state.offers.push({
      orderId: goods.id,
      phone: drivers.certified,
      terms: { ...terms, driverTime: hoursFromNow(-1) },
    });
  }
});

test('the history tells what was offered and what came of it', async ({ page, open }) => {
  await open('/', { as: drivers.certified });
  await tab(page, '历史').click();
  const history = cards(page, 'history');
  await expect(history.filter({ hasText: '玉米' })).toContainText('已报金额：92.456元/吨已报数量：33吨');

  await filterBy(page, '成功');
  await expect(history).toHaveText([/热轧卷板/]);
  await expect(history).not.toContainText('已报');
  await filterBy(page, '失败');
  await expect(history).toHaveText([/处理原因：车型不符通话时长：2分钟/]);

  await history.getByRole('article').click();
  await expect(page.getByText('承运商').filter({ visible: true }).first()).toBeVisible();
  await expect(button(page, '电议')).toHaveCount(0);
  await press(page, '返回');
  await history.getByRole('button', { name: '抢单公示' }).click();
  await expect(page.getByText('周大勇').first()).toBeVisible();
});

test('after a login it fills as soon as the certification has come', async ({ page, open, platform }) => {
  await open();
  await tab(page, '历史').click();
  await expect(page.getByTestId('history')).toContainText('暂无数据');
  await goToLogin(page);
  platform.state.switches.add({ path: 'GetCurrentDriver', wait: 1500 });
  await logIn(page, drivers.certified);
  await expect(cards(page, 'history').first()).toBeVisible();
});

test('while his certification cannot be read, a driver is not told that he has taken nothing', async ({
  page,
  open,
  platform,
}) => {
  const mend = platform.state.switches.add({ path: 'GetCurrentDriver', answer: 500 });
  await open('/', { as: drivers.certified });
  await expect(page.getByTestId('refusal')).toBeVisible();
  await answerRefusal(page);
  await tab(page, '历史').click();
  await expect(page.getByTestId('history')).toContainText('加载失败');
  mend();
  await page.getByTestId('history').getByText('点击重试').click();
  await expect(cards(page, 'history').first()).toBeVisible();
});
