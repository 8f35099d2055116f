import { hoursFromNow } from '../../server/dates';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { button, dialog, heading, press } from '../steps';
import { atThePort, publish } from './planSteps';

test.use(atThePort);
test.beforeEach(({ page }) => page.clock.install());

for (const [window, message] of [
  [{ autoEndTime: hoursFromNow(-24) }, '已到截止时间，不能抢单'],
  [{ autoStartTime: hoursFromNow(24) }, '还未到开始时间，不能抢单'],
] as const) {
  test(`outside its time an order is refused: ${message}`, async ({ page, platform, open, toast }) => {
    await open(publish(platform, window).link, { as: drivers.certified });
    await button(page, '抢单').click();
    await expect(toast).toHaveText(message);
  });
}

test('the ticks are asked for, also one whose question is still on its way; then the papers', async ({
  page,
  platform,
  open,
  toast,
}) => {
  const { settings, switches } = platform.state;
  settings.etcDeclaration = 'on';
  Object.assign(settings.business, { AcceptConsignmentAndSign: '1', DriverExpired: '0' });
  switches.add({ path: 'EtcAuthConfirm', wait: 1500 });
  const result = [{ type: 2, error: '行驶证已过期', listKey: 'drivinglicense' }];
  switches.add({ path: 'GetImgTops', answer: { json: { success: true, result } }, once: true });
  await open(publish(platform, { autoEndTime: '0001-01-01 00:00:00' }).link, { as: drivers.certified });
  await button(page, '抢单').click();
  await expect(toast).toHaveText('请同意ETC重要提示');
  await page.getByRole('checkbox', { name: '重要提示' }).click();
  await press(page, '抢单');
  await expect(toast).toHaveText('请同意托运协议');
  await page.getByRole('checkbox', { checked: false }).click();
  await press(page, '抢单');
  await expect(dialog(page)).toContainText('行驶证已过期');
  await page.keyboard.press('Escape');
  switches.add({ path: 'GetImgTops', answer: 500 });
  await press(page, '抢单');
  await expect(heading(page, '抢单信息确认')).toBeVisible();
});

test('a plan that does not come has no buttons, and can be loaded again', async ({ page, platform, open, toast }) => {
  // Without the hub: once it has connected, the client loads the plan again by itself.
  platform.state.switches.add({ path: 'negotiate', answer: 500 });
  const { link, published } = publish(platform);
  platform.state.orders.shift();
  await open(link, { as: drivers.certified });
  await expect(toast).toContainText('获取失败');
  await expect(button(page, '抢单')).toHaveCount(0);
  platform.state.orders.push(published);
  await button(page, '加载失败，点击重试').click();
  await expect(button(page, '抢单')).toBeVisible();
});

test('a number that can be dialled is a link, and a masked one is none', async ({ page, platform, open }) => {
  platform.state.settings.business.ContactInfoDesensitization = '1';
  await open(publish(platform, { carrierTel: '0531-88886666' }).link, { as: drivers.certified });
  await expect(button(page, '0531-88886666')).toBeVisible();
  await expect(page.getByText('139****0011')).toBeVisible();
  await expect(button(page, '139****0011')).toHaveCount(0);
});

test('on a small phone the ticks leave room for the goods', async ({ page, platform, open }) => {
  Object.assign(platform.state.settings, { contracts: 'template', etcDeclaration: 'on' });
  platform.state.settings.business.AcceptConsignmentAndSign = '1';
  await page.setViewportSize({ width: 320, height: 568 });
  await open(publish(platform).link, { as: drivers.certified });
  await expect(page.getByRole('checkbox')).toHaveCount(2);
  await expect(page.getByText('提货:日照港岚山港区').filter({ visible: true })).toBeInViewport({ ratio: 1 });
});
