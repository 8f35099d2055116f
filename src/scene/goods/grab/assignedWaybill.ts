import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { BillReview } from '@/net/services';
import { AppEventEmitter } from '@/shell/base/events';
import { finishIf, type RequestPair } from '@/shell/base/RequestRunner';
import { findWaybill } from '@/stores/waybill/findWaybill';
import type { Grab } from './Grab';
import { carrierRefusal } from './vehicleChecks';

/** Hands the grab's waybill to the chosen driver and vehicle. Its button takes `runnerOf` the waybill. */
export function orderChangeDriverAndCar(grab: Grab, onDone: () => void): RequestPair | undefined {
  const { orderItem, driver, carrier } = grab;
  const refusal = carrierRefusal(grab);
  if (refusal || !driver) return void Toast.fail(refusal ?? '');
  const body = {
    consignmentId: orderItem.id,
    driverId: driver.id,
    driverName: driver.name,
    driverMobileNo: driver.loginAccountName,
    carId: carrier.carId,
    plateNumber: carrier.plateNumber,
    ...grab.trailer,
  };
  const finish = () => {
    AppEventEmitter.emit('PerformTasks');
    onDone();
  };
  return {
    // Another vehicle for the same driver is another wish, too.
    about: JSON.stringify(body),
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    requestPromise: () => BillReview.getConsignmentService().changeDriver(body),
    dealResponse: finish,
    hasGone: async () => !(await findWaybill(orderItem.billCode ?? '')),
    dealRefusal: (hasGone) => (hasGone ? finish() : AppEventEmitter.emit('PerformTasks')),
    async dealNoAnswer() {
      const waybill = await findWaybill(orderItem.billCode ?? '');
      // The driver may be the same as before, and only his vehicle or its trailer new.
      const hasVehicle = !waybill?.plateNumber || waybill.plateNumber === carrier.plateNumber;
      const hasTrailer = (waybill?.trailerPlateNumber || '') === (body.trailerPlateNumber || '');
      finishIf(!waybill || (waybill.driverId === driver.id && hasVehicle && hasTrailer), () => {
        // Or he might read only that he is to check it.
        Toast.success(t('appDriverHint:toast.receipt51' /* 转单成功 */));
        finish();
      });
    },
  };
}
