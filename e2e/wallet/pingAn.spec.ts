import type { Page } from '@playwright/test';
import { digestOf } from '../../server/payPasswords';
import { driverOf, drivers } from '../client';
import { expect, test } from '../fixtures';
import { bodiesOf, hold, loseAnswer } from '../network';
import { button, field, heading, mineTab, press } from '../steps';
import { BANK_PHONE, fill, lastCode, NEW_CARD, pick, pressCards } from './cardForms';

const account = { 预留手机号: BANK_PHONE, 支付密码: '246802', 确认支付密码: '246802' };

async function askForCode(page: Page) {
  await fill(page, { 银行卡号: NEW_CARD, 预留手机号: BANK_PHONE });
  await press(page, '确认');
  await expect(page.getByText('验证码已发送至 139****5678')).toBeVisible();
}

test('a driver opens the account, signs, and binds a card with the second code that he asks for', async ({
  page,
  platform,
}) => {
  const wallet = await pressCards(page, platform, { channel: '平安钱包', stage: 'unopened' });
  await fill(page, { ...account, 确认支付密码: '246803' });
  await press(page, '确认');
  await expect(page.getByRole('alert')).toHaveText('两次密码不一致');
  await fill(page, account);
  await press(page, '确认');
  await expect(heading(page, '签约信息')).toBeVisible();
  expect(wallet.payPassword).toBe(digestOf('246802'));

  await press(page, '确定');
  await expect(page.getByText(/^\d{6}\*{8}\w{4}$/)).toBeVisible();
  await pick(page, '银行名称', '中国农业银行济南历城支行');
  await askForCode(page);
  expect(platform.state.smsCodes.sent).toHaveLength(1);
  await page.clock.fastForward(121_000);
  await page.getByRole('button', { name: /^重新/ }).click();
  await expect(page.getByRole('button', { name: /1[12]\d/ })).toBeVisible();

  const bound = bodiesOf(page, 'AddBankCard');
  await field(page, '验证码').fill(lastCode(platform));
  await press(page, '确认');
  await expect(mineTab(page)).toBeVisible();
  expect(wallet.cards).toMatchObject([{ cardNumber: NEW_CARD, openedBankNodeCode: '103451000023' }]);
  expect(bound).toMatchObject([{ certificateNo: driverOf(platform, drivers.certified).papers?.idNo }]);
});

test('an account is opened once, though its answer is lost and the agreement fails', async ({ page, platform }) => {
  await pressCards(page, platform, { channel: '平安钱包', stage: 'unopened' });
  await fill(page, account);
  await loseAnswer(page, 'Open');
  const agreement = await hold(page, 'RegisterBehaviorRecordInfo');
  await press(page, '确认');
  await agreement.started;
  await expect(button(page, '确认')).toBeDisabled();
  await agreement.fail();
  await expect(button(page, '确认')).toBeEnabled();
  await press(page, '确认');
  await expect(heading(page, '签约信息')).toBeVisible();
  expect(platform.state.requestsTo('Wallet/Open')).toHaveLength(1);
});

test("without the bank's record and after a wrong code the card is still bound", async ({ page, platform, toast }) => {
  platform.state.switches.add({ path: 'Wallet/Balance', answer: 500 });
  const wallet = await pressCards(page, platform, { channel: '平安钱包', stage: 'withoutCard' });
  await askForCode(page);
  await field(page, '验证码').fill('000000');
  await press(page, '确认');
  await expect(toast).toContainText('验证码错误');
  await expect(field(page, '银行卡号')).toHaveValue(NEW_CARD);

  await askForCode(page);
  await field(page, '验证码').fill(lastCode(platform));
  await press(page, '确认');
  await expect(mineTab(page)).toBeVisible();
  expect(wallet.cards).toHaveLength(1);
});
