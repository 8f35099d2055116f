/** What every form does, on the one with the most rows. */
import type { Page } from '@playwright/test';
import { changeFieldSettings } from '../../server/certification/fieldSettings';
import { changePapers, driverOf, drivers } from '../client';
import { addPhoto, choose, slowDrawing } from '../files';
import { expect, type Fixtures, test } from '../fixtures';
import { compose } from '../keyboard';
import { hold } from '../network';
import { button, dialog, field, mineTab, press, row } from '../steps';

const FILE_NUMBER = '驾驶证档案编号';
const AUTHORITY = '驾驶证发证机关';

const submit = (page: Page) => press(page, '重新提交认证');

/** His papers are under review: filled in, and still his to change. */
test.beforeEach(({ platform }) => {
  changePapers(platform, drivers.certified, {
    auditState: 'auditing',
    fileNumber: '370100123456',
    certificationAuthority: '济南市公安局',
  });
  changeFieldSettings(platform.state, { require: ['FileNumber', 'CertificationAuthority', 'DriverLicenseEndTime'] });
});

async function openForm(page: Page, open: Fixtures['open']) {
  await open('/', { as: drivers.certified });
  await mineTab(page).click();
  await row(page, '司机认证').click();
  await expect(field(page, AUTHORITY)).toBeAttached();
}

test('what is chosen and uploaded comes back to its row, and is sent', async ({ page, open, platform, toast }) => {
  changeFieldSettings(platform.state, { attachments: { driver: { contract: '挂靠协议' } } });
  await openForm(page, open);
  for (const [label, last] of [
    ['准驾车型', 'C1'],
    ['驾驶证有效期限', /2\d{3}-/],
  ] as const) {
    const opener = row(page, label);
    const before = await opener.innerText();
    await opener.click();
    await page.getByRole('spinbutton').first().press('End');
    await dialog(page).getByRole('button', { name: '确定' }).click();
    await expect(opener).not.toHaveText(before);
    await expect(opener).toHaveText(last);
  }
  await button(page, '挂靠协议').click();
  await choose(page.getByText('从文件选择'), {
    name: '协议.pdf',
    mimeType: 'application/pdf',
    buffer: Buffer.from('%PDF-1.4'),
  });
  await expect(button(page, '删除 挂靠协议')).toBeAttached();
  await submit(page);
  await button(page, '确定').click();
  await expect(toast).toContainText('已提交审核');
  const { papers } = driverOf(platform, drivers.certified);
  expect(papers).toMatchObject({ drivinglicenceType: 'C1', customAttachment: [{ name: 'contract' }] });
});

test('a form waits for a photo that is on its way or has failed, unless the driver gives it up', async ({
  page,
  open,
  platform,
  toast,
}) => {
  changePapers(platform, drivers.certified, { idNoAndDriverURL: '', driverPhotoURL: '' });
  changeFieldSettings(platform.state, { require: ['HoldIdCardPhoto', 'DriverPhoto'] });
  await openForm(page, open);
  const card = await hold(page, 'UploadFile');
  await addPhoto(button(page, '手持身份证照（上半身）'));
  await card.started;
  const finishDrawing = await slowDrawing(page);
  await addPhoto(button(page, '司机照片'));
  await expect(page.getByRole('progressbar', { name: '正在上传' })).toHaveCount(2);
  await submit(page);
  await expect(toast).toContainText('照片正在上传');

  await button(page, '删除 司机照片').click();
  await finishDrawing();
  await card.arrive();
  await expect(page.getByRole('progressbar', { name: '正在上传' })).toHaveCount(0);
  await submit(page);
  await expect(toast).toContainText('请上传司机照片');
  platform.state.switches.add({ path: 'UploadFile', answer: 500, once: true });
  await addPhoto(button(page, '司机照片'));
  await expect(page.getByText('上传失败，点击重试')).toBeVisible();
  await submit(page);
  await expect(toast).toContainText('有图片上传失败');
  await button(page, '司机照片').click();
  await expect(button(page, '删除 司机照片')).toBeVisible();
  await submit(page);
  await button(page, '确定').click();
  await expect(toast).toContainText('已提交审核');
});

test('what a Chinese keyboard composes is written once, and sent without its thin blanks', async ({
  page,
  open,
  platform,
  toast,
}) => {
  await openForm(page, open);
  await field(page, FILE_NUMBER).fill('档案编号：３７０１');
  await compose(page, 'lz\u2006z', 'lz\u2006z');
  await expect(field(page, FILE_NUMBER)).toHaveValue('档案编号：３７０１lz\u2006z');
  await field(page, AUTHORITY).fill('济南市');
  await expect(field(page, FILE_NUMBER)).toHaveValue('3701lzz');
  await compose(page, 'gong\u2006an', '公安局');
  await submit(page);
  await button(page, '确定').click();
  await expect(toast).toContainText('已提交审核');
  const { papers } = driverOf(platform, drivers.certified);
  expect(papers).toMatchObject({ fileNumber: '3701lzz', certificationAuthority: '济南市公安局' });
});

test('nothing can be changed while the form is being submitted', async ({ page, open }) => {
  await openForm(page, open);
  const submission = await hold(page, 'SubmitDriver');
  await submit(page);
  await button(page, '确定').click();
  await submission.started;
  await expect(field(page, AUTHORITY)).toHaveCSS('pointer-events', 'none');
  await field(page, AUTHORITY).focus();
  await expect(field(page, AUTHORITY)).not.toBeFocused();
  await submission.fail();
  await expect(field(page, AUTHORITY)).toHaveCSS('pointer-events', 'auto');
});

test('a check leads to the first row at fault, and to no other', async ({ page, open }) => {
  await openForm(page, open);
  await field(page, FILE_NUMBER).fill('3');
  await field(page, AUTHORITY).fill('');
  await submit(page);
  await expect(page.getByRole('alert')).toHaveText([`${FILE_NUMBER}输入错误`]);
  await expect(field(page, FILE_NUMBER)).toBeFocused();
  await expect(field(page, FILE_NUMBER)).toBeInViewport();
});

test('a failed check does not pull the driver out of the input that he has turned to', async ({ page, open }) => {
  await page.clock.install();
  await openForm(page, open);
  await field(page, FILE_NUMBER).fill('3');
  await submit(page);
  await field(page, AUTHORITY).focus();
  await page.clock.runFor(1000);
  await expect(field(page, AUTHORITY)).toBeFocused();
});

test("the server's errors land on their rows, and the form scrolls there once", async ({ page, open, platform }) => {
  await openForm(page, open);
  await field(page, AUTHORITY).scrollIntoViewIfNeeded();
  const validationErrors = [
    { memberNames: ['FileNumber'], errorMessage: 'FileNumber已被使用' },
    { memberNames: ['CertificationAuthority'], errorMessage: 'CertificationAuthority无法核实' },
  ];
  const answer = { status: 400, json: { success: false, error: { validationErrors } } } as const;
  platform.state.switches.add({ path: 'SubmitDriver', answer });
  await submit(page);
  await button(page, '确定').click();
  const first = page.getByText(`${FILE_NUMBER}已被使用`);
  const second = page.getByText(`${AUTHORITY}无法核实`);
  await expect(first).toBeInViewport();
  await expect(second).toBeAttached();

  await field(page, AUTHORITY).click();
  await page.keyboard.type('abc', { delay: 100 });
  await expect(second).toBeHidden();
  await expect(first).toBeAttached();
  await expect(field(page, AUTHORITY)).toBeInViewport();
});
