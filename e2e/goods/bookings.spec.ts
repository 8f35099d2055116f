import type { Page } from '@playwright/test';
import type { ScrambleOrder } from '@/model/api';
import { hoursFromNow } from '../../server/dates';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { bodiesOf, holdBack, loseAnswer, loseRequest } from '../network';
import { button, dialog, heading, input, press } from '../steps';
import { atThePort, block, publish, toConfirmation } from './planSteps';

test.use(atThePort);
test.beforeEach(({ page }) => page.clock.install());

const OFFER = 'DriverScramble';

const bid = (page: Page, price: string) => input(page, '请输入竞价金额').fill(price);

/** The dialler hides the page for the time of the call. */
async function call(page: Page) {
  await page.evaluate(() => {
    window.open = (address, target) => {
      document.title = `${address} ${target}`;
      return null;
    };
  });
  await dialog(page).getByRole('button', { name: '确定' }).click();
  // `_self`, since a new tab would hide the page before the driver has called.
  await expect(page).toHaveTitle('tel:053188886666 _self');
  for (const hidden of [true, false]) {
    await page.evaluate((value) => {
      Object.defineProperty(document, 'hidden', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, hidden);
  }
}

async function chooseNoFleet(page: Page) {
  await block(page, '相关车队长').getByRole('button').click();
  await page.getByRole('radio', { name: '无' }).click();
  await button(page, '确定').click();
}

interface Way {
  name: string;
  as?: string;
  order: Partial<ScrambleOrder>;
  text: string;
  before?(page: Page): Promise<void>;
  after?(page: Page): Promise<void>;
  sent: object;
}

const ways: Way[] = [
  {
    name: 'an appointment',
    order: { scrambleClass: 'appointment' },
    text: '预约',
    sent: { driverPrice: null, carryCapacity: 40 },
  },
  {
    name: 'an appointment on a line, in the driver’s own quantity',
    order: { scrambleClass: 'appointment', lineInfoId: 'line' },
    text: '预约',
    sent: {},
  },
  {
    name: 'a bid',
    order: { scrambleClass: 'biddingPrice' },
    text: '竞价',
    before: (page) => bid(page, '92.5'),
    sent: { driverPrice: 92.5 },
  },
  {
    name: 'a reservation by telephone',
    order: { scrambleClass: 'telReserve', pubScrambleTel: '0531-88886666转801' },
    text: '电议',
    after: call,
    sent: { telStartTime: expect.any(String), telEndTime: expect.any(String) },
  },
  {
    name: 'an appointment with a vessel',
    as: drivers.shipOwner,
    order: { scrambleClass: 'appointment', vehiclesType: 'cargoVessel' },
    text: '预约',
    async before(page) {
      await expect(block(page, '船舶信息')).toHaveText('船舶信息选择');
      await button(page, '选择').click();
      await button(page, '选择苏张货1688').click();
      await expect(block(page, '船舶信息')).toContainText('MMSI号码 413826157');
    },
    sent: { carId: 'ship-413826157', plateNumber: '413826157', carryCapacity: 2850 },
  },
  {
    name: 'an appointment under the driver’s fleet',
    as: drivers.teamMember,
    order: { scrambleClass: 'appointment' },
    text: '预约',
    sent: { driverTeamName: '赵卫东', driverTeamTel: drivers.teamLeader },
  },
  {
    name: 'an appointment outside the driver’s fleet',
    as: drivers.teamMember,
    order: { scrambleClass: 'appointment' },
    text: '预约',
    before: chooseNoFleet,
    sent: { driverTeamId: '', driverTeamName: '无' },
  },
];

for (const { name, as = drivers.certified, order, text, before, after, sent } of ways) {
  test(`${name} is sent, and leads back to the goods`, async ({ page, platform, open, toast }) => {
    const bodies = bodiesOf(page, OFFER);
    await open(publish(platform, order).link, { as });
    await toConfirmation(page, text, '30');
    await before?.(page);
    await button(page, text).click();
    await after?.(page);
    await expect(toast).toHaveText(`${text}成功`);
    await expect(page.getByRole('tab', { name: '任务' })).toBeVisible();
    expect(bodies).toEqual([expect.objectContaining({ driverMobileNo: as, qty: '30', ...sent })]);
  });
}

test.describe('on a phone that is set to another time zone', () => {
  test.use({ timezoneId: 'America/New_York' });

  test('goods are open by the time in Beijing, and so the call is told', async ({ page, platform, open, toast }) => {
    const bodies = bodiesOf(page, OFFER);
    const isOpen = { autoStartTime: hoursFromNow(-1), autoEndTime: hoursFromNow(1) };
    const order = { scrambleClass: 'telReserve', pubScrambleTel: '0531-88886666', ...isOpen } as const;
    await open(publish(platform, order).link, { as: drivers.certified });
    await toConfirmation(page, '电议', '30');
    await button(page, '电议').click();
    await call(page);
    await expect(toast).toHaveText('电议成功');
    const { telStartTime = '' } = bodies[0] ?? {};
    expect(String(telStartTime) > isOpen.autoStartTime && String(telStartTime) < isOpen.autoEndTime).toBe(true);
  });
});

test('a member takes an order under his fleet also before the company of his wallet is known', async ({
  page,
  platform,
  open,
}) => {
  const takeBack = platform.state.switches.add({ path: 'GetView', answer: 500 });
  await open(publish(platform, { scrambleClass: 'appointment' }).link, { as: drivers.teamMember });
  await expect(button(page, '预约')).toBeVisible();
  takeBack();
  await toConfirmation(page, '预约', '30');
  await expect(block(page, '相关车队长')).toContainText('赵卫东');
});

for (const [who, as, AuthTruckTeamWay] of [
  ['a driver without a fleet', drivers.certified, '1'],
  ['a member whose operator has switched fleets off', drivers.teamMember, '0'],
] as const) {
  test(`${who} does not wait for the company of his wallet`, async ({ page, platform, open }) => {
    platform.state.settings.driver.AuthTruckTeamWay = AuthTruckTeamWay;
    await page.route(/GetView/, () => {});
    await open(publish(platform).link, { as });
    await toConfirmation(page, '抢单');
    // If the operator has switched fleets off, the client does not load the driver's fleets either.
    expect(platform.state.requestsTo('GetDriveTeamListByDriverId')).toHaveLength(Number(AuthTruckTeamWay));
  });
}

test('a bid that is corrected after a lost answer is not called sent', async ({ page, platform, open, toast }) => {
  await page.route(`**/${OFFER}`, async (route) => {
    await expect(input(page, '请输入竞价金额')).toHaveCSS('pointer-events', 'none');
    await route.fetch();
    platform.state.switches.add({ path: 'GetScrambleDetail', answer: 'html', once: true });
    await route.abort();
  });
  await open(publish(platform, { scrambleClass: 'biddingPrice' }).link, { as: drivers.certified });
  await toConfirmation(page, '竞价', '30');
  await bid(page, '89');
  await press(page, '竞价');
  await expect(toast).toContainText('无法确认是否已提交');
  await bid(page, '98');
  await press(page, '竞价');
  await expect(page.getByText('竞价成功')).toBeVisible();
  await expect(toast).toHaveText('请核对已提交的内容');
  expect(platform.state.requestsTo(OFFER)).toHaveLength(1);
});

test('a second bid keeps the vehicle of the first; its lost answer is looked up', async ({
  page,
  platform,
  open,
  toast,
}) => {
  const { link, published } = publish(platform, { scrambleClass: 'biddingPrice', scrambleLowestPrice: '80' });
  const terms = {
    driverCarId: 'car-鲁B2M638',
    driverPlateNumber: '鲁B2M638',
    carType: '重型半挂牵引车',
    driverQty: 30,
  };
  platform.state.offers.splice(0, Infinity, {
    orderId: published.id,
    phone: drivers.teamMember,
    terms: { ...terms, driverScrambleStatus: 'priced', driverPrice: 95 },
  });
  await loseAnswer(page, OFFER);
  await open(link, { as: drivers.teamMember });
  await toConfirmation(page, '再次竞价', '30');
  await expect(block(page, '竞价')).toContainText('已报金额：95元/吨');
  await block(page, '车辆信息').getByRole('button').click();
  await expect(toast).toHaveText('再次竞价不能修改车辆信息');
  await bid(page, '79');
  await button(page, '再次竞价').click();
  await expect(toast).toHaveText('竞价金额必须大于等于最低单价80');
  await bid(page, '88');
  await button(page, '再次竞价').click();
  await expect(toast).toHaveText('请选择车队长');
  await chooseNoFleet(page);
  // The order still shows the driver's earlier bid. That must not pass for this one.
  await loseRequest(page, OFFER);
  await press(page, '再次竞价');
  await expect(toast).toContainText('尚未提交成功');
  await press(page, '再次竞价');
  await expect(toast).toHaveText('竞价成功');
  expect(platform.state.offers).toMatchObject([{ terms: { ...terms, driverPrice: 88 } }]);
});

test('a bid that is lost, for goods that have gone by then, ends with that', async ({
  page,
  platform,
  open,
  toast,
}) => {
  await open(publish(platform, { scrambleClass: 'biddingPrice' }).link, { as: drivers.certified });
  await toConfirmation(page, '竞价', '30');
  await bid(page, '88');
  platform.state.orders.shift();
  await loseRequest(page, OFFER);
  await button(page, '竞价').click();
  await expect(toast).toHaveText('货源不存在');
  await expect(page.getByRole('tab', { name: '任务' })).toBeVisible();
});

test('where the driver names no quantity, the line’s is sent', async ({ page, platform, open, toast }) => {
  platform.state.settings.business.DriverScrambleCustomCount = '0';
  await open(publish(platform, { scrambleClass: 'appointment', lineInfoId: 'line' }).link, { as: drivers.certified });
  await toConfirmation(page, '预约');
  platform.state.switches.add({ path: 'GetCarrierLinePrice', answer: 'html', once: true });
  await button(page, '预约').click();
  await expect(toast).toBeVisible();
  expect(platform.state.requestsTo(OFFER)).toEqual([]);
  await press(page, '预约');
  await expect(heading(page, '抢单信息确认')).toBeHidden();
  expect(platform.state.offers[0]?.terms.driverQty).toBe(31.5);
});

test('an appointment that succeeds late also closes a confirmation that was opened anew', async ({
  page,
  platform,
  open,
  toast,
}) => {
  const answer = await holdBack(page, OFFER);
  await open(publish(platform, { scrambleClass: 'appointment' }).link, { as: drivers.certified });
  await toConfirmation(page, '预约', '30');
  await button(page, '预约').click();
  await button(page, '取消').click();
  await page.clock.fastForward(2000);
  await toConfirmation(page, '预约');
  answer();
  await expect(toast).toHaveText('预约成功');
  await expect(page.getByRole('tab', { name: '任务' })).toBeVisible();
});
