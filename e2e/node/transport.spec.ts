import type { Page } from '@playwright/test';
import { transportOf, viaPoints } from '../../server/waybill/transports';
import { drivers, openClient } from '../client';
import { expect, test } from '../fixtures';
import { recordShellCalls, type ShellCall } from '../shellCalls';
import { loginScreen } from '../steps';
import {
  assign,
  BILL_CODE,
  begin,
  detailsPage,
  openFromList,
  recordPosts,
  sheet,
  startAt,
  storedFiles,
  takePhoto,
  tap,
  weigh,
} from './steps';

const reporting = [
  'startTrajectory',
  'stopTrajectory',
  'saveProgressTask',
  'startLocation',
  'updateLocation',
  'stopLocation',
];

/** The trajectory service is started again every few seconds; those repeats are left out. */
const reportsIn = (calls: ShellCall[]) =>
  calls.filter(
    (call, position) =>
      reporting.includes(call[0]) &&
      (call[0] !== 'startTrajectory' || calls[position - 1]?.join() === 'saveProgressTask,true'),
  );

const namesIn = (calls: ShellCall[]) => reportsIn(calls).map(([name]) => name);

async function arrive(page: Page) {
  await tap(sheet(page, '到站'), '确认');
  await tap(sheet(page, '提示'), '确定');
}

const here = { longitude: expect.closeTo(117.08, 1), latitude: expect.closeTo(36.66, 1) };
const located = { ...here, address: '', districtCode: '' };

test('a whole transport, with all that the trajectory service and the national platform hear of it', async ({
  page,
  platform,
  open,
  toast,
}) => {
  test.slow();
  const waybill = assign(platform);
  const [posts, calls] = [recordPosts(page), recordShellCalls(page)];
  await page.clock.install();
  await open('/', { as: drivers.certified });
  await openFromList(page);

  const arrival = await begin(page, '到装货点');
  await expect(arrival).toContainText('*请拍清装货现场');
  await takePhoto(arrival);
  calls.length = 0;
  await tap(arrival, '到装货点');
  await expect(toast).toContainText('到装货点成功');
  expect(namesIn(calls)).toEqual([]);

  const loading = await begin(page, '装车');
  await tap(loading, '装车');
  await expect(toast).toHaveText('请上传1-3张装车凭证图片');
  await weigh(loading, '32.5');
  await loading.getByRole('textbox', { name: '备注' }).fill('苫布已盖');
  await tap(loading, '装车', toast.filter({ hasText: '装车成功' }));
  await expect(detailsPage(page)).toHaveCount(0);
  await expect.poll(() => namesIn(calls)).toContain('startLocation');
  const token = await page.evaluate(() => localStorage.getItem('Admin-Token'));
  const report = {
    token,
    consignmentId: waybill.id,
    shippingNoteNumber: BILL_CODE,
    vehicleNumber: BILL_CODE,
    driverName: platform.state.driverWithPhone(drivers.certified)?.user.personName,
    enterpriseSenderCode: '37010001',
    appSecurity: 'android-test-code',
    environment: 'debug',
    serialNumber: '0000',
    startCode: '371103',
    endCode: '370114',
    longitude: expect.stringMatching(/^117\.0/),
  };
  const notices = [/司机端$/, /在运行$/, /司机端$/, /后台定位正在运行$/].map((end) => expect.stringMatching(end));
  const track = [token, BILL_CODE, waybill.carrierTel, waybill.id, waybill.trackID, waybill.tid];
  expect(reportsIn(calls.splice(0))).toEqual([
    ['saveProgressTask', true],
    ['startTrajectory', expect.any(Number), BILL_CODE, 30, 120, ...notices, ...track],
    ['startLocation', expect.objectContaining({ ...report, status: 'onRoad', realAdCode: '371103' })],
  ]);

  await openFromList(page);
  await begin(page, '到站');
  await arrive(page);
  await expect(toast).toContainText('到站成功');
  await expect.poll(() => namesIn(calls)).toContain('stopLocation');

  const signing = await begin(page, '签收');
  await weigh(signing, '32.44');
  await expect(page.getByTestId('loading')).toHaveCount(0);
  expect(reportsIn(calls.splice(0))).toEqual([
    ['stopTrajectory'],
    ['saveProgressTask', false],
    ['stopLocation', expect.objectContaining({ ...report, status: 'acceptance', realAdCode: '370114' })],
  ]);
  await tap(signing, '确认签收');
  await expect(toast).toContainText('签收成功');
  await expect(detailsPage(page)).toHaveCount(0);
  await page.clock.fastForward(9000);
  expect(calls.map(([name]) => name).filter((name) => /start|Location/.test(name))).toEqual([]);

  const [site, slip, receipt] = storedFiles(platform);
  const ofWaybill = { consignmentId: waybill.id, ...located };
  const loaded = { tonNumber: 32.5, unitAmount: '32.5', attachs: slip, remark: '苫布已盖' };
  const signed = { tonNumber: 32.44, unitAmount: '32.44', attachs: receipt, remark: '' };
  expect(posts).toEqual([
    ['AddGoingLoadRecord', { ...ofWaybill, attachs: site }],
    ['AddLoadTheTruckRecord', { ...ofWaybill, ...loaded, driverDeliveryTime: '', isSafetyNotice: false }],
    ['AddArrivedRecord', { ...ofWaybill, attachs: '' }],
    ['AddAcceptanceRecord', { ...ofWaybill, ...signed, acceptanceCode: '20881736' }],
  ]);
  expect(waybill.status).toBe('acceptance');
});

test('a driver whose operator has given up a step meanwhile is offered the next one', async ({ page, platform }) => {
  assign(platform, { status: 'onRoad' });
  await startAt(page, platform, '到站');
  platform.state.settings.business.ArrivedNode = '0';
  await arrive(page);
  await expect(sheet(page, '到站')).toHaveCount(0);
  await begin(page, '签收');
});

test('after a log-out nothing is recorded or reported', async ({ page, platform }) => {
  assign(platform, { status: 'loadable' });
  const calls = recordShellCalls(page);
  await page.clock.install();
  const loading = await startAt(page, platform, '装车');
  await weigh(loading, '30');
  await tap(loading, '装车');
  await expect.poll(() => namesIn(calls)).toContain('startLocation');

  await platform.hub.connected(drivers.certified);
  platform.forceLogout(drivers.certified);
  await expect(loginScreen(page)).toBeVisible();
  expect(reportsIn(calls.splice(0)).slice(-2)).toEqual([['stopTrajectory'], ['saveProgressTask', false]]);
  await page.clock.fastForward(20_000);
  expect(calls.filter(([name]) => /start|Location/.test(name))).toEqual([]);
});

test('an arrival hands the recording over to the other waybill that is on the road', async ({ page, platform }) => {
  const other = assign(platform, { status: 'onRoad' }, 901);
  assign(platform, { status: 'onRoad' });
  const calls = recordShellCalls(page);
  await openClient(page, platform, '/', { as: drivers.certified });
  await begin(page, '到站');
  await arrive(page);
  await expect.poll(() => calls.findLast(([name]) => name.endsWith('Trajectory'))).toContain(other.id);
});

test('via points: each is reached and weighed on an empty sheet, and the reports go on', async ({ page, platform }) => {
  test.slow();
  const squares = { unitType: 'square', proportion: 1.5 } as const;
  const waybill = assign(platform, { status: 'onRoad', ...squares, ...viaPoints('waybill-900') });
  const [posts, calls] = [recordPosts(page), recordShellCalls(page)];
  await tap(await startAt(page, platform, '提示'), '装货地');

  const loading = await begin(page, '确认装车');
  await weigh(loading, '4');
  await tap(loading, '确认装车');
  await tap(await begin(page, '到途经点', '提示'), '卸货地');

  const unloading = await begin(page, '确认卸车');
  await expect(unloading.getByRole('textbox', { name: '卸车数量' })).toHaveValue('');
  await weigh(unloading, '2.5');
  await tap(unloading, '确认卸车');
  await expect(page.getByRole('button', { name: '到站', exact: true })).toBeVisible();

  const [first, second] = storedFiles(platform);
  const weighed = { ...here, remark: '', districtCode: '' };
  expect(posts).toEqual([
    ['ViaArrived', { viaId: 'planned-waybill-900-via-1', consignmentId: waybill.id, loadType: 'loading', ...here }],
    ['ViaLoad', { transportViaId: 'waybill-900-via-1', tonNumber: 6, unitAmount: '4', attachs: first, ...weighed }],
    ['ViaArrived', { viaId: 'planned-waybill-900-via-2', consignmentId: waybill.id, loadType: 'unLoading', ...here }],
    [
      'ViaLoad',
      { transportViaId: 'waybill-900-via-2', tonNumber: 3.75, unitAmount: '2.5', attachs: second, ...weighed },
    ],
  ]);
  expect(namesIn(calls).filter((name) => /^stop|startLocation/.test(name))).toEqual([]);
});

test("a vessel's transport has its own limit and is reported, but its way is not recorded", async ({
  page,
  platform,
}) => {
  platform.state.settings.business.ArrivedNode = '0';
  const { shipOwner } = drivers;
  const driverId = platform.state.driverWithPhone(shipOwner)?.shipOwner?.id;
  const waybill = assign(platform, { status: 'loadable', vehiclesType: 'cargoVessel', driverId });
  const calls = recordShellCalls(page);
  const loading = await startAt(page, platform, '装车', { as: shipOwner });
  await weigh(loading, '2600');
  await tap(loading, '装车');
  await expect(detailsPage(page)).toHaveCount(0);

  // Without an arrival it is the signing that ends the report.
  await openFromList(page);
  const signing = await begin(page, '签收');
  await weigh(signing, '2598');
  await tap(signing, '确认签收');
  await expect
    .poll(() => namesIn(calls).filter((name) => /start|stopLoc/.test(name)))
    .toEqual(['startLocation', 'stopLocation']);
  expect(transportOf(platform.state, waybill).nodes.map(({ tonNumber }) => tonNumber)).toEqual([0, 2600, 2598]);
});

test('an arrival without photos is posted at a press, and without a position where there is none', async ({
  page,
  context,
  platform,
  open,
  toast,
}) => {
  platform.state.settings.arrivalPhotos = 3;
  const waybill = assign(platform, { status: 'onRoad' });
  // The browser never says where the driver is.
  await context.addInitScript('navigator.geolocation.getCurrentPosition = () => {}');
  const posts = recordPosts(page);
  await open('/', { as: drivers.certified });
  await tap(page, '到站');
  await expect(toast).toContainText('到站成功');
  expect(posts).toEqual([
    ['AddArrivedRecord', { consignmentId: waybill.id, attachs: '', address: '', districtCode: '' }],
  ]);
});
