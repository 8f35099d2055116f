import { readdirSync } from 'node:fs';
import type { Page } from '@playwright/test';
import type { Platform } from '../../server';
import { drivers } from '../client';
import { addPhoto, choose } from '../files';
import { expect, test } from '../fixtures';
import { hold } from '../network';
import { field } from '../steps';

const submit = (page: Page) => page.getByRole('button', { name: '提交认证' });

test.beforeEach(({ platform }) => {
  const contract = { contract: '挂靠协议' };
  platform.state.fieldChoices.attachments = { driver: contract, ship: contract };
});

async function attachContract(page: Page) {
  await page.getByRole('button', { name: '挂靠协议', exact: true }).click();
  await choose(page.getByText('从文件选择'), {
    name: '协议.pdf',
    mimeType: 'application/pdf',
    buffer: Buffer.from('%PDF-1.4'),
  });
  await expect(page.getByRole('button', { name: '删除 挂靠协议' })).toBeAttached();
}

function refuse(platform: Platform, faults: Record<string, string>) {
  const validationErrors = Object.entries(faults).map(([member, errorMessage]) => ({
    memberNames: [member],
    errorMessage,
  }));
  platform.state.switches.add({
    path: 'GetLoginArea',
    answer: { status: 400, json: { success: false, error: { validationErrors } } },
  });
}

test('every configuration is listed, and drawn without a complaint', async ({ page, open }) => {
  test.slow();
  const complaints: string[] = [];
  page.on('console', (line) => line.text().includes('[crash report]') && complaints.push(line.text()));
  await open('/dev/forms', { as: drivers.certified });
  for (const file of readdirSync('src/model/forms')) {
    await page.getByRole('button', { name: `forms/${file.replace('.json', '')}` }).click();
    await expect(page.getByRole('textbox').last()).toBeVisible();
    await page.getByRole('button', { name: '返回' }).last().click();
  }
  expect(complaints).toEqual([]);
});

test('what is chosen and uploaded comes back to its row', async ({ page, open, toast }) => {
  await open('/dev/forms/DriverAuthFormConfig', { as: drivers.certified });
  for (const [row, last] of [
    ['准驾车型', 'C1'],
    ['身份证有效期自', /\d{4}-05-20/],
  ] as const) {
    const opener = page.getByRole('button', { name: new RegExp(`^${row} `) });
    const before = await opener.innerText();
    await opener.click();
    await page.getByRole('spinbutton').first().press('End');
    await page.getByRole('dialog').getByRole('button', { name: '确定' }).click();
    await expect(opener).not.toHaveText(before);
    await expect(opener).toHaveText(last);
  }
  await attachContract(page);
  await submit(page).click();
  await expect(toast).toContainText('提交成功');
});

test('a form waits for a photo that is on its way, unless the driver gives it up', async ({ page, open, toast }) => {
  await open('/dev/forms/VesselAuthFormConfig', { as: drivers.certified });
  await attachContract(page);
  const front = await hold(page, 'UploadFile');
  await addPhoto(page.getByRole('button', { name: '证件正面', exact: true }));
  await front.started;
  await hold(page, 'UploadFile');
  await addPhoto(page.getByRole('button', { name: '证件反面', exact: true }));
  await expect(page.getByRole('progressbar', { name: '正在上传' })).toHaveCount(2);
  await submit(page).click();
  await expect(toast).toContainText('照片正在上传');

  await page.getByRole('button', { name: '删除 证件反面' }).click();
  await front.arrive();
  await expect(page.getByRole('progressbar', { name: '正在上传' })).toHaveCount(0);
  await submit(page).click();
  await expect(toast).toContainText('提交成功');
});

test('a check leads to the first row at fault, and to no other', async ({ page, open }) => {
  await open('/dev/forms/DriverAuthFormConfig', { as: drivers.certified });
  await attachContract(page);
  await field(page, '身份证号').fill('370102');
  await field(page, '驾驶证发证机关').fill('');
  await submit(page).click();
  await expect(page.getByRole('alert').filter({ hasText: '输入错误' })).toHaveText('身份证号码输入错误');
  await expect(field(page, '身份证号')).toBeFocused();
  await expect(field(page, '身份证号')).toBeInViewport();
  await expect(page.getByText('请输入驾驶证发证机关')).toBeHidden();
});

test('a failed check does not pull the driver out of the input that he has turned to', async ({ page, open }) => {
  await page.clock.install();
  await open('/dev/forms/DriverAuthFormConfig', { as: drivers.certified });
  await attachContract(page);
  await field(page, '身份证号').fill('370102');
  await submit(page).click();
  await field(page, '驾驶证发证机关').focus();
  await page.clock.runFor(1000);
  await expect(field(page, '驾驶证发证机关')).toBeFocused();
});

test("the server's errors land on their rows, and the form scrolls there once", async ({ page, open, platform }) => {
  await open('/dev/forms/DriverAuthFormConfig', { as: drivers.certified });
  await attachContract(page);
  await field(page, '驾驶证发证机关').scrollIntoViewIfNeeded();
  refuse(platform, { IdNo: 'IdNo已被使用', CertificationAuthority: 'CertificationAuthority无法核实' });
  await submit(page).click();
  const first = page.getByText('身份证号已被使用');
  const second = page.getByText('驾驶证发证机关无法核实');
  await expect(first).toBeInViewport();
  await expect(second).toBeAttached();

  await field(page, '驾驶证发证机关').click();
  await page.keyboard.type('abc', { delay: 100 });
  await expect(second).toBeHidden();
  await expect(first).toBeAttached();
  await expect(field(page, '驾驶证发证机关')).toBeInViewport();
});

test('a refusal that fits no row is a message', async ({ page, open, platform, toast, loading }) => {
  await open('/dev/forms/ModifyPwdFormConfig');
  await field(page, '确认新密码').fill('secret');
  refuse(platform, { Password: '密码太简单' });
  await page.getByRole('button', { name: '确定' }).click();
  await expect(toast).toContainText('密码太简单');
  await expect(loading).toBeHidden();
  await expect(field(page, '确认新密码')).toHaveValue('secret');
});
