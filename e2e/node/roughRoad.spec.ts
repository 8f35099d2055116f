import { decode } from 'jpeg-js';
import { inStatus } from '../../server/waybill/records';
import { drivers } from '../client';
import { choose, photo, slowDrawing } from '../files';
import { expect, test } from '../fixtures';
import { answerOnce, hold, loseAnswer } from '../network';
import { recordShellCalls } from '../shellCalls';
import { button, press } from '../steps';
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
  tiles,
  weigh,
} from './steps';

test('a loading whose answer is lost is sent once, and starts its reports when the platform can be asked', async ({
  page,
  platform,
  toast,
}) => {
  const waybill = assign(platform, { status: 'loadable' });
  const [posts, calls] = [recordPosts(page), recordShellCalls(page)];
  const loading = await startAt(page, platform, '装车');
  await weigh(loading, '31');
  await page.route(/AddLoadTheTruckRecord/, (route) => route.fetch().then(() => route.abort()));
  await page.route(/Consignment\/GetDetail/, (route) => route.abort());
  await tap(loading, '装车');
  await expect(toast).toContainText('暂时无法确认是否已提交');
  expect(waybill.status).toBe('onRoad');

  await Promise.all([page.waitForRequest(/Consignment\/GetDetail/), tap(loading, '装车')]);
  await page.unroute(/Consignment\/GetDetail/);
  await expect(page.getByText('装车成功')).toBeVisible({ timeout: 20_000 });
  await expect(detailsPage(page)).toHaveCount(0);
  await expect.poll(() => calls.map(([name]) => name)).toContain('startLocation');
  expect(calls.find(([name]) => name === 'startTrajectory')).toContain(BILL_CODE);
  expect(posts).toHaveLength(1);
});

test('a loading is told as the success that it is, though all fails that the client asks for after it', async ({
  page,
  platform,
}) => {
  const { switches } = platform.state;
  assign(platform, { status: 'loadable' });
  const loading = await startAt(page, platform, '装车');
  await weigh(loading, '31');
  switches.add({ path: '/api/', answer: 500 });
  switches.add({ path: 'AddLoadTheTruckRecord' });
  await tap(loading, '装车');
  await expect(page.getByTestId('refusal').getByTestId('toast').first()).toHaveText('装车成功');
});

test('an arrival that the platform answers with nothing is told only once the waybill shows it', async ({
  page,
  platform,
  toast,
}) => {
  const waybill = assign(platform, { status: 'onRoad' });
  const arrival = await startAt(page, platform, '到站');
  await answerOnce(page, 'AddArrivedRecord', null);
  await tap(arrival, '确认');
  await tap(sheet(page, '提示'), '确定');
  await expect(toast).toContainText('尚未提交成功');
  expect(waybill.status).toBe('onRoad');

  await tap(arrival, '确认', sheet(page, '提示'));
  await tap(sheet(page, '提示'), '确定');
  await expect(toast).toContainText('到站成功');
  expect(waybill.status).toBe('arrived');
});

for (const isAnswerLost of [false, true]) {
  test(`a waybill that is handed on during its loading is told of once, and its page closes${isAnswerLost ? ', though the answer is lost' : ''}`, async ({
    page,
    platform,
  }) => {
    const waybill = assign(platform, { status: 'loadable' });
    const loading = await startAt(page, platform, '装车');
    await weigh(loading, '31');
    waybill.driverId = 'another';
    if (isAnswerLost) await loseAnswer(page, 'AddLoadTheTruckRecord');
    await tap(loading, '装车');
    await expect(detailsPage(page)).toHaveCount(0);
    await expect(page.getByTestId('toast')).toHaveText(['运单不存在']);
  });
}

test('a loading that lacks another record than its waybill closes nothing', async ({ page, platform, toast }) => {
  assign(platform, { status: 'loadable' });
  const loading = await startAt(page, platform, '装车');
  await weigh(loading, '31');
  const json = { success: false, error: { message: '数据不存在' } };
  platform.state.switches.add({ path: 'AddLoadTheTruckRecord', answer: { status: 500, json }, once: true });
  await tap(loading, '装车');
  await expect(toast).toHaveText('数据不存在');
  await tap(loading, '装车', toast.filter({ hasText: '装车成功' }));
});

test('a unit that was corrected while he loaded shows once his quantity is refused', async ({
  page,
  platform,
  toast,
}) => {
  const waybill = assign(platform, { status: 'loadable' });
  const loading = await startAt(page, platform, '装车');
  await weigh(loading, '31');
  Object.assign(waybill, { unitType: 'other', unitName: '件', proportion: 0.5 });
  const json = { success: false, error: { message: '货物单位已变更' } };
  platform.state.switches.add({ path: 'AddLoadTheTruckRecord', answer: { status: 500, json }, once: true });
  await tap(loading, '装车');
  await expect(toast).toHaveText('货物单位已变更');
  await expect(loading.getByText('件')).toBeVisible();
  await loading.getByRole('textbox', { name: /车数量/ }).fill('60');
  await tap(loading, '装车', toast.filter({ hasText: '装车成功' }));
  expect(waybill).toMatchObject({ status: 'onRoad', loadingAmount: 30, showLoadingAmount: 60 });
});

test('a step that was taken on a second phone is refused, and page and list show the next', async ({
  page,
  platform,
  toast,
}) => {
  const waybill = assign(platform, { status: 'loadable' });
  const loading = await startAt(page, platform, '装车');
  await weigh(loading, '31');
  Object.assign(waybill, inStatus('onRoad'));
  await tap(loading, '装车');
  await expect(toast).toContainText('运单状态已变更');
  await expect(loading).toHaveCount(0);
  await expect(button(page, '到站')).toBeVisible();
  await press(page, '返回');
  await expect(page.getByRole('listitem').getByRole('button', { name: '到站' })).toBeVisible();
});

test('a post goes on when its sheet is closed, and no second sheet opens meanwhile', async ({
  page,
  platform,
  toast,
}) => {
  assign(platform, { status: 'arrived' });
  const posts = recordPosts(page);
  const signing = await startAt(page, platform, '签收');
  await weigh(signing, '31');
  const post = await hold(page, 'AddAcceptanceRecord');
  await tap(signing, '确认签收');
  await post.started;
  await expect(signing.getByRole('button', { name: '确认签收' })).toBeDisabled();
  await expect(signing.getByLabel(/车数量/)).toHaveCSS('pointer-events', 'none');
  await tap(signing, '关闭');
  await tap(page, '签收', toast.filter({ hasText: '提交中' }));
  await expect(sheet(page, '签收')).toHaveCount(0);
  await post.arrive();
  await expect(detailsPage(page)).toHaveCount(0);
  expect(posts).toHaveLength(1);
});

test('a refusal at the fence is logged, and the sheet is sent as it stands from the right place', async ({
  page,
  context,
  platform,
  toast,
}) => {
  platform.state.settings.fence = 'on';
  const waybill = assign(platform, { status: 'loadable' });
  const posts = recordPosts(page);
  const loading = await startAt(page, platform, '装车');
  await weigh(loading, '31');
  await tap(loading, '装车');
  await expect(toast).toContainText('电子围栏');
  await expect
    .poll(() => platform.state.fenceLog.map(({ businessKey, jsonData }) => [businessKey, JSON.parse(jsonData)]))
    .toEqual([[BILL_CODE, posts[0]?.[1]]]);

  await context.setGeolocation({ longitude: 119.31, latitude: 35.09 });
  await tap(loading, '装车', toast.filter({ hasText: '装车成功' }));
  expect(waybill).toMatchObject({ status: 'onRoad', loadingAmount: 31 });
});

test('an arrival does not leave without the photo that is still being made small', async ({
  page,
  platform,
  open,
  toast,
}) => {
  assign(platform);
  const posts = recordPosts(page);
  await open('/', { as: drivers.certified });
  await openFromList(page);
  const arrival = await begin(page, '到装货点');
  const finishDrawing = await slowDrawing(page);
  await takePhoto(arrival, { isWaitedFor: false });
  await tap(arrival, '到装货点');
  await expect(toast).toHaveText('正在上传...');
  await finishDrawing();
  await tap(arrival, '到装货点', toast.filter({ hasText: '到装货点成功' }));
  expect(posts.map(([, { attachs }]) => attachs)).toEqual(storedFiles(platform));
  expect(storedFiles(platform)).toHaveLength(1);
});

test('a photo that fails is sent again, and one that is deleted on its way takes no other with it', async ({
  page,
  platform,
  toast,
}) => {
  assign(platform, { status: 'loadable' });
  const posts = recordPosts(page);
  const loading = await startAt(page, platform, '装车');
  await loading.getByRole('textbox', { name: '装车数量' }).fill('31');
  const slow = await hold(page, 'UploadFile');
  await takePhoto(loading, { isWaitedFor: false });
  await slow.started;
  await tap(loading, '装车');
  await expect(toast).toHaveText('正在上传...');

  platform.state.switches.add({ path: 'UploadFile', answer: 500, once: true });
  await takePhoto(loading, { isWaitedFor: false });
  await expect(loading.getByText('上传失败，点击重试')).toBeVisible();
  await tap(loading, '删除 图片 1');
  await expect(tiles(loading)).toHaveCount(1);
  await tap(loading, '装车', toast.filter({ hasText: '有图片上传失败' }));

  await tap(loading, '图片 1', toast.filter({ hasText: '上传成功' }));
  await tap(loading, '装车', toast.filter({ hasText: '装车成功' }));
  expect(storedFiles(platform)).toHaveLength(1);
  expect(posts).toEqual([['AddLoadTheTruckRecord', expect.objectContaining({ attachs: storedFiles(platform)[0] })]]);
  expect(platform.state.requestsTo('DeleteDiskFile')).toEqual([]);
});

test("a site's photo is at most 1440 wide and 2560 high, outlasts a restart, and takes its file along", async ({
  page,
  platform,
}) => {
  assign(platform, { status: 'onRoad' });
  const arrival = await startAt(page, platform, '到站');
  const album = page.getByRole('button', { name: '选择照片' });
  for (const [count, file] of [photo(1800, 300), photo(300, 3200)].entries()) {
    await tap(arrival, '添加照片', album);
    await choose(album, file);
    await expect.poll(() => storedFiles(platform)).toHaveLength(count + 1);
  }
  const sizes = [...platform.state.files.values()]
    .map(({ bytes }) => decode(bytes))
    .map((one) => [one.width, one.height]);
  expect(sizes).toEqual([
    [1440, 240],
    [240, 2560],
  ]);
  await page.reload();
  await expect(tiles(arrival)).toHaveCount(2);
  await expect(arrival.getByRole('button', { name: '添加照片' })).toHaveCount(0);

  const [, second] = storedFiles(platform);
  await tap(arrival, '删除 图片 1');
  await expect.poll(() => storedFiles(platform)).toEqual([second]);
  await expect(arrival.getByRole('button', { name: '添加照片' })).toBeVisible();
});
