import { Failure, Toast } from 'orvik-app-basic-module';
import type { AgentConfig, ConsignmentDetail } from '@/model/api';
import { AuthApi, BillReview } from '@/net/services';
import { consent } from '@/platform/consent';
import { taxKit } from '@/platform/taxKit';
import { session } from '@/shell/base/session';
import { MapManager } from '@/stores/location/MapManager';
import { getInvoices } from './invoices';
import { TaxReportService } from './TaxReportService';
import { isShowRealName } from './taxChannel';

jest.mock('@/stores/certification/certification', () => ({
  AuthStateStore: { ownCertification: {}, getRoleIDNo: () => '3701' },
}));
jest.mock('@/platform/taxKit', () => ({
  taxKit: {
    call: async (name: string, record: object) => require('@/platform/taxKitStandIn.web').answer(name, record),
  },
}));

const here = { longitude: 117.1, latitude: 36.6, address: '磅房' };
const access = { t_MemberID: 'm', t_LoingKey: 'k', t_LoginSecret: 's', t_BaseUrl: 'https://tax.example.com' };
const owner: AgentConfig = { ...access, taxUploadConfigArea: 'alct56', t_BlockReceipt: 'true' };

const kit = jest.spyOn(taxKit, 'call');
const ownerConfig = jest.spyOn(AuthApi.getAgentConfigService(), 'getAlctConfig');
const failures = jest.spyOn(BillReview.getTaxBusinessServiceProxy(), 'sendAlctTaxMsg').mockResolvedValue(true);
const locate = jest.spyOn(MapManager, 'locate').mockResolvedValue(here as never);
consent.grant();
jest
  .spyOn(AuthApi.getAgentConfigService(), 'getTaxUploadInfo')
  .mockResolvedValue({ ...access, app_LoingKey: 'app-k', app_LoginSecret: 'app-s' });

const asked = (name: string) => kit.mock.calls.filter(([one]) => one === name).map(([, record]) => record);
const reports = () => kit.mock.calls.map(([name]) => name).filter((name) => !/Permissions|register|Status/.test(name));
const refuse = (names: string) => localStorage.setItem('taxKitRefuses', names);
const settled = () => new Promise((resolve) => setTimeout(resolve));

let waybill: ConsignmentDetail;
let count = 0;

beforeEach(() => {
  count++;
  waybill = {
    id: `w${count}`,
    billCode: `YD${count}`,
    shipmentCode: `S${count}`,
    goodsName: '煤',
    loadingAmount: '30.1',
    showLoadingAmount: 602,
    receivingLongitude: '120.3',
    receivingLatitude: 36.1,
    receivingAddress: '青岛港',
  };
  Object.assign(taxKit, { channel: '安联', runsHere: true });
  jest.clearAllMocks();
  ownerConfig.mockResolvedValue(owner);
  localStorage.clear();
  Toast.hideAll();
});

const photo = (node: '提货' | '卸货' | '回单') => TaxReportService.uploadImage(waybill, 'file:///a.jpg', 'a', node);

test('a transport is reported node by node, each once and after its photo', async () => {
  expect(await TaxReportService.pickup(waybill, here)).toBe(false);
  void photo('提货');
  await TaxReportService.pickup(waybill, here);
  await TaxReportService.pickup(waybill, here);
  expect(await TaxReportService.unload(waybill, here)).toBe(false);
  await photo('卸货');
  await TaxReportService.unload(waybill, here);
  await photo('回单');
  await TaxReportService.deleteImage(waybill, 'a', '回单');
  expect(await TaxReportService.sign(waybill, {}, 29.9)).toBe(true);
  expect(Toast.message?.text).toBe('运单税务回单成功!');
  await TaxReportService.sign(waybill, {}, 29.9);

  expect(reports().join(' ')).toBe(
    'uploadPickupImage pickup uploadUnloadImage unload uploadPODImage deletePODImage sign pod',
  );
  expect(asked('register')[0]).toEqual({
    driverIdentity: '3701',
    enterpriseCode: 'm',
    appIdentity: 'app-k',
    appKey: 'app-s',
    openApiUrl: access.t_BaseUrl,
  });
  const place = { shipmentCode: waybill.shipmentCode, longitude: 120.3, latitude: 36.1, location: '青岛港' };
  const amounts = { quantity: 30.1, receivedQuantity: 29.9, damageQuantity: 0, lostQuantity: 0.2 };
  expect(asked('sign')).toEqual([{ ...place, ...amounts, goodsName: '煤', itemNo: 0, unit: '吨' }]);
});

test('of goods whose tonnes nobody can tell no loss is reported', async () => {
  await photo('回单');
  await TaxReportService.sign({ ...waybill, loadingAmount: 0 }, here, 0);
  expect(asked('sign')).toEqual([expect.objectContaining({ lostQuantity: 0 })]);
});

test.each<[string, () => unknown, boolean, string | undefined]>([
  ['an iPhone', () => Object.assign(taxKit, { runsHere: false }), true, undefined],
  ['another area', () => ownerConfig.mockResolvedValue({ ...owner, taxUploadConfigArea: 'wu' }), true, undefined],
  ['no answer', () => ownerConfig.mockRejectedValue(new Failure('refused')), false, undefined],
  ['a missing key', () => ownerConfig.mockResolvedValue({ ...owner, t_LoingKey: '' }), false, '请配置运单税务资料!'],
  [
    'plain http',
    () => ownerConfig.mockResolvedValue({ ...owner, t_BaseUrl: 'http://a' }),
    false,
    '请配置运单税务资料!',
  ],
  ['no permission', () => refuse('requestPermissions'), false, '验证企业应用与司机失败!'],
  ['a refused driver', () => refuse('register'), false, '验证企业应用与司机失败!'],
])('with %s no photo is sent, and the caller hears of it', async (_case, prepare, outcome, message) => {
  prepare();
  expect(await photo('提货')).toBe(outcome);
  expect([reports(), Toast.loadings, Toast.message?.text]).toEqual([[], [], message]);
});

test('a log-out while the position is taken keeps the photo back', async () => {
  locate.mockImplementationOnce(async () => {
    await settled();
    session.end();
    return here as never;
  });
  expect([await photo('提货'), reports(), Toast.loadings]).toEqual([false, [], []]);
});

test('what a token that runs out has cut off is reported after the login', async () => {
  const endSession = async () => {
    await settled();
    session.end();
  };
  locate.mockImplementationOnce(() => endSession().then(() => here as never));
  expect(await photo('提货')).toBe(false);
  refuse('pickup');
  const answer = kit.getMockImplementation() as typeof taxKit.call;
  kit.mockImplementation(async (...call) => {
    if (call[0] === 'pickup') await endSession();
    return Reflect.apply(answer, taxKit, call);
  });
  expect(await TaxReportService.pickup(waybill, here)).toBe(false);
  kit.mockImplementation(answer);
  refuse('');
  expect(await TaxReportService.replayPickup(waybill)).toBe(true);
  expect(reports()).toEqual(['uploadPickupImage', 'pickup', 'pickup']);

  locate.mockImplementationOnce(() => endSession().then(() => here as never));
  await photo('回单');
  TaxReportService.forgetImage(waybill, 'a', '回单');
  expect(await TaxReportService.sign(waybill, here, 1)).toBe(false);
  expect(asked('uploadPODImage')).toEqual([]);
});

test.each([
  ['is removed', 1, () => TaxReportService.forgetImage(waybill, 'b', '提货')],
  ['stays', 2, () => {}],
])('a photo that the tax platform did not get, and that %s, costs the node nothing', async (_, sent, deal) => {
  await photo('提货');
  refuse('uploadPickupImage');
  expect(await TaxReportService.uploadImage(waybill, 'file:///b.jpg', 'b', '提货')).toBe(false);
  refuse('');
  kit.mockClear();
  deal();
  expect(await TaxReportService.pickup(waybill, here)).toBe(true);
  expect(reports()).toEqual([...new Array(sent - 1).fill('uploadPickupImage'), 'pickup']);
});

test('a photo taken before the waybill had its code is sent with that code', async () => {
  const { shipmentCode } = waybill;
  waybill = { ...waybill, shipmentCode: undefined };
  expect(await photo('提货')).toBe(false);
  expect(await TaxReportService.pickup({ ...waybill, shipmentCode }, here)).toBe(true);
  expect(asked('uploadPickupImage')).toMatchObject([{ shipmentCode: '' }, { shipmentCode }]);
});

test('a pick-up that a dead line has stopped is made up for, at the latest before the unloading', async () => {
  await photo('提货');
  ownerConfig.mockRejectedValue(new Failure('unanswered'));
  expect(await TaxReportService.pickup(waybill, here)).toBe(false);
  expect(await TaxReportService.replayPickup(waybill)).toBe(false);
  ownerConfig.mockResolvedValue(owner);
  await photo('卸货');
  expect(await TaxReportService.unload(waybill, {})).toBe(true);
  expect(reports()).toEqual(['uploadPickupImage', 'uploadUnloadImage', 'pickup', 'unload']);
  expect(asked('pickup')).toEqual([expect.objectContaining({ longitude: here.longitude, location: here.address })]);
});

test('of a pick-up whose place nobody knows the driver hears once, not at each later node', async () => {
  await photo('提货');
  expect(await TaxReportService.pickup(waybill, {})).toBe(false);
  expect(Toast.message?.text).toBe('定位失败请重试');
  Toast.hideAll();
  await TaxReportService.replayPickup(waybill);
  expect(Toast.message).toBeUndefined();
});

test('a refused pick-up is told to the platform, and kept until it has been confirmed', async () => {
  await photo('提货');
  refuse('pickup');
  expect(await TaxReportService.pickup(waybill, here)).toBe(false);
  expect(Toast.message?.text).toBe('运单税务提货失败，请联系管理员!');
  expect(failures.mock.calls).toEqual([
    [{ consignmentId: waybill.id, msgEnum: 'alctPickUpConsignment', msg: 'pickup is refused' }],
  ]);

  TaxReportService.forget();
  refuse('getShipmentStatus');
  expect(await TaxReportService.replayPickup(waybill)).toBe(false);
  refuse('');
  expect(await TaxReportService.replayPickup(waybill)).toBe(true);
  expect(asked('pickup')).toHaveLength(2);
  expect(asked('pickup')[1]).toEqual(asked('pickup')[0]);
  expect(localStorage.getItem(`${waybill.billCode}-提货`)).toBeNull();
});

test("a pick-up without a shipment code waits for the waybill's own, and goes at a log-out", async () => {
  await photo('提货');
  const early = { ...waybill, shipmentCode: undefined };
  await TaxReportService.pickup(early, here);
  const search = jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver');
  search.mockResolvedValue({ items: [{ ...waybill, billCode: `${waybill.billCode}0` }] });
  expect(await TaxReportService.replayPickup(early)).toBe(false);
  search.mockResolvedValue({ items: [waybill] });
  refuse('pickup');
  await TaxReportService.replayPickup(early);
  expect(asked('pickup').map((record) => Object(record).shipmentCode)).toEqual(['', waybill.shipmentCode]);

  session.leave();
  await settled();
  expect(Object.keys(localStorage)).toEqual(['taxKitRefuses']);
});

test.each<[string, string, () => Promise<boolean>, string]>([
  ['安联', 'true', async () => true, 'passed'],
  ['辽宁营口航信', 'false', async () => true, 'passed'],
  ['辽宁营口航信', 'true', async () => false, 'passed'],
  ['辽宁营口航信', 'true', async () => true, 'blocked'],
  ['辽宁营口航信', 'true', () => Promise.reject(new Failure('refused')), 'unknown'],
])('the real-name check: %s, %s, case %#', async (channel, t_BlockReceipt, check, outcome) => {
  Object.assign(taxKit, { channel, runsHere: false });
  ownerConfig.mockResolvedValue({ ...owner, t_BlockReceipt });
  jest.spyOn(AuthApi.getHangXinDriverService(), 'checkRealName').mockImplementation(check);
  expect([await TaxReportService.checkRealName(waybill), Toast.loadings]).toEqual([outcome, []]);
  // Whoever may not sign is led to this row.
  expect(isShowRealName()).toBe(channel === '辽宁营口航信');
});

test.each(['<html>', 'null', '{"driverInvoices":null}'])('the answer %s is an empty page of invoices', async (text) => {
  for (const answer of [true, true, text]) kit.mockResolvedValueOnce(answer);
  expect(await getInvoices(20, 0)).toEqual([]);
  expect(asked('getInvoices')).toEqual([{ pageSize: 20, currentPage: 0 }]);
});
