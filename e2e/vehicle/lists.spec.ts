import { daysFromNow } from '../../server/dates';
import { found } from '../../server/refusal';
import { trailer, vehicle } from '../../server/vehicle/records';
import { changePapers, driverOf, drivers } from '../client';
import { expect, test } from '../fixtures';
import { hold } from '../network';
import { button, dialog, field, heading, input, listItem, press, row } from '../steps';
import { carOf, choose, defaultPair, openList } from './steps';

test.beforeEach(({ page }) => page.clock.install());

test('a tractor becomes the default with its trailer, a truck alone, and nothing that carries nothing', async ({
  page,
  open,
  platform,
  toast,
}) => {
  const driver = driverOf(platform, drivers.certified);
  const truck = (plate: string, carryCapacity: string) => ({ ...vehicle(plate), carType: '轻型货车', carryCapacity });
  driver.cars.push(truck('鲁A00001', '0.00'), truck('鲁A00002', ''), trailer('鲁A0003挂'));
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await expect(defaultPair(page)).toContainText(/鲁A8K356黄色鲁A22K8挂/);

  await press(page, '设置车辆');
  await expect(page.getByTestId('choice-鲁A7152V')).toContainText('载重：40吨');
  await choose(page, '鲁A7152V');
  await choose(page, '鲁A0003挂');
  await expect(toast).toContainText('设置默认车辆成功');
  await expect(defaultPair(page)).toContainText(/鲁A7152V黄色鲁A0003挂/);

  await press(page, '设置车辆');
  await input(page, '请输入车牌号').fill('a·0000');
  await page.keyboard.press('Enter');
  await expect(page.getByTestId(/^choice-/)).toHaveCount(2);
  await choose(page, '鲁A00001');
  await expect(toast).toContainText('车辆载重不能为0');
  await choose(page, '鲁A00002');
  await expect(defaultPair(page)).toContainText(/鲁A00002黄色$/);
  expect(driver.defaultCar).toEqual({ carId: 'car-鲁A00002' });
});

test('vehicles that the platform leaves out are not taken for none', async ({ page, open, platform }) => {
  platform.state.switches.add({ path: 'GetCurrentCar', answer: { json: { success: true, result: null } } });
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
});

test('a tractor without a trailer does not become the default, and the driver reads why', async ({
  page,
  open,
  platform,
}) => {
  const driver = driverOf(platform, drivers.certified);
  driver.cars = driver.cars.filter(({ isHead }) => isHead);
  carOf(platform, '鲁A7152V').carryCapacity = undefined;
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await press(page, '设置车辆');
  await expect(page.getByTestId('choice-鲁A7152V')).not.toContainText('载重');
  await choose(page, '鲁A7152V');
  await expect(dialog(page)).toContainText('牵引车必须选择挂车，请认证挂车！');
  await press(page, '确定');
  await expect(heading(page, '默认用车设置')).toBeVisible();
});

test('only a driver whose papers have not passed is told so when he wants to choose his default', async ({
  page,
  open,
  platform,
  toast,
}) => {
  platform.state.switches.add({ path: 'GetCurrentDriver', answer: 500 });
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await press(page, '设置车辆');
  await expect(toast).toContainText('暂时无法确认认证状态');

  platform.state.switches.clear();
  changePapers(platform, drivers.certified, { auditState: 'auditing' });
  await page.reload();
  await openList(page, '车辆认证');
  await press(page, '设置车辆');
  await expect(toast).toContainText('司机认证通过才能设置默认车辆');
});

test('a default that is saved after the driver has gone back closes no other page', async ({
  page,
  open,
  platform,
}) => {
  driverOf(platform, drivers.certified).cars.push({ ...vehicle('鲁A00002'), carType: '轻型货车' });
  const saving = await hold(page, 'AddDefCar');
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await press(page, '设置车辆');
  await choose(page, '鲁A00002');
  await saving.started;
  await page.goBack();
  await expect(button(page, '添加车辆')).toBeVisible();
  await saving.arrive();
  await expect(defaultPair(page)).toContainText('鲁A00002');
  await expect(button(page, '添加车辆')).toBeVisible();
});

test('a vehicle shows its expiry and its pending change, and opens once, as changed', async ({
  page,
  open,
  platform,
}) => {
  const { state } = platform;
  const changed = Object.assign(found(driverOf(platform, drivers.certified).cars[0]), {
    changeAudit: 'daiExamine',
    drivinglicenseEndTime: daysFromNow(-1),
  } as const);
  state.carChanges.set(changed.id ?? '', { ...changed, vin: 'LZZ1CLWB7MA000001' });
  carOf(platform, '鲁A7152V').carryCapacity = undefined;
  const asking = await hold(page, 'GetHasChangeData');
  state.switches.add({ path: 'GetImgTops', answer: 500 });
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await expect(row(page, '鲁A8K356')).toContainText(/证件已过期.*待审核变更/);
  await expect(row(page, '鲁A7152V')).not.toContainText(/过期|变更|载重/);

  await row(page, '鲁A8K356').click();
  await row(page, '鲁A7152V').dispatchEvent('click');
  await asking.arrive();
  await expect(field(page, '车辆识别代号(VIN)')).toHaveValue('LZZ1CLWB7MA000001');
  expect(state.requestsTo('GetHasChangeData')).toHaveLength(1);
});

test('a vehicle whose record does not come is told of', async ({ page, open, platform, toast }) => {
  platform.state.switches.add({ path: 'GetCarDetail', answer: { json: { success: true, result: null } } });
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await row(page, '鲁A7152V').click();
  await expect(toast).toContainText('获取失败');
});

test('bound vehicles are listed, a disabled one with its mark', async ({ page, open, platform }) => {
  driverOf(platform, drivers.teamLeader).cars.push({ ...vehicle('鲁B00001'), isStart: false });
  driverOf(platform, drivers.certified).boundCarIds.push('car-鲁B00001');
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await press(page, '关联车辆');
  await expect(button(page, '查看')).toHaveCount(2);
  await expect(listItem(page, '鲁B00001')).toContainText('车辆已禁用');
  await expect(page.getByText('车辆已禁用')).toHaveCount(1);
});
