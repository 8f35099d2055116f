import { when } from 'mobx';
import { ApiTokenService } from 'orvik-app-basic-module';
import type { ConsignmentDetail, TransportStatusForDriver } from '@/model/api';
import { WHOLE_LIST } from '@/net/endpoint';
import { Actions } from '@/shell/base/Actions';
import { inBackground, RecordLoader } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import type { SceneKey } from '@/shell/base/scenes';
import { session } from '@/shell/base/session';
import { AuthStateStore, isByVessel, isOtherDriver, isShowButton } from '@/stores/certification/certification';
import { certificationKnown } from '@/stores/certification/goodsGate';
import { ScanResultHandler } from '@/stores/grab/ScanResultHandler';
import { PlatformLocationReport } from '@/stores/location/PlatformLocationReport';
import { recordedWaybill, recordTrajectoryOf, StopService } from '@/stores/location/trajectory';
import { askForWaybills } from './findWaybill';
import { nextNodeText } from './nodes';

/** Scenes that a running waybill does not interrupt. */
const busyScenes: readonly (SceneKey | undefined)[] = [
  'LoginScreen',
  'TaskDetailsPage',
  'ScramPublic',
  'ScramPublicList',
];

const underWay: readonly (TransportStatusForDriver | undefined)[] = ['loadable', 'onRoad', 'arrived'];

/** The recording goes on in these statuses. An exception ends no trip, and after a loading the list may be outdated. */
const beforeArrival: readonly (TransportStatusForDriver | undefined)[] = [
  'goingLoad',
  'loadable',
  'onRoad',
  'exception',
];

/** Loads all running waybills. A leader gets those of his whole fleet, and his own may stand anywhere among them. */
const loaderOf = (apply: (running: readonly ConsignmentDetail[]) => void) =>
  new RecordLoader(
    // Not in the queue of the lists: at a start the first cards would wait for it.
    () => askForWaybills({ consignmentStatus: 'onRoad', isRunningOnly: true, ...WHOLE_LIST }),
    (page) => apply(page?.items ?? []),
    // An answer without a page does not mean that no waybill is under way.
    { isUsable: Boolean },
  );

const isOwn = ({ driverId }: ConsignmentDetail) => !isOtherDriver(driverId);

const isOwnOnRoad = (waybill: ConsignmentDetail) => waybill.status === 'onRoad' && isOwn(waybill);

let running: readonly ConsignmentDetail[] = [];

const runningLoader = loaderOf((waybills) => {
  running = waybills.filter(({ status }) => underWay.includes(status));
  // Until a leader's papers have come, however late, a waybill of one of his drivers looks like his own.
  inBackground(session.during(when(() => AuthStateStore.knowsOwnWaybills)), () => {
    // The recording goes on with what the platform has added to the waybill since, such as the number of its track.
    const recorded = running.find((waybill) => waybill.id === recordedWaybill() && isOwnOnRoad(waybill));
    if (recordedWaybill() && !recorded) checkTracking();
    else follow(recorded ?? running.find(isOwnOnRoad) ?? running.find(isOwn));
  });
});

/**
 * Finds the running waybill, and records the truck's way from then on. With `opensDetails` its page opens, but only if
 * the first request succeeds: later the driver is busy with something else.
 */
export function findOnRoadTask(opensDetails = false) {
  if (!ApiTokenService.getToken()) return;
  inBackground(runningLoader.load(), (hasCome) => {
    if (hasCome && opensDetails && running[0]) openDetails(running[0]);
  });
}

/** If the recorded waybill has arrived or gone, its recording ends, and another one on the road is recorded. */
const trackingLoader = loaderOf((waybills) => {
  const recorded = recordedWaybill();
  const now = waybills.find(({ id }) => id === recorded);
  if (now && isOwn(now) && beforeArrival.includes(now.status)) return;
  if (recorded) StopService();
  const next = waybills.find(isOwnOnRoad);
  if (next) follow(next);
});

/**
 * Ends the recording for a waybill that has arrived. If the driver has another one on the road, that one is recorded.
 */
export function endTrackingOf(consignmentId: string) {
  StopService(consignmentId);
  void trackingLoader.load();
}

/** After a message, or when the hub is back: the recorded waybill may have been called off, or signed for elsewhere. */
export function checkTracking() {
  if (recordedWaybill()) void trackingLoader.load();
}

/** Records the waybill's way and resumes its national report. Without one, the shell hears that nothing is recorded. */
function follow(waybill: ConsignmentDetail | undefined) {
  if (waybill?.status === 'onRoad' && waybill.trackKey && !isByVessel(waybill))
    recordTrajectoryOf(waybill, waybill.trackKey);
  else StopService();
  if (!waybill) return;
  // The driver's papers may never come, so only the report waits for them. They may show that the waybill is not his.
  inBackground(certificationKnown(), () => (isOwn(waybill) ? PlatformLocationReport.resume(waybill) : checkTracking()));
}

function openDetails(waybill: ConsignmentDetail) {
  const { id, billCode, driverId } = waybill;
  if (busyScenes.includes(Actions.currentScene)) return;
  AppEventEmitter.emit('checkTab');
  inBackground(certificationKnown(), () => {
    void AuthStateStore.ownCertification.load();
    const isBusy = busyScenes.includes(Actions.currentScene) || ScanResultHandler.isShowingGoods;
    // If several waybills are under way, only the driver knows with which of them he has arrived.
    const btnText = running.length > 1 ? undefined : nextNodeText(waybill);
    if (!isBusy && isShowButton(driverId)) Actions.push('TaskDetailsPage', { billCode, id, btnText });
  });
}
