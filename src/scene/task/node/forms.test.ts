import { runInAction, when } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { act } from 'react';
import { create } from 'react-test-renderer';
import type { ChosenPhoto } from '@/components/photos/chooseFile';
import type { ConsignmentDetail, GoodsUnitTypeEnum, LoadNodeRecord, PoundPicSetting, TransportNode } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { transformResult } from '@/net/replies';
import type { ImageFile } from '@/net/serviceGroup';
import { AuthApi, BillReview } from '@/net/services';
import { StorageUtil } from '@/platform/StorageUtil';
import { taxKit } from '@/platform/taxKit';
import { unsentPhotos } from '@/platform/unsentPhotos';
import { session } from '@/shell/base/session';
import { ImageFileUtil } from '@/shell/files/ImageFileUtil';
import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { unknownPlace } from '@/stores/location/place';
import { ThreeRetry } from '@/stores/location/ThreeRetry';
import { TaxReportService } from '@/stores/tax/TaxReportService';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';
import { openArrival } from './ArrivalSheet';
import { LoadingForm } from './LoadingForm';
import { openLoading } from './LoadingSheet';
import type { NodeHost } from './NodeHost';
import { NodePhotos, taxNameOf } from './NodePhotos';
import { submissionOf } from './NodeSubmission';
import { arriveStationPost } from './nodePosts';
import { SignAgainForm } from './SignAgainForm';
import { SignForm } from './SignForm';
import { openSign } from './SignSheet';

const consignments = BillReview.getConsignmentService();

const hostOf = (own: Partial<ConsignmentDetail> = {}) =>
  ({
    waybill: { id: 'w', unitType: 'ton', ...own },
    node: 'load',
    agreement: {},
    hasGone: () => false,
  }) as Partial<NodeHost> as NodeHost;

const settled = () => new Promise((resolve) => setTimeout(resolve));

/** Whether the operator leaves the quantities to the weighbridge. */
const setWeighing = (isOn: boolean) =>
  runInAction(() => {
    TaskProcessStore.isOpenAutoFill = isOn;
  });

beforeEach(() => {
  jest.spyOn(console, 'info').mockImplementation(() => {});
  session.leave();
  ServerSettingStore.setData([]);
  setWeighing(false);
  jest.spyOn(ThreeRetry, 'notPrecisePositioning').mockResolvedValue(unknownPlace);
  jest.spyOn(TaskProcessStore, 'renew').mockResolvedValue();
  jest.spyOn(consignments, 'getShipperSettingByConsignmentId').mockResolvedValue({ value: '0' });
  jest.spyOn(AuthApi.getHelpCenterServerService(), 'getSafetyNoticeStatus').mockResolvedValue(0);
});

afterEach(() => jest.restoreAllMocks());

test.each([
  ['IMG 01.final.jpg', 'IMG_01_final'],
  ['磅单(2)', '磅单_2_'],
])('the tax platform knows the photo "%s" as "%s"', (fileName, taxName) => {
  expect(taxNameOf(fileName)).toBe(taxName);
});

test("photos that come late join the driver's own, but not one that he has removed", () => {
  const kept = { images: ['own'], deleteImgList: ['blurred'] };
  const photos = new NodePhotos({ waybill: { id: 'w' }, stage: 'onRoad' }, () => {}, kept);
  photos.handIn('slip,,blurred');
  expect(photos.attachs).toBe('slip,own');
});

/** Of all that the client knows of drafts, only what is stored stays. */
async function restart() {
  const stored = await StorageUtil.getObjectData(StorageKeys.LOAD_DATA);
  session.forgetFormer();
  await StorageUtil.saveObjectData(StorageKeys.LOAD_DATA, stored);
}

describe('a loading', () => {
  test.each<[string, Partial<ConsignmentDetail>, found: string, left: string]>([
    ['the same via point', { currentTransportViaId: 'first' }, '4', '5'],
    ['another via point', { currentTransportViaId: 'second' }, '', '4'],
    ['another waybill', { id: 'other', currentTransportViaId: 'first' }, '', '4'],
  ])(
    'keeps its entries beside those for %s, over a restart, until many others were opened',
    async (_, next, found, left) => {
      const draftOf = async (own: Partial<ConsignmentDetail>) => (await LoadingForm.of(hostOf(own), 'viaLoad')).draft;
      const quantity = async () => (await draftOf({ currentTransportViaId: 'first' })).fields.truckWeight ?? '';
      (await draftOf({ currentTransportViaId: 'first' })).change({ truckWeight: '4' });
      expect((await draftOf(next)).fields.truckWeight ?? '').toBe(found);
      (await draftOf(next)).change({ truckWeight: '5' });
      expect(await quantity()).toBe(left);
      await restart();
      expect(await quantity()).toBe(left);
      for (let id = 0; id < 10; id++) await draftOf({ id: String(id) });
      expect(await quantity()).toBe('');
    },
  );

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

  test('that was sent back takes its own weight from the weighbridge, not that of the unloading, and leaves its slip there', async () => {
    setWeighing(true);
    const ask = jest.spyOn(consignments, 'getPoundRoomAutoRecordInfo');
    ask.mockImplementation(async (query) => ({
      carno: query?.status === 'loadable' ? '鲁A12345' : '',
      netwetght: 32.58,
      paperimage: 'slip',
    }));
    const form = await LoadingForm.of(hostOf({ status: 'onRoad', loadAditStatus: 'noPass' }), 'loadAgain');
    await form.weigh();
    expect([form.values.truckWeight, form.photos.attachs]).toEqual(['32.58', 'slip']);
    const deletion = jest.spyOn(ImageFileUtil, 'deleteDiskImageFile').mockImplementation();
    form.photos.remove('slip');
    NodePhotos.deleteRemoved(form.photos);
    expect(deletion).not.toHaveBeenCalled();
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

  test('that the office has corrected while its driver adds a photo is not set back to what it was', async () => {
    const record = { id: 'r', unitAmount: 35, remark: '', driverDeliveryTime: '', attachs: 'slip' };
    const ask = jest.spyOn(consignments, 'getConsignmentTransport').mockImplementation(async () => ({ ...record }));
    jest.spyOn(AuthApi.getFileServiceProxyService(), 'uploadFile').mockResolvedValue('added');
    const post = jest.spyOn(consignments, 'modifyConsignmentTransport').mockRejectedValue(new Failure('refused'));
    const agreement = { loadShowAgreement: false, ensureKnown: async () => true };
    const form = await LoadingForm.of({ ...hostOf(), agreement, reload: async () => undefined }, 'correction');
    form.open();
    await when(() => !form.missing);
    form.photos.add({ name: 'added', uri: 'added' });
    form.draft.change({ remarks: 'his own' });
    await when(() => !form.photos.fault);
    Object.assign(record, { unitAmount: 32.5, remark: 'of the office', attachs: 'slip,weighed again' });
    const press = () => {
      form.submit();
      return when(() => !submissionOf(form.waybill).runner.isRunning);
    };
    await press();
    // A bad line keeps him from nothing.
    ask.mockRejectedValue(new Failure('unanswered'));
    await press();
    const sent = { tonNumber: 32.5, remark: 'his own', attachs: 'slip,weighed again,added' };
    expect(post.mock.calls).toMatchObject([[sent], [sent]]);
  });

  test('whose correction is closed, also while an arrival is in doubt, begins with its record again and has the photos that the driver has added', async () => {
    const record = { id: 'r', unitAmount: 30, attachs: 'slip' };
    jest.spyOn(consignments, 'getConsignmentTransport').mockResolvedValue(record as LoadNodeRecord);
    jest.spyOn(AuthApi.getFileServiceProxyService(), 'uploadFile').mockResolvedValue('added');
    const open = async () => {
      const form = await LoadingForm.of(hostOf(), 'correction');
      form.open();
      await when(() => !form.missing);
      return form;
    };
    const form = await open();
    form.draft.change({ truckWeight: '3' });
    form.photos.remove('slip');
    form.photos.add({ name: 'added', uri: 'added' });
    await when(() => !form.photos.fault);
    jest.spyOn(consignments, 'addArrivedRecord').mockRejectedValue(new Failure('unanswered'));
    const submission = submissionOf(form.waybill);
    await submission.submit({ post: () => arriveStationPost(form.waybill, '') });
    expect(submission.isInDoubt).toBe(true);
    form.close();
    const { values, photos } = await open();
    expect([values.truckWeight, photos.ids]).toEqual(['30', ['slip', 'added']]);
  });
});

test.each<[string, () => Promise<never>]>([
  ['has recorded nothing', async () => null as never],
  ['is broken', () => Promise.reject(new Failure('refused'))],
])('a weighbridge that %s locks no quantity any more once the operator has switched it off', async (_, answer) => {
  setWeighing(true);
  jest.spyOn(consignments, 'getPoundRoomAutoRecordInfo').mockImplementation(answer);
  jest.spyOn(consignments, 'getPoundRoomSet').mockResolvedValue({ poundRoomSet: '0' });
  const form = await LoadingForm.of(hostOf(), 'load');
  expect(form.quantity.isWeighed).toBe(true);
  await form.weigh();
  await settled();
  expect(form.quantity.isWeighed).toBe(false);
});

const openSigning = (waybill?: Partial<ConsignmentDetail>, page?: Partial<NodeHost>) =>
  SignForm.of({ ...hostOf(waybill), ...page, node: 'sign' });

/** Stores each photo under an id of its own. The number 7 is read from those that are so named. */
function takePhotos(named: RegExp) {
  const files = AuthApi.getFileServiceProxyService();
  jest.spyOn(files, 'uploadFile').mockImplementation(async (file) => `id of ${(file as ImageFile).fileName}`);
  const ocr = jest.spyOn(BillReview.getOcrService(), 'receiptOcrByUrl');
  return ocr.mockImplementation(async (url) => ({ receiptNumber: named.test(String(url)) ? '7' : undefined }));
}

test.each([
  ['cargoTruck', true],
  ['cargoVessel', false],
] as const)('the quantity that a %s loads and unloads waits for the weighbridge: %s', async (vehiclesType, waits) => {
  setWeighing(true);
  jest.spyOn(consignments, 'getPoundRoomAutoRecordInfo').mockResolvedValue(null as never);
  jest.spyOn(consignments, 'getPoundRoomSet').mockResolvedValue({ poundRoomSet: '10' });
  const host = hostOf({ vehiclesType });
  const forms = [await LoadingForm.of(host, 'load'), await SignForm.of(host)];
  for (const form of forms) void form.weigh();
  await settled();
  expect(forms.map(({ quantity }) => quantity.isWeighed)).toEqual([waits, waits]);
});

test('an open sheet follows the operator, who turns the weighbridge on and off, and keeps what its driver has typed', async () => {
  const record = { carno: '鲁A12345', netwetght: 31, paperimage: '' };
  jest.spyOn(consignments, 'getPoundRoomAutoRecordInfo').mockResolvedValue(record);
  const post = jest.spyOn(consignments, 'addAcceptanceRecord').mockRejectedValue(new Failure('refused'));
  jest.spyOn(TaxReportService, 'checkRealName').mockImplementation(async () => {
    setWeighing(true);
    return 'passed';
  });
  const form = await openSigning();
  form.change('signWeight', '30');
  const press = () => {
    form.submit(() => {});
    return when(() => !submissionOf(form.host.waybill).runner.isRunning);
  };
  await press();
  expect(form.values.signWeight).toBe('');
  await press();
  expect(form.values.signWeight).toBe('31');
  setWeighing(false);
  expect(form.values.signWeight).toBe('30');
  expect(post.mock.calls).toMatchObject([[{ unitAmount: '30' }], [{ unitAmount: '31' }]]);
});

test.each([
  ['load', 'before', openLoading],
  ['load', 'after', openLoading],
  ['sign', 'before', openSign],
  ['sign', 'after', openSign],
] as const)(
  'a sheet to %s fills in what was weighed, also if the setting comes just %s it is drawn',
  async (...[node, moment, open]) => {
    const record = { carno: '鲁A12345', netwetght: 31, paperimage: '' };
    jest.spyOn(consignments, 'getPoundRoomAutoRecordInfo').mockResolvedValue(record);
    const showModal = jest.fn();
    open({ ...hostOf(), node, showModal });
    await settled();
    setWeighing(moment === 'before');
    const sheet = await act(async () => create(showModal.mock.lastCall?.[0].content));
    await act(async () => {
      setWeighing(true);
      await settled();
    });
    expect(sheet.root.findAllByProps({ children: '31' })).not.toEqual([]);
    await act(async () => sheet.unmount());
  },
);

test.each([
  ['', ['receipt', 'late']],
  ['安联', ['late']],
])(
  'a signing goes on with its photos after a restart, but under the tax channel "%s" only with those yet to be sent: %s',
  async (channel, ids) => {
    jest.spyOn(taxKit, 'channel', 'get').mockReturnValue(channel);
    jest.replaceProperty(taxKit, 'runsHere', true);
    jest.spyOn(TaxReportService, 'uploadImage').mockResolvedValue(true);
    jest.spyOn(unsentPhotos, 'keep').mockResolvedValue('slip.jpg');
    jest.spyOn(unsentPhotos, 'take').mockResolvedValue('file:///slip.jpg');
    const upload = jest.spyOn(AuthApi.getFileServiceProxyService(), 'uploadFile').mockResolvedValue('late');
    upload.mockResolvedValueOnce('receipt').mockRejectedValueOnce(new Failure('unanswered'));
    const ocr = jest.spyOn(BillReview.getOcrService(), 'receiptOcrByUrl').mockResolvedValue({ receiptNumber: '7' });
    ocr.mockRejectedValueOnce(new Failure('unanswered'));
    const { photos } = await openSigning();
    for (const name of ['receipt', 'slip']) {
      photos.add({ name, uri: name });
      await settled();
    }
    await restart();
    const form = await openSigning();
    await when(() => form.photos.ids.includes('late') && form.values.signCode === '7');
    expect(form.photos.ids).toEqual(ids);
  },
);

test('a photo that a tax platform has refused is taken once the waybill has its code, and the sheet is opened again', async () => {
  jest.spyOn(taxKit, 'channel', 'get').mockReturnValue('安联');
  jest.replaceProperty(taxKit, 'runsHere', true);
  jest.spyOn(TaxReportService, 'uploadImage').mockImplementation(async ({ shipmentCode }) => Boolean(shipmentCode));
  jest.spyOn(AuthApi.getFileServiceProxyService(), 'uploadFile').mockResolvedValue('receipt');
  jest.spyOn(BillReview.getOcrService(), 'receiptOcrByUrl').mockResolvedValue({});
  const { photos } = await openSigning();
  photos.add({ name: 'receipt', uri: 'receipt' });
  await when(() => photos.all[0]?.upload?.hasFailed === true);
  await openSigning({ shipmentCode: 'S1' });
  photos.all[0]?.upload?.retry();
  await settled();
  expect(photos.ids).toEqual(['receipt']);
});

test('the number of a receipt goes with its photo, but not one that is typed', async () => {
  takePhotos(/wrong/);
  const form = await openSigning();
  const add = async (name: string) => {
    form.photos.add({ name, uri: name });
    await settled();
    return form.values.signCode;
  };
  expect([await add('wrong'), await add('unreadable')]).toEqual(['7', '7']);
  form.photos.remove('photo 1');
  expect(form.values.signCode).toBe('');
  expect(await add('wrong again')).toBe('7');
  form.change('signCode', '');
  expect(form.values.signCode).toBe('');
  form.change('signCode', '8');
  form.photos.remove('photo 3');
  expect(form.values.signCode).toBe('8');
});

test('a signing waits for the number of each photo, also of one that was taken before the last', async () => {
  const ocr = takePhotos(/none/);
  let answer = (_: { receiptNumber: string }) => {};
  ocr.mockReturnValueOnce(new Promise((come) => (answer = come)));
  const post = jest.spyOn(consignments, 'addAcceptanceRecord').mockRejectedValue(new Failure('refused'));
  const form = await openSigning();
  form.change('signWeight', '30');
  for (const name of ['receipt', 'truck']) {
    form.photos.add({ name, uri: name });
    await settled();
  }
  form.submit(() => {});
  await settled();
  answer({ receiptNumber: '7' });
  await when(() => !submissionOf(form.host.waybill).runner.isRunning);
  expect(post.mock.lastCall?.[0]).toMatchObject({ acceptanceCode: '7' });
});

test('a receipt that arrives once its sheet has closed is read at the next opening, not over another page', async () => {
  const ocr = takePhotos(/receipt/);
  const form = await openSigning();
  for (const name of ['receipt', 'truck']) form.photos.add({ name, uri: name });
  form.close();
  await when(() => !form.photos.fault);
  expect([Toast.loadings, ocr.mock.calls]).toEqual([[], []]);
  const next = await openSigning();
  await when(() => next.values.signCode === '7');
});

test('a photo that is removed after a lost post stays everywhere, since that post may be the one that counts', async () => {
  const deletion = jest.spyOn(ImageFileUtil, 'deleteDiskImageFile').mockImplementation();
  const withdrawal = jest.spyOn(TaxReportService, 'deleteImage').mockResolvedValue(true);
  takePhotos(/none/);
  const post = jest.spyOn(consignments, 'addAcceptanceRecord');
  post.mockImplementation(() => transformResult('/post', { kind: 'timeout' }, '') as never);
  const held: ConsignmentDetail = { id: 'w', status: 'arrived' };
  const [reload, hideModal, leave] = [async () => held, jest.fn(), jest.fn()];
  const form = await openSigning(held, { reload, hideModal, leave });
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

/** The form for a receipt that was sent back, with these records of its nodes. */
async function signAgain(
  nodes: TransportNode[],
  requirements: PoundPicSetting = {},
  waybill?: Partial<ConsignmentDetail>,
) {
  const receipt = { acceptanceCode: 'No. 7/12', showLoadingAmount: 30, showAcceptanceAmount: 29.5 };
  jest.spyOn(BillReview.getReceiptService(), 'getDetail').mockResolvedValue(receipt as never);
  jest.spyOn(consignments, 'getTransportInfo').mockResolvedValue(nodes);
  jest.spyOn(consignments, 'getPoundPicRequireSetting').mockResolvedValue(requirements);
  const form = await SignAgainForm.of(hostOf(waybill));
  form.records.load();
  return form;
}

/** What it posts. */
async function sentBy(form: SignAgainForm) {
  const update = jest.spyOn(consignments, 'updateAcceptance').mockRejectedValue(new Failure('refused'));
  await when(() => !form.records.missing);
  form.submit();
  await settled();
  return update.mock.lastCall?.[0];
}

test('a new signing that may not have arrived keeps what its driver has entered when he closes it', async () => {
  const open = () => signAgain([{ node: 'acceptance', unitAmount: 29.5 }], {}, { id: 'in doubt' });
  const form = await open();
  await when(() => !form.records.missing);
  form.change('removeWeight', '28');
  jest.spyOn(consignments, 'updateAcceptance').mockRejectedValue(new Failure('unanswered'));
  form.submit();
  const { runner } = submissionOf(form.host.waybill);
  await when(() => !runner.isRunning);
  expect(Toast.message?.text).toBe('网络不佳，暂时无法确认是否已提交，请稍后再点一次');
  form.close();
  expect((await open()).values.removeWeight).toBe('28');
});

test('a new signing waits for the records that it replaces, of which there may be none, and takes photos only for those', async () => {
  ServerSettingStore.setData([{ key: 'GoingLoadNode', value: '1' }]);
  const lost = await signAgain(null as never);
  await settled();
  expect(lost.records.missing).toBeDefined();
  const empty = await signAgain([]);
  await when(() => !empty.records.missing);
  const form = await signAgain([{ node: 'acceptance' }], { requireGoingLoadPoundPic: 1 });
  await when(() => !form.records.missing);
  expect([form.photoRuleOf('loadable'), form.photoRuleOf('acceptance')]).toEqual([undefined, expect.anything()]);
});

test('a new signing whose records come only at the second try wants all that the operator and the shipper want', async () => {
  const lost = new Failure('unanswered');
  jest.spyOn(consignments, 'getTransportInfo').mockRejectedValueOnce(lost);
  jest.spyOn(consignments, 'getPoundPicRequireSetting').mockRejectedValueOnce(lost);
  const ask = jest.spyOn(consignments, 'getShipperSettingByConsignmentId').mockRejectedValueOnce(lost);
  ask.mockResolvedValue({ value: '1' });
  const form = await signAgain([{ node: 'onRoad' }], { requireLoadPoundPic: 1 });
  await when(() => form.records.missing?.hasFailed === true);
  form.records.missing?.retry();
  await when(() => !form.records.missing);
  expect([form.photoRuleOf('onRoad')?.isRequired, form.isShowDeliveryTime]).toEqual([true, true]);
});

test('of two records of a node only the newest takes the edits, which outlast a restart, and each keeps its own part', async () => {
  const record = {
    tonNumber: 10,
    unitAmount: 10,
    transportTime: '2024-03-02 08:00:00',
    attachs: 'late',
    remark: 'rest',
  };
  const earlier = { ...record, tonNumber: 20, unitAmount: 20, transportTime: '2024-03-01 08:00:00', attachs: 'early' };
  const nodes = [record, earlier].map((own) => ({ node: 'onRoad', comment: '', ...own }));
  (await signAgain(nodes)).change('loadRemark', 'new');
  await restart();
  const sent = await sentBy(await signAgain(nodes));
  expect(sent?.transportList).toEqual([{ ...nodes[0], remark: 'new' }, nodes[1]]);
});

test.each<[string, GoodsUnitTypeEnum, TransportNode, TransportNode]>([
  ['the tonnes of pieces, which it alone knows', 'other', { tonNumber: 31.2 }, { tonNumber: 31.2, unitAmount: 30 }],
  ['tonnes that its record lacks', 'ton', {}, { tonNumber: 30, unitAmount: '30' }],
])('a new signing takes back to the platform %s', async (_name, unitType, recorded, expected) => {
  const sent = await sentBy(await signAgain([{ node: 'onRoad', unitAmount: 30, ...recorded }], {}, { unitType }));
  expect(sent?.transportList).toMatchObject([expected]);
});

test('a new signing does not undo what the office has corrected since its sheet was opened', async () => {
  const nodes = (unitAmount: number, attachs: string): TransportNode[] => [
    { node: 'onRoad', tonNumber: unitAmount, unitAmount, attachs },
    { node: 'acceptance', tonNumber: 29.5, unitAmount: 29.5, attachs: 'receipt' },
  ];
  const form = await signAgain(nodes(30, 'slip'));
  await when(() => !form.records.missing);
  form.change('signCode', '8');
  jest.spyOn(consignments, 'getTransportInfo').mockResolvedValue(nodes(28, 'weighed again'));
  const receipt = { showLoadingAmount: 28, showAcceptanceAmount: 29.5 };
  jest.spyOn(BillReview.getReceiptService(), 'getDetail').mockResolvedValue(receipt as never);
  expect(await sentBy(form)).toMatchObject({ acceptanceCode: '8', transportList: nodes(28, 'weighed again') });
});

test('an empty answer as it is sent takes nothing away from a new signing', async () => {
  const form = await signAgain([{ node: 'acceptance', unitAmount: 29.5 }]);
  await when(() => !form.records.missing);
  jest.spyOn(BillReview.getReceiptService(), 'getDetail').mockResolvedValue(null as never);
  const transportList = [{ tonNumber: 29.5, unitAmount: '29.5' }];
  expect(await sentBy(form)).toMatchObject({ acceptanceCode: 'No. 7/12', transportList });
});

test('a new signing moves each arrival with its time, and sends back as read what it does not show', async () => {
  const stranger = { node: 'exception', attachs: 'e', transportTime: 'then', serialNumber: 9, remark: 'flat tyre' };
  const nodes = ['loadable', 'onRoad', 'arrived', 'acceptance'].map((node) => ({ node, attachs: node }));
  const form = await signAgain([...nodes, stranger], { requireLoadPoundPic: 3 });
  form.change('addTime', '2024-3-1 0:0:0');
  form.change('removeTime', '2024-3-2 10:30:15');
  expect(await sentBy(form)).toMatchObject({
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

test('an arrival that is taken after a refusal is reported with the waybill as it stands since', async () => {
  TaskProcessStore.setProcessSettings([
    { currentStatus: 'goingLoad', targetStatus: 'loadable', requirePic: 0, picMaxNum: '' },
  ]);
  const report = jest.spyOn(TaxReportService, 'pickup').mockResolvedValue(true);
  const post = jest.spyOn(consignments, 'addGoingLoadRecord').mockResolvedValue('record');
  post.mockRejectedValueOnce(new Failure('refused'));
  const { waybill } = hostOf({ status: 'goingLoad' });
  const since = { ...waybill, shipmentCode: 'S1' };
  const showModal = jest.fn();
  const page = { reload: async () => since, showModal, hideModal() {} };
  const host: NodeHost = { ...hostOf(), ...page, waybill, node: 'arriveLoading' };
  await submissionOf(waybill).begin(host);
  openArrival(host, 'arriveLoading');
  await settled();
  for (const reports of [[], [[since, unknownPlace]]]) {
    showModal.mock.lastCall?.[0].content.props.submit();
    await when(() => !submissionOf(waybill).runner.isRunning);
    expect(report.mock.calls).toEqual(reports);
  }
});
