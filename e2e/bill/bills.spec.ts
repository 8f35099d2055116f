import type { Page } from '@playwright/test';
import { bill, owedWaybill, paidWaybill } from '../../server/bill/records';
import { payBills } from '../../server/bill/settling';
import { reviews } from '../../server/certification/audit';
import { daysFromNow } from '../../server/dates';
import { driverOf, drivers } from '../client';
import { expect, test } from '../fixtures';
import { navigate } from '../inside';
import { hold, recordQueries } from '../network';
import { assign, startAt, tap, weigh } from '../node/steps';
import { button, goBack, heading, input, listItem, logIn, logOut, row, scrollOn, shown, tab } from '../steps';
import { chooseLastMonth } from '../wheels';

const bills = (page: Page) => page.getByRole('button', { name: /笔运单/ });

const total = (page: Page) => page.getByRole('button', { name: /未收款/ });

async function choosePayer(page: Page, current: string, name: string) {
  await button(page, current).click();
  await page.getByRole('radio', { name }).click();
}

const today = { payDate: daysFromNow(0) };

const owed = (number: number, payerName: string, freight: number) =>
  bill(number, drivers.certified, [owedWaybill(`YD${number}`, freight)], {
    ...today,
    payerId: `payer-${number}`,
    payerName,
    payStatus: 'paying',
  });

test('a signed waybill becomes a bill, and its payment a row of the ledger', async ({ page, platform }) => {
  platform.state.bills.length = 0;
  assign(platform, { status: 'arrived' });
  const signing = await startAt(page, platform, '签收');
  await weigh(signing, '32.4');
  await tap(signing, '确认签收');
  await tab(page, '账单').click();
  await expect(bills(page)).toHaveText([/1笔运单收款中结算单号：.*钱包\(2543\.40\)/]);
  await expect(total(page)).toHaveText('2543.40元未收款 1 单');

  const driver = driverOf(platform, drivers.certified);
  const before = driver.wallet.balanceFen;
  payBills(platform.state, driver);
  expect(driver.wallet.balanceFen - before).toBe(254_340);
  await expect(bills(page)).toHaveText([/\+2543\.40支付单号/]);
  await expect(total(page)).toHaveText('0.00元未收款 0 单');
  await navigate(page, 'push', 'BalanceList');
  await row(page, '余额收款 \\+2543.40').click();
  await expect(listItem(page, '石油焦')).toContainText(/32\.4吨78\.5元\/吨.*\+2543\.40/);
});

test('a driver whose papers are yet to come is not told that he has no bills', async ({ page, platform, open }) => {
  platform.state.switches.add({ path: 'GetCurrentDriver', answer: 500 });
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await tab(page, '账单').click();
  await expect(button(page, '加载失败，点击重试')).toBeVisible();
  await expect(total(page)).toHaveText('--元未收款 -- 单');
  platform.state.switches.clear();
  const nothing = { json: { success: true, result: null } };
  platform.state.switches.add({ path: 'GetDriverAppPayerAccountList', answer: nothing, once: true });
  await button(page, '加载失败，点击重试').click();
  await expect.poll(() => platform.state.requestsTo('GetDriverAppPayerAccountList')).toHaveLength(1);
  await expect(total(page)).toHaveText('--元未收款 -- 单');
  await button(page, '加载失败，点击重试').click();
  await expect(bills(page)).toHaveCount(3);
  expect(platform.state.requestsTo('GetDriverAppPayerAccountList')).toHaveLength(2);
});

test('a ship owner whose vessel is yet to come is not told that he has no bills', async ({ page, platform, open }) => {
  platform.state.bills.push(bill(91, drivers.shipOwner, [owedWaybill('YD91', 50)], today));
  // A ship owner whose papers were sent back may certify as a driver instead. This one has no driver's papers either.
  reviews.shipOwner(platform.state, driverOf(platform, drivers.shipOwner), 'auditRepulse');
  platform.state.switches.add({ path: 'GetCurrShips', answer: 500 });
  await open('/', { as: drivers.shipOwner });
  await tab(page, '账单').click();
  await expect(button(page, '加载失败，点击重试')).toBeVisible();
  await expect(total(page)).toHaveText('--元未收款 -- 单');
  platform.state.switches.clear();
  await expect(bills(page)).toHaveCount(1);
});

test('after a quick change of payer, late answers about the first change nothing', async ({ page, platform, open }) => {
  platform.state.bills.splice(0, Infinity, owed(91, '甲公司', 100), owed(92, '乙公司', 20.5));
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await tab(page, '账单').click();
  await expect(total(page)).toHaveText('120.50元未收款 2 单');
  const late = [await hold(page, 'GetDriverAppTotalMoney'), await hold(page, 'GetDriverAppSettleAccountList')];
  // Only one payer's debts can be listed.
  await total(page).click();
  await page.getByRole('radio', { name: '甲公司' }).click();
  await expect(bills(page)).toHaveCount(0);
  await expect(total(page)).toHaveText('--元未收款 -- 单');
  await expect(page.getByText('暂无账单')).toHaveCount(0);
  await choosePayer(page, '甲公司', '乙公司');
  await expect(total(page)).toHaveText('20.50元未收款 1 单');
  for (const request of late) await request.arrive();

  await total(page).click();
  await expect(heading(page, '未收款详情')).toBeVisible();
  await expect(page.getByRole('listitem')).toHaveText([
    /YD92.*待收款：20\.50· 已收款：0\.00· 运费总价：20\.50备注张建国·鲁A·8K356/,
  ]);
  const noItems = { json: { success: true, result: { items: null } } };
  platform.state.switches.add({ path: 'GetDriverAppReceiveMoneyList', answer: noItems, once: true });
  await input(page, '请输入车牌号搜索').fill('鲁');
  await page.keyboard.press('Enter');
  await expect(page.getByText('暂无账单')).toBeVisible();
  await input(page, '请输入车牌号搜索').fill('a·8k');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('listitem')).toHaveCount(1);
  await input(page, '请输入车牌号搜索').fill('冀');
  await page.keyboard.press('Enter');
  await expect(page.getByText('暂无账单')).toBeVisible();
  await goBack(page);
  await expect(total(page)).toHaveText('20.50元未收款 1 单');
  await expect(bills(page)).toHaveText([/JS88000092/]);
  expect(platform.state.requestsTo('GetDriverAppPayerAccountList')).toHaveLength(1);
});

test('further pages ask for nothing else, and another month for no payers', async ({ page, platform, open }) => {
  const paid = (number: number) => bill(number, drivers.certified, [paidWaybill(`YD${number}`)], today);
  platform.state.bills.splice(0, Infinity, ...Array.from({ length: 13 }, (_, number) => paid(number)));
  const queries = recordQueries(page, 'GetDriverAppSettleAccountList');
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await tab(page, '账单').click();
  await scrollOn(bills(page).first(), page.getByText('支付单号：JS88000012'));
  expect(platform.state.requestsTo('GetDriverAppTotalMoney')).toHaveLength(1);
  await chooseLastMonth(page);
  await expect(page.getByText('暂无账单')).toBeVisible();
  expect(queries.map(({ SkipCount }) => SkipCount)).toEqual(['0', '10', '0']);
  expect(platform.state.requestsTo('GetDriverAppPayerAccountList')).toHaveLength(1);
});

test('waybills that are paid while he scrolls do not hide others that he is still owed for', async ({
  page,
  platform,
  open,
}) => {
  const waybills = Array.from({ length: 13 }, (_, number) => owedWaybill(`YD${100 + number}`, 50));
  platform.state.bills.splice(0, Infinity, bill(1, drivers.certified, waybills, today));
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await navigate(page, 'push', 'BillReceivablesDetails', { OrganizationCode: 'enterprise-carrier-1' });
  await expect(listItem(page, 'YD100')).toBeVisible();
  waybills.splice(0, 3);
  await scrollOn(listItem(page, 'YD100'), listItem(page, 'YD112'));
});

for (const [list, id, make] of [
  ['a settlement', 'settlement-1', (code: string) => paidWaybill(code)],
  ['what a payer owes', undefined, (code: string) => owedWaybill(code, 50)],
] as const)
  test(`two equal parts of a waybill both show in ${list}, also on two pages`, async ({ page, platform, open }) => {
    const codes = [...Array.from({ length: 9 }, (_, number) => `YD${100 + number}`), 'YD500', 'YD500', 'YD600'];
    platform.state.bills.splice(0, Infinity, bill(1, drivers.certified, codes.map(make), today));
    await open('/', { as: drivers.certified });
    await navigate(page, 'push', 'BillReceivablesDetails', { id, OrganizationCode: 'enterprise-carrier-1' });
    await expect(listItem(page, 'YD100')).toBeVisible();
    await scrollOn(listItem(page, 'YD100'), listItem(page, 'YD600'));
    await expect(listItem(page, 'YD500')).toHaveCount(2);
  });

for (const uiTemplate of ['1', '2'])
  test(`only money that he has got has a plus, on every page, template ${uiTemplate}`, async ({
    page,
    platform,
    open,
  }) => {
    const failed = owedWaybill('YD1', 1000, { payStatus: 'payFail' });
    const amounts = { realFee: 900, currentPayMoney: 900, alreadyPayMoney: 400, nonPayMoney: 500 };
    const part = paidWaybill('YD2', { ...amounts, payStatus: 'partSuccess' });
    platform.state.bills.splice(
      0,
      Infinity,
      bill(1, drivers.certified, [failed], { payStatus: 'payFail' }),
      bill(2, drivers.certified, [part], { payStatus: 'partSuccess' }),
    );
    await open('/', { as: drivers.certified, stored: { uiTemplate } });
    await tab(page, '账单').click();
    await expect(bills(page)).toHaveText([/笔运单待收款.*钱包\(1000\.00\)/, /笔运单\+400\.00/]);
    await expect(total(page)).toHaveText('1500.00元未收款 2 单');
    for (const [number, money] of [
      [0, '钱包：待收款· 待收款：1000.00· 运费总价：1000.00'],
      [1, '钱包：+400.00· 待收款：500.00· 运费总价：900.00'],
    ] as const) {
      await bills(page).nth(number).click();
      await expect(page.getByRole('listitem')).toContainText(money);
      await goBack(page);
    }
    await navigate(page, 'push', 'BillReceivablesDetails', {
      OrganizationCode: 'settlement-2',
      isFromBalanceList: true,
    });
    await expect(page.getByRole('listitem')).toContainText('+400.00');
  });

test('at the beginning of a month the total still leads to those who owe it', async ({ page, platform, open }) => {
  const earlier = owed(91, '甲公司', 100);
  platform.state.bills.splice(0, Infinity, { ...earlier, payDate: daysFromNow(-31) });
  await open('/', { as: drivers.certified });
  await tab(page, '账单').click();
  await expect(page.getByText('本月暂无账单')).toBeVisible();
  await total(page).click();
  await expect(listItem(page, 'YD91')).toBeVisible();
});

test('an open bill and its waybill say at once that the money has come', async ({ page, platform, open }) => {
  const waybill = platform.state.waybills.find(({ billCode }) => billCode === 'YD88000003') ?? { id: '' };
  Object.assign(waybill, { receiptStatus: 'shipperConfirm', payStatus_Text: '收款中' });
  await open('/', { as: drivers.certified });
  await navigate(page, 'push', 'TaskDetailsPage', { id: waybill.id });
  await expect(shown(page, '收款中')).toBeVisible();
  await navigate(page, 'push', 'BillReceivablesDetails', { id: 'settlement-2' });
  await expect(page.getByRole('listitem')).toContainText('收款中');
  Object.assign(waybill, { payStatus_Text: '已付款' });
  payBills(platform.state, driverOf(platform, drivers.certified));
  await expect(page.getByRole('listitem')).toContainText('+3148.80');
  await goBack(page);
  await expect(shown(page, '已付款')).toBeVisible();
});

test("the next driver sees nothing of the last one's bills, and without papers asks for none", async ({
  page,
  platform,
  open,
}) => {
  platform.state.bills.splice(0, Infinity, owed(91, '甲公司', 100));
  await open('/', { as: drivers.certified });
  await tab(page, '账单').click();
  await choosePayer(page, '全部', '甲公司');
  await expect(total(page)).toHaveText('100.00元未收款 1 单');
  await logOut(page);
  const asked = platform.state.requestsTo('SettleAccount').length;
  await logIn(page, drivers.newcomer);
  await tab(page, '账单').click();
  await expect(page.getByText('暂无账单')).toBeVisible();
  await expect(total(page)).toHaveText('0.00元未收款 0 单');
  await button(page, '全部').click();
  await expect(heading(page, '选择公司')).toBeVisible();
  await expect(page.getByRole('radio')).toHaveCount(0);
  expect(platform.state.requestsTo('SettleAccount')).toHaveLength(asked);
});
