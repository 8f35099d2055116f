import { when } from 'mobx';
import { ApiTokenService } from 'orvik-app-basic-module';
import type { ConsignmentDetail, TransportStatusForDriver } from '../../model/api';
import { RequestQueue } from '../../net/RequestQueue';
import { BillReview } from '../../net/services';
import { Actions } from '../../shell/base/Actions';
import { inBackground, RecordLoader } from '../../shell/base/background';
import { AppEventEmitter } from '../../shell/base/events';
import type { SceneKey } from '../../shell/base/scenes';
import { session } from '../../shell/base/session';
import { LoginStore } from '../account/LoginStore';
import { PlatformLocationReport } from '../location/PlatformLocationReport';
import { recordTrajectoryOf, StopService } from '../location/trajectory';
import { BadgeCounter } from '../notices/BadgeCounter';

const LONGEST_WAIT = 10_000;

/** Scenes that a running waybill does not interrupt. */
const undisturbed: readonly (SceneKey | undefined)[] = [
  'LoginScreen',
  'TaskDetailsPage',
  'SourceOfGoodsPage',
  'ScramPublic',
  'ScramPublicList',
];

const underWay: readonly (TransportStatusForDriver | undefined)[] = ['loadable', 'onRoad', 'arrived'];

const waybills = (consignmentStatus: TransportStatusForDriver, isRunningOnly = false) =>
  RequestQueue.addRequest(() =>
    BillReview.getConsignmentService().getListOfDriver({
      consignmentStatus,
      isRunningOnly,
      isSearchSubmitExpense: false,
      skipCount: 0,
      maxResultCount: 1,
    }),
  );

/** The driver's waybills: how many wait for him, and the one that is under way. */
class Entrusts {
  private running: ConsignmentDetail | undefined;
  private readonly runningLoader = new RecordLoader(
    () => waybills('onRoad', true),
    (page) => {
      const waybill = page?.items?.[0];
      this.running = underWay.includes(waybill?.status) ? waybill : undefined;
      if (this.running) this.record(this.running);
    },
  );
  private readonly offeredLoader = new RecordLoader(
    () => waybills('waitAccept'),
    (page) => BadgeCounter.setReceiptPageCount(page?.totalCount),
  );
  private readonly takenLoader = new RecordLoader(
    () => waybills('onRoad'),
    (page) => BadgeCounter.setTaskPageCount(page?.totalCount),
  );

  /**
   * Finds the waybill under way; its way is recorded from then on. On demand its page opens, but not after a later
   * try: the driver is busy with something else by then.
   */
  findOnRoadTask(opensDetails = false) {
    if (!ApiTokenService.getToken()) return;
    inBackground(this.runningLoader.load(), (hasCome) => {
      if (hasCome && opensDetails && this.running) this.openDetails(this.running);
    });
  }

  /** Counts the waybills that wait for the driver's answer, and those that he has taken. */
  count() {
    void this.offeredLoader.load();
    void this.takenLoader.load();
  }

  private record(waybill: ConsignmentDetail) {
    const { status, vehiclesType, trackKey } = waybill;
    if (status === 'onRoad' && vehiclesType !== 'cargoVessel' && trackKey) recordTrajectoryOf(waybill, trackKey);
    else StopService();
    PlatformLocationReport.resume(waybill);
  }

  private openDetails({ id, billCode, driverId }: ConsignmentDetail) {
    if (undisturbed.includes(Actions.currentScene)) return;
    AppEventEmitter.emit('checkTab');
    // A fleet's leader also sees the waybills of its drivers; who he is may still be on its way.
    const known = when(() => Boolean(LoginStore.userInfo.accountName), { timeout: LONGEST_WAIT }).catch(() => {});
    inBackground(session.during(known), () => {
      const isOwn = Boolean(driverId) && driverId === LoginStore.userInfo.personID;
      if (isOwn && !undisturbed.includes(Actions.currentScene)) Actions.push('TaskDetailsPage', { billCode, id });
    });
  }
}

export const EntrustStore = new Entrusts();

session.register({
  load: () => EntrustStore.count(),
  reset: () => {
    // Sent without a token, they would throw whoever comes next onto the login screen.
    RequestQueue.dropWaiting();
    BadgeCounter.setReceiptPageCount();
    BadgeCounter.setTaskPageCount();
  },
});
