import type { Page } from '@playwright/test';
import testIds from '@/model/testIds.json';
import { audit } from '../../server/certification/audit';
import { changeFieldSettings } from '../../server/certification/fieldSettings';
import { daysFromNow } from '../../server/dates';
import { found } from '../../server/refusal';
import { setChannel } from '../../server/wallet/channelSwitch';
import { changePapers, driverOf, drivers } from '../client';
import { addPhoto, choose, photo, photograph, slowDrawing } from '../files';
import { doubleTap } from '../finger';
import { expect, test } from '../fixtures';
import { cards } from '../goods/lists';
import { publish } from '../goods/planSteps';
import { navigate } from '../inside';
import { hold, loseAnswer } from '../network';
import {
  button,
  dialog,
  expectLoggedIn,
  field,
  follow,
  heading,
  logIn,
  loginScreen,
  mineTab,
  press,
  row,
  tab,
} from '../steps';
import { wheel } from '../wheels';

const ID_FACE = '驾驶员身份证（人像面）';
const PAPERS = [ID_FACE, '驾驶员身份证（国徽面）', '驾驶证主页', '驾驶证副页', '从业资格证'];

async function openForm(page: Page) {
  await mineTab(page).click();
  await row(page, '司机认证').click();
  await expect(button(page, ID_FACE)).toBeVisible();
}

async function submit(page: Page, text = '重新提交认证') {
  await press(page, text);
  await press(page, '确定');
}

test.beforeEach(({ page }) => page.clock.install());

test('a newcomer photographs his papers, is approved, and sees goods', async ({ page, open, platform, toast }) => {
  test.slow();
  const openGoods = async () => {
    await page.clock.fastForward(2000);
    await cards(page, 'goods').first().click();
  };
  await open('/', { as: drivers.newcomer });
  await tab(page, '找货').click();
  await openGoods();
  await press(page, '去认证');
  await press(page, '提交认证');
  await expect(toast).toContainText(`请上传${ID_FACE}`);

  await photograph(page, ...PAPERS);
  await expect(field(page, '真实姓名')).toHaveValue('陈小龙');
  await expect(row(page, '准驾车型')).toContainText('A2');
  await expect(row(page, '运营机构')).toContainText('山东鲁运物流有限公司');
  await field(page, '驾驶证发证机关').fill('济南市交警支队');
  await press(page, '提交认证');
  await expect(dialog(page)).toContainText('请核查司机姓名【陈小龙】身份证号【370112198803154517】是否正确。');
  await press(page, '确定');
  await expect(toast).toContainText('已提交审核');
  await openGoods();
  await expect(dialog(page)).toContainText('待认证通过后');
  await dialog(page).getByRole('button').click();
  const { papers } = driverOf(platform, drivers.newcomer);
  expect(papers).toMatchObject({ certificationAuthority: '济南市交警支队', parentOrgcode: '001001', sex: 'male' });
  expect(platform.state.files.has(papers?.workQualificationURL ?? '')).toBe(true);

  await mineTab(page).click();
  await expect(row(page, '司机认证')).toContainText('认证中');
  const operator = await page.context().newPage();
  await operator.goto('/dev');
  await operator.locator('#audit [name=phone]').selectOption(drivers.newcomer);
  await operator.getByRole('button', { name: 'Approve' }).click();
  await expect(row(page, '司机认证')).toContainText('已认证');
  await page.getByTestId(testIds.TestTabbar.receiptTab).click();
  await openGoods();
  await expect(page.getByRole('heading', { name: '计划详情' })).toBeVisible();
});

test('neither the tap that answers a refusal nor one press of 返回 costs a half-filled form', async ({
  page,
  open,
}) => {
  await open('/', { as: drivers.newcomer });
  await openForm(page);
  const refusal = page.getByTestId('refusal');
  const arrow = await button(page, '返回').boundingBox();
  await field(page, '真实姓名').fill('陈小龙 ');
  await press(page, '提交认证');
  await expect(refusal).toContainText(`请上传${ID_FACE}`);
  await doubleTap(page, { x: (arrow?.x ?? 0) + 20, y: (arrow?.y ?? 0) + 20 }, 200);
  await expect(refusal).toHaveCount(0);
  await expect(dialog(page)).toHaveCount(0);

  await press(page, '返回');
  await press(page, '继续填写');
  await expect(field(page, '真实姓名')).toHaveValue('陈小龙');
  await page.keyboard.press('Escape');
  await press(page, '离开');
  await openForm(page);
  await expect(field(page, '真实姓名')).toBeEmpty();
  await press(page, '返回');
  await expect(button(page, ID_FACE)).toHaveCount(0);
});

test('a browser asks before it lets a half-filled form go, and at nothing else', async ({ page, open }) => {
  const questions: string[] = [];
  page.on('dialog', (question) => {
    questions.push(question.type());
    void question.dismiss();
  });
  await open('/', { as: drivers.newcomer });
  await openForm(page);
  await page.reload();
  await openForm(page);
  await field(page, '真实姓名').fill('陈小龙');
  await navigate(page, 'push', 'CustomerServiceCenter');
  await button(page, '电话客服').click();
  await button(page, '拨打').click();
  await expect(dialog(page)).toHaveCount(0);
  expect(questions).toEqual([]);

  await page.evaluate(() => location.reload());
  await expect.poll(() => questions).toEqual(['beforeunload']);
  await press(page, '返回');
  await expect(field(page, '真实姓名')).toHaveValue('陈小龙');
});

test('a face check comes before the form, and goes with it', async ({ page, open, platform, toast }) => {
  platform.state.settings.driver.AuthFaceRecognitionForDriver = '1';
  await open('/', { as: drivers.newcomer });
  await mineTab(page).click();
  await row(page, '司机认证').click();
  await expect(page.locator('iframe')).toHaveAttribute('src', /\?token=[^&]+&appUrl=http%3A%2F%2F/);
  await page.frameLocator('iframe').getByRole('button', { name: '识别通过' }).click();
  await photograph(page, ...PAPERS);

  await field(page, '真实姓名').fill('陈'.repeat(21));
  await field(page, '身份证号').click();
  await expect(toast).toContainText('名字不能超过二十位');
  await expect(field(page, '真实姓名')).toBeEmpty();
  await field(page, '真实姓名').fill('陈小龙');
  await submit(page, '提交认证');
  await expect(row(page, '司机认证')).toContainText('认证中');
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('papers that were sent back are refused on a hidden row, corrected and sent again', async ({
  page,
  open,
  platform,
  toast,
}) => {
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  audit(platform.state, drivers.certified, 'driver', 'auditRepulse', '驾驶证');
  await press(page, '查看详情');
  await expect(page.getByText('认证打回原因：驾驶证已过期')).toBeVisible();
  await expect(field(page, '身份证号')).toHaveCount(0);

  const validationErrors = [
    { memberNames: ['FileNumber'], errorMessage: 'FileNumber不能为空' },
    { memberNames: ['Mobile'], errorMessage: '手机号未实名' },
  ];
  const answer = { status: 400, json: { success: false, error: { validationErrors } } } as const;
  platform.state.switches.add({ path: 'SubmitDriver', answer, once: true });
  await submit(page);
  await expect(page.getByText('驾驶证档案编号不能为空')).toBeInViewport();
  await expect(toast).toContainText('手机号未实名');

  await field(page, '驾驶证档案编号').fill('370100482916');
  await submit(page);
  await expect(toast).toContainText('已提交审核');
  expect(driverOf(platform, drivers.certified).papers).toMatchObject({
    auditState: 'auditing',
    fileNumber: '370100482916',
  });

  // The reminder was closed today, and comes all the same.
  audit(platform.state, drivers.certified, 'driver', 'auditRepulse', '');
  await expect(dialog(page)).toContainText('张建国您好，您的认证已被打回，请尽快更新相关证照信息。');
});

test('what was typed and photographed outlasts a lost network, a push and new settings', async ({
  page,
  open,
  platform,
  context,
}) => {
  await open('/', { as: drivers.newcomer });
  await openForm(page);
  await photograph(page, ID_FACE);
  await context.setOffline(true);
  await field(page, '驾驶证发证机关').fill('济南市');
  await page.clock.fastForward(2000);
  const reloaded = page.waitForResponse(/GetCurrentDriver/);
  await context.setOffline(false);
  await reloaded;
  await page.keyboard.type('交警');

  await platform.hub.connected(drivers.newcomer);
  platform.hub.push(drivers.newcomer, { method: 'Auth.Driver.GetDriverDetail' });
  changeFieldSettings(platform.state, { require: ['DrivingBacklicenceAddress'] });
  await expect(field(page, '身份住址')).toHaveValue(/工业北路/);
  await expect(field(page, '驾驶证发证机关')).toHaveValue('济南市交警');
  await expect(button(page, `删除 ${ID_FACE}`)).toBeVisible();
});

test('what the operator corrects while a driver is typing is not undone by what he then sends', async ({
  page,
  open,
  platform,
  toast,
}) => {
  changePapers(platform, drivers.certified, { auditState: 'auditing' });
  changeFieldSettings(platform.state, { require: ['DrivingBacklicenceAddress'] });
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await openForm(page);
  await field(page, '驾驶证发证机关').fill('济南市交警');
  changePapers(platform, drivers.certified, { address: '济南市历下区舜华路1号', timestamp: 'of the operator' });
  const reloaded = page.waitForResponse(/GetCurrentDriver/);
  platform.hub.push(drivers.certified, { method: 'Auth.Driver.GetDriverDetail' });
  await page.clock.runFor(1000);
  await reloaded;
  await submit(page);
  await expect(toast).toContainText('已提交审核');
  expect(driverOf(platform, drivers.certified).papers).toMatchObject({
    certificationAuthority: '济南市交警',
    address: '济南市历下区舜华路1号',
  });
});

test('a link to goods leads back to the half-filled form', async ({ page, open, platform }) => {
  const { link } = publish(platform);
  await open('/', { as: drivers.newcomer });
  await openForm(page);
  await field(page, '真实姓名').fill('陈小龙');
  await follow(page, link);
  await press(page, '去认证');
  await expect(field(page, '真实姓名')).toHaveValue('陈小龙');
  await press(page, '返回');
  await press(page, '离开');
  await expect(mineTab(page)).toBeVisible();
});

test('papers over which a token runs out are handed in after the login, but only by their driver', async ({
  page,
  open,
  platform,
  toast,
}) => {
  test.slow();
  driverOf(platform, drivers.certified).papers = null;
  const interrupt = async () => {
    // Another driver has logged in in another tab.
    await page.evaluate((phone) => localStorage.setItem('phone', phone), drivers.certified);
    // The papers must be the first to be refused. So the session itself ends only after that.
    platform.state.switches.add({ path: 'SubmitDriver', answer: 401, once: true });
    await submit(page, '提交认证');
    await expect(loginScreen(page)).toBeVisible();
    platform.state.closeSessionsOf(drivers.newcomer);
  };
  await open('/', { as: drivers.newcomer });
  await openForm(page);
  await photograph(page, ...PAPERS);
  await field(page, '驾驶证发证机关').fill('济南市交警支队');
  await interrupt();
  await logIn(page, drivers.newcomer);
  await expect(toast).toContainText('认证资料还在');
  await openForm(page);
  await expect(button(page, `删除 ${ID_FACE}`)).toBeVisible();
  await expect(field(page, '驾驶证发证机关')).toHaveValue('济南市交警支队');

  await interrupt();
  await logIn(page, drivers.certified);
  await expectLoggedIn(page, drivers.certified);
  await openForm(page);
  await expect(field(page, '真实姓名')).toBeEmpty();
});

test('photos that were being made small, sent or read when the token ran out are there after the login', async ({
  page,
  open,
  platform,
  toast,
}) => {
  test.slow();
  changeFieldSettings(platform.state, { attachments: { driver: { contract: '协议' } } });
  await open('/', { as: drivers.newcomer });
  await openForm(page);
  await photograph(page, ...PAPERS.slice(2));
  const reading = await hold(page, 'IdCardOcrByUrl');
  await addPhoto(button(page, ID_FACE));
  await reading.started;
  const finishDrawing = await slowDrawing(page);
  await addPhoto(button(page, '驾驶员身份证（国徽面）'));
  await button(page, '协议').click();
  await choose(button(page, '从相册选择'), photo(60, 40));
  platform.state.closeSessionsOf(drivers.newcomer);
  await finishDrawing();
  await expect(loginScreen(page)).toBeVisible();
  await reading.fail();

  await logIn(page, drivers.newcomer);
  await openForm(page);
  await expect(field(page, '真实姓名')).toHaveValue('陈小龙');
  await expect(row(page, '身份证有效期限至')).toContainText('2038-03-20');
  await submit(page, '提交认证');
  await expect(toast).toContainText('已提交审核');
  const { idNoFaceURL, customAttachment } = driverOf(platform, drivers.newcomer).papers ?? {};
  expect(customAttachment).toMatchObject([{ name: 'contract', fileName: 'IMG_1.jpg' }]);
  for (const file of [idNoFaceURL, customAttachment?.[0]?.values])
    expect(platform.state.files.has(file ?? '')).toBe(true);
});

test('papers are still there once the platform has had the password changed', async ({ page, open, platform }) => {
  const push = (method: string, data = {}) => platform.hub.push(drivers.newcomer, { method, data });
  await open('/', { as: drivers.newcomer });
  await platform.hub.connected(drivers.newcomer);
  await openForm(page);
  await field(page, '真实姓名').fill('陈小龙');
  push('Auth.AccountInfo.CheckUserPassExpire', { passwordIsExpire: true, isForceModifyPassword: true });
  await press(page, '确定');
  await expect(heading(page, '修改密码')).toBeVisible();
  push('Auth.NotifyUserOffline');
  await press(page, '确定');
  await logIn(page, drivers.newcomer);
  await openForm(page);
  await expect(field(page, '真实姓名')).toHaveValue('陈小龙');
});

test('a late reading of a photo that was replaced fills nothing', async ({ page, open, platform }) => {
  await open('/', { as: drivers.newcomer });
  await openForm(page);
  const first = await hold(page, 'IdCardOcrByUrl');
  await addPhoto(button(page, ID_FACE));
  await first.started;
  await press(page, `删除 ${ID_FACE}`);
  await photograph(page, ID_FACE);
  await expect(field(page, '真实姓名')).toHaveValue('陈小龙');
  platform.state.readings.idCardFace = { name: '别人' };
  await first.arrive();
  await page.clock.runFor(500);
  await expect(field(page, '真实姓名')).toHaveValue('陈小龙');
});

test('a photo that cannot be read leaves the old dates, and the driver hears of it', async ({
  page,
  open,
  platform,
  toast,
}) => {
  changePapers(platform, drivers.certified, { driverLicenseEndTime: daysFromNow(30) });
  platform.state.switches.add({ path: 'DriverOcrByUrl', answer: { json: { success: true, result: null } } });
  await open('/', { as: drivers.certified });
  await openForm(page);
  await press(page, '删除 驾驶证主页');
  await addPhoto(button(page, '驾驶证主页'));
  await expect(toast).toContainText('照片未能识别');
  await expect(row(page, '驾驶证有效期限')).toContainText('证件即将过期');
});

test('a press waits for the reading of a photo, which replaces no number that he has typed', async ({
  page,
  open,
  platform,
  toast,
}) => {
  const typed = '370112198803154525';
  await open('/', { as: drivers.newcomer });
  await openForm(page);
  await photograph(page, ...PAPERS.slice(1));
  const reading = await hold(page, 'IdCardOcrByUrl');
  await addPhoto(button(page, ID_FACE));
  await field(page, '身份证号').fill('370112 19880315 4525');
  await field(page, '从业资格证号').fill(typed);
  await press(page, '提交认证');
  await expect(toast).toContainText('照片正在识别');
  await reading.arrive();
  await expect(field(page, '真实姓名')).toHaveValue('陈小龙');
  await press(page, '提交认证');
  await expect(dialog(page)).toContainText(typed);
  await press(page, '确定');
  await expect(toast).toContainText('已提交审核');
  expect(driverOf(platform, drivers.newcomer).papers).toMatchObject({ idNo: typed, workQualificationNo: typed });
});

test('a number that the platform corrects while he confirms it is asked about anew until it is approved', async ({
  page,
  open,
  platform,
}) => {
  const [held, corrected] = ['370102198203154519', '370112198803154517'];
  changePapers(platform, drivers.certified, { auditState: 'auditing', idNo: held });
  await open('/', { as: drivers.certified });
  await platform.hub.connected(drivers.certified);
  await openForm(page);
  await press(page, '重新提交认证');
  await expect(dialog(page)).toContainText(held);
  changePapers(platform, drivers.certified, { idNo: corrected });
  platform.hub.push(drivers.certified, { method: 'Auth.Driver.GetDriverDetail' });
  await expect(page.getByText(corrected)).toBeVisible();
  await press(page, '确定');
  await expect(dialog(page)).toContainText(corrected);
  audit(platform.state, drivers.certified, 'driver', 'audited');
  await expect(dialog(page)).toHaveCount(0);
  expect(platform.state.requestsTo('SubmitDriver')).toEqual([]);
});

test('another name on the licence is pointed out; the form can then be looked at again, or sent', async ({
  page,
  open,
  platform,
  toast,
}) => {
  changePapers(platform, drivers.certified, { auditState: 'auditing', drivinglicenceURL: '' });
  platform.state.readings.driverLicence = { name: '张建军' };
  await open('/', { as: drivers.certified });
  await openForm(page);
  await photograph(page, '驾驶证主页');
  const pressTwice = async () => {
    await press(page, '重新提交认证');
    await expect(dialog(page)).toContainText('当前司机姓名与证照姓名不一致');
    await dialog(page).getByRole('button').click();
    await press(page, '重新提交认证');
  };
  await pressTwice();
  await press(page, '退出');
  await press(page, '继续填写');
  await pressTwice();
  expect(platform.state.requestsTo('SubmitDriver')).toEqual([]);
  await press(page, '继续');
  await expect(toast).toContainText('已提交审核');
});

test('an insurance that the operator asks for must be attached', async ({ page, open, platform, toast }) => {
  changePapers(platform, drivers.certified, { auditState: 'auditing', propertyEnclosure: 'without-a-name' });
  changeFieldSettings(platform.state, { require: ['DriverInsuranceAttachment'] });
  await open('/', { as: drivers.certified });
  await openForm(page);
  await press(page, '重新提交认证');
  await expect(toast).toContainText('请上传附件');
  await choose(button(page, '上传附件'), {
    name: '保单.pdf',
    mimeType: 'application/pdf',
    buffer: Buffer.from('%PDF'),
  });
  await expect(button(page, '保单.pdf')).toBeVisible();
  await submit(page);
  await expect(toast).toContainText('已提交审核');
  const { propertyEnclosure = '', propertyEnclosureName } = found(
    driverOf(platform, drivers.certified).papers ?? undefined,
  );
  expect([platform.state.files.has(propertyEnclosure), propertyEnclosureName]).toEqual([true, '保单.pdf']);
});

test('approved papers are locked until one of them runs out', async ({ page, open, platform }) => {
  await open('/', { as: drivers.certified });
  await openForm(page);
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await expect(button(page, '重新提交认证')).toHaveCount(0);

  changePapers(platform, drivers.certified, { driverLicenseEndTime: daysFromNow(30) });
  await press(page, '返回');
  await page.clock.fastForward(2000);
  await row(page, '司机认证').click();
  await expect(button(page, '重新提交认证')).toBeVisible();
  await expect(row(page, '驾驶证有效期限')).toContainText('证件即将过期');
});

test('papers that only the platform holds to have run out are renewed, though it says so late', async ({
  page,
  open,
  platform,
}) => {
  changePapers(platform, drivers.certified, {
    driverExtOutput: {
      continuingEducationStrTime: daysFromNow(-800),
      continuingEducationEndTime: daysFromNow(-1),
      driverBzOrIdCardAudit: 'bzAudit',
    },
  });
  changeFieldSettings(platform.state, { require: ['ContinuingEducationTime'] });
  platform.state.switches.add({ path: 'GetImgTops', answer: 500, once: true });
  await open('/', { as: drivers.certified });
  const refused = page.waitForResponse(/GetImgTops/);
  await openForm(page);
  await refused;
  await page.clock.fastForward(4000);
  await expect(button(page, '重新提交认证')).toBeVisible();
  await row(page, '继续教育有效期限结束').click();
  await wheel(page, '年').press('ArrowDown');
  await press(page, '确定');
  await submit(page);
  await expect(row(page, '司机认证')).toContainText('认证中');
});

test('a name and a number that the platform hides in part go back whole, and an address can be typed anew', async ({
  page,
  open,
  platform,
  toast,
}) => {
  const hidden = { name_Str: '张*国', idNoShow: '370***********4519', addressShow: '山东省济南市****' };
  changePapers(platform, drivers.certified, { auditState: 'auditing', ...hidden });
  changeFieldSettings(platform.state, { require: ['DrivingBacklicenceAddress'] });
  await open('/', { as: drivers.certified });
  await openForm(page);
  await expect(page.getByText('张*国', { exact: true })).toBeVisible();
  await expect(page.getByText('370***********4519')).toBeVisible();
  await expect(field(page, '身份住址')).toHaveValue('山东省济南市****');
  await field(page, '身份住址').focus();
  await expect(field(page, '身份住址')).toHaveValue('山东省济南市历城区工业北路66号');
  await field(page, '身份住址').fill('济南市历下区舜华路1号');
  await submit(page);
  await expect(toast).toContainText('已提交审核');
  expect(driverOf(platform, drivers.certified).papers).toMatchObject({
    name: '张建国',
    idNo: '370102198203154519',
    address: '济南市历下区舜华路1号',
  });
});

test('papers that were opened before the settings came can be changed once these allow it', async ({
  page,
  open,
  platform,
}) => {
  platform.state.settings.business.UpdateDriverAndCarData = '1';
  const settings = await hold(page, 'GetAllSettingByTop');
  await open('/', { as: drivers.certified });
  await openForm(page);
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await settings.arrive();
  await field(page, '驾驶证发证机关').fill('济南市交警支队');
  await submit(page);
  await expect(row(page, '司机认证')).toContainText('认证中');
});

test('a driver who goes back before the answer is under review all the same', async ({
  page,
  open,
  platform,
  loading,
}) => {
  changePapers(platform, drivers.certified, { driverLicenseEndTime: daysFromNow(30) });
  await open('/', { as: drivers.certified });
  await openForm(page);
  await field(page, '驾驶证发证机关').fill('济南市交警支队');
  const submission = await hold(page, 'SubmitDriver');
  await submit(page);
  await submission.started;
  await press(page, '返回');
  await button(page, '继续填写').click();
  await expect(loading).toHaveText('提交中...');
  await page.goBack();
  await button(page, '离开').click();
  await expect(loading).toHaveCount(0);
  await expect(row(page, '司机认证')).toContainText('已认证');
  await submission.arrive();
  await expect(row(page, '司机认证')).toContainText('认证中');
});

test('below what a driver has entered his papers show how they stand after a refusal, and alone once they are approved', async ({
  page,
  open,
  platform,
  toast,
}) => {
  const authority = field(page, '驾驶证发证机关');
  changePapers(platform, drivers.certified, { auditState: 'auditing' });
  changeFieldSettings(platform.state, { require: ['DrivingBacklicenceAddress'] });
  await open('/', { as: drivers.certified });
  await openForm(page);
  await authority.fill('青岛市交警');
  changePapers(platform, drivers.certified, {
    auditState: 'auditing',
    certificationAuthority: '济南市交警',
    address: '济南市历下区舜华路1号',
    timestamp: 'of the other phone',
  });
  await submit(page);
  await expect(toast).toContainText('请刷新后重试');
  await expect(field(page, '身份住址')).toHaveValue('济南市历下区舜华路1号');
  await expect(authority).toHaveValue('青岛市交警');

  changePapers(platform, drivers.certified, { auditState: 'audited', timestamp: 'of the operator' });
  await submit(page);
  await expect(authority).toHaveCount(0);
  await expect(page.getByText('济南市交警')).toBeVisible();
  await expect(button(page, '重新提交认证')).toHaveCount(0);
});

test('a photo that is on its way ends with the form that he leaves', async ({ page, open, loading }) => {
  await open('/', { as: drivers.newcomer });
  await openForm(page);
  const upload = await hold(page, 'UploadFile');
  await addPhoto(button(page, '驾驶员身份证（人像面）'));
  await upload.started;
  await expect(loading).toContainText('正在上传...');
  await press(page, '返回');
  await press(page, '离开');
  await expect(row(page, '司机认证')).toBeVisible();
  await expect(loading).toHaveCount(0);
});

test('a submission whose answer is lost is looked up, not repeated', async ({ page, open, platform, toast }) => {
  changePapers(platform, drivers.certified, { auditState: 'auditing' });
  await open('/', { as: drivers.certified });
  await openForm(page);
  await page.route(/SubmitDriver/, (route) => route.abort(), { times: 1 });
  await submit(page);
  await expect(toast).toContainText('尚未提交成功');

  await loseAnswer(page, 'SubmitDriver');
  await submit(page);
  await expect(toast).toContainText('已提交审核');
  await expect(row(page, '司机认证')).toBeVisible();
  expect(platform.state.requestsTo('SubmitDriver')).toHaveLength(1);
});

test('a correction in doubt is asked after when its approval takes the button away', async ({
  page,
  open,
  platform,
  toast,
}) => {
  changePapers(platform, drivers.certified, { auditState: 'auditing' });
  await open('/', { as: drivers.certified });
  await openForm(page);
  await field(page, '驾驶证发证机关').fill('烟台市交警');
  await page.route(/SubmitDriver/, async (route) => {
    await route.fetch();
    platform.state.switches.add({ path: 'GetCurrentDriver', answer: 'html', once: true });
    await route.abort();
  });
  await submit(page);
  await expect(toast).toContainText('无法确认是否已提交');
  changePapers(platform, drivers.certified, { auditState: 'audited' });
  await page.clock.fastForward(4000);
  await expect(toast).toHaveText('请核对已提交的内容');
  await expect(row(page, '司机认证')).toBeVisible();
});

for (const isAway of [false, true]) {
  test(`papers that are handed in lead on to a bank card${isAway ? ', but not away from another page' : ''}`, async ({
    page,
    open,
    platform,
  }) => {
    changePapers(platform, drivers.certified, { auditState: 'auditing' });
    setChannel(platform.state, drivers.certified, { channel: '虚拟钱包', stage: 'unopened' });
    await open('/', { as: drivers.certified });
    await openForm(page);
    const user = await hold(page, 'GetUserInfo');
    await submit(page);
    await user.started;
    if (isAway) await navigate(page, 'push', 'Feedback');
    await user.arrive();
    await page.clock.runFor(1000);
    if (isAway) await expect(heading(page, '在线反馈')).toBeVisible();
    else await expect(field(page, '银行卡号')).toBeVisible();
  });
}
