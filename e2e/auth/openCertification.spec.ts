import type { Page } from '@playwright/test';
import { daysFromNow } from '../../server/dates';
import { changePapers, driverOf, drivers } from '../client';
import { expect, test } from '../fixtures';
import { expectLoggedIn, goToLogin, logIn, loginScreen, mineTab, row } from '../steps';

async function pressRow(page: Page, label: string) {
  await mineTab(page).click();
  await row(page, label).click();
}

test('a visitor is asked to log in', async ({ page, open }) => {
  await open();
  await pressRow(page, '司机认证');
  await expect(loginScreen(page)).toBeVisible();
});

test('a driver gets to his form although his papers could not be looked up', async ({ page, open, platform }) => {
  platform.state.switches.add({ path: 'GetImgTops', answer: 500 });
  await open('/', { as: drivers.certified });
  await pressRow(page, '司机认证');
  await expect(page.getByText('370102198203154519').first()).toBeVisible();
});

for (const [label, phone, boundCarIds, button] of [
  ['车辆认证', drivers.newcomer, [], '提交认证'],
  ['挂车认证', drivers.certified, [], '提交认证'],
  ['车辆认证', drivers.certified, ['car-鲁B6H217'], '关联车辆'],
] as const) {
  test(`${label} without any of his own and ${boundCarIds.length} bound`, async ({ page, open, platform }) => {
    Object.assign(driverOf(platform, phone), { cars: [], boundCarIds });
    await open('/', { as: phone });
    await pressRow(page, label);
    await expect(page.getByRole('button', { name: button })).toBeVisible();
  });
}

test('papers that have run out are announced after a login', async ({ page, open, platform }) => {
  changePapers(platform, drivers.certified, { driverLicenseEndTime: daysFromNow(-1) });
  await page.clock.install();
  await open();
  await goToLogin(page);
  await logIn(page, drivers.certified);
  await expect(page.getByRole('dialog')).toContainText('您的驾驶证已过期');
  await page.getByRole('dialog').getByRole('button').click();
  await expectLoggedIn(page, drivers.certified);
  await expect(page.getByRole('button', { name: /^司机认证/ })).toContainText('过期');
});
