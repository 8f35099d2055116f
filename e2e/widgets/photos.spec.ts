import { decode } from 'jpeg-js';
import { drivers } from '../client';
import { choose, hugePhoto, photo } from '../files';
import { dragFinger } from '../finger';
import { expect, test } from '../fixtures';

const path = 'UploadFile';

test.beforeEach(({ open }) => open('/dev/widgets/photos', { as: drivers.certified }));

test('a photo is made small, uploaded, enlarged and deleted', async ({ page, platform }) => {
  const { files, switches } = platform.state;
  const box = page.getByRole('button', { name: '身份证人像面', exact: true });
  switches.add({ path, wait: 800 });
  await box.click();
  await choose(page.getByText('选择照片'), photo());
  await expect(page.getByRole('progressbar', { name: '正在上传...' })).toHaveText('99%');
  await expect(page.getByTestId('reported')).toHaveText(/^"[\w-]+"$/);
  const id = JSON.parse(await page.getByTestId('reported').innerText());
  expect(decode(files.get(id)?.bytes ?? new Uint8Array())).toMatchObject({ width: 400, height: 1000 });

  await box.click();
  await expect(page.getByRole('dialog').locator('img')).toHaveAttribute('src', new RegExp(`Id=${id}$`));
  await page.touchscreen.tap(100, 300);
  await expect(page.getByRole('dialog')).toBeHidden();

  await page.getByRole('button', { name: '删除' }).click();
  await expect(page.getByTestId('reported')).toHaveText('""');
  expect(files.has(id)).toBe(false);
});

test('a huge photo becomes small and stands upright', async ({ page, platform }) => {
  test.slow();
  const file = await hugePhoto(page);
  await page.getByRole('button', { name: '身份证人像面', exact: true }).click();
  await choose(page.getByText('选择照片'), file);
  await expect(page.getByTestId('reported')).toHaveText(/^"[\w-]+"$/, { timeout: 40_000 });
  const [stored] = [...platform.state.files.values()].slice(-1);
  const { width, height, data } = decode(stored?.bytes ?? new Uint8Array());
  const isRedAtTheTop = (data[0] ?? 0) > 200;
  expect({ width, height, isRedAtTheTop }).toEqual({ width: 667, height: 1000, isRedAtTheTop: true });
});

test('a refused photo gives no id, and can be sent again', async ({ page, platform, toast }) => {
  platform.state.switches.add({ path, answer: 400, wait: 400, once: true });
  await page.getByRole('button', { name: '身份证人像面', exact: true }).click();
  await choose(page.getByText('选择照片'), photo());
  await expect(toast).toContainText('提交的内容有误');
  await expect(page.getByTestId('reported')).toBeEmpty();
  await page.getByText('上传失败，点击重试').click();
  await expect(page.getByTestId('reported')).toHaveText(/^"[\w-]+"$/);
});

test('a file that is no picture is not uploaded', async ({ page, platform, toast }) => {
  await page.getByRole('button', { name: '身份证人像面', exact: true }).click();
  await choose(page.getByText('选择照片'), { ...photo(1, 2), buffer: Buffer.from('no picture') });
  await expect(toast).toContainText('图片解析异常，请直接拍照');
  await expect(page.getByText('照片无法读取，请直接拍照')).toBeVisible();
  await page.getByRole('button', { name: '删除' }).click();
  await expect(page.getByText('照片无法读取')).toBeHidden();
  expect(platform.state.requestsTo(path)).toEqual([]);
});

test('the end of a document upload leaves a later dialog open', async ({ page, platform, loading }) => {
  platform.state.switches.add({ path, wait: 1500 });
  await page.getByText('attachment', { exact: true }).click();
  await choose(page.getByText('从文件选择'), { name: '合同 1.pdf', mimeType: '', buffer: Buffer.from('%PDF-1.4') });
  await expect(loading).toContainText('正在上传... 99%');
  await page.getByText('portrait').click();
  await expect(page.getByTestId('reported')).toHaveText(/^"[\w-]+"$/);
  await expect(page.getByRole('dialog')).toContainText('从相册选择');
  expect([...platform.state.files.values()].at(-1)?.type).toBe('application/pdf');
});

test('a portrait is the square that the driver has moved into the frame', async ({ page }) => {
  await page.getByText('portrait').click();
  await choose(page.getByText('从相册选择'), photo());
  await dragFinger(page.getByRole('dialog', { name: '裁剪照片' }), -300, { rest: 100 });
  await page.getByRole('button', { name: '确定' }).click();
  const bytes = await page
    .getByTestId('portrait')
    .locator('img')
    .evaluate(async ({ src }: HTMLImageElement) => [...new Uint8Array(await (await fetch(src)).arrayBuffer())]);
  const { width, height, data } = decode(Buffer.from(bytes));
  expect({ width, height, isBlueAtTheTop: (data[2] ?? 0) > 200 }).toEqual({
    width: 400,
    height: 400,
    isBlueAtTheTop: true,
  });
  await expect(page.getByRole('dialog')).toBeHidden();
});
