import { when } from 'mobx';
import { ApiTokenService } from 'orvik-app-basic-module';
import type { ConsignmentDetail, TransportStatusForDriver } from '@/model/api';
import { Actions } from '@/shell/base/Actions';
import { inBackground, RecordLoader } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import type { SceneKey } from '@/shell/base/scenes';
import { session } from '@/shell/base/session';
import { AuthStateStore, isByVessel, isForeign, isShowButton } from '@/stores/certification/certification';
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

const isUnderWay = (waybill?: ConsignmentDetail) => underWay.includes(waybill?.status);

/** More than run in any fleet. */
const ALL_RUNNING = 500;

let running: ConsignmentDetail | undefined;
let areSeveral = false;

/** Not in the queue of the lists, or a start's first cards would wait for it. */
const runningWaybills = (maxResultCount: number) =>
  askForWaybills({ consignmentStatus: 'onRoad', isRunningOnly: true, maxResultCount });

const loader = new RecordLoader(
  () => runningWaybills(1),
  (page) => {
    const first = page?.items?.[0];
    running = isUnderWay(first) ? first : undefined;
    areSeveral = Number(page?.totalCount) > 1;
    follow(first);
  },
  // No page at all does not say that none is under way.
  { isUsable: Boolean },
);

/**
 * Finds the waybill under way; its way is recorded from then on. On demand its page opens, but not after a later
 * try: the driver is busy with something else by then.
 */
export function findOnRoadTask(opensDetails = false) {
  if (!ApiTokenService.getToken()) return;
  inBackground(loader.load(), (hasCome) => {
    if (hasCome && opensDetails && running) openDetails(running);
  });
}

/** Before the one with which he is on the road may stand others: not loaded yet, arrived, or those of his whole fleet. */
const onRoadLoader = new RecordLoader(
  () => runningWaybills(ALL_RUNNING),
  (page) => {
    const onRoad = page?.items?.filter(({ status }) => status === 'onRoad') ?? [];
    const recorded = recordedWaybill();
    if (onRoad.some(({ id, driverId }) => id === recorded && !isForeign(driverId))) return;
    if (recorded) StopService();
    const next = onRoad.find(({ driverId }) => !isForeign(driverId));
    if (next) follow(next);
  },
  { isUsable: Boolean },
);

/** Ends the recording of a waybill that has arrived. Another one of the driver's that is on the road keeps or gets it. */
export function endTrackingOf(consignmentId: string) {
  StopService(consignmentId);
  void onRoadLoader.load();
}

/** After a message or a gap of the hub: the recorded waybill may have been called off, or signed for elsewhere. */
export function checkTracking() {
  if (recordedWaybill()) void onRoadLoader.load();
}

/** Without a waybill nothing is recorded any longer. */
function follow(waybill: ConsignmentDetail | undefined) {
  // Until a leader's papers have come, however late, a waybill of one of his drivers looks like his own.
  if (waybill && !AuthStateStore.knowsOwnWaybills)
    return inBackground(session.during(when(() => AuthStateStore.knowsOwnWaybills)), () => findOnRoadTask());
  // A leader's phone is not where his drivers' trucks are.
  const isRecorded = waybill?.status === 'onRoad' && !isByVessel(waybill) && !isForeign(waybill.driverId);
  if (isRecorded && waybill.trackKey) recordTrajectoryOf(waybill, waybill.trackKey);
  // The one that is recorded may stand behind it.
  else StopService(waybill?.id);
  if (!waybill) return;
  // The recording has not waited for this, since the certification may not come at all.
  inBackground(certificationKnown(), () => {
    if (isForeign(waybill.driverId)) StopService(waybill.id);
    else if (isUnderWay(waybill)) PlatformLocationReport.resume(waybill);
    if (isForeign(waybill.driverId) || waybill.status !== 'onRoad') void onRoadLoader.load();
  });
}

function openDetails(waybill: ConsignmentDetail) {
  const { id, billCode, driverId } = waybill;
  if (busyScenes.includes(Actions.currentScene)) return;
  AppEventEmitter.emit('checkTab');
  inBackground(certificationKnown(), () => {
    void AuthStateStore.own.load();
    const isBusy = busyScenes.includes(Actions.currentScene) || ScanResultHandler.isShowingGoods;
    // With several under way only he knows with which of them he has arrived.
    const btnText = areSeveral ? undefined : nextNodeText(waybill);
    if (!isBusy && isShowButton(driverId)) Actions.push('TaskDetailsPage', { billCode, id, btnText });
  });
}
