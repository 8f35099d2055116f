import { when } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import type { ChosenPhoto } from '@/components/photos/chooseFile';
import type { ConsignmentDetail } from '@/model/api';
import { transformResult } from '@/net/replies';
import type { ImageFile } from '@/net/serviceGroup';
import { AuthApi, BillReview } from '@/net/services';
import { session } from '@/shell/base/session';
import { ImageFileUtil } from '@/shell/files/ImageFileUtil';
import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { nowhere } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { TaxReportService } from '@/stores/tax/TaxReportService';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';
import { LoadingForm } from './LoadingForm';
import type { NodeHost } from './NodeHost';
import { NodePhotos, taxNameOf } from './NodePhotos';
import { submissionOf } from './NodeSubmission';
import { SignAgainForm } from './SignAgainForm';
import { SignForm } from './SignForm';

const consignments = BillReview.getConsignmentService();

const hostOf = (own: Partial<ConsignmentDetail> = {}) =>
  ({
    waybill: { id: 'w', unitType: 'ton', ...own },
    node: 'load',
    agreement: {},
    hasGone: () => false,
  }) as Partial<NodeHost> as NodeHost;

const settled = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(() => {
  jest.spyOn(console, 'info').mockImplementation(() => {});
  session.end();
  ServerSettingStore.setData([]);
  jest.spyOn(ThreeRetry, 'notPrecisePositioning').mockResolvedValue(nowhere);
  jest.spyOn(TaskProcessStore, 'renew').mockResolvedValue();
  jest.spyOn(consignments, 'getShipperSettingByConsignmentId').mockResolvedValue({ value: '0' });
  jest.spyOn(AuthApi.getHelpCenterServerService(), 'getSafetyNoticeStatus').mockResolvedValue(0);
});

test.each([
  ['IMG 01.final.jpg', 'IMG_01_final'],
  ['磅单(2)', '磅单_2_'],
])('the tax platform knows the photo "%s" as "%s"', (fileName, taxName) => {
  expect(taxNameOf(fileName)).toBe(taxName);
});

test("photos that come late join the driver's own, but not one that he has removed", () => {
  const photos = new NodePhotos({ waybill: { id: 'w' } });
  photos.restore(['own'], ['blurred']);
  photos.handIn('slip,,blurred');
  expect(photos.attachs).toBe('slip,own');
});

describe('a loading', () => {
  test.each<[string, Partial<ConsignmentDetail>, string]>([
    ['the same via point', { currentTransportViaId: 'first' }, '4'],
    ['another via point', { currentTransportViaId: 'second' }, ''],
    ['another waybill', { id: 'other', currentTransportViaId: 'first' }, ''],
  ])('finds what was entered for %s', async (_, next, quantity) => {
    (await LoadingForm.of(hostOf({ currentTransportViaId: 'first' }), 'viaLoad')).draft.change({ truckWeight: '4' });
    expect((await LoadingForm.of(hostOf(next), 'viaLoad')).values.truckWeight).toBe(quantity);
  });

  test('outlasts the token of its driver, until another one comes', async () => {
    const quantity = async () => (await LoadingForm.of(hostOf(), 'load')).values.truckWeight;
    (await LoadingForm.of(hostOf(), 'load')).draft.change({ truckWeight: '4' });
    session.end();
    expect(await quantity()).toBe('4');
    session.forgetFormer();
    expect(await quantity()).toBe('');
  });

  test('waits for the ticks that it may need, however quick the driver is', async () => {
    ServerSettingStore.setData([
      { key: 'DriverAcceptNode', value: '2' },
      { key: 'AcceptConsignmentAndSign', value: '1' },
    ]);
    const etc = BillReview.getEtcInvoiceService();
    jest.spyOn(etc, 'etcAuthConfirm').mockImplementation(() => settled().then(() => true));
    const post = jest.spyOn(consignments, 'addLoadTheTruckRecord').mockResolvedValue('track');
    const form = await LoadingForm.of(hostOf({ carrierOrderId: 'order' }), 'load');
    form.draft.change({ truckWeight: '4' });
    form.open();
    form.submit();
    await when(() => !submissionOf(form.waybill).runner.isRunning);
    expect([Toast.message?.text, post.mock.calls]).toEqual(['请同意ETC重要提示', []]);
  });

  test("is corrected from its record, below the driver's entries; a cube begins with its weight", async () => {
    const record = { id: 'r', unitAmount: 1, remark: 'old', driverDeliveryTime: '0001-01-01T00:00:00', attachs: '' };
    jest.spyOn(consignments, 'getConsignmentTransport').mockResolvedValue(record);
    const form = await LoadingForm.of(hostOf({ unitType: 'cube', showLoadingAmount: 28.4 }), 'correction');
    form.draft.change({ remarks: 'new' });
    form.open();
    await when(() => !form.missing);
    expect(form.values).toMatchObject({ truckWeight: '28.4', remarks: 'new', driverDeliveryTime: '' });
  });
});

test('a photo that is removed after a lost post stays everywhere, since that post may be the one that counts', async () => {
  const deletion = jest.spyOn(ImageFileUtil, 'deleteDiskImageFile').mockImplementation();
  const withdrawal = jest.spyOn(TaxReportService, 'deleteImage').mockResolvedValue(true);
  const files = AuthApi.getFileServiceProxyService();
  jest.spyOn(files, 'uploadFile').mockImplementation(async (file) => `id of ${(file as ImageFile).fileName}`);
  jest.spyOn(BillReview.getOcrService(), 'receiptOcrByUrl').mockResolvedValue({});
  const post = jest.spyOn(consignments, 'addAcceptanceRecord');
  post.mockImplementation(() => transformResult('/post', { kind: 'timeout' }, '') as never);
  const held: ConsignmentDetail = { id: 'w', status: 'arrived' };
  const [reload, hideModal, leave] = [async () => held, jest.fn(), jest.fn()];
  const form = new SignForm({ ...hostOf(held), node: 'sign', reload, hideModal, leave });
  const submission = submissionOf(held);
  const press = () => {
    form.submit(() => {});
    return when(() => !submission.runner.isRunning);
  };
  await submission.begin(form.host);
  for (const name of ['blurred', 'receipt']) form.photos.add({ name, uri: name } as ChosenPhoto);
  await when(() => !form.photos.fault);
  form.photos.remove('photo 1');
  await settled();
  expect(withdrawal.mock.calls).toEqual([[form.host.waybill, 'blurred', '回单']]);
  form.change('signWeight', '30');
  await press();
  form.photos.remove('photo 2');
  held.status = 'acceptance';
  await press();
  expect(leave).toHaveBeenCalled();
  expect(deletion).not.toHaveBeenCalled();
  expect(withdrawal).toHaveBeenCalledTimes(1);
});

test('of two records of a node only the newest takes the edits, and each keeps its own part', async () => {
  const record = {
    tonNumber: 10,
    unitAmount: 10,
    transportTime: '2024-03-02 08:00:00',
    attachs: 'late',
    remark: 'rest',
  };
  const earlier = { ...record, tonNumber: 20, unitAmount: 20, transportTime: '2024-03-01 08:00:00', attachs: 'early' };
  const nodes = [record, earlier].map((own) => ({ node: 'onRoad', comment: '', ...own }));
  jest.spyOn(consignments, 'getTransportInfo').mockResolvedValue(nodes);
  jest.spyOn(consignments, 'getPoundPicRequireSetting').mockResolvedValue({});
  const receipt = { showLoadingAmount: 30, showAcceptanceAmount: 29.5 };
  jest.spyOn(BillReview.getReceiptService(), 'getDetail').mockResolvedValue(receipt as never);
  const update = jest.spyOn(consignments, 'updateAcceptance').mockRejectedValue(new Failure('refused'));
  const form = new SignAgainForm(hostOf());
  form.records.load();
  await when(() => !form.records.missing);
  form.change('loadRemark', 'new');
  form.submit();
  await settled();
  expect(update.mock.lastCall?.[0].transportList).toEqual([{ ...nodes[0], unitAmount: '10', remark: 'new' }, nodes[1]]);
});

test('a new signing moves each arrival with its time, and sends back as read what it does not show', async () => {
  const stranger = { node: 'exception', attachs: 'e', transportTime: 'then', serialNumber: 9, remark: 'flat tyre' };
  const nodes = ['loadable', 'onRoad', 'arrived', 'acceptance'].map((node) => ({ node, attachs: node }));
  jest.spyOn(consignments, 'getTransportInfo').mockResolvedValue([...nodes, stranger]);
  jest.spyOn(consignments, 'getPoundPicRequireSetting').mockResolvedValue({ requireLoadPoundPic: 3 });
  const receipt = { acceptanceCode: 'No. 7/12', showLoadingAmount: 30, showAcceptanceAmount: 29.5 };
  jest.spyOn(BillReview.getReceiptService(), 'getDetail').mockResolvedValue(receipt as never);
  const update = jest.spyOn(consignments, 'updateAcceptance').mockRejectedValue(new Failure('refused'));
  const form = new SignAgainForm(hostOf());
  form.records.load();
  await when(() => !form.records.missing);
  form.change('addTime', '2024-3-1 0:0:0');
  form.change('removeTime', '2024-3-2 10:30:15');
  form.submit();
  await settled();
  expect(update.mock.lastCall?.[0]).toMatchObject({
    acceptanceCode: 'No. 7/12',
    transportList: [
      { attachs: 'loadable', transportTime: '2024-2-29 23:59:0' },
      { attachs: 'onRoad', transportTime: '2024-3-1 0:0:0', tonNumber: 30, unitAmount: '30' },
      { attachs: 'arrived', transportTime: '2024-3-2 10:29:15' },
      { attachs: 'acceptance', tonNumber: 29.5 },
      stranger,
    ],
  });
});
