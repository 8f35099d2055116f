import type { ConsignmentDetail, TransportStatusForDriver } from '../model/api';
import { BillReview } from '../net/services';
import { shell } from '../platform/shell';
import { Actions } from '../shell/base/Actions';
import { BadgeCounter } from '../shell/base/BadgeCounter';
import { inBackground } from '../shell/base/background';
import { AppEventEmitter } from '../shell/base/events';
import type { SceneKey } from '../shell/base/scenes';
import { session } from '../shell/base/session';
import { StopService, startTrajectory } from '../shell/base/trajectory';
import { LocationInit } from '../shell/settings/LocationInit';
import { CommonUtils } from '../utils/CommonUtils';

/** Scenes that a running waybill does not interrupt. */
const undisturbed: readonly (SceneKey | undefined)[] = [
  'LoginScreen',
  'TaskDetailsPage',
  'SourceOfGoodsPage',
  'ScramPublic',
  'ScramPublicList',
];

const waybills = (status: TransportStatusForDriver) =>
  session.during(
    BillReview.getConsignmentService().getListOfDriver(status, undefined, undefined, undefined, false, false, 0, 1),
  );

/** The driver's waybills: how many wait for him, and the one that is under way. */
class Entrusts {
  /** Finds the waybill under way; its way is recorded from then on, and on demand its page opens. */
  findOnRoadTask(opensDetails: boolean) {
    inBackground(waybills('onRoad'), (page) => {
      BadgeCounter.set('taskPage', page?.totalCount);
      const waybill = page?.items?.[0];
      if (waybill) this.follow(waybill, opensDetails);
    });
  }

  /** Counts the waybills that wait for the driver's answer. */
  countWaiting() {
    inBackground(waybills('waitAccept'), (page) => BadgeCounter.set('receiptPage', page?.totalCount));
  }

  private follow(waybill: ConsignmentDetail, opensDetails: boolean) {
    const { id, billCode = '', trackKey = '', carrierTel = '', trackID = '', tid = '' } = waybill;
    Object.assign(CommonUtils, {
      entityName: trackKey,
      billCode,
      carrierTel,
      consignmentId: id,
      trackId: trackID,
      terminalId: tid,
    });
    shell.saveProgressTask(true);
    startTrajectory();
    void LocationInit.getEnterPriseReporting(id);
    if (!opensDetails || undisturbed.includes(Actions.currentScene)) return;
    AppEventEmitter.emit('checkTab');
    Actions.push('TaskDetailsPage', { billCode, id });
  }
}

export const EntrustStore = new Entrusts();

session.register({
  load: () => EntrustStore.countWaiting(),
  reset: () => {
    shell.saveProgressTask(false);
    StopService();
    BadgeCounter.set('receiptPage', 0);
    BadgeCounter.set('taskPage', 0);
  },
});
