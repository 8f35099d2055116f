import type { Page } from '@playwright/test';
import { setChannel } from '../../server/wallet/channelSwitch';
import { bankCard } from '../../server/wallet/records';
import { changePapers, driverOf, drivers } from '../client';
import { expect, test } from '../fixtures';
import { emit } from '../inside';
import { bodiesOf, hold } from '../network';
import { button, dialog, field, heading, mineTab, press, row, tab } from '../steps';

const card = (page: Page) => page.getByTestId('walletCard');

test.beforeEach(({ page }) => page.clock.install());

test('a channel without a balance shows the card, of whose number four digits can be read', async ({
  page,
  open,
  platform,
}) => {
  const cards = [bankCard({ phone: drivers.certified, name: '', idNo: '' }, { cardNumber: '6222 0216 0200 0012 345' })];
  Object.assign(driverOf(platform, drivers.certified).wallet, { channel: '中信', cards });
  await open('/', { as: drivers.certified });
  await mineTab(page).click();
  await expect(card(page)).toContainText('中国工商银行**** **** **** ***2 345明细');
});

for (const [late, path, shows] of [
  ['his papers are', 'GetCurrentDriver', '--'],
  // The balance may have been asked for by itself.
  ['the word that he has a wallet is', 'HasWallet', '(--|1774.8)'],
  ['his balance is', 'Wallet/Balance', '--'],
  ['his cards are', 'GetBankCardList', '1774.8'],
] as const) {
  test(`while ${late} on the way, the card does not say that a driver has nothing`, async ({ page, open }) => {
    await page.route(new RegExp(path), () => {});
    await open('/', { as: drivers.certified });
    await mineTab(page).click();
    await expect(card(page)).toContainText(new RegExp(`钱包余额\\(元\\)${shows}`));
    await expect(card(page).getByRole('button')).toHaveText(['明细', '提现']);
  });
}

test('a driver whose papers are reviewed once more still sees his wallet and his bills', async ({
  page,
  open,
  platform,
}) => {
  const phone = drivers.certified;
  const bills = page.getByRole('button', { name: /未收款|笔运单/ });
  await open('/', { as: phone });
  await tab(page, '账单').click();
  await expect(bills).toHaveCount(4);
  const shown = await bills.allTextContents();
  await mineTab(page).click();
  await expect(card(page)).toContainText('1774.8');

  changePapers(platform, phone, { auditState: 'auditing' });
  await platform.hub.connected(phone);
  platform.hub.push(phone, { method: 'Auth.Driver.GetDriverDetail' });
  await expect(row(page, '司机认证')).toContainText('认证中');
  await expect(card(page)).toContainText('1774.8');
  await emit(page, 'moneyMoved');
  await page.clock.fastForward(2000);
  await tab(page, '账单').click();
  await page.clock.fastForward(2000);
  await expect(bills).toHaveText(shown);

  await page.reload();
  await mineTab(page).click();
  await expect(card(page)).toContainText('1774.8');
  await tab(page, '账单').click();
  await expect(bills).toHaveText(shown);
});

test('a driver who is moved to another bank while he looks at his wallet is led to open one there', async ({
  page,
  open,
  platform,
}) => {
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await mineTab(page).click();
  await expect(card(page)).toContainText('1774.8');
  setChannel(platform.state, drivers.certified, { channel: '招商交易管家', stage: 'unopened' });
  await button(page, '开户').click();
  await expect(heading(page, '开户')).toBeVisible();
});

test('on a narrow phone a large balance stays in one line', async ({ page, open, platform }) => {
  driverOf(platform, drivers.certified).wallet.balanceFen = 12_345_678_900;
  await page.setViewportSize({ width: 320, height: 568 });
  await open('/', { as: drivers.certified });
  await mineTab(page).click();
  const balance = card(page).getByText('123456789.00');
  await expect(balance).toBeVisible();
  expect((await balance.boundingBox())?.height).toBeLessThan(40);
});

test('without a card there is no withdrawal, but the way to bind one', async ({ page, open, platform }) => {
  const { wallet } = driverOf(platform, drivers.certified);
  wallet.cards = [];
  await open('/', { as: drivers.certified });
  await mineTab(page).click();
  await expect(card(page)).toContainText('1774.8');
  await expect(card(page).getByRole('button')).toHaveText(['绑卡']);

  wallet.channel = '浦发';
  await page.reload();
  await mineTab(page).click();
  await button(page, '提现').click();
  await expect(dialog(page)).toContainText('请完成绑卡');
  await button(page, '去绑卡').click();
  await expect(mineTab(page)).toBeHidden();
});

test('the row of the pay password offers to change and to reset it', async ({ page, open }) => {
  await open('/', { as: drivers.certified });
  await mineTab(page).click();
  await expect(card(page)).toContainText('1774.8');
  await button(page, '支付密码').click();
  await expect(dialog(page).getByRole('button')).toHaveText(['修改密码', '找回密码', '取消']);
  await button(page, '修改密码').click();
  await expect(dialog(page)).toBeHidden();
  await expect(mineTab(page)).toBeHidden();
});

test('a page of the wallet that comes late does not open over another tab', async ({ page, open, loading }) => {
  await open('/', { as: drivers.certified });
  await mineTab(page).click();
  await expect(card(page)).toContainText('1774.8');
  const view = await hold(page, 'GetView');
  await button(page, '提现').click();
  await view.started;
  await expect(loading).toHaveText('加载中···');
  await tab(page, '商城').click();
  await expect(loading).toBeHidden();
  await view.arrive();
  await page.clock.runFor(1000);
  await mineTab(page).click();
  await press(page, '提现');
  await expect(field(page, '提现金额')).toBeVisible();
});

test.describe('a wallet that is opened on the tab', () => {
  const phone = drivers.certified;

  test.beforeEach(({ platform }) => {
    for (const one of [phone, drivers.shipOwner])
      Object.assign(driverOf(platform, one).wallet, { channel: '宝付', isOpen: false, cards: [] });
  });

  test('is offered once for each press, also to a ship owner', async ({ page, open, platform, toast }) => {
    const sent = bodiesOf(page, 'Open');
    await open('/', { as: drivers.shipOwner });
    await mineTab(page).click();
    await expect(page.getByText('周长江')).toBeVisible();
    const fleetState = await hold(page, 'IsExitDriverTeam');
    await button(page, '开户').click();
    await fleetState.started;
    await press(page, '开户');
    await expect.poll(() => platform.state.requestsTo('GetView').length).toBe(3);
    await fleetState.arrive();
    await expect(dialog(page)).toContainText('姓名周长江身份证号码3205**********3318');

    await page.keyboard.press('Escape');
    await tab(page, '接单').click();
    await mineTab(page).click();
    await page.clock.fastForward(2000);
    await expect(dialog(page)).toBeHidden();

    await button(page, '开户').click();
    await button(page, '确定').click();
    await expect(toast).toContainText('开户成功！');
    await expect(card(page)).toContainText('钱包余额(元)0');
    await expect(dialog(page)).toBeHidden();
    expect(sent).toEqual([{ customerName: '周长江', certificateNo: '320582197508123318' }]);
  });

  test('must wait while the driver applies to lead a fleet', async ({ page, open, platform }) => {
    const json = { success: true, result: { auditState: 'auditing' } };
    platform.state.switches.add({ path: 'IsExitDriverTeam', answer: { json } });
    await open('/', { as: phone });
    await mineTab(page).click();
    await expect(page.getByText('信誉分96')).toBeVisible();
    await button(page, '开户').click();
    await expect(dialog(page)).toContainText('车队长认证中');
    await button(page, '知道了').click();
    await expect(dialog(page)).toBeHidden();
  });

  test('is not asked for under a name that the rule refuses', async ({ page, open, platform, toast }) => {
    changePapers(platform, phone, { name: 'Li 2' });
    await open('/', { as: phone });
    await mineTab(page).click();
    await expect(page.getByText('信誉分96')).toBeVisible();
    await button(page, '开户').click();
    await button(page, '确定').click();
    await expect(toast).toContainText('姓名无法用于开户');
    expect(platform.state.requestsTo('Wallet/Open')).toEqual([]);
  });
});
