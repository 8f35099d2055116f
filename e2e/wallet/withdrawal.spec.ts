import type { Page } from '@playwright/test';
import { holderOf } from '../../server/account/records';
import { digestOf } from '../../server/payPasswords';
import { bankCard, openedWallet, PAY_PASSWORD, type Wallet } from '../../server/wallet/records';
import { endWithdrawals } from '../../server/wallet/withdrawals';
import { driverOf, drivers } from '../client';
import { test as base, expect } from '../fixtures';
import { expectOnTop, navigate } from '../inside';
import { bodiesOf, hold, loseAnswer } from '../network';
import { button, dialog, field, heading, listItem, press, row, typePayPassword } from '../steps';

const test = base.extend<{ start: (own?: Partial<Wallet>) => Promise<Wallet> }>({
  /** Opens the withdrawal of a wallet with two cards and 500 yuan, of which 100 are held. */
  start: ({ page, platform, open }, use) =>
    use(async (own) => {
      const driver = driverOf(platform, drivers.certified);
      const holder = holderOf(driver);
      const cards = [
        bankCard(holder),
        bankCard(holder, { cardNumber: '6217002340001234567', bankName: '中国建设银行' }),
      ];
      driver.wallet = openedWallet(holder, { cards, balanceFen: 50_000, heldFen: 10_000, ...own });
      await page.clock.install();
      await open('/', { as: driver.phone });
      await platform.hub.connected(driver.phone);
      await expect.poll(() => platform.state.requestsTo('Wallet/Balance')).not.toEqual([]);
      await navigate(page, 'push', 'BalanceCash', { bankData: cards });
      await expect(heading(page, '提现')).toBeVisible();
      return driver.wallet;
    }),
});

const amount = (page: Page) => field(page, '提现金额');

async function withdraw(page: Page, money: string, payPassword = PAY_PASSWORD) {
  await amount(page).fill(money);
  await press(page, '提现');
  await typePayPassword(page, payPassword);
}

test('the amount and the card that the sheet shows are sent, and back does not lead to the form', async ({
  page,
  start,
}) => {
  const wallet = await start();
  const bodies = bodiesOf(page, 'Withdraw');
  // A tap beside the amount, also a double one, puts the cursor into its field, and leaves half a number as it is.
  const sign = page.getByText('¥', { exact: true });
  await sign.dblclick();
  await page.keyboard.type('1.');
  await sign.click();
  await page.keyboard.type('5');
  await expect(amount(page)).toHaveValue('1.5');
  await row(page, '到账银行卡').click();
  await page.getByRole('radio', { name: /建设银行/ }).click();
  await button(page, '全部提现').click();
  await expect(page.getByText('本次提现手续费：1.00元')).toBeVisible();
  await press(page, '提现');
  await expect(dialog(page)).toContainText('提现金额400.00元中国建设银行 6217*********4567');
  await typePayPassword(page, PAY_PASSWORD);

  await expect(listItem(page, '当前状态')).toContainText('处理中');
  await expect(listItem(page, '账户余额')).toContainText('100.00');
  await expect(listItem(page, '手续费')).toContainText('1.00');
  expect(bodies).toEqual([
    {
      bank: '中国建设银行',
      payee: '张建国',
      cardNo: '6217002340001234567',
      money: 400,
      password: digestOf(PAY_PASSWORD),
    },
  ]);
  expect(wallet.balanceFen).toBe(10_000);
  await page.keyboard.press('Escape');
  await expect(page.getByRole('tab', { name: '我的' })).toBeVisible();
});

test('nothing can be sent without the balance, and a refusal keeps the amount but not the digits', async ({
  page,
  platform,
  start,
  toast,
}) => {
  const mend = platform.state.switches.add({ path: 'Wallet/Balance', answer: 500 });
  const wallet = await start();
  await expect(button(page, '加载失败，点击重试')).toBeVisible();
  await expect(button(page, '提现')).toBeDisabled();
  mend();
  await button(page, '加载失败，点击重试').click();
  await amount(page).fill('400.01');
  await press(page, '提现');
  await expect(toast).toContainText('提现金额超过可提现余额，请重新输入');

  await withdraw(page, '20.5', '000000');
  await expect(toast).toContainText('支付密码错误');
  await expect(amount(page)).toHaveValue('20.5');
  expect(wallet.ledger).toEqual([]);
  await press(page, '提现');
  await expect(page.getByLabel('已输入0位')).toBeVisible();
  await button(page, '忘记密码？').click();
  await expect(heading(page, '找回支付密码')).toBeVisible();
});

for (const channel of [undefined, '宝付'] as const) {
  test(`at a new fee nothing is withdrawn, and the driver reads it${channel ? `, also at ${channel}` : ''}`, async ({
    page,
    platform,
    start,
    toast,
  }) => {
    const wallet = await start(channel && { channel });
    await amount(page).fill('50');
    await expect(page.getByText('本次提现手续费：1.00元')).toBeVisible();
    wallet.feeFen = 500;
    await press(page, '提现');
    if (!channel) await typePayPassword(page, PAY_PASSWORD);
    await expect(toast).toHaveText('内容已变更，请核对后再操作');
    await expect(page.getByText('本次提现手续费：5.00元')).toBeVisible();
    await expect(amount(page)).toHaveValue('50');
    expect(platform.state.requestsTo('Wallet/Withdraw')).toEqual([]);
  });
}

test('a fee that does not come keeps nobody from his money', async ({ page, start }) => {
  await start();
  const balance = await hold(page, 'Wallet/Balance');
  await withdraw(page, '50');
  await balance.started;
  await page.clock.fastForward(5000);
  await expect(listItem(page, '当前状态')).toContainText('处理中');
});

test('while a withdrawal is on its way its page stays, and no tap or new page sends another', async ({
  page,
  start,
  toast,
}) => {
  const wallet = await start();
  const request = await hold(page, 'Wallet/Withdraw');
  await withdraw(page, '50', '13579');
  await button(page, '0').evaluate((key: HTMLElement) => {
    for (let tap = 0; tap < 7; tap++) key.click();
  });
  await request.started;
  await expect(button(page, '提现')).toBeDisabled();
  await button(page, '返回').click();
  await expect(toast).toContainText('提现处理中，请稍候');
  await page.keyboard.press('Escape');
  await expectOnTop(page, 'BalanceCash');

  // A notice may lead to the main screen in this way.
  await navigate(page, 'popTo', 'MainScreen');
  page.once('dialog', (question) => question.dismiss());
  await Promise.all([page.waitForEvent('dialog'), page.evaluate(() => location.reload())]);
  await navigate(page, 'push', 'BalanceCash', { bankData: wallet.cards });
  await expect(amount(page)).toBeVisible();
  await expect(button(page, '提现')).toBeDisabled();
  await request.arrive();
  await expect(toast).toContainText('提现申请已提交');
  await expect(page.getByText('可提现余额350.00元')).toBeVisible();
  expect(wallet.ledger).toHaveLength(1);
});

const spoil = (status: number, json: unknown) => (page: Page) =>
  page.route('**/Withdraw', (route) => route.fetch().then(() => route.fulfill({ status, json })));

const busyBank = { success: false, error: { message: '银行接口超时' } };

for (const [what, disturb, words] of [
  ['is lost', (page: Page) => loseAnswer(page, 'Withdraw'), '提现结果未知，请先查看明细'],
  ['is a server error with a message', spoil(500, busyBank), '银行接口超时 提现结果未知，请先查看明细'],
  ['says neither yes nor no', spoil(200, { success: true, result: {} }), '提现结果未知，请先查看明细'],
] as const) {
  test(`a booked withdrawal whose answer ${what} is unknown, and found in the ledger`, async ({
    page,
    start,
    toast,
  }) => {
    const wallet = await start();
    await disturb(page);
    await withdraw(page, '50');
    await expect(dialog(page)).toContainText(words);
    await expect(toast).toHaveCount(0);
    await button(page, '确定').click();
    await expect(row(page, '提现')).toContainText(/-50\.00.*处理中/);
    await page.keyboard.press('Escape');
    await expect(page.getByRole('tab', { name: '我的' })).toBeVisible();
    expect(wallet.ledger).toHaveLength(1);
  });
}

test('the ledger catches up with a withdrawal that is booked after the time-out, and with its end', async ({
  page,
  platform,
  start,
}) => {
  await start();
  const request = await hold(page, 'Wallet/Withdraw');
  await withdraw(page, '50');
  const route = await request.started;
  await page.clock.fastForward(9000);
  await expect(page.getByText('暂无明细')).toBeVisible();
  await route.fetch();
  await button(page, '确定').click();
  await expect(row(page, '提现')).toContainText('处理中');
  endWithdrawals(platform.state, driverOf(platform, drivers.certified), '失败');
  await expect(row(page, '提现')).toContainText('失败');
});

test('a withdrawal that is turned down without a word is said to have failed', async ({
  page,
  platform,
  start,
  toast,
}) => {
  await start();
  const json = { success: false, error: { message: '数据不存在' } };
  platform.state.switches.add({ path: 'Wallet/Withdraw', answer: { status: 403, json } });
  await withdraw(page, '50');
  await expect(toast).toContainText('提现失败');
});

test('after a log-out the late answer shows nothing and opens nothing', async ({
  page,
  platform,
  start,
  toast,
  loading,
}) => {
  await start();
  const request = await hold(page, 'Wallet/Withdraw');
  await withdraw(page, '50');
  const route = await request.started;
  const response = await route.fetch();
  platform.state.hub.push(drivers.certified, { method: 'Auth.NotifyUserOffline', data: null });
  await expectOnTop(page, 'LoginScreen');
  await route.fulfill({ response });
  await expect(loading).toHaveCount(0);
  expect(await toast.count()).toBe(0);
  await expectOnTop(page, 'LoginScreen');
});

test('the detail can be asked for again, and follows a withdrawal that the bank sends back', async ({
  page,
  platform,
  start,
}) => {
  const wallet = await start();
  platform.state.switches.add({ path: 'GetWithdrawResult', answer: 997, once: true });
  await withdraw(page, '50');
  await expect(heading(page, '提现详情')).toBeVisible();
  await button(page, '加载失败，点击重试').click();
  await expect(listItem(page, '当前状态')).toContainText('处理中');
  endWithdrawals(platform.state, driverOf(platform, drivers.certified), '失败');
  await expect(listItem(page, '当前状态')).toContainText('失败');
  expect(wallet.balanceFen).toBe(50_000);
  await button(page, '完成').click();
  await expect(page.getByRole('tab', { name: '我的' })).toBeVisible();
});

test("at 宝付 no password is asked, and the money moves on the company's page", async ({ page, start }) => {
  const wallet = await start({ channel: '宝付' });
  const bodies = bodiesOf(page, 'Withdraw');
  await amount(page).fill('50');
  await button(page, '提现').dblclick();
  const bank = page.frameLocator('iframe');
  await expect(bank.getByText('提现50.00元')).toBeVisible();
  expect(bodies).toMatchObject([{ money: 50, password: '' }]);
  expect(wallet.ledger).toEqual([]);
  await bank.getByRole('button', { name: '确认' }).click();
  await bank.getByRole('button', { name: '返回商户' }).click();
  await expect(listItem(page, '账户余额')).toContainText('450.00');
});
