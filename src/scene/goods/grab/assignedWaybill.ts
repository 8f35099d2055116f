import { Toast } from 'orvik-app-basic-module';
import { transferTo } from '@/stores/grab/offers';
import type { Grab } from './Grab';
import { carrierRefusal } from './vehicleChecks';

/**
 * Hands the grab's waybill to the chosen driver and vehicle. The button that sends it must use `runnerOf` the waybill.
 */
export function orderChangeDriverAndCar(grab: Grab, onDone: () => void) {
  const { driver, carrier } = grab;
  const refusal = carrierRefusal(grab);
  if (refusal || !driver) return void Toast.fail(refusal ?? '');
  const carried = { carId: carrier.carId, plateNumber: carrier.plateNumber, ...grab.trailer };
  const { id: driverId, name: driverName, loginAccountName: driverMobileNo } = driver;
  return transferTo(grab.orderItem, { driverId, driverName, driverMobileNo, ...carried }, onDone);
}
