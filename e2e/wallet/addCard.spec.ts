import type { Page } from '@playwright/test';
import type { Platform } from '../../server';
import { choose, photo } from '../files';
import { expect, test } from '../fixtures';
import { answerOnce, hold, loseAnswer } from '../network';
import { button, field, heading, mineTab, press } from '../steps';
import { BANK_PHONE, fill, lastCode, NEW_CARD, pressCards } from './cardForms';

test('a card is read from its photo, and added once though the answer is lost', async ({ page, platform, toast }) => {
  const wallet = await pressCards(page, platform, { channel: 'Orvik', stage: 'unopened' });
  await fill(page, { 卡号: '1234' });
  await press(page, '下一步');
  await expect(toast).toContainText('银行卡号有误');

  platform.state.readings.bankCard = { card_number: NEW_CARD, bank_name: '中国农业银行' };
  await press(page, '扫描银行卡');
  const reading = await hold(page, 'BankCardOcrByUrl');
  await choose(button(page, '选择照片'), photo(60, 40));
  await expect(page.getByText('识别中...')).toBeVisible();
  await reading.arrive();
  await expect(page.getByText('识别中...')).toBeHidden();
  await expect(page.getByText('6228 4804 0256 4890 018')).toBeVisible();
  await press(page, '下一步');
  await expect(field(page, '卡号')).toHaveValue(NEW_CARD);
  // A tap on the label puts the cursor behind the last digit, also where the number has two lines.
  await page.getByText('卡号', { exact: true }).click();
  await page.keyboard.press('Backspace');
  await page.keyboard.type(NEW_CARD.slice(-1));
  await expect(field(page, '卡号')).toHaveValue(NEW_CARD);

  await press(page, '下一步');
  await fill(page, { 手机号: BANK_PHONE });
  await expect(field(page, '验证码')).toHaveCount(0);
  await loseAnswer(page, 'AddBankCard');
  await press(page, '确认');
  await expect(toast).toHaveText('绑卡成功');
  await expect(mineTab(page)).toBeVisible();
  expect(wallet.cards).toMatchObject([{ cardNumber: NEW_CARD, bankName: '中国农业银行', loginNo: BANK_PHONE }]);
});

async function preBind(page: Page, platform: Platform, cardNumber: string) {
  const wallet = await pressCards(page, platform, { channel: '宝付', stage: 'withoutCard' });
  await fill(page, { 银行卡号: cardNumber, 预留手机号: BANK_PHONE });
  await press(page, '预绑银行卡');
  return wallet;
}

test("a pre-bound card goes through the company's page, and is added with the bank's code", async ({
  page,
  platform,
}) => {
  const cardNumber = '6217002340012345678';
  const wallet = await preBind(page, platform, cardNumber);
  const bankPage = page.frameLocator('iframe');
  await bankPage.getByRole('button', { name: '确认' }).click();
  await bankPage.getByRole('button', { name: '返回商户' }).click();
  await expect(field(page, '卡号')).toHaveValue(cardNumber);
  await press(page, '下一步');
  await expect(field(page, '手机号')).toHaveValue(BANK_PHONE);
  await press(page, '确认');
  await expect(page.getByRole('alert')).toHaveText('请输入验证码');
  await fill(page, { 验证码: lastCode(platform) });
  await press(page, '确认');
  await expect(mineTab(page)).toBeVisible();
  expect(wallet.cards).toMatchObject([{ cardNumber }]);
});

test("the page's own button leads on too, and the way back skips the pre-binding", async ({ page, platform }) => {
  await preBind(page, platform, '6217002340012345678');
  await press(page, '返回首页');
  await expect(heading(page, '添加银行卡')).toBeVisible();
  await press(page, '返回');
  await expect(mineTab(page)).toBeVisible();
});

test('a pre-binding without a number says so, and one bank takes over by SMS', async ({ page, platform, toast }) => {
  await answerOnce(page, 'C_PreBindCard', {});
  await preBind(page, platform, '6225880112345678');
  await expect(toast).toContainText('银行卡验证失败');
  await press(page, '预绑银行卡');
  await expect(toast).toContainText('请根据后续短信进行绑卡');
  await expect(mineTab(page)).toBeVisible();
});
