import { audit } from '../../server/certification/audit';
import { trailer } from '../../server/vehicle/records';
import { drivers } from '../client';
import { addPhoto, photograph } from '../files';
import { expect, test } from '../fixtures';
import { atThePort, block, publish, toConfirmation } from '../goods/planSteps';
import { navigate } from '../inside';
import { hold, loseAnswer } from '../network';
import { button, dialog, field, press, row } from '../steps';
import { turnDownTo } from '../wheels';
import {
  carOf,
  carsOf,
  choose,
  defaultPair,
  LICENCE,
  openList,
  openVehicle,
  PAPERS,
  replacePhoto,
  SECOND_PAGE,
} from './steps';

test.use(atThePort);
test.beforeEach(({ page }) => page.clock.install());

test('a tractor and its trailer are certified from the photos of their papers, and offered in a grab', async ({
  page,
  open,
  platform,
  toast,
}) => {
  test.slow();
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await press(page, '添加车辆');
  await press(page, '提交认证');
  await expect(toast).toContainText('请上传行驶证照片');

  await photograph(page, ...PAPERS);
  await expect(field(page, '总质量')).toHaveValue('48800');
  await expect(field(page, '准牵引质量')).toHaveValue('40000');
  await expect(row(page, '行驶证有效期至')).toContainText('-06-30');
  await press(page, '提交认证');
  await expect(dialog(page)).toContainText('请核查车牌号【鲁A6T218】是否正确。');
  await press(page, '确定');
  await expect(toast).toContainText('已提交审核');
  await expect(row(page, '鲁A6T218')).toContainText('审核中');
  expect(carOf(platform, '鲁A6T218')).toMatchObject({ submitFrom: true, energyTypeName: '柴油', color: '黄色' });

  platform.state.settings.photographedVehicle = 'trailer';
  await press(page, '返回');
  await openList(page, '挂车认证');
  await press(page, '添加车辆');
  await photograph(page, ...PAPERS);
  await row(page, '牌照类型').click();
  await turnDownTo(page, '牌照类型', '挂车');
  await press(page, '确定');
  await press(page, '提交认证');
  await press(page, '确定');
  await expect(row(page, '鲁A6T35挂')).toContainText('审核中');
  expect(carOf(platform, '鲁A6T35挂')).toMatchObject({ isHead: false, plateType: '挂车', carryCapacity: '33500' });

  await platform.hub.connected(drivers.certified);
  audit(platform.state, drivers.certified, 'vehicles', 'audited');
  await expect(row(page, '鲁A6T35挂')).toContainText('已审核');

  await press(page, '返回');
  await openList(page, '车辆认证');
  await press(page, '设置车辆');
  await choose(page, '鲁A6T218');
  await choose(page, '鲁A6T35挂');
  await expect(defaultPair(page)).toContainText(/鲁A6T218黄色鲁A6T35挂/);

  await page.evaluate((link) => location.assign(`#${link}`), publish(platform).link);
  await toConfirmation(page, '抢单');
  await expect(block(page, '车辆信息')).toContainText('鲁A6T218黄色挂车号牌：鲁A6T35挂');
});

test("a plate that is not the photo's, and is somebody's already, is asked about twice", async ({
  page,
  open,
  platform,
}) => {
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await press(page, '添加车辆');
  await photograph(page, ...PAPERS);
  await field(page, '车牌号码').fill('鲁J5D829');
  const askTwice = async () => {
    await press(page, '提交认证');
    await expect(dialog(page)).toContainText('车辆号牌疑似与证照不一致');
    await press(page, '强制提交');
    await expect(dialog(page)).toContainText('车牌号鲁J5D829已在平台认证');
  };
  await askTwice();
  await page.keyboard.press('Escape');
  await expect(field(page, '车牌号码')).toHaveValue('鲁J5D829');
  await askTwice();
  await press(page, '退出认证');
  await press(page, '继续填写');
  await askTwice();
  await press(page, '退出认证');
  await press(page, '离开');
  await expect(button(page, '添加车辆')).toBeVisible();
  expect(platform.state.requestsTo('SubmitCar')).toEqual([]);
});

test('nothing can be changed while a new plate is looked up', async ({ page, open }) => {
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await press(page, '添加车辆');
  await photograph(page, ...PAPERS);
  const lookUp = await hold(page, 'GetHasCarData');
  await press(page, '提交认证');
  await lookUp.started;
  await expect(button(page, `删除 ${LICENCE}`)).toHaveCSS('pointer-events', 'none');
  await lookUp.arrive();
  await expect(dialog(page)).toContainText('请核查车牌号');
});

test('a submission whose answer is lost counts, and one that is lost itself does not', async ({
  page,
  open,
  platform,
  toast,
}) => {
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await press(page, '添加车辆');
  await photograph(page, ...PAPERS);
  await page.route(/SubmitCar/, (route) => route.abort(), { times: 1 });
  await press(page, '提交认证');
  await press(page, '确定');
  await expect(toast).toContainText('尚未提交成功');

  await loseAnswer(page, 'SubmitCar');
  await press(page, '提交认证');
  await press(page, '确定');
  await expect(row(page, '鲁A6T218')).toContainText('审核中');
  expect(platform.state.requestsTo('SubmitCar')).toHaveLength(1);
});

test('what the driver has entered outlives a photo that is still being read, and a second one', async ({
  page,
  open,
  platform,
}) => {
  platform.state.readings.vehicleLicenceSecond = { carryCapacity: 4, approvedLoadCapacity: 4 };
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await press(page, '添加车辆');
  await photograph(page, ...PAPERS.filter((paper) => paper !== SECOND_PAGE));
  const reading = await hold(page, 'ReverseOfDrivingLicenseOcrByUrl');
  await addPhoto(button(page, SECOND_PAGE));
  await reading.started;
  await field(page, '准牵引质量').fill('40000');
  await reading.arrive();
  await expect(field(page, '车辆载重')).toHaveValue('4000');
  await field(page, '车辆载重').fill('33000');
  await replacePhoto(page, SECOND_PAGE);
  await expect(page.getByText('识别中...')).toHaveCount(0);
  await expect(field(page, '车辆载重')).toHaveValue('33000');
  await expect(field(page, '准牵引质量')).toHaveValue('40000');
});

test('nothing of a vehicle that was left half-way shows in the next, or is sent with it', async ({
  page,
  open,
  platform,
}) => {
  const second = Object.assign(carOf(platform, '鲁A7152V'), {
    auditState: 'auditReject',
    refuseInfo: '照片模糊',
    carExtOutput: undefined,
  } as const);
  const { vin, transportationlicenseNo } = second;
  await open('/', { as: drivers.certified });
  await openList(page, '车辆认证');
  await press(page, '添加车辆');
  await photograph(page, ...PAPERS.slice(1));
  const reading = await hold(page, 'DrivinglicenseOcrByUrl');
  await addPhoto(button(page, LICENCE));
  await reading.started;
  await press(page, '返回');
  await press(page, '离开');

  await openVehicle(page, '鲁A7152V');
  await expect(page.getByText('拒绝原因：照片模糊')).toBeVisible();
  await reading.arrive();
  await press(page, '重新提交认证');
  await expect(button(page, '添加车辆')).toBeVisible();
  expect(second).toMatchObject({ auditState: 'auditing', vin, transportationlicenseNo, totalMass: '25000' });
  expect(second.carExtOutput).not.toHaveProperty('annualReviewEndTime', expect.stringMatching(/\d/));
  expect(carsOf(platform)).toHaveLength(3);
});

test("a fleet's leader enters a trailer", async ({ page, open, platform, toast }) => {
  platform.state.settings.photographedVehicle = 'trailer';
  await open('/', { as: drivers.teamLeader });
  await navigate(page, 'push', 'CreateCar');
  await expect(row(page, '能源类型')).toBeVisible();
  await photograph(page, '上传行驶证', '上传行驶证副页正面', '上传道路运输证');
  await expect(row(page, '能源类型')).toBeHidden();
  await press(page, '保存');
  await expect(dialog(page)).toContainText('请核查车牌号【鲁A6T35挂】是否正确。');
  await press(page, '确定');
  await expect(toast).toContainText('已提交审核');
  expect(carOf(platform, '鲁A6T35挂', drivers.teamLeader)).toMatchObject({
    isHead: false,
    submitFrom: false,
    orgCode: '001001',
  });
});

test("a fleet's leader corrects a trailer that was sent back", async ({ page, open, platform, toast }) => {
  const sentBack = { ...trailer('鲁B0001挂'), auditState: 'auditRepulse', refuseInfo: '载重有误' } as const;
  carsOf(platform, drivers.teamLeader).push(sentBack);
  await open('/', { as: drivers.teamLeader });
  await navigate(page, 'push', 'CreateCar', { data: sentBack });
  await expect(page.getByText('拒绝原因：载重有误')).toBeVisible();
  await expect(field(page, '车牌号码')).toHaveCount(0);
  await field(page, '车辆载重').fill('32000');
  await field(page, '核定载质量').fill('32000');
  await press(page, '保存');
  await expect(toast).toContainText('已提交审核');
  await expect(button(page, '保存')).toHaveCount(0);
  expect(sentBack).toMatchObject({ auditState: 'auditing', carryCapacity: '32000', vin: 'LA9940R37M0LYT126' });
});

test('what a driver is typing is sent with what the operator corrects before he approves the vehicle', async ({
  page,
  open,
  platform,
}) => {
  const car = Object.assign(carOf(platform, '鲁A7152V'), { auditState: 'auditing' });
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await openList(page, '车辆认证');
  await openVehicle(page, '鲁A7152V');
  await field(page, '车辆载重').fill('31000');
  Object.assign(car, { totalMass: '24000', timestamp: 'of the operator' });
  audit(platform.state, drivers.certified, 'vehicles', 'audited');
  await expect(field(page, '总质量')).toHaveValue('24000');
  await press(page, '重新提交认证');
  await expect(button(page, '添加车辆')).toBeVisible();
  expect(platform.state.carChanges.get(car.id)).toMatchObject({ carryCapacity: '31000', totalMass: '24000' });
});

test("a fleet's trailer that was approved while its leader corrects it shows how it stands", async ({
  page,
  open,
  platform,
}) => {
  const car = { ...trailer('鲁B0001挂'), auditState: 'auditRepulse' as const, approvedLoadCapacity: '32000' };
  carsOf(platform, drivers.teamLeader).push(car);
  await open('/', { as: drivers.teamLeader });
  await navigate(page, 'push', 'CreateCar', { data: { ...car } });
  await field(page, '车辆载重').fill('31000');
  Object.assign(car, { auditState: 'audited', carryCapacity: '30000' });
  await press(page, '保存');
  await expect(page.getByText('30000')).toBeVisible();
  await expect(field(page, '车辆载重')).toHaveCount(0);
});
