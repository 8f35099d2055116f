import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { bill, paidWaybill } from '../../server/bill/records';
import { ledgerRow } from '../../server/wallet/records';
import { driverOf, drivers } from '../client';
import { expect, test } from '../fixtures';
import { navigate } from '../inside';
import { hold, recordQueries } from '../network';
import { button, goBack, heading, input, mineTab, press, row, scrollOn } from '../steps';
import { chooseLastMonth } from '../wheels';

const entries = (page: Page) => page.getByRole('button', { name: /\d\.\d\d/ });

async function chooseType(page: Page, name: string) {
  await page.clock.fastForward(1000);
  await row(page, '选择交易类型').click();
  await page.getByRole('radio', { name }).click();
}

test.beforeEach(async ({ page, platform, open }) => {
  const lastMonth = dayjs().subtract(1, 'month').format('YYYY-MM-DD HH:mm:ss');
  driverOf(platform, drivers.certified).wallet.ledger = [
    ledgerRow(94, 'withdraw', 5000, { status: '处理中' }),
    ledgerRow(93, 'moneyIn', 257_480, { dataSourceId: 'settlement-90', payerName: '山东鲁运物流有限公司' }),
    ledgerRow(92, 'recharge', 20_010),
    ledgerRow(91, 'moneyOut', 999, { time: lastMonth }),
  ];
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await expect(mineTab(page)).toBeVisible();
  await navigate(page, 'push', 'BalanceList');
  await expect(entries(page)).toHaveText([/^提现-50\.00.*处理中$/, /^余额收款\+2574\.80.*\d$/, /^充值\+200\.10/]);
});

test('rows and sums are those of the last choice, and a failure does not pass for an empty month', async ({
  page,
  platform,
}) => {
  await expect(page.getByText('收入：2774.90')).toBeVisible();
  const late = await hold(page, 'GetPaymentList');
  await chooseType(page, '充值');
  await late.started;
  await chooseType(page, '提现');
  await expect(page.getByText('支出：50.00')).toBeVisible();
  await late.arrive();
  await expect(entries(page)).toHaveText([/^提现/]);
  await expect(page.getByText('收入：0.00')).toBeVisible();

  platform.state.switches.add({ path: 'GetPaymentList', answer: 500, once: true });
  await chooseLastMonth(page);
  await expect(button(page, '加载失败，点击重试')).toBeVisible();
  await expect(page.getByText(/支出|暂无明细|处理中/)).toHaveCount(0);
  await button(page, '加载失败，点击重试').click();
  await expect(page.getByText('暂无明细')).toBeVisible();
  await chooseType(page, '全部');
  await expect(entries(page)).toHaveText([/^余额付款-9\.99/]);
});

test('a recharge and a withdrawal open themselves, a payment its waybills, asked for once', async ({
  page,
  platform,
}) => {
  const waybills = Array.from({ length: 12 }, (_, number) =>
    paidWaybill(`YD${number}`, { plateNumber: `鲁B${number}` }),
  );
  platform.state.bills.push(bill(90, drivers.certified, waybills));
  const queries = recordQueries(page, 'GetAppReceiveMoneyList');
  await row(page, '充值').click();
  await expect(page.getByText('充值成功')).toBeVisible();
  await goBack(page);
  await row(page, '提现').click();
  await expect(heading(page, '提现详情')).toBeVisible();
  await expect(page.getByRole('region')).toContainText('提现-50.00交易单号JY8800000094当前状态处理中');
  await goBack(page);

  await row(page, '余额收款').click();
  await expect(heading(page, '收款详情')).toBeVisible();
  await expect(page.getByRole('region')).toContainText(
    '余额收款+2574.80交易单号JY8800000093付款账户山东鲁运物流有限公司',
  );
  await scrollOn(page.getByText('YD0 '), page.getByText('YD11 '));
  expect(queries).toHaveLength(1);

  await input(page, '请输入车牌号搜索').fill('b7');
  await page.keyboard.press('Enter');
  await expect(page.getByText(/^运单号/)).toHaveText([/YD7/]);
});

test('money that comes in leaves a reader far down his place, and is there once he is back at the top', async ({
  page,
  platform,
}) => {
  const { wallet } = driverOf(platform, drivers.certified);
  wallet.ledger = Array.from({ length: 45 }, (_, index) => ledgerRow(200 + index, 'recharge', 10_001 + index));
  await press(page, '返回');
  await navigate(page, 'push', 'BalanceList');
  const queries = recordQueries(page, 'GetPaymentList');
  await expect(page.getByText('收入：')).toBeInViewport();
  const last = entries(page).filter({ hasText: '100.45' });
  await scrollOn(entries(page).filter({ hasText: '100.01' }), last);
  const asked = queries.length;
  await platform.hub.connected(drivers.certified);
  wallet.ledger.unshift(ledgerRow(300, 'recharge', 77_700));
  platform.hub.push(drivers.certified, { method: 'Pay' });
  await page.clock.runFor(2000);
  await expect(last).toBeInViewport();
  expect(queries).toHaveLength(asked);
  await page.mouse.wheel(0, -20_000);
  await expect(entries(page).first()).toContainText('777.00');
});
