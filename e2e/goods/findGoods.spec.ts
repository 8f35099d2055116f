import type { Page } from '@playwright/test';
import type { AuditState, ScrambleOrder } from '@/model/api';
import type { Platform } from '../../server';
import { coal, corn, order, steel } from '../../server/goods/records';
import { waybill } from '../../server/waybill/records';
import { changePapers, drivers } from '../client';
import { dragFinger } from '../finger';
import { expect, test } from '../fixtures';
import { hold, recordQueries } from '../network';
import { watchLine } from '../quiet';
import { button, logIn, loginScreen, mineTab, press, scrollOn, setHidden, tab } from '../steps';
import { buttonsOf, cards, filterBy, search } from './lists';

/** The operator lets drivers start on the goods, and these are all there are. */
function publish({ state }: Platform, ...orders: ScrambleOrder[]) {
  state.settings.driver.DriverAppFirstTab = '2';
  state.orders.splice(0, Infinity, ...orders);
}

const goods = (page: Page) => cards(page, 'goods');

/** The cards as they stand on the screen, which need not be their order in the page. */
const fromTheTop = (page: Page) =>
  goods(page).evaluateAll((items) =>
    items
      .sort((one, other) => one.getBoundingClientRect().top - other.getBoundingClientRect().top)
      .map((item) => /动力煤|热轧卷板|玉米/.exec(item.textContent ?? '')?.[0]),
  );

test.beforeEach(({ page }) => page.clock.install());

test('a driver sorts, filters and searches the goods within seconds, and gets what he asked for', async ({
  page,
  open,
  platform,
}) => {
  const lastQuarter = order(24 * 70, coal);
  publish(platform, order(1, steel), order(2, coal, { scrambleClass: 'none' }), order(3, corn), lastQuarter);
  await open('/', { as: drivers.certified });
  await expect(tab(page, '委托')).toHaveText(/1$/);
  await expect.poll(() => fromTheTop(page)).toEqual(['热轧卷板', '动力煤', '玉米']);
  await expect(goods(page).first()).toContainText(/距您[\d.]+km/);

  await filterBy(page, '按距离排序');
  await expect.poll(() => fromTheTop(page)).toEqual(['玉米', '动力煤', '热轧卷板']);
  await filterBy(page, '预约');
  await expect.poll(() => fromTheTop(page)).toEqual(['玉米', '热轧卷板']);
  await search(page, '唐山');
  await expect.poll(() => fromTheTop(page)).toEqual(['热轧卷板']);
  await search(page, '拉萨');
  await expect(page.getByText('暂无公开抢单信息')).toBeVisible();

  await press(page, '筛选 预约');
  await expect(page.getByRole('radio', { checked: true })).toHaveText(['预约', '按距离排序']);
  await tab(page, '委托').click();
  await tab(page, '找货').click();
  await expect(page.getByRole('radio')).toHaveCount(0);
});

test('goods that cannot be drawn take no others with them, and show once they are mended', async ({
  page,
  open,
  platform,
}) => {
  const odd = order(1, steel, { carTypeName: { name: '重型半挂牵引车' } as never });
  publish(platform, odd, order(2, coal));
  await open('/', { as: drivers.certified });
  await expect(goods(page).filter({ hasText: '动力煤' })).toBeVisible();
  await expect(page.getByText('哎，系统开了个小差~')).toBeVisible();
  odd.carTypeName = '重型半挂牵引车';
  await dragFinger(page.getByTestId('goods'), 200);
  await expect(goods(page)).toHaveText([/热轧卷板/, /动力煤/]);
});

test("goods that stood there before the operator's order was known are sorted by it", async ({
  page,
  open,
  platform,
}) => {
  publish(platform, order(1, steel), order(3, corn));
  platform.state.settings.driver.DefaultFindGoodsOrder = '1';
  const settings = await hold(page, 'GetDriverSetting');
  await open('/', { as: drivers.certified });
  await settings.started;
  await page.clock.runFor(3000);
  await tab(page, '找货').click();
  await expect.poll(() => fromTheTop(page)).toEqual(['热轧卷板', '玉米']);
  await settings.arrive();
  await expect.poll(() => fromTheTop(page)).toEqual(['玉米', '热轧卷板']);
});

test('coming back to the tab asks again, but not within ten seconds', async ({ page, open, platform }) => {
  publish(platform, order(2, coal));
  const asked = recordQueries(page, 'GetScrambleList');
  const leaveFor = async (milliseconds: number) => {
    await tab(page, '委托').click();
    await page.clock.runFor(milliseconds);
    await tab(page, '找货').click();
    await page.clock.runFor(500);
  };
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await expect(goods(page)).toHaveCount(1);
  // If the hub's connection was slow, the client loads the goods once more.
  await page.clock.runFor(1000);
  asked.length = 0;
  platform.state.orders.push(order(1, steel));
  await leaveFor(500);
  expect(asked).toHaveLength(0);
  await leaveFor(10_000);
  await expect(goods(page)).toHaveCount(2);
  expect(asked).toHaveLength(1);
});

test('the goods that he looks at are asked for first, and the badge beside them still follows', async ({
  page,
  open,
  platform,
}) => {
  publish(platform, order(1, coal));
  const asked: string[] = [];
  page.on('request', (request) => asked.push(...(/GetScrambleList|waitAccept/.exec(request.url()) ?? [])));
  await open('/', { as: drivers.certified });
  await expect(tab(page, '委托')).toHaveText(/1$/);
  // At the start the client loads the assigned waybills before it knows which list the driver will see.
  expect.soft(asked.splice(0).sort()).toEqual(['GetScrambleList', 'waitAccept']);
  // The list of assigned waybills, whose number the badge shows, starts after the list that the driver sees.
  await expect(goods(page)).toHaveCount(1);
  await platform.hub.connected(drivers.certified);
  await page.clock.runFor(1000);

  await setHidden(page, true);
  platform.state.waybills.unshift(waybill(90, drivers.certified, coal, { status: 'waitAccept' }));
  await page.clock.fastForward(20_000);
  await setHidden(page, false);
  await expect(tab(page, '委托')).toHaveText(/2$/);
  // If the hub's first connection was slow, both lists were loaded before, too.
  expect(asked.slice(-2)).toEqual(['GetScrambleList', 'waitAccept']);
  // The assigned waybills are only counted. They are drawn when the finger uncovers their tab.
  const offers = page.getByTestId('offers');
  await expect(offers).toHaveCount(0);
  await dragFinger(page.getByTestId('goods'), 60, { isSideways: true, rest: 500 });
  await expect(offers.getByRole('listitem', { includeHidden: true })).toHaveCount(2);
  await expect(page.getByRole('tab', { selected: true }).first()).toHaveText('找货');
});

test('the first tap on the tab costs one request, and a later one keeps his filter', async ({
  page,
  open,
  platform,
}) => {
  const asked = recordQueries(page, 'GetScrambleList');
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await expect(cards(page, 'offers')).toHaveCount(1);
  await tab(page, '找货').click();
  await expect(goods(page).first()).toBeVisible();
  await filterBy(page, '电议');
  await expect(goods(page)).toHaveCount(1);
  await tab(page, '委托').click();
  await page.clock.fastForward(10_000);
  await tab(page, '找货').click();
  await expect
    .poll(() => asked.map((query) => query['Condition.IsOnlyShow']))
    .toEqual(['none', 'telReserve', 'telReserve']);
});

test('a client that stayed open overnight asks for the goods of the new day', async ({ page, open, platform }) => {
  publish(platform, order(1, coal));
  const asked = recordQueries(page, 'GetScrambleList');
  const lastDay = () => asked.at(-1)?.['Condition.TimeEnd'] ?? '';
  await open('/', { as: drivers.certified });
  await expect(goods(page)).toHaveCount(1);
  const yesterday = lastDay();
  await tab(page, '委托').click();
  await page.clock.fastForward('24:00:00');
  await tab(page, '找货').click();
  await expect.poll(() => lastDay() > yesterday).toBe(true);
  await expect(page.getByRole('button', { name: `~ ${lastDay()}` })).toBeVisible();
});

test('pages follow as he scrolls, and a call does not cost him his place', async ({ page, open, platform }) => {
  const orders = Array.from({ length: 13 }, (_, index) => order(index + 1, coal, { deliveryName: `第${index + 1}批` }));
  publish(platform, ...orders);
  const asked = recordQueries(page, 'GetScrambleList');
  const settled = watchLine(page);
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await scrollOn(page.getByText('第1批'), page.getByText('第13批'));
  // If the hub's connection was slow, the client has loaded the goods once more.
  await settled();
  asked.length = 0;

  await setHidden(page, true);
  await page.clock.fastForward(60_000);
  await setHidden(page, false);
  await page.clock.runFor(1000);
  await expect(page.getByText('第13批')).toBeInViewport();
  expect(asked).toHaveLength(0);
  await page.getByText('第13批').hover();
  await page.mouse.wheel(0, -10_000);
  await expect.poll(() => asked.length).toBe(1);
});

test('a failed list is asked for again when the network is back', async ({ page, context, open, platform }) => {
  await open('/', { as: drivers.certified });
  await expect(cards(page, 'offers')).toHaveCount(1);
  platform.state.orders.splice(1);
  await context.setOffline(true);
  await tab(page, '找货').click();
  await expect(button(page, '重新加载')).toBeVisible();
  await context.setOffline(false);
  await expect(goods(page)).toHaveCount(1);
});

test('a ship owner whose user record comes late ends with the goods for vessels', async ({ page, open, platform }) => {
  publish(platform, order(1, steel), order(2, corn, { vehiclesType: 'cargoVessel' }));
  platform.state.switches.add({ path: 'GetUserInfo', wait: 1000 });
  await open('/', { as: drivers.shipOwner });
  await expect(goods(page)).toHaveText([/玉米/]);
});

test('a card offers what its order and the driver allow', async ({ page, open, platform }) => {
  const shown = order(2, corn, { isOnlyShowOrder: true, shipperTel: '**21*13900000032#' });
  publish(platform, order(1, steel, { scrambleClass: 'none' }), shown, order(3, coal, { isPrePay: true }));
  await open('/', { as: drivers.teamLeader });
  await expect(page.getByRole('tab', { name: '账单' })).toHaveAttribute('aria-selected', 'true');
  await page.getByRole('tab', { name: '接单' }).click();
  const buttons = (name: string) => buttonsOf(goods(page).filter({ hasText: name }));
  await expect(buttons('热轧卷板')).toHaveText(['转单', '抢单']);
  await expect(buttons('动力煤')).toHaveText(['预约']);
  await expect(buttons('玉米')).toHaveText(['拨打电话']);
  await buttons('玉米').click();
  await expect(page.getByTestId('toast')).toContainText('电话号码有误，无法拨打');
  await buttons('热轧卷板').first().click();
  await expect(button(page, '抢单转单')).toBeVisible();
});

test('a guest sees the goods, and logs in to open them', async ({ page, open, platform, toast }) => {
  publish(platform, order(1, steel));
  await open();
  await button(page, '扫码').click();
  await expect(toast).toContainText('请登录并认证后再操作');
  await press(page, '预约');
  await expect(loginScreen(page)).toBeVisible();
  platform.state.switches.add({ path: 'GetCurrentDriver', wait: 3000 });
  await logIn(page, drivers.certified);
  await expect(loginScreen(page)).toHaveCount(0);
  // His certification is still on its way: he is not asked for papers.
  await page.clock.runFor(1000);
  await press(page, '预约');
  await expect(page.getByText('承运商').filter({ visible: true }).first()).toBeVisible();

  await press(page, '返回');
  await tab(page, '委托').click();
  await expect(cards(page, 'offers')).toHaveCount(1);
});

test('a guest who looks at another tab gets no new goods for that', async ({ page, open, platform }) => {
  publish(platform, order(1, steel));
  const settled = watchLine(page);
  await open();
  await expect(goods(page)).toHaveCount(1);
  const queries = recordQueries(page, 'GetScrambleList');
  // The client keeps the first page of the list for ten seconds.
  await page.clock.fastForward(10_000);
  await mineTab(page).click();
  await tab(page, '接单').click();
  await page.clock.runFor(1000);
  await settled();
  expect(queries).toEqual([]);
});

const gates: [AuditState, mayGrabUnaudited: '0' | '1', button: string][] = [
  ['auditing', '0', '知道了'],
  ['auditing', '1', '返回'],
  ['none', '1', '去认证'],
];

for (const [auditState, setting, shown] of gates) {
  test(`papers that are ${auditState}, with the operator's permission at ${setting}, lead to "${shown}"`, async ({
    page,
    open,
    platform,
  }) => {
    publish(platform, order(1, steel));
    platform.state.settings.driver.UnauthorizedDriverScramble = setting;
    changePapers(platform, drivers.certified, { auditState });
    await open('/', { as: drivers.certified });
    if (auditState === 'none') await button(page, '暂不认证').click();
    await page.clock.runFor(1000);
    await goods(page).getByText('热轧卷板').click();
    await expect(button(page, shown)).toBeVisible();
  });
}

test('a driver whose certification cannot be read soon hears so, and is not asked for papers', async ({
  page,
  open,
  platform,
  toast,
}) => {
  publish(platform, order(1, steel));
  platform.state.switches.add({ path: 'GetCurrentDriver', answer: 500 });
  await open('/', { as: drivers.certified });
  await press(page, '预约');
  await expect(toast).toContainText('暂时无法确认认证状态');
  await expect(button(page, '去认证')).toHaveCount(0);
});

test('a link takes no driver without papers past the gate', async ({ page, open }) => {
  await open('/findGoods?id=scramble-1', { as: drivers.newcomer });
  await expect(page.getByText('需提交认证材料')).toBeAttached();
  await expect(page.getByText('动力煤')).toHaveCount(0);
});
