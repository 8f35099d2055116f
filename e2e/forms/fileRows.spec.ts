import type { Locator, Page } from '@playwright/test';
import { drivers } from '../client';
import { addPhoto, choose } from '../files';
import { expect, test } from '../fixtures';
import { hold } from '../network';
import { goBack, pressUntil } from '../steps';

const sample = (page: Page, name: string) => page.getByRole('group', { name, exact: true });
const button = (within: Locator, name: string) => within.getByRole('button', { name, exact: true });
const reported = (within: Locator) =>
  expect.poll(async () => JSON.parse(await within.getByTestId('reported').innerText()));
const wordFile = (name: string, bytes = 20) => ({
  name,
  mimeType: 'application/msword',
  buffer: Buffer.alloc(bytes, 1),
});

test.beforeEach(({ open }) => open('/dev/widgets/file-rows', { as: drivers.certified }));

test('an upload survives a redraw, and one that fails is sent again with a tap', async ({ page, platform, toast }) => {
  const task = sample(page, 'task');
  const first = await hold(page, 'UploadFile');
  await addPhoto(button(task, '添加照片'));
  await first.started;
  const second = await hold(page, 'UploadFile');
  await addPhoto(button(task, '添加照片'));
  await expect(task.getByRole('progressbar')).toHaveCount(2);
  await expect(button(task, '添加照片')).toBeHidden();

  await button(task, '删除 图片 1').dblclick();
  await reported(task).toEqual([]);
  await expect(task.getByRole('progressbar')).toHaveCount(2);

  await second.arrive();
  await reported(task).toHaveLength(1);
  await first.fail();
  await expect(toast).toContainText('上传失败，请稍后再试');
  await expect(task.getByRole('progressbar')).toBeHidden();
  await reported(task).toEqual([[...platform.state.files.keys()].at(-1)]);
  await expect(task.getByText('上传失败，点击重试')).toBeVisible();
  await button(task, '图片 2').click();
  await reported(task).toHaveLength(2);
});

test('a photo that did not load is asked for again with a tap', async ({ page }) => {
  const task = sample(page, 'task');
  await page.route(/GetFile/, (route) => route.abort());
  await page.reload();
  await expect(task.getByText('加载失败，点击重试')).toBeVisible();
  await page.unroute(/GetFile/);
  await Promise.all([page.waitForResponse(/GetFile/), button(task, '图片 1').click()]);
  await expect(task.getByText('加载失败，点击重试')).toBeHidden();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test("a long press on a photo finds no picture whose address, and with it the driver's login, could be sent on", async ({
  page,
}) => {
  const photo = button(sample(page, 'task'), '图片 1');
  await expect(photo.locator('img')).toHaveAttribute('src', /token=/);
  const pressed = await photo.evaluate((tile) => {
    const { x, y, width, height } = tile.getBoundingClientRect();
    return document.elementsFromPoint(x + width / 2, y + height / 2).map(({ tagName }) => tagName);
  });
  expect(pressed).toContain('DIV');
  expect(pressed).not.toContain('IMG');
});

async function sendAgain(form: Locator, name: string) {
  const failure = form.getByText('上传失败，点击重试');
  await expect(failure).toBeVisible();
  await pressUntil(button(form, name), failure, 'hidden');
}

test('a certificate that is refused is sent again with a tap, read and deleted', async ({ page, platform, toast }) => {
  const { files, switches } = platform.state;
  const form = sample(page, 'certificates');
  switches.add({ path: 'UploadFile', answer: 400, once: true });
  await addPhoto(button(form, '身份证正面'));
  await expect(toast).toContainText('上传失败，请稍后再试');
  await reported(form).toHaveProperty('ids', {});

  const reading = await hold(page, 'IdCardOcrByUrl');
  await sendAgain(form, '身份证正面');
  await expect(form.getByText('识别中...')).toBeVisible();
  const id = [...files.keys()].at(-1) ?? '';
  await button(form, '切换卡证').click();
  await expect(button(form, '切换本证')).toBeVisible();
  await expect(form.getByText('识别中...')).toBeVisible();
  await reading.arrive();
  await reported(form).toMatchObject({ ids: { idCard: id }, read: ['IDCardFront', { name: '张建国' }] });
  await expect(form.getByText('识别中...')).toBeHidden();

  await button(form, '删除 身份证正面').click();
  await reported(form).toHaveProperty('ids', { idCard: '' });
  await expect.poll(() => files.has(id)).toBe(false);
});

test('a photo that is deleted on its way is broken off in silence', async ({ page, platform, toast, loading }) => {
  const form = sample(page, 'certificates');
  platform.state.switches.add({ path: 'UploadFile', answer: 'nothing' });
  await addPhoto(button(form, '身份证正面'));
  await expect.poll(() => platform.state.requestsTo('UploadFile')).toHaveLength(1);
  const brokenOff = page.waitForEvent('requestfailed', (request) => request.url().endsWith('UploadFile'));
  await button(form, '删除 身份证正面').click();
  await brokenOff;
  await expect(loading).toBeHidden();
  expect(await toast.count()).toBe(0);
});

test('what is read from a photo that was deleted meanwhile goes nowhere', async ({ page }) => {
  const form = sample(page, 'certificates');
  const reading = await hold(page, 'IdCardOcrByUrl');
  await addPhoto(button(form, '身份证正面'));
  await reading.started;
  // Holds back the deletion of the file: without the file the platform would read nothing.
  await hold(page, 'DeleteDiskFile');
  await button(form, '删除 身份证正面').click();
  await reported(form).toHaveProperty('ids', { idCard: '' });
  await reading.arrive();

  // Some drawings later, so that the answer has been dealt with.
  await button(form, '切换卡证').click();
  await expect(button(form, '切换本证')).toBeVisible();
  await reported(form).not.toHaveProperty('read');
});

test('a licence with the plate of an audited vehicle gives that vehicle in place of its fields', async ({
  page,
  platform,
}) => {
  platform.state.settings.photographedVehicle = 'known';
  const form = sample(page, 'certificates');
  await addPhoto(button(form, '行驶证主页'));
  await reported(form).toHaveProperty('read', 'car-鲁A8K356');
});

test('a custom attachment goes to the entry of its name, whatever the stored order, also at a second try', async ({
  page,
  platform,
}) => {
  const form = sample(page, 'certificates');
  platform.state.switches.add({ path: 'UploadFile', answer: 500, once: true });
  await button(form, '挂靠协议').click();
  await choose(page.getByText('从文件选择'), wordFile('协议.doc'));
  await sendAgain(form, '挂靠协议');
  await reported(form).toMatchObject({
    attachments: [
      { name: 'contract', fileName: '协议.doc', values: expect.stringMatching(/^[\w-]{36}$/) },
      { name: 'insurance', fileName: '保险单.PDF', values: 'pdf-contract' },
    ],
  });

  platform.state.settings.pdfCharset = 'utf-8';
  await button(form, '保险单').click();
  const viewer = page.getByRole('dialog', { name: '文档查看' });
  await expect(viewer.locator('iframe').contentFrame().locator('canvas').first()).toBeVisible();
  await goBack(page);
  await expect(viewer).toBeHidden();
});

test('the upload row sends a document, hands out a copy without the token, and is cleared', async ({
  page,
  platform,
}) => {
  const row = sample(page, 'UploadFileRow');
  const upload = await hold(page, 'UploadFile');
  await choose(button(row, '上传附件'), wordFile('财产险 1.doc'));
  await upload.started;
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog', { name: '正在上传...' })).toBeVisible();
  await upload.arrive();
  await reported(row).toHaveProperty('propertyEnclosureName', '财产险 1.doc');
  await reported(row).toHaveProperty('propertyEnclosure', [...platform.state.files.keys()].at(-1));

  const [download] = await Promise.all([page.waitForEvent('download'), button(row, '财产险 1.doc').click()]);
  expect(download.url()).toMatch(/^blob:/);
  expect(download.suggestedFilename()).toBe('文档查看.doc');

  await button(row, '删除 财产险 1.doc').click();
  await reported(row).toEqual({ propertyEnclosureName: '', propertyEnclosure: '' });
  await expect(button(row, '上传附件')).toBeVisible();
});

for (const [opener, isOffline, message] of [
  ['a picture', false, '不支持的文档类型！'],
  ['a missing file', false, '文档下载失败，请稍后重试！'],
  ['a picture', true, '错误信息'],
] as const) {
  test(`the document viewer says "${message}"`, async ({ page, toast, loading }) => {
    if (isOffline) await page.route(/GetFile/, (route) => route.abort());
    await page.getByText(opener).click();
    await expect(toast).toContainText(message);
    await expect(loading).toBeHidden();
  });
}
