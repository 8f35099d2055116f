import type { Page } from '@playwright/test';
import type { ScrambleOrder } from '@/model/api';
import type { Platform } from '../../server';
import { settleGrabs } from '../../server/goods/grabs';
import { grabPaid } from '../../server/goods/paidGrabs';
import { steel } from '../../server/goods/records';
import { found } from '../../server/refusal';
import { trailer } from '../../server/vehicle/records';
import { driverOf, drivers } from '../client';
import { expect, test } from '../fixtures';
import { emit, navigate } from '../inside';
import { bodiesOf, hold, holdAnswer, holdBack, loseAnswer, loseRequest } from '../network';
import { answerRefusal, button, dialog, follow, heading, lookAway, press, shown } from '../steps';
import { atThePort, expectAmongTasks, publish, toConfirmation } from './planSteps';

test.use(atThePort);
test.beforeEach(({ page }) => page.clock.install());

const SUBMIT = 'DriverSubmitScramble';
const POLL = 'DriverSearchScramble';
const NEVER = 600_000;
/** Longer than a driver has to wait after a grab that was answered. */
const AFTER_PAUSE = 11_000;

/** Goods for whose grab a driver may have to pay. */
const payable = {
  orderPaymentIsOpen: true,
  orderPayOptions: [
    { optionsId: 'free', optionsName: '普通排队', optionsPrice: 0 },
    { optionsId: 'first', optionsName: '优先装车', optionsPrice: '20' },
  ],
};

const paidWord = { method: 'Bill.PaySubmitScrambleResult', code: 1, msg: 'Scramble', data: 'success.1' };

const resultPages = (page: Page) => page.getByText('抢单成功!');

/** For a pushed success that no order shows: the client first looks at the orders for which he may have paid. */
const expectResultLater = (page: Page) =>
  expect
    .poll(async () => {
      await page.clock.runFor(2000);
      return resultPages(page).count();
    })
    .toBe(1);

const weChat = (page: Page) => page.getByLabel('WeChat stand-in');

async function grab(page: Page) {
  await toConfirmation(page, '抢单', '32');
  await button(page, '抢单').click();
}

async function toPayment(page: Page) {
  await toConfirmation(page, '抢单', '32');
  await page.getByRole('radio', { name: '优先装车' }).click();
}

test('a driver grabs goods with his tractor and trailer, and finds the waybill among his tasks', async ({
  page,
  platform,
  open,
  toast,
}) => {
  // The platform accepts a grab only within five kilometres of the goods.
  Object.assign(platform.state.settings, { grabDelay: 0, grabFence: 5 });
  const { link, published } = publish(platform, { goods: '焦炭', goodsName: '焦炭' });
  const sent = bodiesOf(page, SUBMIT);
  await open(link, { as: drivers.certified });
  await grab(page);
  await expect(toast).toHaveText('抢单成功');
  expect(sent).toEqual([
    expect.objectContaining({
      scrambleId: published.id,
      plateNumber: '鲁A8K356',
      trailerPlateNumber: '鲁A22K8挂',
      qty: '32',
      openId: 'openid-known',
      longitude: expect.any(Number),
    }),
  ]);
  await button(page, '前往任务界面').click();
  await expectAmongTasks(page, '焦炭');
});

test('a driver who has sold the trailer of his usual tractor is asked for another one that he has', async ({
  page,
  platform,
  open,
  toast,
}) => {
  const { cars } = driverOf(platform, drivers.certified);
  Object.assign(found(cars.find(({ isHead }) => !isHead)), { isStart: false, disableReason: '已出售' });
  cars.push(trailer('鲁A66T1挂'));
  const sent = bodiesOf(page, SUBMIT);
  await open(publish(platform).link, { as: drivers.certified });
  await grab(page);
  await expect(toast).toHaveText('请选择车辆');
  await button(page, '选择').click();
  await button(page, '选择鲁A8K356').click();
  await button(page, '选择鲁A66T1挂').click();
  await button(page, '抢单').click();
  await expect.poll(() => sent).toHaveLength(1);
  expect(sent[0]).toMatchObject({ plateNumber: '鲁A8K356', trailerPlateNumber: '鲁A66T1挂' });
});

test('a ship owner grabs goods with his vessel, in the quantity that it loads', async ({
  page,
  platform,
  open,
  toast,
}) => {
  platform.state.settings.grabDelay = 0;
  platform.state.settings.business.DriverScrambleCustomCount = '0';
  const { link } = publish(platform, { vehiclesType: 'cargoVessel', qty: 9000, goods: '焦炭', goodsName: '焦炭' });
  await open(link, { as: drivers.shipOwner });
  await toConfirmation(page, '抢单');
  await button(page, '抢单').click();
  await expect(toast).toHaveText('请选择船舶');
  await button(page, '选择').click();
  await button(page, '选择苏张货1688').click();
  await button(page, '抢单').click();
  await button(page, '前往任务界面').click();
  await expectAmongTasks(page, '焦炭');
  expect(platform.state.waybills[0]).toMatchObject({ vehicleId: 'ship-413826157', qty: 2850 });
});

for (const [way, grabPush, isPollHeard] of [
  ['push', 'on', false],
  ['poll', 'off', true],
  ['push and poll', 'on', true],
] as const) {
  test(`a result that comes by ${way} is told once`, async ({ page, platform, open, loading }) => {
    const { state } = platform;
    Object.assign(state.settings, { grabPush, grabDelay: NEVER });
    if (!isPollHeard)
      state.switches.add({ path: POLL, answer: { json: { success: true, result: { isSuccess: false } } } });
    await open(publish(platform).link, { as: drivers.certified });
    await platform.hub.connected(drivers.certified);
    await grab(page);
    await expect(loading).toHaveText('抢单中...');
    settleGrabs(state);
    await expect(resultPages(page)).toHaveCount(1);
    await expect(loading).toBeHidden();
    await page.keyboard.press('Escape');
    await expect(page.getByRole('tab', { name: '任务' })).toBeVisible();
    const polls = state.requestsTo(POLL).length;
    platform.hub.push(drivers.certified, { method: 'Bill.SubmitScrambleResultStatus', data: '抢单成功' });
    await page.clock.runFor(3000);
    await expect(resultPages(page)).toHaveCount(0);
    expect(state.requestsTo(POLL)).toHaveLength(polls);
  });
}

test('his success stays behind with the result that the back key closes', async ({ page, platform, open }) => {
  platform.state.settings.grabDelay = 0;
  await open(publish(platform).link, { as: drivers.certified });
  await grab(page);
  await expect(resultPages(page)).toHaveCount(1);
  platform.state.switches.add({ path: '/api/', answer: 500 });
  await page.keyboard.press('Escape');
  await expect(page.getByTestId('refusal').getByTestId('toast')).toHaveText(['服务器内部错误']);
});

test('goods that have gone are told of once, and their pages close', async ({ page, platform, open }) => {
  const { state } = platform;
  const { link } = publish(platform);
  const told = page.getByTestId('toast');
  await open(link, { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await toConfirmation(page, '抢单', '32');
  const [gone] = state.orders.splice(0, 1);
  await button(page, '抢单').click();
  await expect(page.getByRole('tab', { name: '任务' })).toBeVisible();
  await expect(told).toHaveText(['货源不存在']);

  if (gone) state.orders.unshift(gone);
  await follow(page, link);
  await expect(button(page, '抢单')).toBeVisible();
  state.orders.shift();
  await answerRefusal(page);
  await emit(page, 'refreshDriver');
  await expect(page.getByRole('tab', { name: '任务' })).toBeVisible();
  await expect(told).toHaveText(['货源不存在']);
});

test('a question after the result that hangs does not hold up the next one', async ({ page, platform, open }) => {
  const { state } = platform;
  Object.assign(state.settings, { grabPush: 'off', grabDelay: NEVER });
  const first = await hold(page, POLL);
  await open(publish(platform).link, { as: drivers.certified });
  await grab(page);
  const hanging = await first.started;
  settleGrabs(state);
  await expect(resultPages(page)).toBeVisible();
  expect(hanging.request().failure()).toBeNull();
});

test('without any result the driver is led to his tasks, and his vehicle cannot grab meanwhile', async ({
  page,
  platform,
  open,
  toast,
  loading,
}) => {
  platform.state.settings.grabDelay = NEVER;
  platform.state.switches.add({ path: POLL, answer: 500 });
  await open(publish(platform).link, { as: drivers.certified });
  await grab(page);
  await expect(loading).toHaveText('抢单中...');
  await page.clock.runFor(5000);
  await expect(toast).toHaveCount(0);
  await page.clock.runFor(4000);
  await expect(toast).toContainText('抢单结果尚未确认');
  await expect(page.getByRole('tab', { name: '任务' })).toHaveAttribute('aria-selected', 'true');

  await follow(page, publish(platform).link);
  await grab(page);
  await expect(toast).toHaveText('已在抢单中，请勿重复提交');
  await expect(button(page, '抢单')).toBeEnabled();
});

test('a driver whom another has beaten hears why, and cannot grab again at once', async ({
  page,
  platform,
  open,
  toast,
  loading,
}) => {
  platform.state.settings.grabDelay = NEVER;
  const { link, published } = publish(platform);
  await open(link, { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await grab(page);
  await expect(loading).toHaveText('抢单中...');
  published.qty = 0;
  settleGrabs(platform.state);
  await expect(toast).toHaveText('抢单失败，货源已被抢完，本次抢单未成功');
  await expect(loading).toBeHidden();
  await button(page, '取消').click();
  await expect(page.getByText('0吨', { exact: true }).first()).toBeVisible();
  await press(page, '抢单');
  await expect(toast).toHaveText('请勿重复抢单！');
});

test('a fence’s refusal is tried once more with the same id, and only then shown', async ({
  page,
  platform,
  open,
  toast,
}) => {
  platform.state.settings.grabFence = 5;
  const sent = bodiesOf(page, SUBMIT);
  await open(publish(platform, {}, steel).link, { as: drivers.certified });
  await grab(page);
  await expect(toast).toContainText('不在电子围栏范围内');
  expect(sent).toHaveLength(2);
  expect(sent[1]?.randomGuid).toBe(sent[0]?.randomGuid);
  await expect.poll(() => platform.state.fenceLog.length).toBeGreaterThan(0);
  await expect(button(page, '抢单')).toBeEnabled();
});

test('on a slow line a second tap sends nothing', async ({ page, platform, open, toast }) => {
  platform.state.settings.grabDelay = 0;
  const answer = await holdBack(page, SUBMIT);
  const sent = bodiesOf(page, SUBMIT);
  await open(publish(platform).link, { as: drivers.certified });
  await grab(page);
  await expect.poll(() => sent.length).toBe(1);
  await button(page, '取消').click();
  await page.clock.fastForward(AFTER_PAUSE);
  await button(page, '抢单').click();
  await expect(toast).toHaveText('请勿重复抢单！');
  answer();
  await expect(resultPages(page)).toBeVisible();
  expect(sent).toHaveLength(1);
});

test('a client that is ended while a grab is under way sends no second one', async ({
  page,
  context,
  platform,
  open,
}) => {
  platform.state.settings.grabDelay = NEVER;
  const grabbed = holdAnswer(page, /DriverSubmitScramble/);
  const { link } = publish(platform);
  await open(link, { as: drivers.certified });
  await grab(page);
  await grabbed;
  // On a reload the old page would still note that its request has failed. A phone leaves it no time for that.
  await page.close();
  const restarted = await context.newPage();
  await restarted.goto(platform.url + link);
  await expect(button(restarted, '抢单')).toBeVisible();
  await restarted.clock.fastForward(AFTER_PAUSE);
  await button(restarted, '抢单').click();
  // On a busy machine the jump of the clock also ends a request of the start, whose failure is the newer message.
  await expect(restarted.getByText('请勿重复抢单！')).toBeVisible();
});

test('a grab whose answer is lost is found by the poll', async ({ page, platform, open }) => {
  Object.assign(platform.state.settings, { grabDelay: 0, grabPush: 'off' });
  await loseAnswer(page, SUBMIT);
  await open(publish(platform).link, { as: drivers.certified });
  await grab(page);
  await expect(resultPages(page)).toBeVisible();
  expect(platform.state.grabs).toHaveLength(1);
});

test('the late answer for an order that was left does not get into the next one’s grab', async ({
  page,
  platform,
  open,
}) => {
  const [left, next] = [publish(platform, {}, steel), publish(platform)];
  const answerLate = await holdBack(page, `GetScrambleDetail?id=${left.published.id}`);
  const sent = bodiesOf(page, SUBMIT);
  await open(left.link, { as: drivers.certified });
  await expect(heading(page, '计划详情')).toBeVisible();
  await expect(button(page, '抢单')).toHaveCount(0);
  await button(page, '返回').click();
  await follow(page, next.link);
  await expect(page.getByRole('region', { name: '承运商' })).toBeVisible();
  await Promise.all([page.waitForResponse(/GetScrambleDetail/), answerLate()]);
  await grab(page);
  await expect.poll(() => sent[0]?.scrambleId).toBe(next.published.id);
});

test('a free option is grabbed here, one with a price in WeChat, whose payment the hub confirms', async ({
  page,
  platform,
  open,
  toast,
}) => {
  platform.state.settings.grabDelay = NEVER;
  await open(publish(platform, payable).link, { as: drivers.certified });
  await grab(page);
  await expect(toast).toHaveText('请选择付款项');
  await page.getByRole('radio', { name: '优先装车' }).click();
  await button(page, '支付并抢单').click();
  await button(page, 'Still paying').click();
  await expect(toast).toContainText('支付处理中');
  expect(platform.state.grabs).toEqual([]);
  await page.getByRole('radio', { name: '普通排队' }).click();
  await press(page, '抢单');
  await expect.poll(() => platform.state.grabs).toHaveLength(1);
  await platform.hub.connected(drivers.certified);
  platform.hub.push(drivers.certified, paidWord);
  await expectResultLater(page);
});

test('a double tap opens WeChat once, and the result of that grab is not taken for an earlier one’s', async ({
  page,
  platform,
  open,
}) => {
  platform.state.settings.grabDelay = 0;
  await open(publish(platform).link, { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await grab(page);
  await button(page, '前往任务界面').click();
  // Within this time the client takes the next success that is pushed for another message about this grab.
  await page.clock.fastForward(15_000);
  await follow(page, publish(platform, payable).link);
  await toPayment(page);
  // A real second tap would hit the dialog of WeChat's stand-in, which opens sooner than WeChat does.
  await button(page, '支付并抢单').evaluate(async (element: HTMLElement) => {
    element.click();
    await new Promise((resolve) => setTimeout(resolve, 100));
    element.click();
  });
  await button(page, 'Cancel').last().click();
  await expect(weChat(page)).toHaveCount(0);
  platform.hub.push(drivers.certified, { method: 'Bill.SubmitScrambleResultStatus', data: '抢单成功' });
  await expectResultLater(page);
});

test('goods that cannot be looked at keep him from paying only while he may have paid already', async ({
  page,
  platform,
  open,
  toast,
}) => {
  await open(publish(platform, payable).link, { as: drivers.certified });
  await toPayment(page);
  await page.route(/GetScrambleDetail/, () => {});
  await press(page, '支付并抢单');
  await button(page, 'Cancel').click();
  await press(page, '支付并抢单');
  await page.clock.runFor(10_000);
  await expect(toast).toContainText('请求超时');
  await expect(weChat(page)).toHaveCount(0);
});

test.describe('when he comes back from WeChat by the way of the phone', () => {
  /** Opens WeChat and comes back, without a word to the client whether the driver has paid. */
  async function payUnheard(page: Page) {
    await press(page, '支付并抢单');
    await returnUnheard(page);
  }

  /** Time passes until the client has given up looking for the grab. */
  async function untilGivenUp(page: Page, { state }: Platform) {
    // In so much time the client loses the hub. Once it had connected again, it would look for the grab again.
    state.switches.add({ path: 'negotiate', answer: 500 });
    await expect
      .poll(async () => {
        const lookUps = state.requestsTo('GetScrambleDetail').length;
        await page.clock.runFor(12_000);
        // Once this request has been answered, the client's earlier ones have reached the platform, too.
        await page.evaluate(() => fetch(location.origin));
        return state.requestsTo('GetScrambleDetail').length - lookUps;
      })
      .toBe(0);
  }

  async function returnUnheard(page: Page) {
    await weChat(page).evaluate((window) => window.remove());
    await lookAway(page, { isBrief: true });
  }

  const book = (platform: Platform, { id }: ScrambleOrder) => {
    const driver = driverOf(platform, drivers.certified);
    grabPaid(platform.state, driver, id, found(driver.cars.find(({ isHead }) => isHead)).id, 32);
  };

  test.beforeEach(async ({ page, platform, open }) => {
    await open(publish(platform, payable).link, { as: drivers.certified });
    await platform.hub.connected(drivers.certified);
    await toPayment(page);
  });

  test('he learns of his grab, also when it is booked late and the page has gone, and only once', async ({
    page,
    platform,
  }) => {
    const [order] = platform.state.orders;
    await payUnheard(page);
    await press(page, '取消');
    await expect(heading(page, '计划详情')).toBeVisible();
    book(platform, found(order));
    await expect(resultPages(page)).toHaveCount(1);
    await button(page, '前往任务界面').click();
    for (const word of [paidWord, { method: 'Bill.SubmitScrambleResultStatus', data: '抢单成功' }])
      platform.hub.push(drivers.certified, word);
    await expect.poll(() => platform.state.requestsTo('RefreshOrder')).toHaveLength(1);
    await page.clock.runFor(2000);
    await expect(resultPages(page)).toHaveCount(0);
  });

  test('he does not pay twice unless he says so, also when WeChat has come back without a word', async ({
    page,
    platform,
  }) => {
    const [order] = platform.state.orders;
    await press(page, '支付并抢单');
    await button(page, 'Cancel').click();
    await untilGivenUp(page, platform);
    await press(page, '支付并抢单');
    await expect(dialog(page)).toContainText('以免重复支付');
    await dialog(page).getByRole('button', { name: '去支付' }).click();
    await returnUnheard(page);
    await untilGivenUp(page, platform);
    book(platform, found(order));
    await press(page, '支付并抢单');
    await expect(resultPages(page)).toBeVisible();
    await expect(weChat(page)).toHaveCount(0);
  });

  test('the question whether he wants to pay again goes once his grab has succeeded', async ({ page, platform }) => {
    const [order] = platform.state.orders;
    await payUnheard(page);
    await press(page, '支付并抢单');
    await expect(dialog(page)).toContainText('以免重复支付');
    book(platform, found(order));
    platform.hub.push(drivers.certified, paidWord);
    await expect(resultPages(page)).toBeVisible();
    await expect(dialog(page)).toHaveCount(0);
  });

  test('he does not pay twice either when he has grabbed other goods meanwhile', async ({ page, platform }) => {
    platform.state.settings.grabDelay = 0;
    const [paid] = platform.state.orders;
    await payUnheard(page);
    await press(page, '取消');
    await follow(page, publish(platform, { receivingAddress: '第二站' }).link);
    await expect(shown(page, '第二站')).toBeVisible();
    await grab(page);
    await button(page, '前往任务界面').click();
    await untilGivenUp(page, platform);
    book(platform, found(paid));
    await follow(page, `/findGoods?id=${paid?.id}`);
    await toPayment(page);
    await press(page, '支付并抢单');
    await expect(resultPages(page)).toBeVisible();
    await expect(weChat(page)).toHaveCount(0);
  });

  test('the free option sends nothing once his payment has been booked', async ({ page, platform }) => {
    const [order] = platform.state.orders;
    await payUnheard(page);
    await untilGivenUp(page, platform);
    await page.getByRole('radio', { name: '普通排队' }).click();
    book(platform, found(order));
    await press(page, '抢单');
    await expect(resultPages(page)).toBeVisible();
    expect(platform.state.grabs).toEqual([]);
  });

  test('a late result takes him from nothing that he is filling in', async ({ page, platform, toast }) => {
    const [order] = platform.state.orders;
    await payUnheard(page);
    await navigate(page, 'push', 'Feedback');
    await page.getByRole('textbox').first().fill('等了三个小时');
    book(platform, found(order));
    await expect(toast).toHaveText('抢单成功');
    await expect(heading(page, '在线反馈')).toBeVisible();
    await expect(page.getByRole('textbox').first()).toHaveValue('等了三个小时');
    // The confirmation has closed below the feedback, so it can't invite him to pay again.
    await press(page, '返回');
    await expect(heading(page, '计划详情')).toBeVisible();
  });

  test('the result that a restart finds outlasts the launch advert', async ({ page, platform, context }) => {
    const [order] = platform.state.orders;
    await payUnheard(page);
    await page.close();
    book(platform, found(order));
    platform.state.settings.driver.IsOpenAdvertise = 'True';
    const restarted = await context.newPage();
    await restarted.clock.install();
    await restarted.goto(platform.url);
    const skip = restarted.getByRole('button', { name: '跳过' });
    await expect(skip).toBeVisible();
    await restarted.clock.runFor(2500);
    await expect(skip).toHaveCount(0);
    await expect(resultPages(restarted)).toBeVisible();
  });

  test('he is not sent to pay for goods that have gone meanwhile', async ({ page, platform, toast }) => {
    await payUnheard(page);
    platform.state.orders.shift();
    await press(page, '支付并抢单');
    await expect(toast).toHaveText('货源不存在');
    await expect(page.getByRole('tab', { name: '任务' })).toBeVisible();
    await expect(dialog(page)).toHaveCount(0);
  });

  test('he is warned for each order, also after the phone has ended the client', async ({
    page,
    platform,
    context,
  }) => {
    const [first] = platform.state.orders;
    const second = publish(platform, { ...payable, receivingAddress: '第二站' });
    const openPayment = async (client: Page) => {
      await toPayment(client);
      await press(client, '支付并抢单');
    };
    await payUnheard(page);
    await press(page, '取消');
    await follow(page, second.link);
    await expect(shown(page, '第二站')).toBeVisible();
    await openPayment(page);
    await expect(weChat(page)).toBeVisible();
    await page.close();

    const restarted = await context.newPage();
    await restarted.clock.install();
    for (const id of [first?.id, second.published.id]) {
      await restarted.goto(`${platform.url}/findGoods?id=${id}`);
      await openPayment(restarted);
      await expect(dialog(restarted)).toContainText('以免重复支付');
    }
    await restarted.goto('about:blank');
    book(platform, second.published);
    await restarted.goto(platform.url);
    await expect(resultPages(restarted)).toHaveCount(1);
  });
});

test('a paid grab is shown though the question after its payment was lost', async ({ page, platform, open }) => {
  await open(publish(platform, payable).link, { as: drivers.certified });
  await toPayment(page);
  await loseRequest(page, 'RefreshOrder');
  await button(page, '支付并抢单').click();
  await button(page, 'Paid').click();
  await expect(resultPages(page)).toHaveCount(1);
});

test('a grab that is paid becomes a task, and the platform tells of both', async ({ page, platform, open }) => {
  const { state, hub } = platform;
  const { link, published } = publish(platform, payable);
  let pushed = '';
  page.on('websocket', (socket) => socket.on('framereceived', ({ payload }) => (pushed += payload)));
  await open(link, { as: drivers.certified });
  await hub.connected(drivers.certified);
  await toPayment(page);
  await button(page, '支付并抢单').click();
  await button(page, 'Paid').click();
  await expect.poll(() => pushed).toMatch(/Auth.NewWebMessage.*Bill.PaySubmitScrambleResult/);
  await expect(resultPages(page)).toHaveCount(1);
  const taken = { carrierOrderId: published.billId, qty: 32, trailerPlateNumber: '鲁A22K8挂' };
  expect(state.waybills[0]).toMatchObject(taken);
});
