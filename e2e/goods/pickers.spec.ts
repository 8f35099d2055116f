import type { Page } from '@playwright/test';
import { daysFromNow } from '../../server/dates';
import { trailer, vehicle } from '../../server/vehicle/records';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { hold } from '../network';
import { button, dialog, heading, press } from '../steps';
import { atThePort, block, publish, toConfirmation } from './planSteps';

test.use(atThePort);
test.beforeEach(({ page }) => page.clock.install());

const chosen = (page: Page) => block(page, '车辆信息');

async function pick(page: Page, plate: string) {
  await press(page, '修改');
  // A tap anywhere on the card chooses the vehicle.
  await dialog(page).getByText(plate, { exact: true }).click();
}

test('a tractor is followed by its trailer; a truck goes without', async ({ page, platform, open, toast }) => {
  platform.state
    .driverWithPhone(drivers.certified)
    ?.cars.push(
      trailer('鲁A90H1挂'),
      { ...vehicle('鲁A3T100'), carType: '重型仓栅式货车' },
      { ...vehicle('鲁A5R200'), carType: '重型罐式货车' },
    );
  // The platform sends null where there is no limit.
  const carAge = null as never;
  await open(publish(platform, { carTypeName: '重型半挂牵引车,重型仓栅式货车', carAge }).link, {
    as: drivers.certified,
  });
  await toConfirmation(page, '抢单');

  await pick(page, '鲁A7152V');
  await button(page, '选择鲁A90H1挂').click();
  await expect(dialog(page)).toContainText('是否要以挂车鲁A90H1挂进行运输');
  await button(page, '确定').click();
  await expect(chosen(page)).toContainText('车牌号：鲁A7152V黄色挂车号牌：鲁A90H1挂');

  await pick(page, '鲁A5R200');
  await expect(toast).toContainText('需要车辆类型为重型半挂牵引车,重型仓栅式货车');
  await expect(chosen(page)).toContainText('鲁A7152V');

  await pick(page, '鲁A8K356');
  await expect(button(page, '选择鲁A90H1挂')).toBeVisible();
  await button(page, '关闭').click();
  await expect(dialog(page)).toContainText('该运单将由车辆鲁A8K356进行运输');
  await button(page, '确定').click();
  await expect(chosen(page)).toContainText(/鲁A8K356黄色$/);

  await pick(page, '鲁A3T100');
  await expect(chosen(page)).toContainText(/鲁A3T100黄色$/);
  await expect(dialog(page)).toHaveCount(0);
});

test('a tractor goes alone when the platform leaves out the list of trailers', async ({ page, platform, open }) => {
  platform.state.settings.business.GuaCheRequired = '0';
  platform.state.switches.add({ path: 'SearchDriverGuaCar', answer: { json: { success: true, result: null } } });
  await open(publish(platform).link, { as: drivers.certified });
  await toConfirmation(page, '抢单');
  await pick(page, '鲁A7152V');
  await expect(chosen(page)).toContainText(/鲁A7152V黄色$/);
});

test('an order waits for the trailers of another tractor, and keeps the old pair when they do not come', async ({
  page,
  platform,
  open,
}) => {
  await open(publish(platform).link, { as: drivers.certified });
  await toConfirmation(page, '抢单');
  const pair = await chosen(page).innerText();
  const trailers = await hold(page, 'SearchDriverGuaCar');
  await pick(page, '鲁A7152V');
  await trailers.started;
  await expect(button(page, '抢单')).toBeDisabled();
  await trailers.fail();
  await expect(button(page, '抢单')).toBeEnabled();
  expect(await chosen(page).innerText()).toBe(pair);
});

test('a tractor for which no trailer is young enough loses the old one, and leads to certifying one', async ({
  page,
  platform,
  open,
}) => {
  platform.state.settings.business.GuaCheRequired = '1';
  for (const car of platform.state.driverWithPhone(drivers.certified)?.cars ?? [])
    if (!car.isHead) car.registrationDate = daysFromNow(-4000);
  await open(publish(platform, { carAge: 8 }).link, { as: drivers.certified });
  await toConfirmation(page, '抢单');
  await expect(chosen(page)).toContainText('鲁A22K8挂');
  await pick(page, '鲁A7152V');
  await expect(dialog(page)).toContainText('牵引车必须选择挂车，请认证挂车！');
  await expect(page.getByText('鲁A22K8挂')).toHaveCount(0);
  await button(page, '确定').click();
  await expect(heading(page, '抢单失败')).toBeVisible();
  await button(page, '前往挂车认证界面').click();
  await expect(page.getByRole('heading', { name: /挂车|handCar/ })).toBeVisible();
});
