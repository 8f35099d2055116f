import { runInAction } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { checkStatus } from '@/components/CommonRow/checks';
import { bindForm } from '@/components/CommonRow/compileForm';
import type { CarAuthRecord } from '@/model/api';
import config from '@/model/forms/CarAuthFormConfig.json';
import type { Outcome } from '@/net/HttpClient';
import { transformResult } from '@/net/replies';
import { AuthApi } from '@/net/services';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { settings } from '@/shell/settings/settings';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthFieldSettingStore, type FieldSettingName } from '@/stores/certification/AuthFieldSettingStore';
import { DriverAuthStore } from '@/stores/certification/certification';
import type { OcrFields } from '@/stores/certification/OcrManager';
import { OperatorStore } from '@/stores/certification/OperatorStore';
import { PickerDataStore } from '@/stores/certification/PickerDataStore';
import { CarAuthStore } from '@/stores/certification/vehicles';
import { carDictionaries, dictionaries } from '../../../../server/settings/dictionaries';
import { fleetVehicle, ownTrailer, ownVehicle } from './kinds';
import { VehicleForm } from './VehicleForm';

const kinds = { vehicle: ownVehicle, trailer: ownTrailer, fleet: fleetVehicle };
type Kind = keyof typeof kinds;

const sent = jest.fn();
for (const method of ['submitCar', 'submitCarHead', 'updateCarData', 'updateCarHeadData'] as const) {
  jest
    .spyOn(AuthApi.getCarService(), method)
    .mockImplementation(async (body) => sent(method, JSON.parse(JSON.stringify(body))));
}

const set = <Store extends object>(store: Store, fields: Partial<Store>) =>
  runInAction(() => Object.assign(store, fields));

const askFor = (...names: FieldSettingName[]) => {
  for (const [name, setting] of Object.entries(AuthFieldSettingStore)) {
    set(setting, { isRequired: names.some((one) => one === name) });
  }
};

const formOf = (kind: Kind, fields?: Partial<CarAuthRecord>) =>
  new VehicleForm(kinds[kind], { record: fields && { id: 'car', auditState: 'auditReject', ...fields } });

async function bodyOf(form: VehicleForm) {
  await form.submitEvent().requestPromise();
  return sent.mock.lastCall[1];
}

function pick(form: VehicleForm, row: string, list: readonly { name: string }[], name: string) {
  const index = list.findIndex((item) => item.name === name);
  form.onChangeText(row, name, index);
}
const pickType = (form: VehicleForm, name: string) => pick(form, 'carType', PickerDataStore.carTypeList, name);
const pickEnergy = (form: VehicleForm, name: string) => pick(form, 'energyTypeId', carDictionaries.energyList, name);

const readSecondPage = (form: VehicleForm, fields: Partial<OcrFields<'DrivingLicenseSecondFront'>>) =>
  form.handleOcrInfo('DrivingLicenseSecondFront', fields as OcrFields<'DrivingLicenseSecondFront'>);
const readLicence = (form: VehicleForm, fields: Partial<OcrFields<'DrivingLicense'>>) =>
  form.handleOcrInfo('DrivingLicense', fields as OcrFields<'DrivingLicense'>);

const refusalOf = (...members: string[]) =>
  new Failure(
    'invalid',
    '',
    members.map((member) => ({ memberNames: member ? [member] : [], errorMessage: '有误' })),
  );

const usualSwitches = { ...settings };
const operators = ['default', 'driver', 'vehicle'].map((id) => ({ id, name: id, orgcode: `code-${id}`, areaName: '' }));

beforeEach(() => {
  askFor();
  sent.mockReset();
  Toast.hideMessages();
  set(settings, usualSwitches);
  set(ServerSettingStore.dictionaries, { carTypeList: dictionaries.carType });
  set(PickerDataStore, {
    carEnergySourceTypeList: carDictionaries.energyList,
    colorTypeList: carDictionaries.colorList,
  });
  set(OperatorStore, { operatorList: operators, defaultOperatorItem: operators[0] });
  set(LoginStore, { userInfo: { orgCode: '001001', orgName: '鲁运' } });
  set(DriverAuthStore, { record: undefined });
  set(CarAuthStore, { record: undefined });
});

describe.each(['vehicle', 'trailer', 'fleet'] as const)('the inspection date on the licence of a %s', (kind) => {
  test.each([
    ['2027-06', '', '2026-06-30', '2027-06-30'],
    ['2028-02', '', '2027-02-28', '2028-02-29'],
    ['2027-06-15', '', '2026-06-15', '2027-06-15'],
    ['2027-06', '2029-01-31', '2026-06-30', '2029-01-31'],
    ['', '2029-01-31', '', '2029-01-31'],
  ])('"%s" read over "%s" runs from "%s" to %s', async (read, held, start, end) => {
    const carExtOutput = { annualReviewStrTime: '', annualReviewEndTime: held };
    const form = formOf(kind, { drivinglicenseEndTime: held, carExtOutput });
    readSecondPage(form, { drivinglicenseEndTime: read, annualReviewStrTime: read, annualReviewEndTime: read });
    const body = await bodyOf(form);
    expect(body.drivinglicenseEndTime).toBe(end);
    expect(body.carExtInput ?? body.carExtHeadInput).toMatchObject({
      annualReviewStrTime: start,
      annualReviewEndTime: end,
    });
    expect(body).not.toHaveProperty('annualReviewEndTime');
  });
});

describe.each(['vehicle', 'fleet'] as const)('in the form of a %s', (kind) => {
  test('the total mass follows the type only where masses were read', () => {
    const form = formOf(kind);
    form.onChangeText('totalMass', '18000', 0);
    pickType(form, '重型半挂牵引车');
    expect(form.authData.totalMass).toBe('18000');
    readSecondPage(form, { totalMass: '25000', curbWeight: '8800', tractionCapacity: '40000' });
    expect(form.authData.totalMass).toBe('48800');
    pickType(form, '重型自卸货车');
    expect(form.authData.totalMass).toBe('25000');
    readLicence(form, { carType: '重型半挂牵引车' });
    expect(form.authData).toMatchObject({ carType: '重型自卸货车', totalMass: '25000' });
    form.onChangeText('totalMass', '24000', 0);
    readSecondPage(form, { totalMass: '26000' });
    expect(form.authData.totalMass).toBe('24000');
  });

  test('the type of a plate is that of the colour which the driver has chosen', () => {
    const form = formOf(kind);
    pick(form, 'color', carDictionaries.colorList, '黄色');
    const { plateType } = form.authData;
    const read = { color: '蓝色', plateType: '小型汽车' } as OcrFields<'RoadTransportCertificate'>;
    form.handleOcrInfo('RoadTransportCertificate', read);
    expect(form.authData).toMatchObject({ color: '黄色', plateType });
  });

  test.each([
    ['40000', '0', '25000'],
    ['0', '8800', '25000'],
    ['40000.1', '8800.2', '48800.3'],
  ])('a tractor unit that pulls %s and weighs %s counts as %s', (tractionCapacity, curbWeight, totalMass) => {
    const form = formOf(kind);
    pickType(form, '重型半挂牵引车');
    readSecondPage(form, { totalMass: '25000', curbWeight, tractionCapacity });
    expect(form.authData.totalMass).toBe(totalMass);
  });

  test.each([
    ['重型自卸货车', '鲁A12345', '新能源', false, ''],
    ['重型自卸货车', '鲁AD12345', '柴油', false, ''],
    ['重型自卸货车', '鲁AD12345', '新能源', false, '鲁AD12345'],
    ['大型轮式拖拉机', '鲁2739184', '柴油', false, '鲁2739184'],
    ['重型自卸货车', '鲁AD12345', '柴油', true, '鲁AD12345'],
  ])('a %s with %s that runs on %s (submitted: %s) keeps "%s"', (type, plateNumber, energy, isSubmitted, kept) => {
    const form = formOf(kind, isSubmitted ? { plateNumber } : undefined);
    pickType(form, type);
    if (!isSubmitted) form.onChangeText('plateNumber', plateNumber, 0);
    pickEnergy(form, energy);
    expect(form.authData.plateNumber).toBe(kept);
  });
});

test.each([
  ['', false, true],
  ['', true, false],
  ['4吨', false, false],
])('the total mass "%s" (required: %s) passes: %s', (totalMass, isRequired, isPassed) => {
  set(AuthFieldSettingStore.vehicleWeight, { isRequired, checkRule: '^\\d+$' });
  const { array = [] } = bindForm(config, { rootObj: formOf('vehicle', { totalMass }) });
  expect(array.filter(({ name }) => name === 'totalMass').map(checkStatus)).toMatchObject([{ isPassed }]);
});

test.each([
  ['trailer', '京A1234', false, '车牌号必须带挂'],
  ['trailer', '京A12345', false, '车牌号必须带挂'],
  ['fleet', '京A1234', false, '车牌号必须带挂'],
  ['fleet', '京A12345', true, undefined],
  ['vehicle', '京A1234', false, undefined],
] as const)('in the form of a %s, %s is the plate of a trailer: %s; told: %s', (kind, plate, isPlate, told) => {
  const form = formOf(kind, { carType: kind === 'vehicle' ? '重型半挂牵引车' : '重型厢式半挂车' });
  expect([form.licensePlateRules(plate), Toast.message?.text]).toEqual([isPlate, told]);
});

test('a submitted vehicle keeps its plate, whatever is read or declined', () => {
  const form = formOf('vehicle', { plateNumber: '鲁A8K356' });
  readLicence(form, { plateNumber: '鲁A8K358', vin: 'read' });
  expect(form.authData).toMatchObject({ plateNumber: '鲁A8K356', vin: 'read' });
  expect(form.isPlateInDoubt).toBe(true);
  form.clearDrivingLicenseData();
  expect(form.authData.plateNumber).toBe('鲁A8K356');
});

test.each<[Kind, string | undefined, string, string | undefined]>([
  ['fleet', '鲁A8K356', '鲁A8K358', '鲁A8K358'],
  ['fleet', '鲁A8K356', '鲁A8K356', undefined],
  ['fleet', '鲁A8K356', '鲁A8K35', undefined],
  ['fleet', undefined, '鲁A8K358', undefined],
  // With another plate the platform would keep two.
  ['vehicle', '鲁A8K356', '鲁A8K358', undefined],
])('a %s submitted as %s, on whose licence %s is read, is offered the plate %s', (kind, held, plateNumber, offered) => {
  const form = formOf(kind, held ? { plateNumber: held } : undefined);
  readLicence(form, { plateNumber });
  expect(form.plateOnOffer).toBe(offered);
});

test('a locked plate that breaks a rule of the client does not hold up a renewal', () => {
  const { array = [] } = bindForm(config, { rootObj: formOf('vehicle', { plateNumber: '鲁A-8K35' }) });
  expect(array.filter(({ name }) => name === 'plateNumber').map(checkStatus)).toMatchObject([{ isPassed: true }]);
});

test('a stored vehicle goes back as it is shown', async () => {
  const form = formOf('trailer', {
    color: '绿色',
    totalMass: '40',
    totalMassShow: '40000',
    carInterRoadTransport: false,
    createChannel: 'platform',
  });
  expect(form.plateTypeList.map(({ name }) => name)).toEqual(['新能源汽车', '农用车']);
  expect(form.carInterRoadTransportText).toBe('否');
  expect(await bodyOf(form)).toMatchObject({
    totalMass: '40000',
    carInterRoadTransport: false,
    isHead: false,
    createChannel: 'driverAPP',
  });
});

test.each<[Kind, Partial<CarAuthRecord>, FieldSettingName[], string | undefined]>([
  ['vehicle', { totalMass: '4500' }, ['roadCertificatePhotoForCar'], undefined],
  ['vehicle', { totalMass: '4501' }, ['roadCertificatePhotoForCar'], '请上传道路运输证照片'],
  ['trailer', { totalMass: '4501' }, ['roadCertificatePhotoForCar'], undefined],
  ['trailer', { totalMass: '4501' }, ['VehicleRoadTransportCertificatePhotoG'], '请上传道路运输证照片'],
  ['fleet', { totalMass: '4500', carType: '半挂车' }, ['roadCertificatePhotoForCar'], '请上传道路运输证照片'],
  ['fleet', { carType: '货车' }, ['CarUrl'], '请上传车辆照片'],
  ['fleet', { carType: '半挂车' }, ['CarUrl'], undefined],
  ['vehicle', { carryCapacity: '99000' }, [], undefined],
  ['vehicle', { carryCapacity: '99001' }, [], '请输入正确车辆载重(0kg<重量<=99000kg)'],
  ['vehicle', { carryCapacity: '' }, [], '请输入正确车辆载重(0kg<重量<=99000kg)'],
  ['trailer', { carryCapacity: '0' }, [], undefined],
  ['trailer', { carryCapacity: '0' }, ['CarryCapacityG'], '请输入正确车辆载重(0kg<重量<=99000kg)'],
  ['fleet', { carryCapacity: '0' }, [], undefined],
  ['vehicle', { carBrand: '豪' }, [], '车辆品牌输入长度为2-60位'],
])('a %s with %j, asked for %j, is told: %s', (kind, record, settings, message) => {
  askFor(...settings);
  expect(formOf(kind, record).checkImage()).toBe(message === undefined);
  expect(Toast.message?.text).toBe(message);
});

test.each<[Kind, string, string | undefined]>([
  ['vehicle', '顺达物流', '请上传车主申明'],
  ['vehicle', '张建国', undefined],
  ['trailer', '顺达物流', undefined],
  ['fleet', '张建国', '请上传租赁协议'],
  ['fleet', '鲁运', undefined],
])('the %s of %s needs more papers: %s', (kind, belonger, message) => {
  set(settings, {
    isOpenDirverStatement: true,
    keyArray: ['', '物流'],
    showEnterpriseCarAgentment: true,
  });
  formOf(kind, { belonger }).checkImage();
  expect(Toast.message?.text).toBe(message);
});

test.each([
  [true, 'IC卡道路运输证（正面）', 'idCardAudit'],
  [false, '代理证(副证)', 'bzAudit'],
])('a stored card, with cards accepted: %s, has the slot %s and is sent as %s', async (isAccepted, slot, sentAs) => {
  askFor('ICRoadTransportCertificateUrl', 'AgentCardUrl');
  set(settings, { isCarOpenCardZAuth: isAccepted });
  const form = formOf('vehicle', { carExtOutput: { carBzOrIdCardAudit: 'idCardAudit' } });
  expect(form.chooseImageDataSource.map(({ bottomTitle }) => bottomTitle)).toEqual([slot]);
  expect((await bodyOf(form)).carExtInput.carBzOrIdCardAudit).toBe(sentAs);
});

test.each<[Kind, string]>([
  ['vehicle', ''],
  ['trailer', ''],
  ['fleet', 'file'],
])('a booklet page of a %s, after a look at the card, is "%s"', (kind, kept) => {
  set(settings, { isCarOpenCardZAuth: true });
  const form = formOf(kind);
  form.setUrl('agentCardUrl', 'file');
  form.switchBenZAndCardZ(true);
  form.switchBenZAndCardZ(false);
  expect(form.extension.agentCardUrl).toBe(kept);
});

test.each([
  ['vehicle', 11],
  ['trailer', 10],
  ['fleet', 12],
] as const)('all photos of a %s, which are %d, have their texts', (kind, count) => {
  askFor(...(Object.keys(AuthFieldSettingStore) as FieldSettingName[]));
  set(settings, {
    isCarOpenCardZAuth: true,
    showEnterpriseCarAgentment: true,
  });
  const form = formOf(kind);
  const booklet = form.chooseImageDataSource;
  form.switchBenZAndCardZ(true);
  const captions = [...booklet, ...form.chooseImageDataSource].map(({ bottomTitle }) => bottomTitle);
  expect(new Set(captions.filter((caption) => /[\u4e00-\u9fa5]/.test(caption ?? ''))).size).toBe(count);
});

test.each([
  [false, [true, false]],
  [undefined, [false, false]],
])('with isBelongLogin %s, a stored photo and an empty slot are covered: %j', (isBelongLogin, covered) => {
  askFor('carDriveLicensePhoto', 'CarUrl');
  const { chooseImageDataSource } = formOf('vehicle', { isBelongLogin, drivinglicenseURL: 'file' });
  expect(chooseImageDataSource.map(({ privateTips }) => Boolean(privateTips))).toEqual(covered);
});

test("a page of somebody else's that has been emptied takes a new photo", () => {
  askFor('AgentCardUrl');
  const form = formOf('vehicle', { isBelongLogin: false, carExtOutput: { agentCardUrl: 'file' } });
  form.switchBenZAndCardZ(false);
  expect(form.chooseImageDataSource).toMatchObject([{ imageUrl: '', privateTips: undefined }]);
});

test("all pictures of somebody else's vehicle are covered where it is looked at", () => {
  const record = { id: 'car', auditState: 'audited', isBelongLogin: false } as const;
  const { array = [] } = bindForm(config, { rootObj: new VehicleForm(ownVehicle, { record, isOnlyRead: true }) });
  const covered = { privateTips: '非车辆当前归属方，不可查看大图' };
  expect(array.filter(({ rowType }) => rowType === 'imgPicker')).toMatchObject([covered, covered]);
});

test.each([
  [undefined, undefined, 'default', true],
  [undefined, 'vehicle', 'vehicle', false],
  ['driver', 'vehicle', 'driver', false],
  ['unknown', 'vehicle', '', true],
])(
  'a trailer of a driver with the operator %s, whose vehicle has %s, goes to "%s"; he may choose: %s',
  async (ofDriver, ofVehicle, parentId, mayChoose) => {
    if (ofDriver) set(DriverAuthStore, { record: { id: 'a', auditState: 'auditing', parentId: ofDriver } });
    if (ofVehicle) set(CarAuthStore, { record: [{ id: 'b', auditState: 'auditing', parentId: ofVehicle }] });
    const form = formOf('trailer');
    expect(form.isCanEditOperator).toBe(mayChoose);
    expect(await bodyOf(form)).toMatchObject({ parentId, parentOrgcode: parentId && `code-${parentId}` });
  },
);

describe('a refusal', () => {
  test.each<[string[], FieldSettingName[], number]>([
    [['EngineNo', 'drivinglicenseEndTime'], [], 2],
    [['EngineNo'], ['EngineNo'], 1],
    [['EngineNo', 'Vin'], [], 1],
    [['EngineNo', ''], [], 1],
    [[], [], 1],
  ])('of %j, with the rows %j shown, costs %d requests', async (members, settings, requests) => {
    askFor(...settings);
    const refusal = refusalOf(...members);
    sent.mockRejectedValue(refusal);
    await expect(bodyOf(formOf('vehicle', { engineNo: 'misread' }))).rejects.toBe(refusal);
    expect(sent.mock.calls.map(([, { engineNo }]) => engineNo)).toEqual(['misread', ''].slice(0, requests));
  });

  test('that is shown empties its row, which is not dropped unseen after that', async () => {
    const form = formOf('vehicle', { engineNo: 'misread' });
    form.handleErrorSubmit({ error: refusalOf('EngineNo'), rowData: [] });
    expect(form.authData.engineNo).toBe('');
    sent.mockRejectedValue(refusalOf('EngineNo'));
    await expect(bodyOf(form)).rejects.toBeDefined();
    expect(sent).toHaveBeenCalledTimes(1);
  });

  test.each<[Kind, string, string, string[]]>([
    ['vehicle', '货车', 'VIN', ['VIN']],
    ['vehicle', '货车', 'CarryCapacity', []],
    ['vehicle', '货车', 'ScrapDate', ['ScrapDate']],
    ['trailer', '半挂车', 'CurbWeight', ['CurbWeightG']],
    ['trailer', '半挂车', 'AnnualReviewTimeG', ['AnnualReviewTimeG']],
    ['fleet', '半挂车', 'Belonger', ['BelongerG']],
    ['fleet', '半挂车', 'ScrapDateG', []],
  ])('in the form of a %s, a %s, of %s makes %j required', (kind, carType, member, required) => {
    formOf(kind, { carType }).handleErrorSubmit({ error: refusalOf(member), rowData: [] });
    const settings = Object.entries(AuthFieldSettingStore as object);
    expect(settings.flatMap(([name, { isRequired }]) => (isRequired ? name : []))).toEqual(required);
  });
});

test('a new vehicle that his other phone has handed in is known once it is refused, and keeps what he has entered', async () => {
  const car: CarAuthRecord = { id: 'car', plateNumber: '鲁A8K356', auditState: 'audited', vin: 'of the other phone' };
  jest
    .spyOn(CarAuthStore.loader, 'loadOrThrow')
    .mockImplementation(async () => void set(CarAuthStore, { record: [car] }));
  jest.spyOn(AuthApi.getCarService(), 'getHasChangeData').mockResolvedValue(null as never);
  jest.spyOn(AuthApi.getCarService(), 'getCarDetail').mockResolvedValue(car);
  const form = formOf('vehicle');
  form.onChangeText('plateNumber', car.plateNumber, 0);
  form.onChangeText('vin', 'typed', 0);
  for (const [refusal, auditState, isKnown] of [
    [refusalOf('Vin'), 'auditing', false],
    // An approved vehicle has been his for long: he may have mistyped the plate of another one.
    [refusalOf(), 'audited', false],
    [refusalOf(), 'auditing', true],
  ] as const) {
    car.auditState = auditState;
    sent.mockRejectedValue(refusal);
    const pair = form.submitEvent();
    await expect(pair.requestPromise()).rejects.toBe(refusal);
    pair.dealRefusal?.(false, refusal);
    await new Promise((resolve) => setTimeout(resolve));
    expect([form.authData.vin, form.isReSubmit]).toEqual(['typed', isKnown]);
  }
});

test('a plate that is corrected right after a refusal stays, whatever his other phone has handed in', async () => {
  const car: CarAuthRecord = { id: 'car', plateNumber: '鲁A8K356', auditState: 'auditing' };
  jest.spyOn(CarAuthStore.loader, 'loadOrThrow').mockResolvedValue();
  jest.spyOn(AuthApi.getCarService(), 'getHasChangeData').mockResolvedValue(null as never);
  jest.spyOn(AuthApi.getCarService(), 'getCarDetail').mockResolvedValue(car);
  set(CarAuthStore, { record: [car] });
  const form = formOf('vehicle');
  form.onChangeText('plateNumber', car.plateNumber, 0);
  form.submitEvent().dealRefusal?.(false, refusalOf());
  form.onChangeText('plateNumber', '鲁A8K358', 0);
  await new Promise((resolve) => setTimeout(resolve));
  expect([form.authData.plateNumber, form.isReSubmit]).toEqual(['鲁A8K358', false]);
});

test.each([
  ['corrects', { auditState: 'auditReject' }, {}],
  ['corrects and approves', { auditState: 'auditing' }, { auditState: 'audited' }],
  ['renews', { auditState: 'audited', drivinglicenseEndTime: '2020-01-01' }, { drivinglicenseEndTime: '2099-01-01' }],
] as const)(
  'what a driver is typing stays while the operator %s his vehicle, also after a refusal',
  async (_, before, now) => {
    const car: CarAuthRecord = { id: 'car', vin: 'old', engineNo: 'old', timestamp: '1', ...before };
    jest.spyOn(AuthApi.getCarService(), 'getHasChangeData').mockResolvedValue(null as never);
    jest.spyOn(AuthApi.getCarService(), 'getCarDetail').mockImplementation(async () => ({ ...car }));
    const form = formOf('vehicle', { ...car });
    const stop = form.follow();
    form.onChangeText('vin', 'typed', 0);
    set(CarAuthStore, { record: [{ ...car }] });
    const corrected = { engineNo: 'of the operator', timestamp: '2' };
    Object.assign(car, corrected, now);
    set(CarAuthStore, { record: [{ ...car }] });
    await new Promise((resolve) => setTimeout(resolve));
    stop();
    expect(form.isCanEdit).toBe(true);
    expect(await bodyOf(form)).toMatchObject({ ...corrected, vin: 'typed' });
    const pair = form.submitEvent();
    Object.assign(car, { auditState: 'auditing', timestamp: '3' });
    pair.dealRefusal?.(false, refusalOf());
    await new Promise((resolve) => setTimeout(resolve));
    expect(form.authData.vin).toBe('typed');
  },
);

test.each([
  ['auditReject', 'auditRepulse'],
  ['auditReject', 'audited'],
  ['audited', 'audited'],
] as const)('after a login he goes on with a vehicle that was %s and is %s by now', (before, auditState) => {
  const form = formOf('vehicle', { auditState: before, timestamp: '1' });
  form.onChangeText('vin', 'typed', 0);
  const goesOn = form.goOnWith({ id: 'car', auditState, timestamp: '2' });
  expect([goesOn, form.authData.vin, Toast.message?.text]).toEqual([true, 'typed', undefined]);
});

test.each([
  ['waits with it', { auditState: 'auditing', vin: 'typed' }, true],
  ['waits without what he has entered since', { auditState: 'auditing', vin: 'sent' }, false],
  ['was approved with it', { auditState: 'audited', vin: 'typed' }, true],
  ['was approved long ago', { auditState: 'audited', vin: 'old' }, false],
] as const)('a new vehicle whose answer was lost is found by its plate: it %s', async (_, held, isTaken) => {
  const car: CarAuthRecord = { id: 'car', plateNumber: '鲁A8K356', totalMassShow: '25000.00', ...held };
  jest.spyOn(CarAuthStore.loader, 'loadOrThrow').mockResolvedValue();
  jest.spyOn(AuthApi.getCarService(), 'getHasChangeData').mockResolvedValue(null as never);
  jest.spyOn(AuthApi.getCarService(), 'getCarDetail').mockResolvedValue(car);
  set(CarAuthStore, { record: [car] });
  const form = formOf('vehicle');
  form.onChangeText('plateNumber', car.plateNumber, 0);
  form.onChangeText('totalMass', '25000', 0);
  form.onChangeText('vin', 'typed', 0);
  const onSuccess = jest.fn();
  await form.submitEvent(onSuccess).dealNoAnswer?.().catch(Failure.tell);
  expect([onSuccess.mock.calls.length, form.isReSubmit]).toEqual([Number(isTaken), held.vin !== 'old']);
});

test('a new vehicle whose answer was lost is not sent again before the list of his vehicles has come', async () => {
  const failure = new Failure('unanswered');
  jest.spyOn(CarAuthStore.loader, 'loadOrThrow').mockRejectedValue(failure);
  await expect(formOf('vehicle').submitEvent().dealNoAnswer?.()).rejects.toBe(failure);
});

test.each([
  ['with it', { vin: 'typed' }, '已提交审核'],
  ['with it, and has a paper that runs out,', { vin: 'typed', drivinglicenseEndTime: '2020-01-01' }, '已提交审核'],
  ['without it', { vin: 'old' }, '尚未提交成功，请重试'],
])('a vehicle that was approved %s while the answer to a correction was lost', async (_how, held, told) => {
  const car: CarAuthRecord = { id: 'car', plateNumber: '鲁A8K356', ...held, auditState: 'audited', timestamp: '2' };
  jest.spyOn(CarAuthStore, 'load').mockResolvedValue(true);
  jest.spyOn(AuthApi.getCarService(), 'getHasChangeData').mockResolvedValue(null as never);
  jest.spyOn(AuthApi.getCarService(), 'getCarDetail').mockResolvedValue(car);
  const form = formOf('vehicle', { ...car, vin: 'old', auditState: 'auditing', timestamp: '1' });
  form.onChangeText('vin', 'typed', 0);
  // The form has no place for this.
  readSecondPage(form, { tractionCapacity: '40000' });
  const pair = form.submitEvent();
  set(CarAuthStore, { record: [car] });
  await pair.dealNoAnswer?.().catch(Failure.tell);
  expect(Toast.message?.text).toBe(told);
});

test('when neither the list of his trailers nor the record tells what became of a correction, he reads only that', async () => {
  const lose = (outcome: Outcome) => () => transformResult('', outcome, '') as Promise<never>;
  jest.spyOn(AuthApi.getCarService(), 'getCurrentCar').mockImplementation(lose({ kind: 'timeout' }));
  const crashed = lose({ kind: 'response', status: 500, text: '' });
  jest.spyOn(AuthApi.getCarService(), 'getHasChangeData').mockImplementation(crashed);
  sent.mockRejectedValue(new Failure('unanswered'));
  await new RequestRunner().run(() => formOf('trailer', {}).submitEvent());
  expect(Toast.messages.map(({ text }) => text)).toEqual(['网络不佳，暂时无法确认是否已提交，请稍后再点一次']);
});

test("a fleet's trailer whose licence was photographed anew counts as corrected, though the answer was lost", async () => {
  const held = { id: 'car', energyTypeId: '00000000-0000-0000-0000-000000000000' };
  const form = formOf('fleet', held);
  readSecondPage(form, { energyTypeId: '', fileNumber: 'read' });
  const now: CarAuthRecord = { ...held, auditState: 'auditing', fileNumber: 'read' };
  jest.spyOn(AuthApi.getCarService(), 'getCarDetail').mockResolvedValue(now);
  await form.submitEvent().dealNoAnswer?.();
  expect(Toast.message?.text).toBe('已提交审核');
});

test.each([
  ['重型自卸货车', false, 'submitCar'],
  ['重型平板半挂车', false, 'submitCarHead'],
  ['重型自卸货车', true, 'updateCarData'],
  ['重型平板半挂车', true, 'updateCarHeadData'],
])("a fleet's %s (stored: %s) goes to %s", async (type, isStored, method) => {
  const form = formOf('fleet', isStored ? { auditState: 'none', orgCode: '002', vin: 'stored' } : undefined);
  pickType(form, type);
  const body = await bodyOf(form);
  expect(sent.mock.lastCall[0]).toBe(method);
  expect(body).toMatchObject({
    isHead: !method.includes('Head'),
    energyTypeId: '00000000-0000-0000-0000-000000000000',
    ...(isStored ? { id: 'car', carId: 'car', orgCode: '002', vin: 'stored' } : { carId: '', orgCode: '001001' }),
  });
});

test("a fleet's vehicle is sent with the masses that were read", async () => {
  const form = formOf('fleet');
  expect(await bodyOf(form)).toMatchObject({ ocrTotalMass: '', ocrCountTotalMass: '' });
  readSecondPage(form, { totalMass: '25000', curbWeight: '8800', tractionCapacity: '40000' });
  const read = { ocrTotalMass: '25000', ocrCountTotalMass: '48800', tractionCapacity: '40000' };
  expect(await bodyOf(form)).toMatchObject(read);
});

test.each([
  ['40000', '40000'],
  ['40,000', '40'],
])("a fleet's stored load of 40 that is shown as %s is edited as %s", (carryCapacityShow, load) => {
  expect(formOf('fleet', { carryCapacity: '40', carryCapacityShow }).authData.carryCapacity).toBe(load);
});
