import type { Page } from '@playwright/test';
import type { ConsignmentDetail } from '@/model/api';
import type { Platform } from '../../server';
import { coal } from '../../server/goods/records';
import { barge } from '../../server/vehicle/records';
import { inStatus, waybill } from '../../server/waybill/records';
import { driverOf, drivers, openClient } from '../client';
import { expect, test } from '../fixtures';
import { hold, loseAnswer, recordQueries } from '../network';
import { button, press } from '../steps';

/** The leader opens the page that hands on a waybill which one of his drivers has taken. */
async function startTransfer(page: Page, platform: Platform, own: Partial<ConsignmentDetail> = {}) {
  const taken = waybill(90, drivers.teamMember, coal, { ...inStatus('goingLoad'), ...own });
  platform.state.waybills.splice(0, Infinity, taken);
  await page.clock.install();
  await openClient(page, platform, '/', { as: drivers.teamLeader });
  await expect(page.getByRole('tab', { name: '账单' })).toHaveAttribute('aria-selected', 'true');
  await page.getByRole('tab', { name: '任务' }).click();
  await press(page, '转单');
  await expect(page.getByRole('heading', { name: '抢单信息确认' })).toBeVisible();
  return taken;
}

async function pickDriver(page: Page, name: string) {
  await press(page, '选择');
  await page.getByRole('listitem').filter({ hasText: name }).getByRole('button').click();
}

test('a waybill goes once to the driver chosen last, with his own vehicle', async ({ page, platform, toast }) => {
  const { state } = platform;
  const taken = await startTransfer(page, platform, { carAge: 1 });
  await press(page, '转单');
  await expect(toast).toHaveText('请选择转单司机');

  const late = page.waitForResponse(/GetCurrDefCar.*13800000011/);
  state.switches.add({ path: 'GetCurrDefCar', wait: 2500, once: true });
  await pickDriver(page, '刘德海');
  await pickDriver(page, '孙立军');
  await late;
  await expect(page.getByRole('group', { name: '车辆信息' })).toContainText('鲁B4R905');
  const searches = recordQueries(page, 'SearchDriverCar');
  await press(page, '修改');
  await button(page, '关闭').click();
  expect(searches).toEqual([{ DriverId: 'driver-13800000012', IsHead: 'true' }]);

  state.switches.add({ path: 'ChangeDriver', wait: 1500 });
  await press(page, '转单');
  await page.clock.fastForward(2000);
  await button(page, '转单').dispatchEvent('click');
  await expect(page.getByRole('tab', { name: '任务' })).toBeVisible();
  expect(state.requestsTo('ChangeDriver')).toHaveLength(1);
  expect(taken).toMatchObject({
    driverId: 'driver-13800000012',
    plateNumber: '鲁B4R905',
    trailerPlateNumber: '鲁B18W2挂',
  });
});

test('without an answer, another vehicle for the same driver counts only once the platform shows it', async ({
  page,
  platform,
  toast,
}) => {
  const taken = await startTransfer(page, platform, { plateNumber: '鲁B00001' });
  await pickDriver(page, '刘德海');
  await expect(page.getByRole('group', { name: '车辆信息' })).toContainText('鲁B2M638');
  const transfer = await hold(page, 'ChangeDriver');
  await press(page, '转单');
  await transfer.started;
  await expect(button(page, '选择')).toHaveCSS('pointer-events', 'none');
  await transfer.fail();
  await expect(toast).toContainText('尚未提交成功');
  await loseAnswer(page, 'ChangeDriver');
  await press(page, '转单');
  await expect(toast).toHaveText('转单成功');
  await expect(page.getByRole('tab', { name: '任务' })).toBeVisible();
  expect(taken.plateNumber).toBe('鲁B2M638');
});

test('a waybill whose transfer got no answer can go on to another driver', async ({ page, platform, toast }) => {
  const { switches } = platform.state;
  const taken = await startTransfer(page, platform);
  await pickDriver(page, '孙立军');
  await expect(page.getByRole('group', { name: '车辆信息' })).toContainText('鲁B4R905');
  await loseAnswer(page, 'ChangeDriver');
  switches.add({ path: 'GetListOfDriver', answer: 500 });
  await press(page, '转单');
  await expect(toast).toContainText('无法确认是否已提交');
  switches.clear();
  await pickDriver(page, '刘德海');
  await expect(page.getByRole('group', { name: '车辆信息' })).toContainText('鲁B2M638');
  await press(page, '转单');
  await expect.poll(() => taken.driverId).toBe('driver-13800000011');
});

test('a waybill by vessel is handed on with a vessel', async ({ page, platform, toast }) => {
  const ship = barge();
  Object.assign(driverOf(platform, drivers.teamLeader), { ship });
  const taken = await startTransfer(page, platform, { vehiclesType: 'cargoVessel', carTypeName: '干散货船' });
  await pickDriver(page, '孙立军');
  await press(page, '转单');
  await expect(toast).toHaveText('请选择船舶');
  await page.getByRole('group', { name: '船舶信息' }).getByRole('button').click();
  await page.getByRole('button', { name: ship.shipName }).click();
  await press(page, '转单');
  await expect.poll(() => taken).toMatchObject({ vehicleId: ship.id, plateNumber: ship.tripartiteId });
  expect(taken.trailerPlateNumber).toBeUndefined();
});
