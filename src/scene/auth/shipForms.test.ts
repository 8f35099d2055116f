import { runInAction } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { checkStatus } from '@/components/CommonRow/checks';
import { bindForm } from '@/components/CommonRow/compileForm';
import type { AuditState, ShipAuthRecord, ShipOwnerAuthRecord } from '@/model/api';
import config from '@/model/forms/VesselAuthFormConfig.json';
import { AuthApi } from '@/net/services';
import { session } from '@/shell/base/session';
import { AuthFieldSettingStore } from '@/stores/certification/AuthFieldSettingStore';
import { ShipownerAuthStore, VesselAuthStore } from '@/stores/certification/certification';
import { ShipownerForm } from './ShipownerForm';
import { VesselForm } from './VesselForm';

jest.useFakeTimers();

beforeEach(async () => {
  session.end();
  await jest.advanceTimersByTimeAsync(1000);
});

test.each([
  [true, '0', false],
  [true, '', false],
  [true, '0.5', true],
  [true, undefined, true],
  [false, '0', true],
  [false, '99000', true],
  [false, '99000.5', false],
  [false, '1.2.3', false],
])('where a load is required (%s), "%s" tonnes pass: %s', (isRequired, load, passes) => {
  jest.spyOn(Toast, 'fail').mockImplementation();
  runInAction(() => Object.assign(AuthFieldSettingStore.LoadCapacity, { isRequired }));
  const form = new VesselForm();
  form.setUrl('shipCertificateUrl', 'one');
  form.setUrl('shipProjectUrl', 'two');
  form.onChangeText('loadCapacity', load, '');
  expect(form.checkImage()).toBe(passes);
});

test('a vessel whose record comes after its owner has begun keeps what no row shows', async () => {
  const held: ShipAuthRecord = { id: 'ship', auditState: 'auditReject', tripartiteId: '413', hasMonitor: true };
  jest.spyOn(AuthApi.getShipService(), 'getCurrShips').mockResolvedValue({ ...held, shipName: '旧名' });
  const update = jest.spyOn(AuthApi.getShipService(), 'updateAppShipInfo').mockResolvedValue(undefined);
  const form = new VesselForm();
  const stop = form.follow();
  form.onChangeText('shipName', '新名', '');
  form.onChangeText('tripartiteId', '999', '');
  await form.submitEvent().requestPromise();
  stop();
  expect(update.mock.calls).toMatchObject([[{ id: 'ship', shipName: '新名', tripartiteId: '413', hasMonitor: true }]]);
});

test('a locked MMSI that breaks a rule of the client does not hold up the rest', async () => {
  const held: ShipAuthRecord = { id: 'ship', auditState: 'auditReject', tripartiteId: '苏-413 826' };
  jest.spyOn(AuthApi.getShipService(), 'getCurrShips').mockResolvedValue(held);
  await VesselAuthStore.load();
  const { array = [] } = bindForm(config, { rootObj: new VesselForm() });
  expect(array.filter(({ name }) => name === 'tripartiteId').map(checkStatus)).toMatchObject([{ isPassed: true }]);
});

test.each([undefined, '413***157'])('an MMSI that the platform gives as %s is entered anew', async (tripartiteId) => {
  const held = { id: 'ship', auditState: 'auditReject', tripartiteId } as ShipAuthRecord;
  jest.spyOn(AuthApi.getShipService(), 'getCurrShips').mockResolvedValue(held);
  const update = jest.spyOn(AuthApi.getShipService(), 'updateAppShipInfo').mockResolvedValue(undefined);
  await VesselAuthStore.load();
  const form = new VesselForm();
  const stop = form.follow();
  const { array = [] } = bindForm(config, { rootObj: form });
  expect(array.filter(({ name }) => name === 'tripartiteId')).toMatchObject([{ editable: true }]);
  form.onChangeText('tripartiteId', '413826157', '');
  await VesselAuthStore.load();
  await form.submitEvent().requestPromise();
  stop();
  expect(update.mock.lastCall).toMatchObject([{ tripartiteId: '413826157' }]);
});

test('a vessel that the platform holds to be overdue can be renewed, whatever its dates say', async () => {
  const held = { id: 'ship', auditState: 'audited', tripartiteId: '413826157' } as ShipAuthRecord;
  jest.spyOn(AuthApi.getShipService(), 'getCurrShips').mockResolvedValue(held);
  const finding = { type: 2, error: '船检证书已过期', listKey: 'certificateEnTime' };
  jest.spyOn(AuthApi.getDriverServiceProxyService(), 'getImgTops').mockResolvedValue([finding]);
  await VesselAuthStore.load();
  const form = new VesselForm();
  expect(form.isCanEdit).toBe(false);
  const stop = form.follow();
  await jest.advanceTimersByTimeAsync(0);
  stop();
  expect(form.isCanEdit).toBe(true);
});

test.each([
  ['none', ''],
  ['auditReject', 'owner'],
] as const)(
  'papers of a ship owner that are in the state %s are sent with the id "%s"',
  async (auditState, shopOwnerId) => {
    const held = { id: 'owner', auditState } as ShipOwnerAuthRecord;
    jest.spyOn(AuthApi.getShipOwnerService(), 'getCurrentShipOwner').mockResolvedValue(held);
    const submit = jest.spyOn(AuthApi.getShipOwnerService(), 'submitShipOwner').mockResolvedValue(undefined);
    await ShipownerAuthStore.load();
    await new ShipownerForm().submitEvent().requestPromise();
    expect(submit.mock.lastCall).toMatchObject([{ shopOwnerId }]);
  },
);

test("a ship owner finds what he has submitted, also while the platform's record does not come", () => {
  jest.spyOn(AuthApi.getShipOwnerService(), 'getCurrentShipOwner').mockRejectedValue(new Failure('refused'));
  const form = new ShipownerForm();
  form.setUrl('idNoFaceURL', 'photo');
  form.onChangeText('certificateNo', 'JS32', '');
  form.submitEvent().dealResponse?.(undefined);
  expect(new ShipownerForm().authData).toMatchObject({ idNoFaceURL: 'photo', certificateNo: 'JS32' });
});

test.each<AuditState>(['auditing', 'audited'])(
  'a correction that the platform has taken counts though its answer was lost and its record has no stamp: %s',
  async (auditState) => {
    const held = { id: 'owner', auditState: 'auditing' } as ShipOwnerAuthRecord;
    const ask = jest.spyOn(AuthApi.getShipOwnerService(), 'getCurrentShipOwner').mockResolvedValue(held);
    await ShipownerAuthStore.load();
    const form = new ShipownerForm();
    const stop = form.follow();
    form.setUrl('idNoFaceURL', 'photo');
    form.setOcrData({ address: 'of no row' });
    jest.spyOn(AuthApi.getShipOwnerService(), 'submitShipOwner').mockResolvedValue(undefined);
    const onSuccess = jest.fn();
    const pair = form.submitEvent(onSuccess);
    await pair.requestPromise();
    ask.mockResolvedValue({ ...held, auditState, idNoFaceURL: 'photo' });
    await pair.dealNoAnswer?.();
    stop();
    expect(onSuccess).toHaveBeenCalledTimes(1);
  },
);

test('what a newcomer has entered since stays when his first submission, told as lost, has come late', async () => {
  const ask = jest.spyOn(AuthApi.getShipOwnerService(), 'getCurrentShipOwner').mockResolvedValue(null as never);
  await ShipownerAuthStore.load();
  const form = new ShipownerForm();
  form.setUrl('idNoFaceURL', 'first');
  await form.submitEvent().dealNoAnswer?.().catch(Failure.tell);
  form.setUrl('idNoFaceURL', 'second');
  const pair = form.submitEvent();
  ask.mockResolvedValue({ id: 'owner', auditState: 'auditing', idNoFaceURL: 'first' } as ShipOwnerAuthRecord);
  pair.dealRefusal?.(false, new Failure('refused'));
  await jest.advanceTimersByTimeAsync(1000);
  expect([form.auditState, form.authData.idNoFaceURL]).toEqual(['auditing', 'second']);
});

test('a ship owner chooses among the positions of his class, or of all classes where his is not asked for', () => {
  const form = new ShipownerForm();
  form.onChangeText('certificateType', '二类', 1);
  const choicesWhere = (isRequired: boolean) => {
    runInAction(() => Object.assign(AuthFieldSettingStore.CertificateType, { isRequired }));
    return form.positionQualificationList.join();
  };
  expect([true, false].map(choicesWhere)).toEqual([
    '船长,驾驶员,轮机长,轮机员',
    '船长,大副,二副,三副,轮机长,大管轮,驾驶员,轮机员',
  ]);
});
