import type { Page } from '@playwright/test';
import type { Platform } from '../../server';
import { expect } from '../fixtures';
import { button, input, press, receiveCode, typeCode } from '../steps';

export const NEW_PHONE = '13900000009';
export const NEW_PASSWORD = 'my-own-password';
export const AGREE = '我已阅读协议并同意';

/** Fills in the form, and returns the SMS code that was entered. */
export async function fillIn(page: Page, platform: Platform) {
  await input(page, '请输入手机号').fill('139-0000-0009');
  await expect(input(page, '请输入手机号')).toHaveValue(NEW_PHONE);
  const code = await receiveCode(page, platform);
  await typeCode(page, code);
  await input(page, '请输入登录密码').fill(NEW_PASSWORD);
  // A tap on the words ticks the box, too, although a link stands in the line below them.
  await page.getByText(AGREE, { exact: true }).click();
  return code;
}

export const terms = (page: Page) => page.getByRole('dialog').frameLocator('iframe').getByText('用户注册协议');

export async function readAndAgree(page: Page) {
  await press(page, '注册');
  await expect(terms(page)).toBeVisible();
  await page.clock.fastForward(5000);
  await button(page, AGREE).click();
}
