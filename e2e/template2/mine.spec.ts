import { daysFromNow } from '../../server/dates';
import { changePapers, driverOf, drivers } from '../client';
import { expect, test } from '../fixtures';
import { button, dialog, loginScreen, mineTab, press, row, tab } from '../steps';

const stored = { uiTemplate: '2' };

test('on a small screen every tile can be hit, and says how its papers stand', async ({ page, open, platform }) => {
  changePapers(platform, drivers.certified, { driverLicenseEndTime: daysFromNow(20) });
  await page.setViewportSize({ width: 320, height: 568 });
  await open('/', { as: drivers.certified, stored });
  await mineTab(page).click();
  await expect(page.getByTestId('walletCard')).toHaveText(/^钱包余额\(元\)1774\.8.*明细提现/);
  await expect(button(page, '油卡中心')).toBeVisible();
  await expect(page.getByTestId('mineRows')).toMatchAriaSnapshot(`
    - button "司机认证 已认证 快过期"
    - button "车辆认证 已认证"
    - button "挂车认证 已认证"
    - button "支付密码"
    - button /检查更新 6\\.48/
    - button "语言 中文"
    - button "车队"
  `);
  const sizes = await page
    .getByRole('button')
    .evaluateAll((all) => all.map((one) => one.getBoundingClientRect()).map(({ width, height }) => [width, height]));
  expect(Math.min(...sizes.flat())).toBeGreaterThanOrEqual(44);
});

test('a guest sees what he could do, and is led to the login', async ({ page, open }) => {
  await open('/', { stored });
  await mineTab(page).click();
  for (const label of ['消息', '绑卡', '领取油卡', '司机认证']) {
    await row(page, label).click();
    await loginScreen(page).getByRole('button', { name: '返回' }).click();
    await expect(loginScreen(page)).toHaveCount(0);
  }
});

test('the opening of a wallet is offered once for each press', async ({ page, open, platform, toast }) => {
  Object.assign(driverOf(platform, drivers.certified).wallet, { channel: '宝付', isOpen: false, cards: [] });
  await page.clock.install();
  await open('/', { as: drivers.certified, stored });
  await mineTab(page).click();
  await expect(page.getByText('信誉分96')).toBeVisible();
  await press(page, '开户');
  await expect(dialog(page)).toContainText('姓名张建国');
  await page.keyboard.press('Escape');
  await tab(page, '账单').click();
  await mineTab(page).click();
  await page.clock.fastForward(2000);
  await expect(dialog(page)).toBeHidden();

  await press(page, '开户');
  await button(page, '确定').click();
  await expect(toast).toContainText('开户成功！');
  await expect(page.getByTestId('walletCard')).toContainText('钱包余额(元)1774.8');
});
