import type { Page } from '@playwright/test';
import { expect, test } from '../fixtures';

const sample = (page: Page, name: string) => page.getByRole('group', { name, exact: true });

test.beforeEach(async ({ page, open }) => {
  await page.clock.install({ time: '2025-03-15T12:00:00+08:00' });
  await open('/dev/widgets/page-chrome');
});

test("a cell's own action wins over the list's, and a hidden cell is not drawn", async ({ page, toast }) => {
  const cells = sample(page, 'CommonCell');
  await cells.getByRole('button', { name: '司机认证 证件已过期' }).click();
  await expect(toast).toHaveText('司机认证');
  await cells.getByRole('button', { name: '检查更新' }).click();
  await expect(toast).toHaveText('its own onPress');
  await expect(cells.getByText('不显示')).toHaveCount(0);
});

test('a badge counts up to nine, on its own tab only', async ({ page }) => {
  const tabs = sample(page, 'InnerTabs and TabBadge').getByRole('tab');
  await page.getByText('3 more vehicles').click({ clickCount: 3 });
  await expect(tabs).toHaveText(['司机', '车辆9', '申请']);
  await page.getByText('3 more vehicles').click();
  await expect(tabs).toHaveText(['司机', '车辆9+', '申请']);
});

test('without a network every empty state says so and offers to load again', async ({ page, context, toast }) => {
  const bills = sample(page, 'No_Bill_Data');
  await expect(bills).toHaveText('No_Bill_Data暂无账单');
  await context.setOffline(true);
  await expect(bills).toContainText('网络异常，请检查网络设置');
  await bills.getByRole('button', { name: '重新加载' }).click();
  await expect(toast).toHaveText('onClick');
});

test('a range of days ends today at the latest, and not before it begins', async ({ page, toast }) => {
  async function turn(day: string, ...keys: string[]) {
    await page.getByRole('button', { name: day }).click();
    for (const key of keys) await page.getByRole('spinbutton', { name: '日' }).press(key);
    await page.getByRole('button', { name: '确定' }).click();
    await expect(page.getByRole('dialog')).toBeHidden();
    // Past the guards against double taps.
    await page.clock.runFor(1500);
  }
  const finish = () => page.getByRole('button', { name: '完成' }).click();

  await page.getByText('2025/03/14 ~ 2025-03-15').click();
  await turn('结束时间 2025-03-15', 'ArrowDown');
  await expect(toast).toHaveText('选择时间不能超过当前时间');
  await turn('结束时间 2025-03-15', 'ArrowUp', 'ArrowUp');
  await finish();
  await expect(toast).toHaveText('结束时间不能小于开始时间');
  await turn('结束时间 2025-03-13', 'ArrowDown');
  await finish();
  await expect(sample(page, 'SelectDate')).toContainText('2025-03-14 ~ 2025-03-14');
});
