import { when } from 'mobx';
import { ApiTokenService } from 'orvik-app-basic-module';
import type { ConsignmentDetail, TransportStatusForDriver } from '@/model/api';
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

/** The recording goes on in all of these: an exception ends no trip, and just after the loading a list may be late. */
const beforeArrival: readonly (TransportStatusForDriver | undefined)[] = [
  'goingLoad',
  'loadable',
  'onRoad',
  'exception',
];

/** More than run in any fleet. */
const ALL_RUNNING = 500;

/** A leader sees those of his whole fleet, too, and his own may stand anywhere among them. */
const loaderOf = (apply: (running: readonly ConsignmentDetail[]) => void) =>
  new RecordLoader(
    // Not in the queue of the lists, or a start's first cards would wait for it.
    () => askForWaybills({ consignmentStatus: 'onRoad', isRunningOnly: true, maxResultCount: ALL_RUNNING }),
    (page) => apply(page?.items ?? []),
    // No page at all does not say that none is under way.
    { isUsable: Boolean },
  );

const isOwn = ({ driverId }: ConsignmentDetail) => !isOtherDriver(driverId);

const isOwnOnRoad = (waybill: ConsignmentDetail) => waybill.status === 'onRoad' && isOwn(waybill);

let running: readonly ConsignmentDetail[] = [];

const runningLoader = loaderOf((waybills) => {
  running = waybills.filter(({ status }) => underWay.includes(status));
  // Until a leader's papers have come, however late, a waybill of one of his drivers looks like his own.
  inBackground(session.during(when(() => AuthStateStore.knowsOwnWaybills)), () => {
    // What is recorded goes on with what the platform has named since, such as the number of its track.
    const recorded = running.find((waybill) => waybill.id === recordedWaybill() && isOwnOnRoad(waybill));
    if (recordedWaybill() && !recorded) checkTracking();
    else follow(recorded ?? running.find(isOwnOnRoad) ?? running.find(isOwn));
  });
});

/**
 * Finds the waybill under way; its way is recorded from then on. On demand its page opens, but not after a later
 * try: the driver is busy with something else by then.
 */
export function findOnRoadTask(opensDetails = false) {
  if (!ApiTokenService.getToken()) return;
  inBackground(runningLoader.load(), (hasCome) => {
    if (hasCome && opensDetails && running[0]) openDetails(running[0]);
  });
}

const trackingLoader = loaderOf((waybills) => {
  const recorded = recordedWaybill();
  const now = waybills.find(({ id }) => id === recorded);
  if (now && isOwn(now) && beforeArrival.includes(now.status)) return;
  if (recorded) StopService();
  const next = waybills.find(isOwnOnRoad);
  if (next) follow(next);
});

/** Ends the recording of a waybill that has arrived. Another one of the driver's that is on the road keeps or gets it. */
export function endTrackingOf(consignmentId: string) {
  StopService(consignmentId);
  void trackingLoader.load();
}

/** After a message or a gap of the hub: the recorded waybill may have been called off, or signed for elsewhere. */
export function checkTracking() {
  if (recordedWaybill()) void trackingLoader.load();
}

/** Records its way, and goes on with its national report. Without a waybill the shell hears that nothing is recorded. */
function follow(waybill: ConsignmentDetail | undefined) {
  if (waybill?.status === 'onRoad' && waybill.trackKey && !isByVessel(waybill))
    recordTrajectoryOf(waybill, waybill.trackKey);
  else StopService();
  if (!waybill) return;
  // His papers may not come at all, so only the report waits for them. They may show that the waybill is not his own.
  inBackground(certificationKnown(), () => (isOwn(waybill) ? PlatformLocationReport.resume(waybill) : checkTracking()));
}

function openDetails(waybill: ConsignmentDetail) {
  const { id, billCode, driverId } = waybill;
  if (busyScenes.includes(Actions.currentScene)) return;
  AppEventEmitter.emit('checkTab');
  inBackground(certificationKnown(), () => {
    void AuthStateStore.ownCertification.load();
    const isBusy = busyScenes.includes(Actions.currentScene) || ScanResultHandler.isShowingGoods;
    // With several under way only he knows with which of them he has arrived.
    const btnText = running.length > 1 ? undefined : nextNodeText(waybill);
    if (!isBusy && isShowButton(driverId)) Actions.push('TaskDetailsPage', { billCode, id, btnText });
  });
}
