import type { Page } from '@playwright/test';
import type { EWalletChannel } from '@/model/api';
import type { Platform } from '../../server';
import { PAY_PASSWORD } from '../../server/wallet/records';
import { PASSWORD } from '../client';
import { expect, test } from '../fixtures';
import { emit } from '../inside';
import { loseAnswer } from '../network';
import { button, dialog, heading, input, mineTab, press, receiveCode, typeCode, typePayPassword } from '../steps';
import { NEW_CARD, pressCards } from './cardForms';

const bankPage = (page: Page) => page.frameLocator('iframe');

async function openCards(page: Page, platform: Platform, channel: EWalletChannel) {
  const wallet = await pressCards(page, platform, { channel });
  await expect(page.getByText(/^6222\*{9}\d{4}$/)).toBeVisible();
  return wallet;
}

async function confirmUnbinding(page: Page, label = '解绑银行卡') {
  await press(page, label);
  await press(page, '确定');
}

test('without a wallet the login password unbinds a card, and the next is asked for', async ({
  page,
  platform,
  toast,
}) => {
  const wallet = await openCards(page, platform, 'Orvik');
  await confirmUnbinding(page);
  await input(page, '请输入登录密码').fill('wrong123');
  await press(page, '确定');
  await expect(toast).toContainText('登录密码不正确');
  expect(platform.state.requestsTo('DeleteBankCard')).toEqual([]);

  await input(page, '请输入登录密码').fill(PASSWORD);
  await press(page, '确定');
  await expect(toast).toContainText('解绑银行卡成功');
  await expect(heading(page, '添加银行卡')).toBeVisible();
  expect(wallet.cards).toEqual([]);
  await page.goBack();
  await expect(mineTab(page)).toBeVisible();
});

test('where the My tab has no row for the pay password, a driver without one gets it from the sheet', async ({
  page,
  platform,
}) => {
  const wallet = await openCards(page, platform, '宝付');
  wallet.payPassword = undefined;
  await confirmUnbinding(page);
  await press(page, '忘记密码？');
  await typeCode(page, await receiveCode(page, platform));
  await input(page, '请输入6位数字新支付密码').fill('246800');
  await input(page, '请再次输入支付密码').fill('246800');
  await press(page, '确定');
  await confirmUnbinding(page);
  await typePayPassword(page, '246800');
  await expect(bankPage(page).getByText('解绑银行卡')).toBeVisible();
});

test('a wrong pay password is told, and an unbinding whose answer is lost is found out', async ({
  page,
  platform,
  toast,
}) => {
  await openCards(page, platform, '平安钱包');
  await confirmUnbinding(page, '更换银行卡');
  await typePayPassword(page, '000000');
  await expect(toast).toContainText('密码错误');

  await page.clock.fastForward(2000);
  await loseAnswer(page, 'DeleteBankCard');
  await typePayPassword(page, PAY_PASSWORD);
  await expect(toast).toContainText('解绑银行卡成功');
  expect(await page.getByTestId('toast').allTextContents()).toEqual(['解绑银行卡成功!']);
  await expect(dialog(page)).toHaveCount(0);
  expect(platform.state.requestsTo('DeleteBankCard')).toHaveLength(2);
});

test('nobody is told that a card is unbound because another one is', async ({ page, platform, toast }) => {
  const wallet = await openCards(page, platform, '平安钱包');
  const [first] = wallet.cards;
  if (first) wallet.cards.push({ ...first, id: 'second', cardNumber: NEW_CARD });
  await emit(page, 'bankList');
  const unbind = async (place: number) => {
    await button(page, '更换银行卡').nth(place).click();
    await press(page, '确定');
    await page.clock.fastForward(2000);
    await typePayPassword(page, PAY_PASSWORD);
  };
  await page.route(
    '**/DeleteBankCard',
    async (route) => {
      await route.fetch();
      platform.state.switches.add({ path: 'GetBankCardList', answer: 'html', once: true });
      await route.abort();
    },
    { times: 1 },
  );
  await unbind(0);
  await expect(toast).toContainText('无法确认是否已提交');
  await press(page, '关闭');
  await unbind(1);
  await expect(toast).toContainText('解绑银行卡成功');
  expect(wallet.cards).toEqual([]);
});

test("an unbinding on the company's page counts only when the card has gone, and leads on", async ({
  page,
  platform,
  toast,
}) => {
  await openCards(page, platform, '宝付');
  await confirmUnbinding(page);
  await typePayPassword(page, PAY_PASSWORD);
  await expect(bankPage(page).getByText('确认')).toBeVisible();
  const asked = () => platform.state.requestsTo('GetBankCardList').length;
  const before = asked();
  await press(page, '返回');
  await expect.poll(asked).toBe(before + 2);
  await expect(toast).toHaveCount(0);

  await confirmUnbinding(page);
  await typePayPassword(page, PAY_PASSWORD);
  await bankPage(page).getByText('确认').click();
  await bankPage(page).getByText('返回商户').click();
  await expect(toast).toContainText('解绑银行卡成功');
  await expect(heading(page, '预绑银行卡')).toBeVisible();
  await page.goBack();
  await expect(mineTab(page)).toBeVisible();
});

test('the ID card is handed to the company once more, if it wants it', async ({ page, platform, toast }) => {
  await openCards(page, platform, '宝付');
  await press(page, '宝付实名信息');
  await expect(page.locator('img[src*="pic-id-card-back"]')).toHaveCount(1);
  await press(page, '更新宝付实名信息');
  await expect(toast).toContainText('上传身份证信息成功');
  await press(page, '宝付实名信息');
  await expect(page.getByText('身份证（国徽面）')).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await expect(button(page, '更新宝付实名信息')).toHaveCount(0);
});
