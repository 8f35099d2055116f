/** Takes a driver through all steps of a wallet, at each payment channel, and checks what the platform then holds. */

import type { Page } from '@playwright/test';
import type { EWalletChannel } from '@/model/api';
import type { SceneKey } from '@/shell/base/scenes';
import type { Platform } from '../../server';
import { digestOf } from '../../server/payPasswords';
import { setChannel } from '../../server/wallet/channelSwitch';
import { PAY_PASSWORD } from '../../server/wallet/records';
import { drivers, PASSWORD } from '../client';
import { expect, test } from '../fixtures';
import { expectOnTop, exportsOf } from '../inside';
import { loseAnswer } from '../network';
import {
  button,
  dialog,
  field,
  input,
  logIn,
  logOut,
  mineTab,
  press,
  receiveCode,
  row,
  typeCode,
  typePayPassword,
} from '../steps';
import { BANK_PHONE, lastCode, pick, pressCards } from './cardForms';

/** The scenes of a road in their order, each of which is filled in and sent. */
type Road = readonly (SceneKey | 'dialog')[];

interface Roads {
  /** From a driver without a wallet to one with a card. */
  open: Road;
  add: Road;
  /** The form that changes a card. Without one, the driver unbinds the card and adds another. */
  edit?: SceneKey;
  withdraw?: 'password' | 'page';
  hasPasswordRow?: boolean;
}

const card: Road = ['AddPersonalCard', 'BankCardInfo'];
const preBound: Road = ['PreBindingCard', ...card];
const bindPA: Road = ['BindBankPA', 'SmsAuthentication'];
const signMS: Road = ['MSSignAuthWebview', 'OpenWalletMS'];
const guarded = { withdraw: 'password', hasPasswordRow: true } as const;

const formThenCard = (form: SceneKey) => ({ open: [form], add: card, edit: form });
const onlyForm = (form: SceneKey) => ({ open: [form], add: [form], edit: form });

const table: Partial<Record<EWalletChannel, Roads>> = {
  Orvik: { open: card, add: card, edit: 'OpenWalletNative' },
  浦发: { ...formThenCard('OpenWalletPF'), ...guarded },
  网商: { ...formThenCard('OpenWalletWS'), withdraw: 'password' },
  宝付: { open: ['dialog', ...preBound, 'CheckPayPwd'], add: preBound, withdraw: 'page' },
  中信: { ...formThenCard('OpenWalletZX'), hasPasswordRow: true },
  农业银行: formThenCard('OpenWalletNX'),
  建设银行: formThenCard('OpenWalletJS'),
  招商银行: onlyForm('OpenWalletZS'),
  平安银企直联: onlyForm('OpenWalletPA_YQZL'),
  中信智能快付: onlyForm('OpenWalletZX_ZNKF'),
  招商交易管家: { ...onlyForm('OpenWalletZS_TM'), ...guarded },
  民生: { open: signMS, add: signMS, edit: 'OpenWalletMS', ...guarded },
  虚拟钱包: onlyForm('OpenWalletVirtualWallet'),
  平安钱包: { open: ['OpenAccountPA', 'MSSignAuthWebview', ...bindPA], add: bindPA, ...guarded },
  浦发E存管: { open: ['OpenWalletPFECG'], add: ['OpenWalletPFECG'], ...guarded },
};

const [FIRST, SECOND, THIRD] = ['6228480402564890018', '6228480402564890026', '6228480402564890034'];

for (const [channel, roads] of Object.entries(table) as [EWalletChannel, Roads][]) {
  test(`at ${channel} a wallet is opened, used, and given other cards`, async ({ page, platform }) => {
    test.slow();
    const wallet = await pressCards(page, platform, { channel, stage: 'unopened' });
    async function take(road: Road, cardNumber: string) {
      for (const scene of road) await pass(page, platform, scene, cardNumber);
      await expectOnTop(page, 'MainScreen');
      expect(wallet).toMatchObject({ isOpen: true, cards: [{ cardNumber }] });
    }
    await take(roads.open, FIRST);

    // This bank's opening takes no password: the first look at the cards asks for one.
    if (channel === '网商') {
      await press(page, '我的银行卡');
      await take(['CheckPayPwd'], FIRST);
    }

    wallet.cards = [];
    await takeStep(page, 'jump2BindBank');
    await take(roads.add, SECOND);

    await press(page, '我的银行卡');
    await page
      .getByRole('button', { name: /^(更换银行卡|修改|解绑银行卡)$/ })
      .first()
      .click();
    if (!roads.edit) await press(page, '确定');
    if (roads.withdraw) await typePayPassword(page, PAY_PASSWORD);
    else {
      await input(page, '请输入登录密码').fill(PASSWORD);
      await press(page, '确定');
    }
    if (channel === '宝付') await confirmOnPage(page);
    // This bank can't change a card. Its form opens the wallet again, and leads back to the list.
    if (channel === '浦发') {
      await pass(page, platform, 'OpenWalletPF', THIRD);
      await expect(page.getByText('6228*********0034')).toBeVisible();
      await press(page, '返回');
      await take([], THIRD);
    } else await take(roads.edit ? [roads.edit] : roads.add, THIRD);

    await expect(button(page, '提现')).toHaveCount(roads.withdraw ? 1 : 0);
    if (roads.withdraw) {
      await press(page, '提现');
      await field(page, '提现金额').fill('74.8');
      await press(page, '提现');
      await (roads.withdraw === 'page' ? confirmOnPage(page) : typePayPassword(page, PAY_PASSWORD));
      await expectOnTop(page, 'BalanceCashDetail');
      await press(page, '完成');
      await expect(page.getByTestId('walletCard')).toContainText('1700');
    }

    await expect(button(page, '支付密码')).toHaveCount(roads.hasPasswordRow ? 1 : 0);
    if (roads.hasPasswordRow) {
      await press(page, '支付密码');
      await press(page, '修改密码');
      await typePayPassword(page, PAY_PASSWORD + '246802'.repeat(2));
      await expectOnTop(page, 'MainScreen');
      expect(wallet.payPassword).toBe(digestOf('246802'));
      await press(page, '支付密码');
      await press(page, '找回密码');
      await typeCode(page, await receiveCode(page, platform));
      for (const label of ['请输入6位数字新支付密码', '请再次输入支付密码']) await input(page, label).fill('975310');
      await press(page, '确定');
      await expectOnTop(page, 'MainScreen');
      expect(wallet.payPassword).toBe(digestOf('975310'));
    }

    await takeStep(page, 'jump2BalanceList');
    await expectOnTop(page, 'BalanceList');
    if (roads.withdraw) await expect(page.getByText('-74.80', { exact: true })).toBeVisible();
  });
}

test('an opening whose answer is lost shows on the My tab at once', async ({ page, platform, toast }) => {
  await pressCards(page, platform, { channel: '宝付', stage: 'unopened' });
  await loseAnswer(page, 'Open');
  const confirm = dialog(page).getByRole('button', { name: '确定' });
  await expect(confirm).toBeVisible();
  await page.clock.fastForward(2000);
  await confirm.click();
  await expect(toast).toContainText('开户成功');
  expect(await page.getByTestId('walletCard').innerText()).toContain('钱包余额');
  expect(platform.state.requestsTo('Wallet/Open')).toHaveLength(1);
});

test('a channel that the client does not know opens nothing', async ({ page, platform, loading }) => {
  await pressCards(page, platform, { channel: '中国银行' });
  await expect.poll(() => platform.state.requestsTo('GetView').filter(({ status }) => status)).toHaveLength(2);
  await expect(loading).toHaveCount(0);
  await expectOnTop(page, 'MainScreen');
});

test("the next driver on the phone sees nothing of the last one's wallet", async ({ page, platform, open }) => {
  const walletCard = page.getByTestId('walletCard');
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await mineTab(page).click();
  await expect(walletCard).toContainText('1774.8');
  setChannel(platform.state, drivers.certified, { channel: '中信' });
  await expect(walletCard).toContainText('中国工商银行');

  await logOut(page);
  // The platform answers nothing about wallets, so it can't correct what the last driver may have left behind.
  platform.state.switches.add({ path: 'PayCenter', answer: 'nothing' });
  await logIn(page, drivers.teamMember);
  await mineTab(page).click();
  await expect(page.getByText('刘德海')).toBeVisible();
  await expect(walletCard).not.toContainText(/\d|银行/);
  await expect(button(page, '支付密码')).toHaveCount(0);
});

/** For a step that the My tab offers only at some channels, or in some states. */
async function takeStep(page: Page, step: string) {
  await page.clock.fastForward(2000);
  await page.evaluate(`${exportsOf('src/stores/wallet/steps.ts')}.${step}()`);
}

async function confirmOnPage(page: Page) {
  for (const name of ['确认', '返回商户']) await page.frameLocator('iframe').getByRole('button', { name }).click();
}

async function pass(page: Page, platform: Platform, scene: Road[number], cardNumber: string) {
  if (scene === 'dialog') {
    await dialog(page).getByRole('button', { name: '确定' }).click();
    await expect(page.getByTestId('walletCard')).toContainText('钱包余额');
    return press(page, '我的银行卡');
  }
  await expectOnTop(page, scene);
  if (scene === 'MSSignAuthWebview') return confirmOnPage(page);
  if (scene === 'CheckPayPwd') return typePayPassword(page, PAY_PASSWORD.repeat(2));

  const send = page.getByRole('button', { name: /^(确认|下一步|绑卡|修改|预绑银行卡)$/ }).last();
  await expect(send).toBeVisible();
  await fillIn(page, cardNumber, lastCode(platform));
  await page.clock.fastForward(2000);
  await send.click();
}

/** Fills in all rows that the form has. The platform refuses a form without a value that its channel needs. */
async function fillIn(page: Page, cardNumber: string, code: string) {
  const typed: [label: RegExp, text: string][] = [
    [/卡号$/, cardNumber],
    [/手机号$/, BANK_PHONE],
    [/支付密码$/, PAY_PASSWORD],
    [/^银行名称$/, '中国农业银行'],
    [/^邮箱$/, 'driver@example.com'],
    [/^验证码$/, code],
  ];
  for (const [name, text] of typed) {
    for (const box of await page.getByRole('textbox', { name }).all()) if (await box.isEditable()) await box.fill(text);
  }
  const isBankChosen = await row(page, '开户行省份').isVisible();
  const chosen = {
    开户行省份: '山东省',
    开户行城市: '济南市',
    银行名称: isBankChosen ? '中国农业银行' : '中国农业银行济南历城支行',
  };
  for (const [label, name] of Object.entries(chosen))
    if (await row(page, label).isVisible()) await pick(page, label, name);
  if (await row(page, '开户行网点').isVisible()) {
    await row(page, '开户行网点').click();
    // One bank lists no branch until it is searched for.
    await page.getByRole('searchbox').fill('农业银行济南历城');
    await expect(page.getByRole('button', { name: /支行$/ })).toHaveCount(1);
    await press(page, '中国农业银行济南历城支行');
  }
  for (const label of ['性别', '银行类型']) if (await row(page, label).isVisible()) await pick(page, label, '确定');
}
