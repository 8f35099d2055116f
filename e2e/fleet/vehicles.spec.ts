import type { Page } from '@playwright/test';
import { fleetOf } from '../../server/fleet/records';
import { inState, trailer } from '../../server/vehicle/records';
import { driverOf, drivers } from '../client';
import { photograph } from '../files';
import { expect, test } from '../fixtures';
import { emit } from '../inside';
import { hold, loseAnswer, loseRequest, recordQueries } from '../network';
import { button, field, input, listItem, press, scrollOn, tab } from '../steps';
import { cardButton, cards, openFleet } from './steps';

const tick = (page: Page, plate: string) => page.getByRole('checkbox', { name: plate });

test.beforeEach(async ({ page, open, platform }) => {
  const leader = driverOf(platform, drivers.teamLeader);
  leader.cars.push({ ...trailer('鲁B0001挂'), ...inState('auditReject') });
  fleetOf(leader).carIds.push('car-鲁B0001挂');
  await page.clock.install();
  await open('/', { as: drivers.teamLeader });
  await openFleet(page);
  await expect(tab(page, '车辆')).toHaveText('车辆4');
  await expect(button(page, '创建车辆')).toHaveCount(0);
  await tab(page, '车辆').click();
});

test('a leader adds a free vehicle', async ({ page, toast }) => {
  const asked = recordQueries(page, 'GetNoUseCarList');
  await press(page, '添加');
  await input(page, '请输入车牌号').fill('鲁j5d');
  await press(page, '搜索');
  await expect(cards(page)).toHaveText([/鲁J5D829/]);
  expect(asked.map((query) => query['Condition.PlateNumber'])).toEqual([undefined, '鲁J5D']);
  await press(page, '添加');
  await expect(toast).toContainText('添加成功');
  await expect(cards(page)).toHaveCount(0);
  await press(page, '返回');
  await expect(cards(page).first()).toContainText('鲁J5D829');
});

test('while one vehicle is on its way, a leader adds the next', async ({ page, platform }) => {
  await press(page, '添加');
  const late = await hold(page, 'CreateAvailableCar');
  for (const plate of ['鲁A8K356', '鲁J5D829']) await cardButton(page, plate, '添加').click();
  await expect(listItem(page, '鲁J5D829')).toHaveCount(0);
  await late.arrive();
  await expect(listItem(page, '鲁A8K356')).toHaveCount(0);
  expect(platform.state.requestsTo('CreateAvailableCar')).toHaveLength(2);
});

test('a vehicle of which it stays unknown whether it was added does not stand in for the next', async ({
  page,
  platform,
  toast,
}) => {
  await press(page, '添加');
  await loseAnswer(page, 'CreateAvailableCar*');
  await loseRequest(page, 'GetDriverTeamAllCarr*999');
  await cardButton(page, '鲁A8K356', '添加').click();
  await expect(toast).toContainText('网络');
  await cardButton(page, '鲁J5D829', '添加').click();
  await expect(toast).toContainText('添加成功');
  expect(fleetOf(driverOf(platform, drivers.teamLeader)).carIds.slice(0, 2)).toEqual(['car-鲁J5D829', 'car-鲁A8K356']);
});

test('only ticks that are still seen are removed, and they outlast a failure', async ({ page, platform, toast }) => {
  const leader = driverOf(platform, drivers.teamLeader);
  await expect(button(page, '移除')).toBeDisabled();
  await expect(tick(page, '鲁B0001挂')).toHaveCount(0);
  for (const plate of ['鲁B6H217', '鲁B9C403', '鲁B50Q1挂']) await tick(page, plate).check();
  // A tap anywhere on the card changes its tick, and the next one changes it back at once.
  for (const checked of [false, true]) {
    await page.clock.fastForward(500);
    await page.getByText('鲁B50Q1挂').click();
    await expect(tick(page, '鲁B50Q1挂')).toBeChecked({ checked });
  }
  await expect(button(page, '添加')).toBeDisabled();
  Object.assign(leader.cars[0] ?? {}, inState('auditing'));
  await emit(page, 'refreshLiseter');
  await expect(cards(page).first()).toContainText('审核中');

  platform.state.switches.add({ path: 'DeleteAvailableCar', answer: 500, once: true });
  await press(page, '移除');
  await expect(toast).toBeVisible();
  await press(page, '移除');
  await expect(toast).toContainText('操作成功');
  await expect(cards(page)).toHaveText([/鲁B6H217/, /鲁B0001挂/]);
  await expect(button(page, '添加')).toBeEnabled();
});

test('ticks further down the list outlast a message, but not that of a vehicle which has left the fleet', async ({
  page,
  platform,
  toast,
}) => {
  const leader = driverOf(platform, drivers.teamLeader);
  const fleet = fleetOf(leader);
  const plates = Array.from({ length: 20 }, (_, index) => `鲁C${1000 + index}挂`);
  leader.cars.push(...plates.map(trailer));
  fleet.carIds.push(...plates.map((plate) => `car-${plate}`));
  await emit(page, 'refreshLiseter');
  await scrollOn(cards(page).first(), tick(page, '鲁C1019挂'));
  for (const plate of ['鲁C1018挂', '鲁C1019挂']) await tick(page, plate).check();

  fleet.carIds.pop();
  Object.assign(leader.cars[0] ?? {}, inState('auditing'));
  await page.mouse.wheel(0, -10_000);
  await emit(page, 'newMessage');
  await expect(cards(page).first()).toContainText('审核中');
  await press(page, '移除');
  await expect(toast).toContainText('操作成功');
  expect(fleet.carIds.at(-1)).toBe('car-鲁C1017挂');
});

test('a correction and a new trailer reach the list, also when their answers are lost', async ({ page, platform }) => {
  await cardButton(page, '鲁B0001挂', '修改').click();
  await field(page, '车辆载重').fill('32000');
  await field(page, '核定载质量').fill('32000');
  await loseAnswer(page, 'UpdateCarHeadData');
  await press(page, '保存');
  await expect(cards(page).last()).toContainText('审核中');

  platform.state.settings.photographedVehicle = 'trailer';
  await press(page, '创建车辆');
  await photograph(page, '上传行驶证', '上传行驶证副页正面', '上传道路运输证');
  await loseAnswer(page, 'SubmitCarHead');
  await press(page, '保存');
  await press(page, '确定');
  await expect(cards(page).first()).toContainText('鲁A6T35挂');
});
