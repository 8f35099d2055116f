import type { Page } from '@playwright/test';
import { decode } from 'jpeg-js';
import { phone } from '../../scripts/browser';
import { takePhoto } from '../camera';
import { drivers } from '../client';
import { choose, photo } from '../files';
import { expect, test } from '../fixtures';
import { button } from '../steps';

declare const watched: { tracks: MediaStreamTrack[]; letStart(): void };

interface Device {
  /** The name of the error with which the camera does not start. */
  error?: string;
  /** The camera starts only when the test calls `watched.letStart()`. */
  isSlow?: boolean;
  /** A phone's browser can open the system's camera; a computer's offers its files instead. */
  isPhone?: boolean;
}

const watchCamera = (page: Page, device: Device = {}) =>
  page.evaluate(({ error, isSlow, isPhone }) => {
    const start = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
    Object.assign(window, { watched: { tracks: [] } });
    if (isPhone) Object.assign(HTMLInputElement.prototype, { capture: '' });
    navigator.mediaDevices.getUserMedia = async (wishes) => {
      if (error) throw new DOMException('', error);
      if (isSlow) await new Promise((letStart) => Object.assign(watched, { letStart }));
      const stream = await start(wishes);
      watched.tracks.push(...stream.getTracks());
      return stream;
    };
  }, device);

/** The state of the film, each time that the camera was started. */
const cameraStates = (page: Page) =>
  expect.poll(() => page.evaluate(() => watched.tracks.map(({ readyState }) => readyState)));

const camera = (page: Page) => page.getByRole('dialog', { name: '拍照' });

async function openCamera(page: Page) {
  await button(page, '身份证人像面').click();
  await button(page, '拍照').click();
}

// Without the permission for positions, a message about that would appear at some time.
test.use({ permissions: [...phone.permissions, 'camera'] });

test.beforeEach(({ open }) => open('/dev/widgets/photos', { as: drivers.certified }));

test('a document is taken through its frame, and taken again; what the driver saw is sent once', async ({
  page,
  platform,
}) => {
  await watchCamera(page);
  await openCamera(page);
  await expect(camera(page)).toContainText('请将身份证人像面放入框内');
  await button(page, '快门').dblclick();
  await expect(camera(page).getByRole('img', { name: '图片' }).first()).toBeVisible();
  await cameraStates(page).toEqual(['ended']);

  await button(page, '重拍').dblclick();
  await button(page, '快门').click();
  await button(page, '使用照片').click();
  await expect(page.getByTestId('reported')).toHaveText(/^"[\w-]+"$/);
  await cameraStates(page).toEqual(['ended', 'ended']);
  expect(platform.state.requestsTo('UploadFile')).toHaveLength(1);
  const { width, height, data } = decode([...platform.state.files.values()].at(-1)?.bytes ?? new Uint8Array());
  expect({ width, height, isLightAtTheEdge: (data[0] ?? 0) > 150 }).toEqual({
    width: 750,
    height: 1000,
    isLightAtTheEdge: true,
  });
});

test('the back key closes the camera and nothing else, and releases it', async ({ page, toast }) => {
  await watchCamera(page);
  await openCamera(page);
  await expect(button(page, '快门')).toBeEnabled();
  await page.goBack();
  await cameraStates(page).toEqual(['ended']);
  await expect(button(page, '身份证人像面')).toBeVisible();
  expect(await toast.allTextContents()).toEqual([]);
});

test('a slow camera can be left, and is released when it starts after all', async ({ page }) => {
  await watchCamera(page, { isSlow: true, isPhone: true });
  await openCamera(page);
  await expect(button(page, '快门')).toBeDisabled();
  await expect(button(page, '使用系统相机')).toBeVisible();
  await button(page, '取消').click();
  await expect(camera(page)).toBeHidden();
  await page.evaluate(() => watched.letStart());
  await cameraStates(page).toEqual(['ended']);
});

test('a camera that stops gives no photo of its last picture', async ({ page, toast }) => {
  await watchCamera(page);
  await page.getByText('attachment', { exact: true }).click();
  await button(page, '拍照上传').click();
  await expect(button(page, '快门')).toBeEnabled();
  await page.evaluate(() => watched.tracks[0]?.dispatchEvent(new Event('ended')));
  await expect(toast).toContainText('相机打开错误！');
  await expect(page.getByRole('dialog')).toBeHidden();
});

for (const device of [{ error: 'NotFoundError' }, { error: 'NotReadableError', isPhone: true }]) {
  test(`the system's camera stands in after ${JSON.stringify(device)}`, async ({ page }) => {
    await watchCamera(page, device);
    await openCamera(page);
    const chooser = await choose(button(page, '使用系统相机'), photo(60, 40));
    expect(await chooser.element().getAttribute('capture')).toBe('environment');
    await expect(page.getByTestId('reported')).toHaveText(/^"[\w-]+"$/);
  });
}

for (const device of [{ error: 'NotAllowedError', isPhone: true }, { error: 'NotReadableError' }]) {
  test(`where the album is forbidden, ${JSON.stringify(device)} is no way to a file`, async ({
    page,
    platform,
    open,
    toast,
  }) => {
    platform.state.settings.business.ConsignmentPicRealtime = '1';
    await open('/dev/widgets/photos', { hasSettings: true });
    await watchCamera(page, device);
    await page.getByText('bank card').click();
    await expect(page.getByRole('dialog').getByRole('button')).toHaveText(['拍照', '取消']);
    await button(page, '拍照').click();
    await expect(toast).toContainText('请检查相机或相册权限');
    await expect(page.getByRole('dialog')).toBeHidden();
    await expect(page.locator('input[type=file]')).toHaveCount(0);
  });
}

test('a portrait from the camera goes on to be cut', async ({ page }) => {
  await page.getByText('portrait').click();
  await takePhoto(page);
  await button(page, '确定').click();
  await expect(page.getByTestId('portrait')).toBeVisible();
});
