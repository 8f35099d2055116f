import { runInAction } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { checkStatus } from '@/components/CommonRow/checks';
import type { AuditState, DriverAuthRecord } from '@/model/api';
import { AuthApi } from '@/net/services';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { session } from '@/shell/base/session';
import { PageFiles } from '@/shell/files/PageFiles';
import { settings } from '@/shell/settings/settings';
import { AuthFieldSettingStore, type FieldSettingName } from '@/stores/certification/AuthFieldSettingStore';
import { DriverAuthStore } from '@/stores/certification/certification';
import { keepIfInterrupted, resumed } from '@/stores/certification/interruptedForms';
import { OperatorStore } from '@/stores/certification/OperatorStore';
import { DriverForm } from './DriverForm';

const submitDriver = jest.spyOn(AuthApi.getDriverServiceProxyService(), 'submitDriver').mockResolvedValue(undefined);

const recordWith = (fields: Partial<DriverAuthRecord>): DriverAuthRecord => ({
  id: 'own',
  auditState: 'auditReject',
  name: '张建国',
  idNo: '370102198203154519',
  ...fields,
});
const formOf = (fields: Partial<DriverAuthRecord> = {}) => new DriverForm({ record: recordWith(fields) });

async function bodyOf(form: DriverForm) {
  await form.submitEvent().requestPromise();
  return JSON.parse(JSON.stringify(submitDriver.mock.lastCall?.[0]));
}

const askFor = (...names: FieldSettingName[]) =>
  runInAction(() => {
    for (const [name, setting] of Object.entries(AuthFieldSettingStore)) {
      Object.assign(setting, { isRequired: names.some((one) => one === name) });
    }
  });

const switchOn = (switches: Partial<typeof settings>) => runInAction(() => Object.assign(settings, switches));

const area = (province: string, city: string, district: string) => ({
  province: { name: province },
  city: { name: city },
  district: { name: district },
});

const identityRows = (form: DriverForm) =>
  (form.getPageOptions({}).array ?? []).filter(({ name }) => name === 'name' || name === 'idNo');

const slotsOf = (form: DriverForm) => form.chooseImageDataSource.map(({ imageKey }) => imageKey);

beforeEach(() => {
  askFor();
  Toast.hideAll();
});

const arrive = (fields: Partial<DriverAuthRecord>) =>
  runInAction(() => Object.assign(DriverAuthStore, { record: recordWith(fields), isFechAuthSuccess: true }));

describe('a record that comes anew', () => {
  const attachment = (values: string) => ({ name: 'a', friendlyName: '协议', fileName: '', values });

  test.each<[string, (form: DriverForm) => void, object]>([
    ['nothing', () => {}, {}],
    ['nothing but a blank less', (form) => form.onChangeText('fileNumber', '37', 0), {}],
    ['an empty attachment', (form) => form.setCustomAttachment([attachment('')]), {}],
    [
      'an attachment',
      (form) => form.setCustomAttachment([attachment('file')]),
      { customAttachment: [attachment('file')] },
    ],
    [
      'a row',
      (form) => form.onChangeText('workQualificationeDetailAdress', '工业北路', 0),
      { workQualificationeAddress: '工业北路' },
    ],
    ['a photo', (form) => form.setUrl('sincerityUrl', 'file'), { driverExtInput: { sincerityUrl: 'file' } }],
    ['a reading', (form) => form.handleOcrInfo('DriverLicenseSecond', { fileNumber: '1' }), { fileNumber: '1' }],
  ])('lies below what was entered: %s', async (_, enter, entered) => {
    arrive({ address: 'old', fileNumber: '37 ', timestamp: '1' });
    const form = new DriverForm({ summary: DriverAuthStore });
    const stop = form.follow();
    enter(form);
    const now = { address: 'new', fileNumber: '38', customAttachment: [attachment('new')], timestamp: '2' };
    arrive({ ...now, auditState: 'auditing' });
    stop();
    expect(form.auditState).toBe('auditing');
    expect(await bodyOf(form)).toMatchObject({ ...now, ...entered });
  });

  test.each<[AuditState, string, string | undefined]>([
    ['auditing', 'typed', '资料已审核通过，刚才填写的内容未保存'],
    ['auditReject', 'typed', '资料已审核通过，刚才填写的内容未保存'],
    ['auditing', 'old', undefined],
  ])('and is approved, takes away what was entered; he was %s, had "%s", and reads %s', (before, entered, told) => {
    arrive({ auditState: before, address: 'old' });
    const form = new DriverForm({ summary: DriverAuthStore });
    const stop = form.follow();
    form.onChangeText('address', entered, 0);
    arrive({ auditState: 'audited', address: 'old' });
    stop();
    expect([form.authData.address, Toast.message?.text]).toEqual(['old', told]);
  });

  test('waits for the answer to a submission, though it is approved by then', async () => {
    arrive({ auditState: 'none' });
    const form = new DriverForm({ summary: DriverAuthStore });
    const stop = form.follow();
    form.onChangeText('address', 'typed', 0);
    submitDriver.mockImplementationOnce(async () => arrive({ auditState: 'audited' }));
    const fail = jest.spyOn(Toast, 'fail');
    await new RequestRunner().run(() => form.submitEvent());
    stop();
    expect([fail.mock.calls, Toast.message?.text]).toEqual([[], '已提交审核']);
  });

  test.each(['typed', ''])('and is found approved as he submits "%s": sends nothing, tells why', async (typed) => {
    arrive({ auditState: 'auditing' });
    runInAction(() => Object.assign(DriverAuthStore, { isFechAuthSuccess: false }));
    jest
      .spyOn(DriverAuthStore.loader, 'loadOrThrow')
      .mockImplementation(async () => void arrive({ auditState: 'audited' }));
    const form = new DriverForm({ summary: DriverAuthStore });
    const stop = form.follow();
    form.onChangeText('address', typed, 0);
    submitDriver.mockClear();
    await new RequestRunner().run(() => form.submitEvent());
    stop();
    expect(submitDriver).not.toHaveBeenCalled();
    expect(Toast.messages.map(({ text }) => text)).toEqual(['资料已审核通过，刚才填写的内容未保存']);
  });

  test.each<[string, AuditState, (form: DriverForm) => void]>([
    ['a name that was hidden', 'auditing', (form) => form.onChangeText('name', '张建国', 0)],
    ['a date whose wheel was open', 'audited', (form) => form.onChangeText('driverRegDate', [2024, 1, 5], 0)],
    ['a photo that was on its way', 'audited', (form) => form.setUrl('sincerityUrl', 'file')],
    ['a street', 'audited', (form) => form.onChangeText('workQualificationeDetailAdress', '北路', 0)],
  ])('and is approved, drops what he entered and tells him: %s', (_, state, enter) => {
    const hidden = { name: '张*国' };
    arrive({ ...hidden, auditState: 'auditing' });
    const form = new DriverForm({ summary: DriverAuthStore });
    const stop = form.follow();
    arrive({ ...hidden, auditState: state });
    enter(form);
    arrive({ ...hidden, auditState: 'audited' });
    stop();
    expect([form.hasEntries, Toast.message?.text]).toEqual([false, '资料已审核通过，刚才填写的内容未保存']);
  });

  test('for the first time fills what the driver has left empty', async () => {
    arrive({ auditState: 'none' });
    const form = new DriverForm({ summary: DriverAuthStore });
    const stop = form.follow();
    form.onChangeText('address', 'typed', 0);
    form.onChangeText('name', '张三', 0);
    form.setCustomAttachment([attachment('')]);
    const held = { ascriptionType: 'enterprise' as const, parentId: 'far', customAttachment: [attachment('file')] };
    arrive({ ...held, address: 'held', driverExtOutput: { violationUrl: 'page' } });
    stop();
    const driverExtInput = { violationUrl: 'page' };
    expect(await bodyOf(form)).toMatchObject({ ...held, driverExtInput, address: 'typed', name: '张建国' });
  });
});

describe('papers over which a token has run out', () => {
  const opened = () => resumed(new DriverForm({ summary: DriverAuthStore }));
  const open = () => {
    const form = opened();
    const endings = [form.follow(), keepIfInterrupted(form, new PageFiles())];
    return { form, close: () => endings.forEach((end) => void end()) };
  };
  const interrupt = () => {
    arrive({ auditState: 'auditRepulse', address: 'old', fileNumber: '1', timestamp: '1' });
    const { form, close } = open();
    form.onChangeText('address', 'typed', 0);
    form.onChangeText('workQualificationeDetailAdress', '北路', 0);
    session.end();
    close();
  };

  test.each<[AuditState, string, string]>([
    ['auditRepulse', 'typed', '北路'],
    ['audited', 'new', ''],
    ['auditing', 'new', ''],
  ])(
    'are laid over a record that is %s by now, unless he has sent others or may send none',
    (auditState, address, street) => {
      interrupt();
      arrive({ auditState, address: 'new', fileNumber: '2', timestamp: '2' });
      const { form, close } = open();
      const { authData, workQualificationeDetailAdress } = form;
      expect([authData.address, authData.fileNumber, workQualificationeDetailAdress]).toEqual([address, '2', street]);
      close();
      expect(opened().authData.address).toBe('new');
    },
  );

  test('stay empty where he has emptied them, also when the record comes after the form', () => {
    const held = { auditState: 'auditRepulse' as const, fileNumber: '1' };
    arrive(held);
    const first = open();
    first.form.onChangeText('fileNumber', '', 0);
    session.end();
    first.close();
    const { form, close } = open();
    arrive(held);
    expect(form.authData.fileNumber).toBe('');
    close();
  });

  test('are gone for another driver', () => {
    interrupt();
    session.forgetFormer();
    expect(opened().authData.address).toBe('');
  });
});

test.each<[AuditState, AuditState, string, boolean]>([
  ['none', 'none', '1', false],
  ['none', 'audited', '2', true],
  ['none', 'auditReject', '2', true],
  ['auditing', 'auditing', '1', false],
  ['auditing', 'auditing', '2', true],
  ['auditing', 'audited', '1', true],
  ['auditRepulse', 'auditRepulse', '1', false],
  ['auditRepulse', 'audited', '2', true],
])('no answer: a record that was %s and is %s with stamp %s was submitted: %s', async (was, is, timestamp, isDone) => {
  jest.spyOn(DriverAuthStore.loader, 'loadOrThrow').mockResolvedValue();
  arrive({ auditState: was, timestamp: '1' });
  const onSuccess = jest.fn();
  const pair = new DriverForm({ summary: DriverAuthStore }).submitEvent(onSuccess);
  await pair.requestPromise();
  arrive({ auditState: is, timestamp });
  await pair.dealNoAnswer?.().catch(Failure.tell);
  expect(onSuccess).toHaveBeenCalledTimes(isDone ? 1 : 0);
});

test('a refusal takes away nothing that he has entered, nor what he enters while the newer record is on its way', async () => {
  arrive({ auditState: 'auditing', address: 'old', fileNumber: '1', timestamp: '1' });
  const form = new DriverForm({ summary: DriverAuthStore });
  form.onChangeText('address', 'typed', 0);
  submitDriver.mockRejectedValueOnce(new Failure('refused').tell('请刷新后重试'));
  let answer = () => {};
  jest.spyOn(DriverAuthStore.loader, 'loadOrThrow').mockReturnValue(new Promise((come) => (answer = come)));
  await new RequestRunner().run(() => form.submitEvent());
  form.onChangeText('certificationAuthority', 'typed since', 0);
  arrive({ auditState: 'auditing', address: 'of his other phone', fileNumber: '2', timestamp: '2' });
  answer();
  await new Promise(process.nextTick);
  const { address, certificationAuthority, fileNumber } = form.authData;
  expect([address, certificationAuthority, fileNumber]).toEqual(['typed', 'typed since', '2']);
});

describe('no answer to a correction', () => {
  const taken = '已提交审核';
  const failure = new Failure('unanswered');
  const notSaved = '资料已审核通过，刚才填写的内容未保存';
  const hidden = { name: '张*国', idNo: '370***********4519' };
  const entered = {
    ...hidden,
    address: 'typed',
    idCardEndTime: '2046-01-05 00:00:00',
    workQualificationeAddress: '山东省-济南市-历城区-北路',
  };

  test.each<[AuditState, Partial<DriverAuthRecord>, string]>([
    ['auditing', {}, taken],
    ['auditing', { address: 'old' }, '尚未提交成功，请重试'],
    ['auditReject', {}, taken],
    ['audited', {}, taken],
    ['audited', { address: 'old' }, notSaved],
    ['audited', { workQualificationeAddress: '山东省-济南市-历城区-南路' }, notSaved],
  ])('while the papers become %s with all that he has entered, but for %j', async (auditState, other, told) => {
    jest.spyOn(DriverAuthStore.loader, 'loadOrThrow').mockResolvedValue();
    arrive({ auditState: 'auditing', ...hidden });
    const form = new DriverForm({ summary: DriverAuthStore });
    const stop = form.follow();
    form.onChangeText('name', '张建国', 0);
    form.onChangeText('idNo', '370102198203154519', 0);
    form.onChangeText('address', 'typed', 0);
    form.onChangeText('idCardEndTime', [2046, 1, 5], 0);
    form.onChangeText('workQualificationeProvince', area('山东省', '济南市', '历城区'), 0);
    form.onChangeText('workQualificationeDetailAdress', '北路', 0);
    submitDriver.mockImplementationOnce(async () => {
      // Of the operator's own corrections he reads nothing.
      arrive({ ...entered, fileNumber: 'corrected', ...other, auditState, timestamp: '2' });
      throw new Failure('unanswered');
    });
    await new RequestRunner().run(() => form.submitEvent());
    stop();
    expect(Toast.messages.map(({ text }) => text)).toEqual([told]);
  });

  test('is no success because the platform hides what he has typed anew', async () => {
    jest.spyOn(DriverAuthStore.loader, 'loadOrThrow').mockResolvedValue();
    arrive({ auditState: 'auditReject', ...hidden });
    const form = new DriverForm({ summary: DriverAuthStore });
    form.onChangeText('name', '张建国', 0);
    form.onChangeText('idNo', '370102198203154519', 0);
    submitDriver.mockRejectedValueOnce(new Failure('unanswered'));
    await new RequestRunner().run(() => form.submitEvent());
    // He is asked before he leaves with it, and finds it again after his next login.
    expect([Toast.message?.text, form.hasEntries]).toEqual(['尚未提交成功，请重试', true]);
  });

  test('is a success where the record shows the street, which is all that he has changed', async () => {
    jest.spyOn(DriverAuthStore.loader, 'loadOrThrow').mockResolvedValue();
    arrive({ auditState: 'auditing', workQualificationeAddress: '山东省-济南市-历城区-南路' });
    const form = new DriverForm({ summary: DriverAuthStore });
    form.onChangeText('workQualificationeDetailAdress', '北路', 0);
    submitDriver.mockImplementationOnce(async () => {
      arrive({ auditState: 'auditing', workQualificationeAddress: '山东省-济南市-历城区-北路' });
      throw new Failure('unanswered');
    });
    await new RequestRunner().run(() => form.submitEvent());
    expect(Toast.message?.text).toBe(taken);
  });

  test.each([
    ['second', 'first'],
    ['old', 'first'],
    ['fast', 'f*t'],
  ])('leaves him in the form with what he has entered since: "%s", over "%s"', async (entered, held) => {
    const demand = jest.spyOn(DriverAuthStore.loader, 'loadOrThrow').mockRejectedValue(failure);
    arrive({ auditState: 'auditing', address: 'old' });
    const form = new DriverForm({ summary: DriverAuthStore });
    form.onChangeText('address', 'first', 0);
    const onSuccess = jest.fn();
    const pair = form.submitEvent(onSuccess);
    await pair.requestPromise();
    await expect(pair.dealNoAnswer?.()).rejects.toBe(failure);
    form.onChangeText('address', entered, 0);
    demand.mockResolvedValue();
    arrive({ auditState: 'auditing', address: held });
    await pair.dealNoAnswer?.().catch(Failure.tell);
    expect([onSuccess.mock.calls.length, form.authData.address]).toEqual([0, entered]);
  });

  test('is settled by the approval that takes the button away, also on a bad line', async () => {
    jest.spyOn(DriverAuthStore.loader, 'loadOrThrow').mockRejectedValue(failure);
    arrive({ auditState: 'auditing' });
    const form = new DriverForm({ summary: DriverAuthStore });
    const stop = form.follow();
    form.onChangeText('address', 'typed', 0);
    const pair = form.submitEvent();
    await expect(pair.dealNoAnswer?.()).rejects.toBe(failure);
    arrive({ auditState: 'audited', address: 'typed' });
    await pair.dealNoAnswer?.();
    stop();
    expect(Toast.message?.text).toBe(taken);
  });

  test('leaves nothing over papers that are approved while the question after it fails', async () => {
    arrive({ auditState: 'auditing' });
    const form = new DriverForm({ summary: DriverAuthStore });
    const stop = form.follow();
    form.onChangeText('address', 'typed', 0);
    submitDriver.mockRejectedValueOnce(failure);
    jest.spyOn(DriverAuthStore.loader, 'loadOrThrow').mockImplementation(async () => {
      arrive({ auditState: 'audited', address: 'old' });
      throw failure;
    });
    await new RequestRunner().run(() => form.submitEvent());
    stop();
    expect([form.authData.address, ...Toast.messages.map(({ text }) => text)]).toEqual(['old', notSaved]);
  });
});

test("a form that is opened again shows what was submitted, also while the platform's record does not come", () => {
  jest.spyOn(DriverAuthStore, 'load').mockResolvedValue(false);
  arrive({ idCardEndTime: '2026-01-05 00:00:00', idCardEndTime_Str: '2026-01-05' } as object);
  const form = new DriverForm({ summary: DriverAuthStore });
  form.onChangeText('idCardEndTime', [2046, 1, 5], 0);
  form.onChangeText('workQualificationeDetailAdress', '北路', 0);
  form.onChangeText('workQualificationeProvince', area('山东省', '济南市', '历城区'), 0);
  form.setUrl('violationUrl', 'page');
  form.submitEvent().dealResponse?.(undefined);
  const { authData, driverExtInput, getAdrrees } = new DriverForm({ summary: DriverAuthStore });
  expect([authData.idCardEndTime, driverExtInput.violationUrl, getAdrrees[1]]).toEqual(['2046-1-5', 'page', '济南市']);
});

test.each<[AuditState, object]>([
  ['none', { parentId: 'local', parentOrgcode: '001', timestamp: '' }],
  ['auditRepulse', { parentId: '', parentOrgcode: '', timestamp: '1' }],
])(
  "the area's operator is only for a first submission, the stamp only for later ones: %s",
  async (auditState, sent) => {
    runInAction(() => Object.assign(OperatorStore, { defaultOperatorItem: { id: 'local', orgcode: '001' } }));
    expect(await bodyOf(formOf({ auditState, parentId: '', parentOrgcode: '', timestamp: '1' }))).toMatchObject(sent);
  },
);

test.each([
  [true, ['icQualificationUrl'], '请上传IC卡从业资格证（正面）', 'idCardAudit'],
  [false, ['violationUrl'], '请上传本证违章和记分页', 'bzAudit'],
])('a card, while the operator takes cards: %s', async (isDriverOpenCardZAuth, slots, missing, sent) => {
  askFor('ICQualificationUrl', 'ViolationUrl');
  switchOn({ isDriverOpenCardZAuth });
  const form = formOf({ driverExtOutput: { driverBzOrIdCardAudit: 'idCardAudit' } });
  expect([slotsOf(form), form.checkImage(), Toast.message?.text]).toEqual([slots, false, missing]);
  form.setUrl(String(slots[0]), 'file');
  expect(form.checkImage()).toBe(true);
  expect((await bodyOf(form)).driverExtInput).toEqual({ [String(slots[0])]: 'file', driverBzOrIdCardAudit: sent });
});

test('turning from the booklet to the card drops the pages and keeps the dates', async () => {
  const form = formOf({ driverExtOutput: { violationUrl: 'file' } });
  form.onChangeText('continuingEducationEndTime', [2031, 5, 2], 0);
  form.switchBenZAndCardZ(true);
  expect((await bodyOf(form)).driverExtInput).toMatchObject({
    violationUrl: '',
    continuingEducationEndTime: '2031-5-2',
  });
});

test('a driver of an enterprise that is not listed keeps it, and is asked for no business of his own', async () => {
  const business = { isIndividualDriver: true, creditCode: '91', ascriptionEnterpriseID: 'far', orgCode: '009' };
  expect(slotsOf(formOf(business))).toEqual(['uploadBusinesslicense']);
  const form = formOf({ ...business, ascriptionType: 'enterprise' });
  expect([slotsOf(form), form.checkImage()]).toEqual([[], true]);
  const enterprise = form.getPageOptions({}).array?.find(({ name }) => name === 'ascriptionEnterpriseID');
  expect(enterprise).toMatchObject({ select: '--' });
  expect(enterprise && checkStatus(enterprise)).toMatchObject({ isPassed: true });
  const { ascriptionEnterpriseID, orgCode, isIndividualDriver, creditCode } = await bodyOf(form);
  expect([ascriptionEnterpriseID, orgCode, isIndividualDriver, creditCode]).toEqual([
    'far',
    '009',
    undefined,
    undefined,
  ]);
});

test.each([
  ['', {}, ''],
  ['山东省-济南市-历城区-工业北路8-2号', {}, '山东省-济南市-历城区-工业北路8-2号'],
  [
    '山东省-济南市-历城区-工业北路8-2号',
    { workQualificationeProvince: area('山东省', '济南市', '历下区') },
    '山东省-济南市-历下区-工业北路8-2号',
  ],
  ['山东省-济南市-历城区-北路', { workQualificationeDetailAdress: '南路' }, '山东省-济南市-历城区-南路'],
  ['山东省-济南市-历城区-北路', { workQualificationeProvince: area('广东省', '东莞市', '') }, '广东省-东莞市--北路'],
  ['广东省-东莞市--北路', { workQualificationeDetailAdress: '南路' }, '广东省-东莞市--南路'],
  ['工业北路8-2-301', { workQualificationeProvince: area('山东省', '济南市', '历城区') }, '山东省-济南市-历城区-'],
])("the qualification's address %j, changed by %j", async (workQualificationeAddress, changes, sent) => {
  const form = formOf({ workQualificationeAddress });
  for (const [row, value] of Object.entries(changes)) form.onChangeText(row, value, 0);
  expect((await bodyOf(form)).workQualificationeAddress).toBe(sent);
});

test('a photo fills name and number only before the first submission, and the number tells the sex', async () => {
  const read = {
    name: '王海燕',
    idNo: '371302199005261221',
    driverLicenseNumber: '',
    workQualificationNo: '',
    address: '临沂',
  };
  const [first, later] = [new DriverForm({}), formOf()];
  for (const form of [first, later]) form.handleOcrInfo('IDCardFront', read);
  expect(await bodyOf(first)).toMatchObject({ name: '王海燕', sex: 'female', address: '临沂' });
  expect(await bodyOf(later)).toMatchObject({ name: '张建国', sex: 'male', address: '临沂' });
});

test('a misread ID number that he corrects stays in no row that he may not see, and his own entry does', async () => {
  const [misread, idNo] = ['370102198203154516', '370102198203154519'];
  const form = new DriverForm({});
  const numbers = { idNo: misread, driverLicenseNumber: misread, workQualificationNo: misread };
  form.handleOcrInfo('IDCardFront', { name: '张建国', address: '', ...numbers });
  form.onChangeText('workQualificationNo', 'typed', 0);
  for (const typed of [idNo.slice(0, -1), '', idNo]) form.onChangeText('idNo', typed, 0);
  expect(await bodyOf(form)).toMatchObject({ idNo, driverLicenseNumber: idNo, workQualificationNo: 'typed' });
});

test('a blank that the form has taken out of a recorded value is not sent', async () => {
  const form = formOf({ fileNumber: '37 ' });
  form.onChangeText('fileNumber', '37', 0);
  expect(await bodyOf(form)).toMatchObject({ fileNumber: '37' });
});

test('a photo replaces what was held or read before, and nothing that the driver has changed', async () => {
  const form = formOf({ fileNumber: 'held', workQualificationNo: 'held', certificationAuthority: 'held' });
  const read = (fields: object) => form.handleOcrInfo('DriverLicenseSecond', fields as never);
  read({ fileNumber: 'blurred', workQualificationNo: '' });
  form.onChangeText('workQualificationNo', 'typed', 0);
  // A slip of the finger, which he has taken back.
  for (const typed of ['held1', 'held']) form.onChangeText('certificationAuthority', typed, 0);
  read({ fileNumber: 'sharp', workQualificationNo: '', certificationAuthority: 'new' });
  expect(await bodyOf(form)).toMatchObject({
    fileNumber: 'sharp',
    workQualificationNo: 'typed',
    certificationAuthority: 'new',
  });
});

test('another name on a licence counts until its photo is replaced', () => {
  const form = formOf();
  form.setUrl('drivinglicenceURL', 'first');
  form.handleOcrInfo('DriverLicense', { driverLicenseName: '张建军' } as never);
  expect(form.isDocumentNameConsistent).toBe(false);
  form.setUrl('drivinglicenceURL', 'second');
  expect(form.isDocumentNameConsistent).toBe(true);
});

test.each<[AuditState, boolean]>([
  ['none', false],
  ['auditRepulse', true],
])('a name and a number that their rules refuse pass once they are locked: %s, %s', (auditState, passes) => {
  const form = formOf({ auditState });
  for (const row of ['name', 'idNo']) form.onChangeText(row, '阿不都•热合曼', 0);
  expect(identityRows(form).map((row) => checkStatus(row).isPassed)).toEqual([passes, passes]);
});

describe('what the platform hides in part', () => {
  const masked = { name: '张*国', idNo: '370***********4519' };

  test('is read so, goes back whole, and can be entered anew', async () => {
    const held = { address: '工业北路66号', driverLicenseNumber: '370102198203154519' };
    const form = formOf({
      ...held,
      name_Str: masked.name,
      idNoShow: masked.idNo,
      addressShow: '工业****',
      driverLicenseNumberShow: masked.idNo,
    });
    expect(identityRows(form)).toMatchObject(Object.values(masked).map((mask) => ({ mask, editable: false })));
    form.onChangeText('address', '舜华路1号', 0);
    expect([form.maskOf('address'), form.maskOf('driverLicenseNumber')]).toEqual([undefined, masked.idNo]);
    const identity = { name: '张建国', idNo: '370102198203154519', sex: 'male' };
    expect(await bodyOf(form)).toMatchObject({ ...held, ...identity, address: '舜华路1号' });
  });

  test('must be entered anew where the platform sends nothing else, or is left out', async () => {
    const form = formOf({ ...masked, address: '工业****' });
    expect(identityRows(form).map((row) => [row.editable, checkStatus(row).isPassed])).toEqual([
      [true, false],
      [true, false],
    ]);
    form.onChangeText('name', '张建国', 0);
    form.onChangeText('idNo', '370102198203154519', 0);
    expect(identityRows(form).map((row) => checkStatus(row).isPassed)).toEqual([true, true]);
    const body = await bodyOf(form);
    expect(body).toMatchObject({ name: '张建国', idNo: '370102198203154519' });
    expect(body).not.toHaveProperty('address');
  });
});

test("a fleet's leader can only look at a member, and stays himself", () => {
  const own = DriverAuthStore.record;
  const form = new DriverForm({ record: recordWith({ id: 'member', auditState: 'none' }), isOnlyRead: true });
  const { array = [], navigation } = form.getPageOptions({});
  expect(array.filter(({ editable }) => editable)).toEqual([]);
  expect([navigation, array.at(-1)?.hideRow]).toEqual([undefined, true]);
  expect(DriverAuthStore.record).toBe(own);
});

test.each<[string, (form: DriverForm) => void, boolean]>([
  ['nothing', () => {}, false],
  [
    'an empty attachment',
    (form) => form.setCustomAttachment([{ name: 'contract', friendlyName: '挂靠协议', fileName: '', values: '' }]),
    false,
  ],
  ['a photo', (form) => form.setUrl('sincerityUrl', 'file'), true],
  ['a street', (form) => form.onChangeText('workQualificationeDetailAdress', '北路', 0), true],
  [
    'what was taken back',
    (form) => {
      for (const address of ['工业北路', '']) form.onChangeText('address', address, 0);
      for (const file of ['file', '']) form.setUrl('sincerityUrl', file);
    },
    false,
  ],
])('after %s was entered, a driver who leaves would lose something: %s', (_, enter, hasEntries) => {
  for (const form of [new DriverForm({}), formOf()]) {
    enter(form);
    expect(form.hasEntries).toBe(hasEntries);
  }
});
