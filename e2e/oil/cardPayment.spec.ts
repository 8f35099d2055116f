import type { Page } from '@playwright/test';
import type { Platform } from '../../server';
import { bookPayment, OIL_PASSWORD } from '../../server/oil/records';
import { fuel } from '../../server/oil/stations';
import { found } from '../../server/refusal';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { navigate } from '../inside';
import { answerOnce, hold, loseRequest, recordQueries } from '../network';
import {
  button,
  dialog,
  field,
  goBack,
  heading,
  listItem,
  logIn,
  loginScreen,
  press,
  row,
  shown,
  tab,
  typePayPassword,
} from '../steps';
import { oilCardOf, refuelingAt } from './records';
import { openScene } from './steps';

const amount = (page: Page) => field(page, '请输入加油金额');

async function pay(page: Page, money: string, password = OIL_PASSWORD) {
  await amount(page).fill(money);
  await press(page, '立即支付');
  await typePayPassword(page, password);
}

/** A payment of which the driver has not heard. Gives the function that pushes it after all. */
function payUnheard(platform: Platform, money: number) {
  const station = found(platform.state.oil.stations[0]);
  const orderId = bookPayment({ card: oilCardOf(platform), station, fuel: found(station.fuels[0]) }, money);
  return () => platform.hub.push(drivers.certified, { method: 'OilCards.PayedBackReceived', data: { orderId } });
}

test.beforeEach(async ({ page, platform }) => {
  // The card is charged every fen, also where the operator keeps whole yuan.
  await answerOnce(page, 'GetFormatSetting*', { formatList: [{ key: 'MoneyKeepNum', value: '0' }] });
  await openScene(page, platform, 'CoBrandedCardRefueling', refuelingAt(platform, '1'));
  await platform.hub.connected(drivers.certified);
});

test('after a wrong password the right one pays, from the card that the row shows', async ({
  page,
  platform,
  toast,
}) => {
  const orders = recordQueries(page, 'DriverConsume');
  await row(page, '本次加油付款油卡账户').click();
  await page.getByRole('radio', { name: '青岛海晟' }).click();
  await amount(page).fill('500.5');
  await expect(shown(page, '实付金额：485.49元')).toBeVisible();
  await pay(page, '500.5', '111111');
  await expect(toast).toContainText('油卡密码错误');
  await typePayPassword(page, OIL_PASSWORD);

  await expect(shown(page, '-485.49元')).toBeVisible();
  await expect(listItem(page, '优惠金额')).toContainText('15.01元');
  expect(orders).toMatchObject([{ OilCardNumber: oilCardOf(platform, 1).cardNum, money: '500.5', car_no: '鲁A8K356' }]);

  await press(page, '返回');
  await expect(amount(page)).toHaveValue('');
  await expect(row(page, '本次加油付款油卡账户')).toContainText('314.51元');
});

test('a password that is entered twice in quick succession pays once', async ({ page, platform }) => {
  const check = await hold(page, 'ValidPayPassword');
  await pay(page, '100');
  await page.clock.fastForward(500);
  await typePayPassword(page, OIL_PASSWORD);
  await check.arrive();
  await expect(shown(page, '-97.00元')).toBeVisible();
  expect(platform.state.requestsTo('ValidPayPassword')).toHaveLength(1);
  expect(platform.state.requestsTo('DriverConsume')).toHaveLength(1);
  await press(page, '完成');
  await expect(tab(page, '接单')).toBeVisible();
});

test('who leaves a receipt that does not come reads that he has paid above what has failed', async ({ page }) => {
  const receipt = await hold(page, 'GetConsumeDetail');
  await pay(page, '100');
  await receipt.started;
  await press(page, '返回');
  await expect(heading(page, '联名卡加油')).toBeVisible();
  await receipt.fail();
  await expect(page.getByTestId('toast')).toHaveText(['支付成功', /./]);
});

test('who leaves the keypad during the check does not pay', async ({ page, platform }) => {
  const check = await hold(page, 'ValidPayPassword');
  await pay(page, '100');
  await goBack(page);
  await check.arrive();
  await press(page, '立即支付');
  await expect(heading(page, '验证油卡密码')).toBeVisible();
  expect(platform.state.requestsTo('DriverConsume')).toEqual([]);
});

test('an emptied or malformed amount is not paid', async ({ page, toast }) => {
  for (const text of ['', '.5']) {
    await amount(page).fill('500');
    await amount(page).fill(text);
    await expect(shown(page, '实付金额')).toBeHidden();
    await press(page, '立即支付');
    await expect(toast).toHaveText('请输入加油金额');
  }
});

test('a payment that the platform refuses says why, and may be corrected by what is left', async ({
  page,
  platform,
}) => {
  oilCardOf(platform).balance = 20;
  await pay(page, '90000');
  await expect(dialog(page)).toContainText('油卡余额不足');
  await press(page, '确定');
  await expect(amount(page)).toHaveValue('90000');
  await expect(row(page, '本次加油付款油卡账户')).toContainText('20.00元');
  await expect(button(page, '立即支付')).toBeEnabled();
});

test('a payment whose push never comes is found in the ledger', async ({ page, platform }) => {
  platform.state.oil.losesPushes = true;
  const answer = page.waitForResponse(/DriverConsume/);
  await pay(page, '100');
  await answer;
  // The ledger may round the sum otherwise, and differ by a fen.
  found(oilCardOf(platform).payments[0]).amount = 96.99;
  await expect(button(page, '立即支付')).toBeDisabled();
  await page.clock.fastForward(15_000);
  await expect(shown(page, '-97.00元')).toBeVisible();
  expect(platform.state.requestsTo('DriverConsume')).toHaveLength(1);
});

test('a payment that is refused by a server error says why at once, and may be corrected once the ledger lacks it', async ({
  page,
  platform,
  toast,
}) => {
  oilCardOf(platform).balance = 20;
  const error = { message: '油卡已冻结，请联系客服' };
  await page.route('**/DriverConsume?*', (route) => route.fulfill({ status: 500, json: { success: false, error } }));
  await pay(page, '100');
  await expect(toast).toHaveText(error.message);
  await expect(row(page, '本次加油付款油卡账户')).toContainText('20.00元');
  await expect(button(page, '立即支付')).toBeDisabled();
  await page.clock.fastForward(15_000);
  await expect(button(page, '立即支付')).toBeEnabled();
  await expect(toast).toHaveText(error.message);
  await expect(amount(page)).toHaveValue('100');
});

test('a refused payment stays in doubt as long as the ledger cannot be read', async ({ page, platform, toast }) => {
  const error = { message: '油站接口超时' };
  await page.route('**/DriverConsume?*', (route) => route.fulfill({ status: 500, json: { success: false, error } }));
  await pay(page, '100');
  await expect(toast).toHaveText(error.message);
  const mend = platform.state.switches.add({ path: 'GetOilCardConsumeList', answer: 500 });
  await page.clock.runFor(15_000);
  await expect(dialog(page)).toContainText('支付结果尚未确认');
  await press(page, '关闭');
  // The payment is still in doubt when the page opens again.
  await goBack(page);
  await navigate(page, 'push', 'CoBrandedCardRefueling', refuelingAt(platform, '1'));
  await page.clock.runFor(15_000);
  await expect(button(page, '立即支付')).toBeDisabled();
  payUnheard(platform, 100);
  mend();
  // In small steps, so that no request times out.
  const receipt = heading(page, '交易详情');
  await expect.poll(() => page.clock.runFor(3000).then(() => receipt.count())).toBe(1);
  await expect(shown(page, '-97.00元')).toBeVisible();
  await press(page, '返回');
  await expect(button(page, '立即支付')).toBeEnabled();
});

for (const [interruption, comeBack] of [
  ['a restart', (page: Page) => page.reload()],
  [
    'a log-out',
    async (page: Page, platform: Platform) => {
      platform.forceLogout(drivers.certified);
      await press(page, '确定');
      await logIn(page, drivers.certified);
    },
  ],
] as const) {
  test(`a payment that is awaited outlasts ${interruption}`, async ({ page, platform }) => {
    platform.state.oil.losesPushes = true;
    const answer = page.waitForResponse(/DriverConsume/);
    await pay(page, '100');
    await answer;
    await comeBack(page, platform);
    await expect(tab(page, '接单')).toBeVisible();
    await navigate(page, 'push', 'CoBrandedCardRefueling', refuelingAt(platform, '1'));
    await expect(button(page, '立即支付')).toBeDisabled();
    await page.clock.fastForward(15_000);
    await expect(shown(page, '-97.00元').last()).toBeVisible();
  });
}

test('the same amount can be paid again on purpose, however late the ledger has the first', async ({
  page,
  platform,
}) => {
  const card = oilCardOf(platform);
  await pay(page, '100');
  await expect(shown(page, '-97.00元')).toBeVisible();
  const [first] = card.payments.splice(0, 1);
  await press(page, '返回');
  platform.state.oil.losesPushes = true;
  await loseRequest(page, 'DriverConsume?*');
  await pay(page, '100');
  await expect(button(page, '立即支付')).toBeDisabled();
  card.payments.unshift(found(first));
  await page.clock.fastForward(15_000);
  await expect(dialog(page)).toContainText('支付结果尚未确认');
});

test('when the discount has ended nothing is paid, and every page shows the new price', async ({
  page,
  platform,
  toast,
}) => {
  const { fuels } = found(platform.state.oil.stations[0]);
  await navigate(page, 'push', 'OilStationDetail', { ...refuelingAt(platform, '1'), fuelName: '0#' });
  await expect(shown(page, `${fuels[0]?.fmt_price_after_rate}元/升 活动价`)).toBeVisible();
  await navigate(page, 'push', 'CoBrandedCardRefueling', refuelingAt(platform, '1'));
  await amount(page).fill('1500');
  await expect(shown(page, '实付金额：1455.00元')).toBeVisible();
  await press(page, '立即支付');
  fuels[0] = { ...fuel('0#', 1, 0), fuel_no: String(fuels[0]?.fuel_no) };
  await typePayPassword(page, OIL_PASSWORD);
  await expect(toast).toHaveText('内容已变更，请核对后再操作');
  await expect(shown(page, '实付金额：1500.00元')).toBeVisible();
  expect(platform.state.requestsTo('DriverConsume')).toEqual([]);
  await press(page, '返回');
  await expect(shown(page, '7.18元/升 活动价')).toBeVisible();
  await navigate(page, 'push', 'CoBrandedCardRefueling', refuelingAt(platform, '1'));
  await pay(page, '1500');
  await expect(shown(page, '-1500.00元')).toBeVisible();
});

test('a price that does not come keeps nobody from paying', async ({ page }) => {
  const price = await hold(page, 'GetStations');
  await pay(page, '100');
  await price.started;
  await page.clock.fastForward(5000);
  await expect(shown(page, '-97.00元')).toBeVisible();
});

test('what the ledger tells after a log-out opens nothing over the login', async ({ page, platform }) => {
  platform.state.oil.losesPushes = true;
  const answer = page.waitForResponse(/DriverConsume/);
  await pay(page, '100');
  await answer;
  await expect(button(page, '立即支付')).toBeDisabled();
  const look = await hold(page, 'GetOilCardConsumeList');
  await page.clock.fastForward(15_000);
  await look.started;
  platform.forceLogout(drivers.certified);
  await press(page, '确定');
  await look.arrive();
  await page.clock.runFor(1000);
  await expect(loginScreen(page)).toBeVisible();
  await expect(dialog(page)).toHaveCount(0);
});

test('an earlier payment of the same amount is not taken for one that got lost', async ({ page, platform }) => {
  payUnheard(platform, 100);
  const order = await hold(page, 'DriverConsume');
  await pay(page, '100');
  await order.fail();
  await expect(button(page, '立即支付')).toBeDisabled();
  await page.clock.fastForward(15_000);
  await expect(dialog(page)).toContainText('支付结果尚未确认');
  await press(page, '交易明细');
  await expect(tab(page, '支出明细')).toHaveAttribute('aria-selected', 'true');
  await expect(row(page, '加油消费').first()).toContainText('-97');
  await press(page, '返回');
  await expect(amount(page)).toHaveValue('');
});

test('a payment that was not known is shown when its push comes, also to one who is searching for it', async ({
  page,
  platform,
}) => {
  const order = await hold(page, 'DriverConsume');
  await pay(page, '100');
  await order.fail();
  await expect(button(page, '立即支付')).toBeDisabled();
  await page.clock.fastForward(15_000);
  await press(page, '交易明细');
  await row(page, '加油消费').first().click();
  await expect(shown(page, '油站订单金额')).toBeVisible();

  payUnheard(platform, 100)();
  await expect(shown(page, '-97.00元')).toBeVisible();
  await press(page, '返回');
  await press(page, '返回');
  await expect(row(page, '加油消费').first()).toContainText('-97');
});

test('the late push of an earlier payment does not pass for the one that is awaited', async ({ page, platform }) => {
  const pushEarlier = payUnheard(platform, 200);
  platform.state.oil.losesPushes = true;
  const answer = page.waitForResponse(/DriverConsume/);
  await pay(page, '100');
  await answer;
  pushEarlier();
  await expect(shown(page, '-194.00元')).toBeVisible();
  await page.clock.fastForward(15_000);
  await expect(shown(page, '-97.00元')).toBeVisible();
});

test('a receipt that comes while the password is asked for calls the second payment off', async ({
  page,
  platform,
}) => {
  const pushEarlier = payUnheard(platform, 100);
  await pay(page, '100', '135');
  pushEarlier();
  await expect(shown(page, '-97.00元')).toBeVisible();
  await press(page, '返回');
  await expect(heading(page, '联名卡加油')).toBeVisible();
  await expect(amount(page)).toHaveValue('');
});
