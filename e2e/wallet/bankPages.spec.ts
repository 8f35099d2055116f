import type { Page } from '@playwright/test';
import { html } from 'hono/html';
import type { SceneKey } from '@/shell/base/scenes';
import { layout } from '../../server/pages/layout';
import { bridgeEvent } from '../../server/wallet/bankPages';
import { setChannel } from '../../server/wallet/channelSwitch';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { expectOnTop, exportsOf, navigate } from '../inside';
import { button, dialog, goBack, heading, loginScreen, mineTab } from '../steps';

const as = drivers.certified;
const bankPage = (page: Page) => page.frameLocator('iframe');
const calls = (page: Page) => page.evaluate('window.calls');

/** Opens the scene over the ledger. Its callbacks note that they were called; `closeEvent` then opens `next`. */
async function openPage(page: Page, key: SceneKey, params: object, next?: SceneKey) {
  await expect(mineTab(page)).toBeVisible();
  await navigate(page, 'push', 'BalanceList');
  await page.evaluate(`{
    const { Actions } = ${exportsOf('src/shell/base/Actions.ts')};
    window.calls = [];
    Actions.push('${key}', {
      ...${JSON.stringify(params)},
      closeH5: () => calls.push('closeH5'),
      closeEvent: () => calls.push('closeEvent') && ${next ? `Actions.push('${next}')` : 'true'},
    });
  }`);
  await expect(bankPage(page).getByRole('heading')).toBeVisible();
}

const sayTwice = (page: Page, message: object) =>
  bankPage(page)
    .locator('body')
    .evaluate((_, text) => [1, 2].map(() => parent.postMessage(text, '*')), JSON.stringify(message));

test.beforeEach(({ open }) => open('/', { as }));

test('each message of the page ends it once, and the balance is asked for', async ({ page, platform, toast }) => {
  const endings: [message: object, top: SceneKey, called: string[], said?: string][] = [
    [{ event: 'onPayComplete', status: 'success' }, 'BalanceList', ['closeEvent']],
    [bridgeEvent('onPayComplete', true), 'BalanceList', ['closeEvent']],
    [bridgeEvent('onCloseH5'), 'BalanceList', ['closeH5']],
    [bridgeEvent('onWithdrawSuccess'), 'BalanceList', [], '提现已申请'],
    [bridgeEvent('onRechargeSuccess'), 'BalanceList', [], '充值已完成'],
    [bridgeEvent('onTakeResult', '{"result":true}'), 'BalanceCashDetail', [], '提现已申请'],
  ];
  const balances = () => platform.state.requestsTo('Wallet/Balance').length;
  for (const [message, top, called, said] of endings) {
    await openPage(page, 'CommonWebPage', { url: `${platform.url}/Html/help`, orderNumber: 'trade-3' });
    const before = balances();
    await sayTwice(page, message);
    await expectOnTop(page, top);
    if (said) await expect(toast).toContainText(said);
    await expect.poll(balances).toBeGreaterThan(before);
    expect(await calls(page)).toEqual(called);
    await navigate(page, 'popTo', 'MainScreen');
  }
});

test('a failed payment or withdrawal leaves the page open', async ({ page, platform, toast }) => {
  await openPage(page, 'CommonWebPage', { url: `${platform.url}/Html/help` });
  await sayTwice(page, bridgeEvent('onPayComplete', 'fail'));
  await sayTwice(page, bridgeEvent('onTakeResult', { result: false, errorMsg: '余额不足' }));
  await expect(toast).toContainText('余额不足');
  await expectOnTop(page, 'CommonWebPage');
});

test('the way home is not taken when the opener leads on', async ({ page, platform }) => {
  const params = { url: `${platform.url}/Html/help` };
  await openPage(page, 'CommonWebPage', params);
  await button(page, '返回首页').click();
  await expectOnTop(page, 'MainScreen');
  expect(await calls(page)).toEqual(['closeEvent']);

  await openPage(page, 'CommonWebPage', params, 'NewBankList');
  await button(page, '返回首页').click();
  await expect(heading(page, '我的银行卡')).toBeVisible();
  await page.goBack();
  await expectOnTop(page, 'BalanceList');
});

test('every way out of the page for deductions is reported once, a log-out not at all', async ({ page, platform }) => {
  const ways = [
    () => sayTwice(page, bridgeEvent('onCloseH5')),
    () => goBack(page),
    () => button(page, '返回首页').click(),
    () => page.goBack(),
  ];
  for (const [before, leave] of ways.entries()) {
    await openPage(page, 'BFWebPage', { url: `${platform.url}/Html/help` });
    await leave();
    await expect(page.locator('iframe')).toHaveCount(0);
    await expect.poll(() => platform.state.requestsTo('OnSign_Pay_Entrusted').length).toBe(before + 1);
    await navigate(page, 'popTo', 'MainScreen');
  }
  await openPage(page, 'BFWebPage', { url: `${platform.url}/Html/help` });
  await platform.hub.connected(as);
  platform.forceLogout(as);
  await expect(loginScreen(page)).toBeVisible();
  expect(platform.state.requestsTo('OnSign_Pay_Entrusted')).toHaveLength(ways.length);
});

test('an address without https is not loaded, and a card that must be bound anew is announced', async ({ page }) => {
  await expect(mineTab(page)).toBeVisible();
  await navigate(page, 'push', 'CommonWebPage', { url: 'http://bank.test/unbind', operType: '解绑银行卡' });
  await expect(dialog(page)).toContainText('您当前需要重新绑定银行卡');
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('a bank that no setting names is heard, and a host that it leads to is not', async ({ page }) => {
  const body = layout('银行', html`<a href="https://other.test/">广告</a>`).toString();
  await page.route(/^https:\/\/(bank|other)\.test\//, (route) => route.fulfill({ contentType: 'text/html', body }));
  const close = bridgeEvent('onCloseH5');
  const form = '<form method="post" action="https://bank.test/pay"></form><script>document.forms[0].submit()</script>';
  for (const source of [{ url: 'https://bank.test/pay' }, { html: form }]) {
    await openPage(page, 'CommonWebPage', source);
    await sayTwice(page, close);
    await expectOnTop(page, 'BalanceList');
    await navigate(page, 'popTo', 'MainScreen');
  }

  await openPage(page, 'CommonWebPage', { url: 'https://bank.test/pay' });
  await bankPage(page).getByText('广告').click();
  await expect.poll(() => page.frame({ url: 'https://other.test/' })).not.toBeNull();
  await sayTwice(page, close);
  await button(page, '返回首页').click();
  await expectOnTop(page, 'MainScreen');
  expect(await calls(page)).toEqual(['closeEvent']);
});

for (const view of ['url', 'form'] as const) {
  test(`a channel with pages of its own shows them by ${view}, and hears them`, async ({ page, platform }) => {
    setChannel(platform.state, as, { channel: '宝付', view });
    await mineTab(page).click();
    await button(page, '提现').click();
    await bankPage(page).getByText('确认').click();
    await bankPage(page).getByText('返回商户').click();
    await expectOnTop(page, 'MainScreen');
  });
}
