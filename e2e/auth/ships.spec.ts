import type { Page } from '@playwright/test';
import { audit } from '../../server/certification/audit';
import { changeFieldSettings } from '../../server/certification/fieldSettings';
import { daysFromNow } from '../../server/dates';
import { found } from '../../server/refusal';
import { driverOf, drivers } from '../client';
import { addPhoto, choose } from '../files';
import { expect, test } from '../fixtures';
import { publish } from '../goods/planSteps';
import { hold, loseAnswer } from '../network';
import { button, dialog, field, mineTab, press, row } from '../steps';
import { turnDownTo } from '../wheels';

async function openForm(page: Page, name: string) {
  await mineTab(page).click();
  await page.clock.fastForward(2000);
  await row(page, name).click();
}

async function pick(page: Page, label: string, choice?: string, column = label) {
  await page.clock.fastForward(2000);
  // A tap on the label opens the row, too.
  await page.getByText(label, { exact: true }).click();
  if (choice) await turnDownTo(page, column, choice);
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
}

const nextYear = `${new Date().getFullYear() + 1}年`;

test.beforeEach(({ page }) => page.clock.install());

test('a newcomer becomes a ship owner from the photos of his identity card', async ({
  page,
  open,
  platform,
  toast,
}) => {
  const owner = driverOf(platform, drivers.newcomer);
  await open('/', { as: owner.phone });
  await openForm(page, '船东认证');
  await press(page, '提交认证');
  await expect(toast).toContainText('请上传驾驶员身份证（人像面）');
  await addPhoto(button(page, '身份证（人像面）'));
  await expect(field(page, '真实姓名')).toHaveValue('陈小龙');
  await addPhoto(button(page, '身份证（国徽面）'));
  await expect(row(page, '身份证有效期限至')).toContainText('2038-03-20');
  await pick(page, '性别', '男');
  await field(page, '证书编号').fill('JS 3205 820477');

  await row(page, '职务资格').click();
  await expect(toast).toContainText('请选择证书类别');
  await pick(page, '证书类别', '一类');
  await pick(page, '职务资格', '大副');
  await pick(page, '证书类别', '二类');
  await expect(row(page, '职务资格')).toContainText('请选择职务资格');
  await pick(page, '职务资格', '轮机员');
  await pick(page, '证书截止日期', nextYear, '年');

  await press(page, '提交认证');
  await expect(page.getByText('请核查司机姓名【陈小龙】身份证号【370112198803154517】是否正确。')).toBeVisible();
  await press(page, '修改');
  await press(page, '提交认证');
  await press(page, '确定');
  await expect(row(page, '船东认证')).toContainText('认证中');
  await expect(row(page, '司机认证')).toBeHidden();
  expect(platform.state.requestsTo('SubmitShipOwner')).toHaveLength(1);
  expect(owner.shipOwner).toMatchObject({ sex: 'male', certificateType: '二', jobCategoryName: '轮机员' });

  await openForm(page, '船东认证');
  await expect(field(page, '证书编号')).toHaveValue('JS3205820477');
  await expect(field(page, '真实姓名')).toHaveCount(0);
  await expect(button(page, '重新提交认证')).toBeVisible();
  // The client's clock has gone on by minutes, so it may have given up its connection to the hub.
  await platform.hub.connected(owner.phone);
  audit(platform.state, owner.phone, 'shipOwner', 'audited');
  await expect(button(page, '重新提交认证')).toBeHidden();
  await expect(page.getByRole('textbox')).toHaveCount(0);
});

test('a refused ship owner sends a new card: his name stays, and only the last photo counts', async ({
  page,
  open,
  platform,
  toast,
}) => {
  const { state } = platform;
  const owner = driverOf(platform, drivers.shipOwner);
  audit(state, owner.phone, 'shipOwner', 'auditReject', '身份证反光');
  await open('/', { as: owner.phone });
  await openForm(page, '船东认证');
  await expect(page.getByText('拒绝原因：身份证反光')).toBeVisible();
  await platform.hub.connected(owner.phone);
  audit(state, owner.phone, 'shipOwner', 'auditRepulse', '身份证模糊');
  await expect(page.getByText('拒绝原因：身份证模糊')).toBeVisible();
  const retake = async (caption: string) => {
    await press(page, `删除 ${caption}`);
    await addPhoto(button(page, caption));
  };
  state.readings.idCardFace = { name: '周长汪' };
  await retake('身份证（人像面）');
  await expect.poll(() => state.requestsTo('IdCardOcrByUrl')[0]?.status).toBe(200);

  const late = await hold(page, 'IdCardOcrByUrl');
  await retake('身份证（国徽面）');
  await late.started;
  state.readings.idCardBack = { valid_from: '2040.01.01' };
  await retake('身份证（国徽面）');
  await expect(row(page, '身份证有效期自')).toContainText('2040-01-01');
  state.readings.idCardBack = {};
  await late.arrive();
  await press(page, '重新提交认证');
  await expect(toast).toContainText('身份证截止时间必须大于开始时间');

  await retake('身份证（国徽面）');
  await expect(row(page, '身份证有效期自')).toContainText('2018-03-20');
  await press(page, '重新提交认证');
  await press(page, '确定');
  await expect(toast).toContainText('已提交审核');
  expect(owner.shipOwner).toMatchObject({ auditState: 'auditing', name: '周长江', idCardStrTime: '2018-03-20' });
});

test('a ship owner whose papers keep him from a grab renews them in his own form', async ({ page, open, platform }) => {
  const owner = driverOf(platform, drivers.shipOwner);
  Object.assign(found(owner.shipOwner ?? undefined), { qianFaEndDate: daysFromNow(-1) });
  platform.state.settings.business.DriverExpired = '0';
  await open(publish(platform, { vehiclesType: 'cargoVessel' }).link, { as: owner.phone, hasSettings: true });
  await press(page, '抢单');
  await expect(dialog(page)).toContainText('船员证书已过期');
  await dialog(page).getByRole('button').click();
  await expect(row(page, '证书截止日期')).toContainText('已过期');
  await pick(page, '证书截止日期', nextYear, '年');
  await press(page, '重新提交认证');
  await press(page, '确定');
  await expect.poll(() => owner.shipOwner?.auditState).toBe('auditing');
});

test('a vessel is handed in once, though the answer is lost; later it is updated', async ({
  page,
  open,
  platform,
  toast,
}) => {
  const owner = driverOf(platform, drivers.shipOwner);
  driverOf(platform, drivers.newcomer).ship = owner.ship;
  owner.ship = null;
  await open('/', { as: owner.phone });
  await openForm(page, '船舶认证');
  await addPhoto(button(page, '船检证书首页图片'));
  await addPhoto(button(page, '船检主要项目页图片'));
  await field(page, '船舶编号').fill('20215530187');
  await field(page, '船舶名称').fill('鲁济宁货2866');
  await field(page, '船舶识别号IMO').fill('CN 2021 5530187');
  await field(page, 'MMSI(第三方ID)').fill('413 826 157');
  await pick(page, '船舶类型', '干散货船');
  await pick(page, '证书有效期至');
  for (const load of ['0', '10000.5', '两千']) {
    await page.clock.fastForward(5000);
    await field(page, '载重量').click();
    await expect(toast).toBeHidden();
    await field(page, '载重量').fill(load);
    await press(page, '提交认证');
    await expect(toast).toContainText('请输入正确船舶载重(0吨<重量<=10000吨)');
  }
  await field(page, '载重量').fill('1860.5');
  await press(page, '提交认证');
  await expect(page.getByText('MMSI(第三方ID)已被其他船舶使用')).toBeVisible();

  await field(page, 'MMSI(第三方ID)').fill('413790422');
  await loseAnswer(page, 'SubmitShip');
  await press(page, '提交认证');
  await expect(row(page, '船舶认证')).toContainText('认证中');

  await openForm(page, '船舶认证');
  await expect(page.getByText('413790422')).toBeVisible();
  await expect(field(page, 'MMSI(第三方ID)')).toHaveCount(0);
  await field(page, '船舶名称').fill('鲁济宁货2868');
  await platform.hub.connected(owner.phone);
  audit(platform.state, owner.phone, 'vessel', 'auditReject', '船名与证书不符');
  await expect(page.getByText('拒绝原因：船名与证书不符')).toBeVisible();
  await press(page, '重新提交认证');
  await expect(row(page, '船舶认证')).toContainText('认证中');
  expect(owner.ship).toMatchObject({ shipName: '鲁济宁货2868', loadCapacity: 1860.5, tripartiteId: '413790422' });
});

test('a vessel that was approved while its owner corrects it shows how it stands', async ({ page, open, platform }) => {
  const ship = found(driverOf(platform, drivers.shipOwner).ship ?? undefined);
  ship.auditState = 'auditReject';
  await open('/', { as: drivers.shipOwner });
  await openForm(page, '船舶认证');
  await field(page, '船舶名称').fill('鲁济宁货1');
  Object.assign(ship, { auditState: 'audited', shipName: '鲁济宁货2' });
  await press(page, '重新提交认证');
  await expect(page.getByText('鲁济宁货2')).toBeVisible();
  await expect(field(page, '船舶名称')).toHaveCount(0);
});

test('the operator changes a form while it is open, and nothing that was entered is lost', async ({
  page,
  open,
  platform,
  toast,
}) => {
  const { state } = platform;
  const owner = driverOf(platform, drivers.shipOwner);
  audit(state, owner.phone, 'vessel', 'auditRepulse', '照片模糊');
  await open('/', { as: owner.phone });
  await openForm(page, '船舶认证');
  await expect(page.getByText('拒绝原因：照片模糊')).toBeVisible();
  await field(page, '船舶名称').fill('苏张货1689');
  await platform.hub.connected(owner.phone);
  changeFieldSettings(state, { require: ['RecordingNumber'], attachments: { ship: { permit: '营运证' } } });
  await field(page, '船检登记号').fill('2018210457');
  await press(page, '重新提交认证');
  await expect(toast).toContainText('请上传营运证');
  await button(page, '营运证').click();
  await choose(page.getByText('从文件选择'), {
    name: '营运证.pdf',
    mimeType: 'application/pdf',
    buffer: Buffer.from('%PDF-1.4'),
  });
  await expect(button(page, '删除 营运证')).toBeVisible();

  const operator = await page.context().newPage();
  await operator.goto('/dev');
  await operator.locator('#attachments [name=form]').selectOption('ship');
  await button(operator, 'Ask for it').click();
  await expect(button(page, '删除 营运证')).toBeHidden();
  await operator.locator('#fields [name=field]').selectOption('RecordingNumber');
  await button(operator, 'Drop').click();
  await expect(field(page, '船检登记号')).toBeHidden();
  await press(page, '重新提交认证');
  await expect(row(page, '船舶认证')).toContainText('认证中');
  expect(owner.ship).toMatchObject({
    shipName: '苏张货1689',
    sealingEquipmentType: 'rainCloth',
    customAttachment: [{ name: 'permit', fileName: '营运证.pdf' }],
  });
});
