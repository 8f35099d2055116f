import type { Page } from '@playwright/test';
import { scanPaymentCode } from '../../server/oil/payments';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { navigate } from '../inside';
import { hold } from '../network';
import { button, dialog, press, row, shown } from '../steps';
import { oilCardOf, refuelingAt } from './records';
import { openScene } from './steps';

const phone = drivers.certified;

const code = (page: Page) => page.getByLabel('付款码', { exact: true }).locator('img');

async function chooseCard(page: Page, name: string) {
  await page.clock.fastForward(2000);
  await row(page, '本次加油付款油卡账户').click();
  await page.getByRole('radio', { name }).click();
}

test('the station scans the code, and the driver gets his receipt', async ({ page, platform }) => {
  await openScene(page, platform, 'PaymentCodeRefueling', refuelingAt(platform, '0'));
  await expect(code(page)).toHaveCount(1);
  await platform.hub.connected(phone);
  scanPaymentCode(platform.state, phone, 90_000);
  await expect(dialog(page)).toContainText('油卡余额不足');
  await press(page, '确定');
  scanPaymentCode(platform.state, phone, 300);
  await expect(shown(page, '-291.00元')).toBeVisible();

  await press(page, '返回');
  await expect(button(page, '重新获取付款码')).toBeVisible();
});

const wait = (page: Page) => page.clock.fastForward(15_000);

const unheardScans = [
  { when: 'while the driver waits', next: wait },
  { when: 'when he leaves', next: (page: Page) => press(page, '返回') },
  { when: 'when he takes another card', next: (page: Page) => chooseCard(page, '青岛海晟') },
  { when: 'that could not be read at first', next: wait, firstReading: 500 },
  { when: 'that was null before', next: wait, firstReading: { json: { success: true, result: { items: null } } } },
] as const;

for (const { when, next, ...scan } of unheardScans) {
  test(`a scan whose pushes never come is found in the ledger ${when}`, async ({ page, platform }) => {
    platform.state.oil.losesPushes = true;
    oilCardOf(platform).payments = [];
    const answer = 'firstReading' in scan ? scan.firstReading : undefined;
    if (answer) platform.state.switches.add({ path: 'GetOilCardConsumeList', answer, once: true });
    let isRead = false;
    page.on('response', (reply) => (isRead ||= reply.url().includes('GetOilCardConsumeList') && reply.ok()));
    await openScene(page, platform, 'PaymentCodeRefueling', refuelingAt(platform, '0'));
    await expect(code(page)).toHaveCount(1);
    await expect.poll(() => isRead).toBe(true);
    scanPaymentCode(platform.state, phone, 300);
    await next(page);
    await expect(shown(page, '-291.00元')).toBeVisible();
  });
}

test('a scan that was accepted and then not heard of is said to be unknown, until its push comes', async ({
  page,
  platform,
  loading,
}) => {
  await openScene(page, platform, 'PaymentCodeRefueling', refuelingAt(platform, '0'));
  await expect(code(page)).toHaveCount(1);
  await platform.hub.connected(phone);
  platform.hub.push(phone, { method: 'OilCards.PayedValidEvent', data: { code: 0 } });
  await expect(loading).toBeVisible();
  await page.clock.fastForward(15_000);
  await expect(dialog(page)).toContainText('支付结果尚未确认');
  scanPaymentCode(platform.state, phone, 300);
  await expect(shown(page, '-291.00元')).toBeVisible();
  await expect(dialog(page)).toBeHidden();
});

test('the code is always that of the card in the row', async ({ page, platform }) => {
  const first = await hold(page, 'DriverConsume');
  await openScene(page, platform, 'PaymentCodeRefueling', refuelingAt(platform, '0'));
  await first.started;
  await chooseCard(page, '青岛海晟');
  await expect(code(page)).toHaveCount(1);
  const second = platform.state.oil.codes.get(phone);
  expect(second?.card).toBe(oilCardOf(platform, 1));
  await first.arrive();
  await page.clock.runFor(100);
  await expect(code(page)).toHaveAttribute('src', second?.picture ?? '');

  platform.state.switches.add({ path: 'DriverConsume', answer: 500, once: true });
  await chooseCard(page, '山东鲁运');
  await expect(page.getByTestId('toast')).toHaveText(['服务器内部错误', '获取加油二维码失败']);
  await expect(code(page)).toHaveCount(0);
  await press(page, '重新获取付款码');
  await expect(code(page)).toHaveCount(1);
});

test('a refuelling page does not wait for the next try of a hub that is away', async ({ page, platform }) => {
  const mend = platform.state.switches.add({ path: 'negotiate', answer: 500 });
  const tries = () => platform.state.requestsTo('negotiate').length;
  await openScene(page, platform, 'OilManager');
  // After the third, the next try is half a minute away.
  await expect.poll(() => page.clock.fastForward(3000).then(tries)).toBeGreaterThan(2);
  mend();
  await navigate(page, 'push', 'PaymentCodeRefueling', refuelingAt(platform, '0'));
  await expect.poll(() => platform.hub.isConnected(phone)).toBe(true);
});
