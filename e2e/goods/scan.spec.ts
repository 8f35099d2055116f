import type { Page } from '@playwright/test';
import encodeQR from 'qr';
import { drivers } from '../client';
import { expect, test } from '../fixtures';
import { navigate } from '../inside';
import { button, press, setHidden, tab } from '../steps';

const linkTo = (orderId: string) => `https://orvik.example/goods?from=poster&orderId=${orderId}`;

/** Gives the page a camera that sees nothing until the test holds a code before it. */
const FAKE_CAMERA = `{
  const canvas = Object.assign(document.createElement('canvas'), { width: 960, height: 1280 });
  const context = canvas.getContext('2d');
  window.sight = new Image();
  window.streams = [];
  setInterval(() => {
    context.fillStyle = '#ccc';
    context.fillRect(0, 0, 960, 1280);
    if (sight.naturalWidth) context.drawImage(sight, 280, 440, 400, 400);
  }, 100);
  navigator.mediaDevices.getUserMedia = async () => streams[streams.push(canvas.captureStream(10)) - 1];
}`;

const holdUp = (page: Page, text: string) =>
  page.evaluate(`sight.src = '${encodeQR(text, 'data-url', { scale: 8, border: 4 })}'`);

async function openScanner(page: Page) {
  await expect(page.getByRole('tab', { name: '商城' })).toBeVisible();
  await tab(page, '找货').click();
  await button(page, '扫码').click();
  await expect(page.getByRole('heading', { name: '扫码界面' })).toBeVisible();
}

async function pickFromAlbum(page: Page, buffer: Buffer) {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), press(page, '相册')]);
  await chooser.setFiles({ name: 'code.gif', mimeType: 'image/gif', buffer });
}

async function expectOnlyThePageOf(page: Page, goods: string) {
  await expect(button(page, '抢单')).toHaveCount(1);
  await expect(page.getByText(goods).filter({ visible: true }).first()).toBeVisible();
  await press(page, '返回');
  await expect(tab(page, '找货')).toBeVisible();
}

test.beforeEach(({ page }) => page.clock.install());

test("the camera passes over a wrong code, opens an order's, and is released", async ({ page, open, toast }) => {
  await page.addInitScript(FAKE_CAMERA);
  await open('/', { as: drivers.certified });
  await openScanner(page);
  await holdUp(page, linkTo('../../Auth'));
  await expect(toast).toContainText('二维码参数有误');
  await holdUp(page, linkTo('scramble-6'));
  await expectOnlyThePageOf(page, '热轧卷板');
  expect(await page.evaluate('streams.map((stream) => stream.active)')).toEqual([false]);
});

test('a driver whose certification is still on its way may scan already', async ({ page, open, platform }) => {
  platform.state.switches.add({ path: 'GetCurrentDriver', wait: 60_000 });
  await open('/', { as: drivers.certified });
  await tab(page, '找货').click();
  await button(page, '扫码').click();
  await expect(page.getByRole('heading', { name: '扫码界面' })).toBeVisible();
});

test('the camera rests in the background and below another page', async ({ page, open }) => {
  const streams = () => page.evaluate('streams.map((stream) => stream.active)');
  await page.addInitScript(FAKE_CAMERA);
  await open('/', { as: drivers.certified });
  await openScanner(page);
  await expect.poll(streams).toEqual([true]);
  await setHidden(page, true);
  await expect.poll(streams).toEqual([false]);
  await setHidden(page, false);
  await expect.poll(streams).toEqual([false, true]);
  await navigate(page, 'push', 'QRCodeResult');
  await expect.poll(streams).toEqual([false, false]);
  await press(page, '返回');
  await holdUp(page, linkTo('scramble-6'));
  await expectOnlyThePageOf(page, '热轧卷板');
});

test('without the camera a picture from the album serves', async ({ page, open, toast, request }) => {
  await page.addInitScript(
    `navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', 'NotAllowedError'))`,
  );
  await open('/', { as: drivers.certified });
  await openScanner(page);
  await expect(page.getByText('请检查相机或相册权限')).toBeVisible();
  await pickFromAlbum(page, Buffer.from('no picture'));
  await expect(toast).toContainText('二维码识别失败');
  await pickFromAlbum(page, await (await request.get('/dev/code.gif?orderId=scramble-6')).body());
  await expectOnlyThePageOf(page, '热轧卷板');
});
