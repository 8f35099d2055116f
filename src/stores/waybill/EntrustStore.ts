import { ApiTokenService } from 'orvik-app-basic-module';
import type { ConsignmentDetail, TransportStatusForDriver } from '../../model/api';
import { RequestQueue } from '../../net/RequestQueue';
import { BillReview } from '../../net/services';
import { shell } from '../../platform/shell';
import { Actions } from '../../shell/base/Actions';
import { inBackground } from '../../shell/base/background';
import { AppEventEmitter } from '../../shell/base/events';
import type { SceneKey } from '../../shell/base/scenes';
import { session } from '../../shell/base/session';
import { LocationInit } from '../../shell/settings/LocationInit';
import { LoginStore } from '../account/LoginStore';
import { recordTrajectoryOf, StopService } from '../location/trajectory';
import { BadgeCounter } from '../notices/BadgeCounter';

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
  session.during(
    RequestQueue.addRequest(() =>
      BillReview.getConsignmentService().getListOfDriver({
        consignmentStatus,
        isRunningOnly,
        isSearchSubmitExpense: false,
        skipCount: 0,
        maxResultCount: 1,
      }),
    ),
  );

/** The driver's waybills: how many wait for him, and the one that is under way. */
class Entrusts {
  /** Finds the waybill under way; its way is recorded from then on, and on demand its page opens. */
  findOnRoadTask(opensDetails = false) {
    if (!ApiTokenService.getToken()) return;
    inBackground(waybills('onRoad', true), (page) => {
      const waybill = page?.items?.[0];
      if (!waybill || !underWay.includes(waybill.status)) return;
      this.record(waybill);
      if (opensDetails) this.openDetails(waybill);
    });
  }

  /** Counts the waybills that wait for the driver's answer, and those that he has taken. */
  count() {
    inBackground(waybills('waitAccept'), (page) => BadgeCounter.setReceiptPageCount(page?.totalCount));
    inBackground(waybills('onRoad'), (page) => BadgeCounter.setTaskPageCount(page?.totalCount));
  }

  private record({ id, status, vehiclesType, billCode, trackKey, carrierTel, trackID, tid }: ConsignmentDetail) {
    const isRecorded = status === 'onRoad' && vehiclesType !== 'cargoVessel';
    shell.saveProgressTask(true);
    recordTrajectoryOf({
      entityName: (isRecorded && trackKey) || '',
      billCode: billCode ?? '',
      carrierTel: carrierTel ?? '',
      consignmentId: id,
      trackId: Number(trackID) || 0,
      terminalId: Number(tid) || 0,
    });
    void LocationInit.getEnterPriseReporting(id);
  }

  private openDetails({ id, billCode, driverId }: ConsignmentDetail) {
    if (undisturbed.includes(Actions.currentScene)) return;
    AppEventEmitter.emit('checkTab');
    // A fleet's leader also sees the waybills of its drivers; who he is may still be on its way.
    inBackground(LoginStore.getUserInfo(), (user) => {
      const isOwn = Boolean(driverId) && driverId === user?.personID;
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
    shell.saveProgressTask(false);
    StopService();
    BadgeCounter.setReceiptPageCount();
    BadgeCounter.setTaskPageCount();
  },
});
