import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { ChangeDriverInput, ConsignmentDetail } from '@/model/api';
import { rowsOf } from '@/net/replies';
import { BillReview } from '@/net/services';
import { AppEventEmitter } from '@/shell/base/events';
import { finishOrFail, type RequestPair } from '@/shell/base/RequestRunner';
import { isOtherDriver } from '@/stores/certification/certification';
import { findWaybill, listWaybills } from '@/stores/waybill/findWaybill';

/** Far more waybills than ever wait for one driver's answer. */
const ALL_OFFERS = 200;

// The page may have been opened from elsewhere than the list of offers, which must reload, too.
const refreshLists = () => AppEventEmitter.emit('PerformTasks');

/** Refuses an assigned waybill. To be run by `runnerOf` the waybill. `leave` closes the pages about it. */
export function refuseOffer(billId: string, refusedCause: string, leave: () => void): RequestPair {
  const finish = () => {
    refreshLists();
    Toast.success(t('appDriverHint:toast.refuseSuccess' /* 拒绝受理成功 */));
    leave();
  };
  return {
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    requestPromise: () => BillReview.getBillReviewService().disallowConsignment({ billId, refusedCause }),
    dealResponse: finish,
    dealRefusal(hasGone) {
      refreshLists();
      if (hasGone) leave();
    },
    dealNoAnswer: async () => finishOrFail(!(await isStillOffered(billId)), finish),
  };
}

async function isStillOffered(waybillId: string) {
  const offers = await rowsOf(listWaybills({ consignmentStatus: 'waitAccept', maxResultCount: ALL_OFFERS }));
  return offers.some(({ id, driverId }) => id === waybillId && !isOtherDriver(driverId));
}

/** Hands a waybill to another driver, and to a vehicle if one is chosen. To be run by `runnerOf` the waybill, too. */
export function transferTo(
  { id, billCode = '' }: Pick<ConsignmentDetail, 'id' | 'billCode'>,
  to: Omit<ChangeDriverInput, 'consignmentId'>,
  leave: () => void,
): RequestPair {
  const body = { consignmentId: id, ...to };
  const look = () => findWaybill(billCode);
  const finish = () => {
    refreshLists();
    leave();
  };
  return {
    // A transfer to the same driver with another vehicle is another request.
    doubtKey: JSON.stringify(body),
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    requestPromise: () => BillReview.getConsignmentService().changeDriver(body),
    dealResponse: finish,
    // If the platform says that something has gone, it may mean the chosen driver, and not the waybill.
    hasGone: async () => !(await look()),
    dealRefusal: (hasGone) => (hasGone ? finish() : refreshLists()),
    async dealNoAnswer() {
      const now = await look();
      // The driver may be the same as before, and only his vehicle or its trailer new.
      const hasVehicle = !now?.plateNumber || now.plateNumber === to.plateNumber;
      const hasTrailer = (now?.trailerPlateNumber || '') === (to.trailerPlateNumber || '');
      const isCarried = !to.plateNumber || (hasVehicle && hasTrailer);
      finishOrFail(!now || (now.driverId === to.driverId && isCarried), () => {
        // Without this toast, a leader who pressed again to learn the result would only read that he should check it.
        Toast.success(t('appDriverHint:toast.receipt51' /* 转单成功 */));
        finish();
      });
    },
  };
}
