import { randomUUID } from 'node:crypto';
import type { Driver } from '../account/records';
import { hoursFromNow } from '../dates';
import type { PlatformState } from '../state';
import { usableCars } from '../vehicle/lists';
import { feeChosen } from '../waybill/detailRecords';
import { carrierOf, giveWaybill, openOrder, putOffer } from './taking';

/** The mini program grabs for the driver once he has paid. Without a quantity he takes what his vehicle carries. */
export function grabPaid(
  state: PlatformState,
  driver: Driver,
  orderId: string,
  carrierId: string,
  qty: number,
  trailerId?: string,
) {
  const order = openOrder(state, orderId);
  const { carId, plateNumber, carryCapacity } = carrierOf(state, driver, order, carrierId || driver.ship?.id);
  const terms = {
    driverCarId: carId,
    driverPlateNumber: plateNumber,
    driverTrailerPlateNumber: usableCars(state, driver).find(({ id }) => id === trailerId)?.plateNumber,
    driverQty: qty || Number(carryCapacity),
    driverTime: hoursFromNow(0),
  };
  const paid = order.orderPayOptions?.find(({ optionsPrice }) => Number(optionsPrice));
  const fee = paid && { aggregationPay_Id: randomUUID(), ...feeChosen(paid, 'success') };
  const offer = { orderId, phone: driver.phone, terms, fee };
  giveWaybill(state, offer);
  putOffer(state, offer);
}
