import type { Page } from '@playwright/test';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { button, goBack, heading, listItem, logIn, logOut, row, tab } from '../steps';

const total = (page: Page) => page.getByRole('button', { name: /未收款/ });

test.beforeEach(async ({ page, open }) => {
  await open('/', { as: drivers.certified, stored: { uiTemplate: '2' } });
  await tab(page, '账单').click();
});

test('the bill tab shows what one payer owes, and for which waybills', async ({ page }) => {
  const bills = page.getByRole('button', { name: /笔运单/ });
  await expect(bills).toHaveText([/\+2574\.80支付单号/, /收款中/, /已作废/]);
  await button(page, '全部').click();
  await page.getByRole('radio', { name: '冀中粮油集团有限公司' }).click();
  await expect(bills).toHaveText([/收款中/, /已作废/]);
  await expect(total(page)).toHaveText('3148.80元未收款 1 单');
  await total(page).click();
  await expect(heading(page, '未收款详情')).toBeVisible();
  await expect(listItem(page, 'YD88000003')).toBeVisible();
  await goBack(page);
  await row(page, '1笔运单\\(有调账\\)').click();
  await expect(heading(page, '收款详情')).toBeVisible();
  await expect(listItem(page, '按签收磅单调整')).toBeVisible();
});

test("the next driver sees nothing of the last one's bills", async ({ page }) => {
  await expect(total(page)).toHaveText('3148.80元未收款 1 单');
  await logOut(page);
  await logIn(page, drivers.newcomer);
  await tab(page, '账单').click();
  await expect(page.getByText('暂无账单')).toBeVisible();
  await expect(total(page)).toHaveText('0.00元未收款 0 单');
});
