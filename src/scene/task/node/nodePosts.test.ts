import type { ConsignmentDetail, TransportStatusForDriver } from '@/model/api';
import { BillReview } from '@/net/services';
import { nativeShell } from '@/platform/nativeShell';
import { LocationInit, type ReportingConfig } from '@/shell/settings/LocationInit';
import { PlatformLocationReport } from '@/stores/location/PlatformLocationReport';
import { unknownPlace } from '@/stores/location/place';
import { TaxReportService } from '@/stores/tax/TaxReportService';
import type { NodePost } from './NodeSubmission';
import {
  arriveLoadingPost,
  arriveStationPost,
  correctionPost,
  type Loading,
  loadPost,
  signPost,
  viaLoadPost,
  type Weighing,
} from './nodePosts';

beforeEach(() => jest.spyOn(console, 'info').mockImplementation());
afterEach(() => jest.restoreAllMocks());

test.each<[TransportStatusForDriver, number]>([
  ['onRoad', 1],
  ['acceptance', 0],
])('a lost loading that is found on a waybill in "%s" starts %d recordings and reports', (status, starts) => {
  const recording = jest.spyOn(nativeShell, 'saveProgressTask').mockImplementation().mockClear();
  const report = jest.spyOn(PlatformLocationReport, 'upload').mockImplementation().mockClear();
  const post = loadPost({ id: 'w', status: 'loadable' }, {} as Loading);
  post.whenRecorded?.({ place: unknownPlace, waybill: { id: 'w', status, trackKey: 'key' } });
  expect(recording).toHaveBeenCalledTimes(starts);
  expect(report).toHaveBeenCalledTimes(starts);
});

type Making = (waybill: ConsignmentDetail) => Pick<NodePost, 'whenRecorded'>;

test.each<['pickup' | 'replayPickup' | 'unload' | 'sign', string, Making]>([
  ['pickup', 'an arrival at the loading point', (waybill) => arriveLoadingPost(waybill, '')],
  ['replayPickup', 'a loading', (waybill) => loadPost(waybill, {} as Loading)],
  ['replayPickup', 'a corrected loading', (waybill) => correctionPost(waybill, {} as Loading, '')],
  ['replayPickup', 'a loading on the way', (waybill) => viaLoadPost(waybill, {} as Weighing)],
  ['unload', 'an arrival', (waybill) => arriveStationPost(waybill, '')],
  ['sign', 'a signing', (waybill) => signPost(waybill, {} as Weighing, '')],
])('the tax platform gets its "%s" once %s is recorded, however late', (report, _, postOf) => {
  jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver').mockResolvedValue({ items: [] });
  jest.spyOn(PlatformLocationReport, 'upload').mockImplementation();
  const make = jest.spyOn(TaxReportService, report).mockResolvedValue(true);
  postOf({ id: 'w', status: 'arrived' }).whenRecorded?.({
    place: unknownPlace,
    waybill: { id: 'w', status: 'acceptance' },
  });
  expect(make).toHaveBeenCalledTimes(1);
});

test.each<[string, number, TransportStatusForDriver, boolean, object | undefined]>([
  ['that the arrival has ended', 0, 'arrived', false, {}],
  ['without an arrival', 1, 'onRoad', false, {}],
  ['that a start has taken up again after the arrival', 1, 'arrived', true, {}],
  ['that the operator has switched off', 0, 'arrived', true, undefined],
])('the signing ends a national report %s %i times', async (id, ends, status, isResumed, config) => {
  jest.spyOn(BillReview.getConsignmentService(), 'getListOfDriver').mockResolvedValue({ items: [] });
  const ask = jest.spyOn(LocationInit, 'getEnterPriseReporting').mockResolvedValue(config as ReportingConfig);
  const end = jest.spyOn(nativeShell, 'stopLocation').mockImplementation();
  const codes = { uploadDeliveryDistrictCode: '370102', uploadReceivingDistrictCode: '370211' };
  const waybill: ConsignmentDetail = { id, status, ...codes };
  if (isResumed) PlatformLocationReport.resume(waybill);
  await new Promise((resolve) => setTimeout(resolve));
  signPost(waybill, {} as Weighing, '').whenRecorded?.({ place: unknownPlace });
  await new Promise((resolve) => setTimeout(resolve));
  expect(end).toHaveBeenCalledTimes(ends);
  expect(ask).toHaveBeenCalledTimes(Number(isResumed) + ends);
});
