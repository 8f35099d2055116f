import type { Platform } from '../../server';
import { daysFromNow } from '../../server/dates';
import { found } from '../../server/refusal';
import { driverOf, drivers } from '../client';
import { photograph } from '../files';
import { expect, test } from '../fixtures';
import { publish } from '../goods/planSteps';
import { loseAnswer } from '../network';
import { button, dialog, field, input, press, row } from '../steps';
import { carOf, carsOf, LICENCE, openList, openVehicle, replacePhoto, SECOND_PAGE } from './steps';

const PLATE = '鲁A8K356';

/** The next submission is refused; each message begins with the member that it is about. */
function refuseOnce(platform: Platform, ...members: string[]) {
  const validationErrors = members.map((member) => ({
    memberNames: member ? [member] : [],
    errorMessage: `${member || '资料'}无法核实`,
  }));
  const json = { success: false, error: { validationErrors } };
  platform.state.switches.add({ path: 'SubmitCar', once: true, answer: { status: 400, json } });
}

test.beforeEach(({ page }) => page.clock.install());

test('papers that have run out are renewed with new photos', async ({ page, open, platform }) => {
  const { state } = platform;
  const car = Object.assign(carOf(platform, PLATE), { drivinglicenseEndTime: daysFromNow(-3) });
  state.settings.photographedVehicle = 'known';
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await openVehicle(page, PLATE);
  // Grey, as in the lists: red is for what can still be renewed in time.
  const tag = row(page, '行驶证有效期至').getByText('证件已过期');
  await expect(tag).toHaveCSS('background-color', 'rgb(107, 107, 107)');
  await replacePhoto(page, LICENCE);
  await expect(field(page, '车辆识别代号(VIN)')).toHaveValue('LZZ1CLWB3NA718264');
  await replacePhoto(page, SECOND_PAGE);
  await expect(tag).toHaveCount(0);
  await press(page, '重新提交认证');
  await expect(row(page, PLATE)).toContainText('待审核变更');
  const change = found(state.carChanges.get(car.id));
  expect(state.files.has(change.drivinglicenseURL ?? '')).toBe(true);
  expect(change.drivinglicenseEndTime).toMatch(/-06-30$/);
});

test("a driver renews the papers of a vehicle in his list also while it is somebody else's", async ({
  page,
  open,
  platform,
}) => {
  const car = Object.assign(carOf(platform, PLATE), { drivinglicenseEndTime: daysFromNow(-3) });
  platform.state.settings.photographedVehicle = 'known';
  const json = { success: true, result: { ...car, isBelongLogin: false } };
  platform.state.switches.add({ path: 'GetCarDetail', answer: { json } });
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await openVehicle(page, PLATE);
  // The stored page stays covered, but his own takes its place.
  await replacePhoto(page, LICENCE);
  await replacePhoto(page, SECOND_PAGE);
  await press(page, '重新提交认证');
  await expect(row(page, PLATE)).toContainText('待审核变更');
});

test('a grab that is stopped for what only the platform knows of a trailer leads to it, not to a sold truck', async ({
  page,
  open,
  platform,
}) => {
  Object.assign(carOf(platform, '鲁A7152V'), { isStart: false, drivinglicenseEndTime: daysFromNow(-40) });
  const trailer = carOf(platform, '鲁A22K8挂');
  trailer.carExtOutput = { ...trailer.carExtOutput, annualReviewEndTime: daysFromNow(-3) };
  platform.state.settings.business.DriverExpired = '0';
  await open(publish(platform).link, { as: drivers.certified, hasSettings: true });
  await press(page, '抢单');
  await expect(dialog(page)).toContainText('年审已过期');
  await dialog(page).getByRole('button').click();
  await openVehicle(page, '鲁A22K8挂');
  await press(page, '重新提交认证');
  await expect(row(page, '鲁A22K8挂')).toContainText('待审核变更');
});

test('a submitted vehicle on whose licence another plate is read stays one vehicle', async ({
  page,
  open,
  platform,
}) => {
  carOf(platform, PLATE).auditState = 'auditRepulse';
  const plates = carsOf(platform).map(({ plateNumber }) => plateNumber);
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await openVehicle(page, PLATE);
  await replacePhoto(page, LICENCE);
  await press(page, '重新提交认证');
  await expect(dialog(page)).toContainText('车辆号牌疑似与证照不一致');
  await expect(dialog(page).getByRole('button')).toHaveText(['取消', '强制提交']);
  await press(page, '强制提交');
  await expect(row(page, PLATE)).toContainText('审核中');
  expect(carsOf(platform).map(({ plateNumber }) => plateNumber)).toEqual(plates);
});

test('a vehicle that is certified already is taken over, if the driver wants that', async ({
  page,
  open,
  platform,
  toast,
}) => {
  platform.state.settings.photographedVehicle = 'known';
  await open('/', { as: drivers.teamLeader });
  await openList(page, '车辆认证');
  await press(page, '添加车辆');
  await photograph(page, LICENCE);
  await expect(dialog(page)).toContainText(`检测到已有相同车牌，请确认车牌号${PLATE}`);
  await press(page, '取消');
  await expect(button(page, `删除 ${LICENCE}`)).toHaveCount(0);
  await expect(field(page, '所有人')).toHaveValue('');

  await photograph(page, LICENCE);
  await press(page, '确定');
  await expect(toast).toContainText('已提交审核');
  await expect(page.getByText('LZZ1CLWB7MA654218')).toBeVisible();
  await expect(button(page, '提交认证')).toHaveCount(0);
  await press(page, '返回');
  await expect(row(page, PLATE)).toContainText('已审核');
});

test('a take-over whose answer is lost counts, once the platform shows it', async ({ page, open, platform }) => {
  platform.state.settings.photographedVehicle = 'known';
  await open('/', { as: drivers.teamLeader });
  await openList(page, '车辆认证');
  await press(page, '添加车辆');
  await photograph(page, LICENCE);
  await loseAnswer(page, 'ChangeBindDriver?*');
  platform.state.switches.add({ path: 'GetCurrentCar', answer: 500 });
  await press(page, '确定');
  await expect(page.getByTestId('toast')).toHaveText(['网络不佳，暂时无法确认是否已提交，请稍后再点一次']);
  platform.state.switches.clear();
  await replacePhoto(page, LICENCE);
  await press(page, '确定');
  await expect(page.getByText('LZZ1CLWB7MA654218')).toBeVisible();
});

test('a refusal reveals hidden rows, which stay until the trailer is taken', async ({
  page,
  open,
  platform,
  toast,
}) => {
  const trailer = Object.assign(carOf(platform, '鲁A22K8挂'), { auditState: 'auditRepulse' } as const);
  await open('/', { as: drivers.certified });
  await openList(page, '挂车认证');
  await openVehicle(page, '鲁A22K8挂');
  await expect(field(page, '核定载质量')).toHaveCount(0);
  refuseOnce(platform, 'ApprovedLoadCapacity', '');
  await press(page, '重新提交认证');
  await expect(toast).toContainText('资料无法核实');
  await expect(page.getByText('核定载质量无法核实')).toBeInViewport();
  await field(page, '核定载质量').pressSequentially('33000');

  refuseOnce(platform, 'CurbWeight');
  await press(page, '重新提交认证');
  await expect(page.getByText('整备质量无法核实')).toBeVisible();
  await expect(field(page, '核定载质量')).toHaveValue('33000');
  await field(page, '整备质量').fill('7000');
  await press(page, '重新提交认证');
  await expect(toast).toContainText('已提交审核');
  expect(trailer).toMatchObject({ approvedLoadCapacity: '33000', curbWeight: '7000' });
});

test('a refused engine number that the driver cannot see is dropped for him', async ({ page, open, platform }) => {
  const car = Object.assign(carOf(platform, PLATE), { auditState: 'auditRepulse' } as const);
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await openVehicle(page, PLATE);
  refuseOnce(platform, 'EngineNo');
  await press(page, '重新提交认证');
  await expect(button(page, '添加车辆')).toBeVisible();
  expect(car).toMatchObject({ auditState: 'auditing', engineNo: '' });
});

test('a vehicle is disabled for a reason, and enabled again', async ({ page, open, platform, toast }) => {
  platform.state.settings.driver.DriverDisableCar = '1';
  const car = carOf(platform, PLATE);
  const disabled = page.getByRole('switch');
  const flip = async () => {
    await page.clock.fastForward(2000);
    await disabled.click();
  };
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await openVehicle(page, PLATE);
  await flip();
  await input(page, '请输入禁用原因').fill('写错了');
  await press(page, '取消');
  await flip();
  await press(page, '确定');
  await expect(toast).toContainText('请输入禁用原因');

  platform.state.switches.add({ path: 'UpdateCarStatus', answer: 500, once: true });
  await input(page, '请输入禁用原因').fill('大修');
  await press(page, '确定');
  await expect(toast).not.toContainText('请输入禁用原因');
  await press(page, '确定');
  await expect(page.getByText('车辆已禁用：大修')).toBeVisible();
  await expect(disabled).toBeChecked();
  expect(car).toMatchObject({ isStart: false, disableReason: '大修' });
  await press(page, '返回');
  await expect(row(page, PLATE)).toContainText('车辆已禁用');
  await expect(row(page, PLATE)).not.toContainText('已审核');
  await openVehicle(page, PLATE);

  await loseAnswer(page, 'UpdateCarStatus');
  await flip();
  await expect(disabled).not.toBeChecked();
  expect(car.isStart).toBe(true);
});

test("a bound vehicle can only be looked at, and its owner's photos not at all", async ({
  page,
  open,
  platform,
  toast,
}) => {
  const car = Object.assign(carOf(platform, '鲁J5D829', drivers.onTheRoad), { auditState: 'none' } as const);
  driverOf(platform, drivers.certified).boundCarIds = [car.id];
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await press(page, '关联车辆');
  platform.state.switches.add({ path: 'GetCarDetail', answer: 500, once: true });
  await press(page, '查看');
  await press(page, '加载失败，点击重试');
  await button(page, LICENCE).click();
  await expect(toast).toContainText('非车辆当前归属方，不可查看大图');
  await expect(page.getByRole('heading', { name: '车辆详情' })).toBeVisible();
  await expect(page.getByText('LZZ1CLWB7MA654218')).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await expect(page.getByRole('button', { name: '提交认证' })).toHaveCount(0);
});
