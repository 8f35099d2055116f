/** The eight posts: what each sends, how the waybill shows it, and what follows from it. */
import { Failure } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type {
  AcceptanceRecordInput,
  ArriveRecordInput,
  ConsignmentDetail,
  LoadRecordInput,
  ModifyLoadRecordInput,
  TransportStatusForDriver,
  UpdateAcceptanceInput,
  ViaArrivedInput,
  ViaLoadInput,
  ViaLoadTypeEnum,
} from '@/model/api';
import { BillReview } from '@/net/services';
import { settings } from '@/shell/settings/settings';
import { isByVessel } from '@/stores/certification/certification';
import { PlatformLocationReport } from '@/stores/location/PlatformLocationReport';
import { addressOf, type Place } from '@/stores/location/place';
import { recordTrajectoryOf } from '@/stores/location/trajectory';
import { TaxReportService } from '@/stores/tax/TaxReportService';
import { viaStepOf } from '@/stores/waybill/nodes';
import { endTrackingOf, findOnRoadTask } from '@/stores/waybill/runningWaybill';
import type { NodeHost } from './NodeHost';
import type { NodePost } from './NodeSubmission';

type Waybill = ConsignmentDetail;

/** What the driver enters wherever goods are weighed. */
export type Weighing = Pick<ViaLoadInput, 'tonNumber' | 'unitAmount' | 'attachs' | 'remark'>;

export type Loading = Weighing & Pick<LoadRecordInput, 'driverDeliveryTime' | 'isSafetyNotice'>;

const consignments = () => BillReview.getConsignmentService();

export const arriveLoadingPost = (waybill: Waybill, attachs: string): NodePost<ArriveRecordInput> => ({
  tag: 'arriveLoading',
  body: (place) => ({ consignmentId: waybill.id, attachs, ...whereabouts(place) }),
  send: (body) => consignments().addGoingLoadRecord(body),
  needsAnswer: true,
  isShownBy: hasReached('loadable'),
  success: t('appDriverHint:toast.arriveLoadPointSuccess' /* 到装货点成功 */),
  whenRecorded: ({ place }) => void TaxReportService.pickup(waybill, place),
});

export const loadPost = (waybill: Waybill, loading: Loading): NodePost<LoadRecordInput> => ({
  ...anyLoading(waybill),
  body: (place) => ({ consignmentId: waybill.id, ...loading, ...whereabouts(place) }),
  send: (body) => consignments().addLoadTheTruckRecord(body),
  isShownBy: hasReached('onRoad'),
  whenRecorded({ place, answer, waybill: loaded }) {
    void TaxReportService.replayPickup(waybill);
    // If its answer was lost, a loading may be found only after the trip, and nothing would then end its reports.
    if (!loaded || loaded.status === 'onRoad') setOff(waybill, place, answer ?? loaded?.trackKey);
  },
});

export const loadAgainPost = (waybill: Waybill, loading: Loading): NodePost<LoadRecordInput> => ({
  ...loadPost(waybill, loading),
  send: (body) => consignments().reLoadTheTruckRecord(body),
  isShownBy: ({ loadAditStatus }) => loadAditStatus !== 'noPass',
});

/** A correction tells no position and begins no report: the loading has done both. */
export const correctionPost = (waybill: Waybill, loading: Loading, id: string): NodePost<ModifyLoadRecordInput> => ({
  ...anyLoading(waybill),
  body: () => ({ consignmentId: waybill.id, ...loading, id }),
  send: (body) => consignments().modifyConsignmentTransport(body),
});

export const arriveViaPost = (waybill: Waybill, loadType: ViaLoadTypeEnum): NodePost<ViaArrivedInput> => ({
  tag: 'passingPoint',
  body: (place) => ({ viaId: waybill.currentViaId ?? '', consignmentId: waybill.id, loadType, ...coordinates(place) }),
  send: (body) => consignments().viaArrived(body),
  isShownBy: hasLeftViaStepOf(waybill),
});

export const viaUnloadPost = (waybill: Waybill, weighing: Weighing): NodePost<ViaLoadInput> => ({
  tag: 'signConfirm',
  body: (place) => ({
    transportViaId: waybill.currentTransportViaId ?? '',
    ...weighing,
    ...coordinates(place),
    districtCode: place.adcode,
  }),
  send: (body) => consignments().viaLoad(body),
  isShownBy: hasLeftViaStepOf(waybill),
});

export const viaLoadPost = (waybill: Waybill, weighing: Weighing): NodePost<ViaLoadInput> => ({
  ...viaUnloadPost(waybill, weighing),
  tag: 'loading',
  whenRecorded: () => void TaxReportService.replayPickup(waybill),
});

export const arriveStationPost = (waybill: Waybill, attachs: string): NodePost<ArriveRecordInput> => ({
  tag: 'arriveAction',
  body: (place) => ({ consignmentId: waybill.id, attachs, ...whereabouts(place) }),
  send: (body) => consignments().addArrivedRecord(body),
  needsAnswer: true,
  isShownBy: hasReached('arrived'),
  success: t('appDriverHint:toast.arriveStationSuccess' /* 到站成功 */),
  whenRecorded({ place }) {
    void TaxReportService.unload(waybill, place);
    endTrackingOf(waybill.id);
    PlatformLocationReport.upload(false, waybill, place);
  },
});

export const signPost = (
  waybill: Waybill,
  weighing: Weighing,
  acceptanceCode: string,
): NodePost<AcceptanceRecordInput> => ({
  tag: 'signConfirm',
  body: (place) => ({ consignmentId: waybill.id, ...weighing, acceptanceCode, ...whereabouts(place) }),
  send: (body) => consignments().addAcceptanceRecord(body),
  isShownBy: hasReached('acceptance'),
  success: t('appDriverHint:toast.signSuccess' /* 签收成功 */),
  event: 'sign',
  whenRecorded({ place }) {
    void TaxReportService.sign(waybill, place, weighing.tonNumber);
    endTrackingOf(waybill.id);
    // The arrival has ended the national report, but a start of the client since then may have begun it again.
    if (waybill.status !== 'arrived' || PlatformLocationReport.isRunning(waybill.id))
      PlatformLocationReport.upload(false, waybill, place);
  },
  moveOn: (host) => host.leave(),
});

export const signAgainPost = (
  waybill: Waybill,
  receipt: Pick<UpdateAcceptanceInput, 'acceptanceCode' | 'transportList' | 'driverDeliveryTime'>,
): NodePost<UpdateAcceptanceInput> => ({
  tag: 'againSign',
  body: (place) => ({ consignmentId: waybill.id, ...receipt, ...coordinates(place) }),
  send: (body) => consignments().updateAcceptance(body),
  isShownBy: ({ allowReAcceptance }) => !allowReAcceptance,
  success: t('appDriverHint:toast.signSuccess' /* 签收成功 */),
  moveOn: (host) => host.leave(),
});

const coordinates = ({ longitude, latitude }: Place) => ({ longitude, latitude });

const whereabouts = (place: Place) => ({
  ...coordinates(place),
  address: addressOf(place),
  districtCode: place.adcode,
});

/** The statuses of a journey, in their order. A cancelled waybill has none of these, so it has reached nothing. */
const way: readonly (TransportStatusForDriver | undefined)[] = ['loadable', 'onRoad', 'arrived', 'acceptance'];

const hasReached = (target: TransportStatusForDriver) => (waybill: Waybill) =>
  way.indexOf(waybill.status) >= way.indexOf(target);

const hasLeftViaStepOf = (before: Waybill) => (waybill: Waybill) => viaStepOf(waybill) !== viaStepOf(before);

const anyLoading = (waybill: Waybill) =>
  ({
    tag: 'loading',
    needsAnswer: true,
    success: t('appDriverHint:toast.loadSuccess' /* 装车成功 */),
    whenRecorded: () => void TaxReportService.replayPickup(waybill),
    moveOn: leaveOnceReleased,
  }) as const;

/** Closes the page. If the release check is still to be made, the page stays open and the driver is told so. */
async function leaveOnceReleased(host: NodeHost) {
  if (!settings.isFangCarEvaluate) return host.leave();
  const [check] = await Promise.allSettled([consignments().isCarEvaluateFang(host.waybill.id)]);
  if (check.status === 'fulfilled' && check.value) return host.leave();
  if (check.status === 'fulfilled') host.showCheckModal();
  else Failure.tell(check.reason);
  void host.reload();
}

/** The platform names the track in its answer to the loading. */
function setOff(waybill: Waybill, place: Place, track: unknown) {
  const entityName = String(track ?? '');
  if (!isByVessel(waybill)) {
    if (entityName) recordTrajectoryOf(waybill, entityName);
    else findOnRoadTask();
  }
  PlatformLocationReport.upload(true, { ...waybill, trackKey: waybill.trackKey || entityName }, place);
}
