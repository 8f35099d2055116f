import { reaction, runInAction } from 'mobx';
import { Failure } from 'orvik-app-basic-module';
import { BillReview } from '@/net/services';
import { AuthFieldSettingStore as settings } from './AuthFieldSettingStore';
import { FieldSettingFeed } from './FieldSettingFeed';

jest.useFakeTimers();

const CAR = '车辆认证字段必填配置';
const required = (name: string) => ({ name, isRequired: true });
const group = (name: string, fields: string[], custom?: string[]) => ({
  name,
  items: [{ fields: fields.map(required) }],
  itemsCustom: custom && [{ fields: custom.map(required) }, { fields: [required('ofAnotherSubgroup')] }],
});

jest.spyOn(BillReview.getAgreementService(), 'getAgreementTemps').mockResolvedValue({ totalCount: 0, items: [] });
const request = jest.spyOn(BillReview.getSettingService(), 'getSettingFields');

async function load(answer: Promise<unknown>) {
  answer.catch(() => {});
  request.mockReturnValue(answer as never);
  FieldSettingFeed.getServerConfig();
  await jest.advanceTimersByTimeAsync(2000);
}

test('an answer overrides the default field by field, within the group of the field', async () => {
  await load(
    Promise.resolve([
      group('司机认证字段必填配置', ['DriverIdCardA', 'VIN'], ['contract']),
      group(CAR, ['VehicleWeight', 'vin']),
      group('企业认证字段必填配置', ['VIN'], ['licence']),
    ]),
  );
  expect(settings.driverIDCardPhoto.isRequired).toBe(true);
  expect(settings.vehicleWeight).toEqual({ isRequired: true });
  expect(settings.VIN).toMatchObject({ isRequired: false, maxLength: 32, checkRule: '^[a-zA-Z0-9]{2,32}$' });
  expect(settings.CertificateNo).toEqual({});
  expect(settings.driverCustomAttachment).toEqual([required('contract')]);
  expect(settings.carCustomAttachment).toEqual([]);
});

test.each([
  ['the same answer', () => [group(CAR, ['VIN'], ['contract'])], [[true, 1]]],
  ['an empty answer', () => null, [[true, 1]]],
  ['a failure', () => Promise.reject(new Failure('refused')), [[true, 1]]],
  [
    'an answer that leaves them out',
    () => [group('挂车认证字段必填配置', ['VING'])],
    [
      [true, 1],
      [false, 0],
    ],
  ],
])('a form sees nothing in between when its settings are loaded again, with %s', async (_, answer, states) => {
  await load(Promise.resolve([group(CAR, ['VIN'], ['contract'])]));
  const seen: unknown[] = [];
  const stop = reaction(
    () => [settings.VIN.isRequired, settings.carCustomAttachment.length],
    (state) => seen.push(state),
    { fireImmediately: true, equals: (one, other) => one.join() === other.join() },
  );
  await load(new Promise((resolve) => setTimeout(resolve, 1000)).then(async () => answer()));
  stop();
  expect(seen).toEqual(states);
});

test("a form's mark stays with its field, until the settings are loaded again", async () => {
  await load(Promise.resolve([group(CAR, [])]));
  runInAction(() => {
    settings.CarUrl.isRequired = true;
    settings.EngineNo.isRequired = true;
  });
  expect([settings.AgentCardUrl.isRequired, settings.ScrapDate.isRequired]).toEqual([false, undefined]);
  await load(Promise.resolve([group(CAR, [])]));
  expect(settings.CarUrl.isRequired).toBe(false);
});

test.each([
  ['a text', 'changed'],
  ['a group without items', [null, { name: CAR }]],
  ['fields that are no list', [{ name: CAR, items: [{ fields: 'VIN' }] }]],
  ['a field that is none', [{ name: CAR, items: [{ fields: [null] }] }]],
  ['attachments that are no list', [{ name: CAR, items: [], itemsCustom: [{ fields: 7 }] }]],
])('a push of %s changes nothing', async (_, pushed) => {
  await load(Promise.resolve([group(CAR, ['VIN'], ['contract'])]));
  FieldSettingFeed.getServerConfig(pushed);
  expect([settings.VIN.isRequired, settings.carCustomAttachment.length]).toEqual([true, 1]);
});
