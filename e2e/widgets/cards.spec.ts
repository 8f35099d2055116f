import type { Page } from '@playwright/test';
import { drivers } from '../client';
import { expect, test } from '../fixtures';

const card = (page: Page, sample: string) => page.getByRole('group', { name: sample }).getByRole('article');

test('a card says what its record holds', async ({ page, open, platform }) => {
  platform.state.settings.business.DriverAPPShowProfits = '1';
  await open('/dev/widgets/cards', { as: drivers.certified });
  const bid = card(page, 'A bid that was lost');
  await expect(bid).toContainText(/城配.*竞价失败.*\(距您12\.4km\).*临沂中转仓.*卸货:华鲁电厂.*¥ \*\*\*元\/吨/);
  await expect(bid).toContainText('单车油费：0.00元抽成率：5.5%平台利润：120.00元');
  await expect(bid.getByText('仓栅车', { exact: true })).toBeVisible();
  await expect(bid.getByText('竞价失败')).toHaveCSS('color', 'rgb(107, 107, 107)');
  await expect(bid.getByText('卸货:华鲁电厂')).toHaveCSS('color', 'rgb(34, 34, 34)');
  await expect(bid.getByRole('timer')).toHaveCount(0);
  await expect(bid).not.toContainText('3分钟');
  await expect(card(page, 'Published goods').getByText('3分钟')).toBeVisible();

  const waybill = card(page, 'A waybill');
  await expect(waybill).toContainText('信息服务费 待支付');
  await expect(waybill).not.toContainText('距您');
});

test('a press on the shipper copies his name and does not open the card', async ({ page, open, toast, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await open('/dev/widgets/cards');
  const goods = card(page, 'Published goods');
  await goods.getByRole('button', { name: '华鲁能源有限公司' }).click();
  await expect(toast).toHaveText('华鲁能源有限公司');
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('华鲁能源有限公司');
  await goods.getByText('动力煤').click();
  await expect(toast).toHaveText('onPress');
});

test('a row that gets a longer remark gets the arrow that shows it', async ({ page, open }) => {
  await open('/dev/widgets/cards');
  const goods = card(page, 'Published goods');
  const remark = goods.getByText(/备注：./).first();
  const isCut = () => remark.evaluate((text) => text.scrollWidth > text.clientWidth);
  await expect(remark).toHaveText('备注：需带篷布');
  await expect(goods.getByRole('button', { name: '展开' })).toHaveCount(0);

  await page.getByText('The same row with another remark').click();
  await expect.poll(isCut).toBe(true);
  await goods.getByRole('button', { name: '展开' }).click();
  await expect(goods.getByRole('button', { name: '收起' })).toBeVisible();
  expect(await isCut()).toBe(false);
});

test('the countdown follows the clock and goes at its end', async ({ page, open }) => {
  await page.clock.install();
  await open('/dev/widgets/cards');
  const countdown = card(page, 'Published goods').getByRole('timer');
  await expect(countdown).toHaveText('1 天 03 : 05 截止');
  await page.clock.fastForward('27:05:00');
  await expect(countdown).toHaveText('0 天 00 : 00 截止');
  await page.clock.fastForward('00:31');
  await expect(countdown).toBeHidden();
});
