import type { Page } from '@playwright/test';
import { fuel, station } from '../../server/oil/stations';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { navigate } from '../inside';
import { answerOnce, hold, recordQueries } from '../network';
import { button, dialog, heading, press, row, shown } from '../steps';
import { refuelingAt } from './records';
import { openScene } from './steps';

const stations = (page: Page) => page.getByTestId('station');

const chip = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });

test.use({ permissions: ['geolocation'], geolocation: { longitude: 117.11, latitude: 36.7 } });

test('from the menu to the pump of the nearest station', async ({ page, platform }) => {
  // The name of the first fuel holds that of the preferred one.
  const fuels = [fuel('-10#'), fuel('0#'), fuel('92#'), { ...fuel('92#', 0.97, 0.1), fuel_no: 109 }];
  for (const one of platform.state.oil.stations) one.fuels = fuels;
  // Stations differ by some fen, also where the operator keeps whole yuan.
  await answerOnce(page, 'GetFormatSetting*', { formatList: [{ key: 'MoneyKeepNum', value: '0' }] });
  await openScene(page, platform, 'OilManager');
  await press(page, '油站列表');
  await expect(stations(page).first()).toContainText(/\d\.\d\d元\/升.*鲁运能源济南东服务区加油站.*类型标号：0#.*km/);
  await stations(page).first().getByRole('button', { name: '导航' }).click();
  await expect(dialog(page)).toContainText('使用高德地图导航');
  await press(page, '取消');
  await stations(page).first().getByRole('button').first().click();

  // Not the station's first fuel: nobody is to fill up with another than he was looking for.
  await press(page, '0#');
  await chip(page, '92#').last().click();
  await expect(shown(page, '7.20元/升 活动价')).toBeVisible();
  await press(page, '立即加油');
  const plate = dialog(page).getByRole('searchbox');
  await plate.fill('7152');
  await press(page, '搜索');
  await expect(row(page, '鲁A8K356')).toBeHidden();
  await plate.fill('');
  await expect(row(page, '鲁A8K356')).toBeVisible();
  await plate.fill('7152');
  await plate.press('Enter');
  await expect(row(page, '鲁A8K356')).toBeHidden();
  await press(page, '关闭');
  await press(page, '立即加油');
  const orders = recordQueries(page, 'DriverConsume');
  await row(page, '鲁A8K356').click();
  await expect(page.getByLabel('付款码', { exact: true })).toBeVisible();
  expect(orders).toMatchObject([{ si_id: '1002', car_no: '鲁A8K356', fuel_no: '109' }]);
});

test('the list opens once, and not for a driver who has moved on', async ({ page, platform, loading }) => {
  await openScene(page, platform, 'OilManager');
  const preference = await hold(page, 'GetDriverPreferFuel');
  await press(page, '油站列表');
  await expect(loading).toBeVisible();
  await press(page, '油站列表');
  await press(page, '我的油卡');
  await preference.arrive();
  await expect(loading).toBeHidden();
  await expect(heading(page, '我的油卡')).toBeVisible();
  expect(platform.state.requestsTo('GetDriverPreferFuel')).toHaveLength(1);
});

test('a chip counts once it is confirmed, and a preference once it is saved', async ({ page, platform }) => {
  const queries = recordQueries(page, 'GetStations');
  await openScene(page, platform, 'OilStationList', { defaultFuelName: '0#' });
  await press(page, '0# 柴油');
  await chip(page, 'LNG').click();
  await press(page, '油站类型');
  await chip(page, '高速加油站').click();
  await press(page, '确定');
  await expect(stations(page).first()).toContainText('济南东服务区');
  expect(queries.at(-1)).toMatchObject({ 'Condition.fuel_name': '0#', 'Condition.stationHighspeedType': 'highSpeed' });
  await press(page, '高速加油站');
  await press(page, '重置');
  await expect(stations(page).filter({ hasText: '工业北路' }).first()).toBeVisible();

  await press(page, '0# 柴油');
  await expect(chip(page, '0#')).toBeChecked();
  await press(page, '修改偏好');
  await expect(heading(page, '油品偏好设置')).toBeVisible();
  await chip(page, 'LNG').click();
  await press(page, '确定');
  await expect(button(page, 'LNG 天然气')).toBeVisible();
  await expect(stations(page).first()).toContainText('类型标号：LNG');
  expect(platform.state.oil.preferredFuels.get(drivers.certified)).toBe('LNG');

  await navigate(page, 'push', 'SetOilPreference', { defaultFuelName: '甲醇' });
  await press(page, '确定');
  await expect(heading(page, '油站列表')).toBeVisible();
  expect(platform.state.requestsTo('UpdateDriverPreferFuel')).toHaveLength(1);
});

test('the stations behind whole pages of stopped ones are reached', async ({ page, platform }) => {
  const isOpen = (number: number) => (number >= 20 && number < 30) || number === 65;
  platform.state.oil.stations = Array.from({ length: 70 }, (_, number) =>
    station(number, isOpen(number) ? {} : number % 2 ? { isStop: 1 } : { status: 0 }),
  );
  await openScene(page, platform, 'OilManager');
  await platform.hub.connected(drivers.certified);
  await navigate(page, 'push', 'OilStationList', { defaultFuelName: '0#' });
  await expect(stations(page).first()).toContainText('第20加油站');
  await page.getByTestId('stations').hover();
  await expect.poll(() => page.mouse.wheel(0, 600).then(() => shown(page, '第65加油站').count())).toBe(1);
  expect(platform.state.requestsTo('GetStations')).toHaveLength(4);
});

test('without a fuel or without a card no refuelling page opens', async ({ page, platform, toast }) => {
  const { itemData } = refuelingAt(platform, '1');
  await openScene(
    page,
    platform,
    'OilStationDetail',
    { itemData: { ...itemData, fuels: null, h_ids: null } },
    drivers.teamLeader,
  );
  await press(page, '立即加油');
  await expect(toast).toHaveText('该油站暂无油品');

  await navigate(page, 'push', 'OilStationDetail', { itemData: { ...itemData, fuels: [fuel('LNG')] } });
  await expect(button(page, 'LNG')).toBeVisible();
  await press(page, '立即加油');
  await row(page, '鲁B6H217').click();
  await expect(toast).toHaveText('您还没有开通油卡，请开通后再试!');
});

test('on a small screen the fuels leave room for the button that confirms them', async ({ page, platform }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await openScene(page, platform, 'OilStationList', { defaultFuelName: '0#' });
  await press(page, '0# 柴油');
  await expect(button(page, '确定')).toBeInViewport({ ratio: 1 });
});
