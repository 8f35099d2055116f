import { runInAction } from 'mobx';
import { Failure } from 'orvik-app-basic-module';
import { setClock } from 'orvik-app-basic-module/dates';
import { AuthApi, BillReview } from '@/net/services';
import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { FieldSettingFeed } from './FieldSettingFeed';
import { type OcrConfig, OcrManager } from './OcrManager';
import { PickerDataStore } from './PickerDataStore';

const items = (...names: string[]) => names.map((name) => ({ id: `id-${name}`, name, alias: name }));

beforeAll(() => {
  setClock('2026-06-17');
  runInAction(() => {
    ServerSettingStore.dictionaries = {
      carTypeList: items('重型半挂牵引车', '重型平板半挂车'),
      drivingLicenseTypeList: items('C1', 'D', 'B2'),
    };
    PickerDataStore.carEnergySourceTypeList = items('柴油');
    const carNoTypeList = items('挂车', '大型汽车').map((type, index) => ({ ...type, isDefault: index === 1 }));
    PickerDataStore.colorTypeList = items('黄色').map((colour) => ({ ...colour, carNoTypeList }));
  });
});

afterEach(() => jest.restoreAllMocks());

const endpoints = {
  IDCardFront: 'idCardOcrByUrl',
  IDCardBack: 'idCardOcrByUrl',
  DriverLicense: 'driverOcrByUrl',
  DrivingLicense: 'drivinglicenseOcrByUrl',
  DrivingLicenseSecondFront: 'reverseOfDrivingLicenseOcrByUrl',
  RoadTransportCertificate: 'roadTransportLicenseOcrByUrl',
} as const;

async function read(ocrType: keyof typeof endpoints, answer: unknown, config?: Partial<OcrConfig>) {
  jest.spyOn(BillReview.getOcrService(), endpoints[ocrType]).mockImplementation((async () => answer) as never);
  const [ocrCall, finish, callBack] = [jest.fn(), jest.fn(), jest.fn()];
  OcrManager.ocr('address', { ocrType, ...config }, ocrCall, finish, callBack);
  await new Promise((settled) => setTimeout(settled));
  expect(finish).toHaveBeenCalledTimes(1);
  const [isInVain] = finish.mock.calls[0];
  return { isInVain, fields: ocrCall.mock.calls[0]?.[1], known: callBack.mock.calls[0] };
}

test('a kind of photo that nothing reads is finished at once, so that its tile does not wait for good', () => {
  const [ocrCall, finish] = [jest.fn(), jest.fn()];
  OcrManager.ocr('address', { ocrType: 'driverPhotoURL' }, ocrCall, finish);
  expect([ocrCall.mock.calls, finish.mock.calls]).toEqual([[], [[false]]]);
});

test.each([
  ['no answer', () => null],
  ['an answer without a word', () => ({ data: { name: '' } })],
  ['a failure', () => Promise.reject(new Failure('refused'))],
])('%s leaves the form alone, and is told', async (_, answer) => {
  expect(await read('IDCardFront', answer())).toEqual({ isInVain: true });
});

test('a rule that is missing or broken does not cost the other fields', async () => {
  const fields = [{ name: 'AllowTransportLiscenceNo', checkRule: '^[0-9' }];
  FieldSettingFeed.getServerConfig([{ name: '司机认证字段必填配置', items: [{ fields }] }]);
  const id = '370112198803154517';
  expect((await read('IDCardFront', { data: { name: '赵志强。', id } })).fields).toEqual({
    name: '赵志强',
    idNo: id,
    driverLicenseNumber: id,
    workQualificationNo: id,
    address: '',
  });
});

test.each([
  ['长期', '2126-6-17'],
  ['2038.03.20', '2038-03-20'],
  ['2038.02.30', ''],
])('an identity card that holds until "%s" ends on "%s"', async (valid_to, idCardEndTime) => {
  const { fields } = await read('IDCardBack', { data: { valid_from: '2018.3.20', valid_to } });
  expect(fields).toEqual({ idCardStrTime: '2018-03-20', idCardEndTime });
});

test.each([
  ['2016-05-10', '长期', '2126-6-17'],
  ['2016-05-10', '6年', '2022-05-10'],
  ['2016-02-29', '6年', '2022-02-28'],
  ['2016-05', '6年', ''],
  [undefined, '6年', ''],
  ['2016-05-10', '2022年05月10日', '2022-05-10'],
  ['2016-05-10', '2022年', ''],
  ['2016-05-10', '十年', ''],
  ['2016-05-10', undefined, ''],
])('a licence of %s that holds for "%s" ends on "%s"', async (issue_date, valid_to, end) => {
  const { fields } = await read('DriverLicense', { name: '赵志强', issue_date, valid_to });
  expect(fields).toMatchObject({ driverLicenseName: '赵志强', driverLicenseEndTime: end });
});

test.each([
  ['C1B2', 'B2'],
  ['DC1', 'C1'],
  // A2 leads, and is not on this list.
  ['A2D', ''],
])('the classes %s choose "%s"', async (classType, name) => {
  expect((await read('DriverLicense', { classType })).fields.drivinglicenceType).toBe(name);
});

test.each([
  [0, '重型半挂牵引车', true],
  [0, '重型平板半挂车', false],
  [1, '重型平板半挂车', true],
  [2, '重型平板半挂车', true],
])('a form for vehicles of kind %i is given the type %s: %s', async (ocrParameter, vehicle_type, isGiven) => {
  const { fields } = await read('DrivingLicense', { vehicle_type }, { ocrParameter });
  expect('carType' in fields && fields.carTypeID).toBe(isGiven && `id-${vehicle_type}`);
});

test('a second page gives kilograms, millimetres and the month of the inspection', async () => {
  const page = {
    carryCapacity: 32.3,
    carLength: '4.2',
    totalMass: '不详',
    fuelType: '柴油',
    checkRecordDate: '2027年6月',
  };
  expect((await read('DrivingLicenseSecondFront', page)).fields).toMatchObject({
    carryCapacity: '32300',
    carLength: '4200',
    totalMass: '',
    curbWeight: '',
    energyTypeId: 'id-柴油',
    drivinglicenseEndTime: '2027-06',
  });
});

test.each([
  ['黄色', '2027年05月01日', '大型汽车', '2027-05-01'],
  ['黄色', '2028年2月', '大型汽车', '2028-02-29'],
  ['紫色', '长期', '', '2099-12-31'],
  ['黄色', '看不清', '大型汽车', ''],
])('a transport certificate for %s plates until %s', async (vehicleColor, endTime, plateType, end) => {
  const { fields } = await read('RoadTransportCertificate', { vehicleColor, endTime });
  expect(fields).toMatchObject({ plateType, transportationlicenseEndTime: end });
});

test('of a vehicle that is known, only id and plate are kept; without a plate none is looked for', async () => {
  jest.spyOn(AuthApi.getDriverServiceProxyService(), 'getRepeatedCarConfig').mockResolvedValue(true);
  jest
    .spyOn(AuthApi.getCarService(), 'getCarDetailByPlatenumber')
    .mockResolvedValue({ id: 'car-1', plateNumber: '鲁A8K356', auditState: 'audited', belonger: '别人' });
  expect(await read('DrivingLicense', { number: '鲁A8K356' }, { isRepeat: true })).toMatchObject({
    known: [{ id: 'car-1', plateNumber: '鲁A8K356' }, expect.objectContaining({ plateNumber: '鲁A8K356' })],
  });
  expect(await read('DrivingLicense', { model: '岱岳牌' }, { isRepeat: true })).toMatchObject({
    fields: expect.objectContaining({ plateNumber: '', carBrand: '岱岳牌' }),
  });
});
