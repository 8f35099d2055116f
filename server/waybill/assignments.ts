import type { ConsignmentDetail } from '@/model/api';
import { BillReviewServiceProxy } from '@/net/proxies/billing';
import { ConsignmentServiceProxy } from '@/net/proxies/waybills';
import { type Driver, roleId } from '../account/records';
import { answer } from '../answer';
import { hoursFromNow } from '../dates';
import { membersOf } from '../fleet/records';
import { coal, corn, gravel, steel } from '../goods/records';
import { checkCarrier } from '../goods/taking';
import { tellOfWaybill } from '../message/sending';
import { given } from '../needs';
import { found, invalid, refused } from '../refusal';
import type { PlatformState } from '../state';
import { usableCars } from '../vehicle/lists';
import { ownWaybill, readableWaybill } from './access';
import { inStatus, waybill } from './records';

/** The carrier assigns a new waybill to a driver, who gets a message about it. */
export function assignWaybill(state: PlatformState, phone: string, own: Partial<ConsignmentDetail> = {}) {
  const { cars, ship } = found(state.driverWithPhone(phone));
  const number = state.freeWaybillNumber(300);
  const goods = ship ? gravel : [coal, steel, corn][number % 3];
  const assigned = waybill(number, phone, goods ?? coal, {
    ...inStatus('waitAccept'),
    orderDate: hoursFromNow(0),
    statusTime: hoursFromNow(0),
    vehiclesType: ship ? 'cargoVessel' : 'cargoTruck',
    plateNumber: ship?.tripartiteId ?? cars.find(({ isHead }) => isHead)?.plateNumber,
    ...(ship && { qty: ship.loadCapacity, planQty: ship.loadCapacity }),
    ...own,
  });
  state.waybills.unshift(assigned);
  tellOfWaybill(state, assigned, '新运单', '已指派给您，请及时接单。');
  return assigned;
}

/** What a driver does with a waybill that was assigned to him. */
export const assignmentAnswers = [
  answer(BillReviewServiceProxy)({
    acceptConsignment: {
      needs: { billId: given, channel: 'app' },
      reply: ({ state, driver, body }) => {
        Object.assign(offer(state, driver, body.billId), inStatus('goingLoad'), { statusTime: hoursFromNow(0) });
      },
    },
    disallowConsignment: {
      needs: { billId: given, refusedCause: given },
      reply: ({ state, driver, body: { billId, refusedCause } }) => {
        if (refusedCause.length > 150) throw invalid('refusedCause', '拒绝理由不能超过150个字');
        const turnedDown = { status: 'refused', status_Text: '已拒绝', statusContent: refusedCause } as const;
        Object.assign(offer(state, driver, billId), turnedDown);
      },
    },
  }),
  answer(ConsignmentServiceProxy)({
    changeDriver: {
      needs: { consignmentId: given, driverId: given, driverName: given, driverMobileNo: given },
      reply: ({ state, driver, body }) => {
        const waybill = found(readableWaybill(state, driver, body.consignmentId));
        const member = membersOf(state, driver).find(
          (one) => roleId(one) === body.driverId && one.phone === body.driverMobileNo,
        );
        if (!member) throw refused('该司机不是您的车队成员');
        if (waybill.isPrePay) throw refused('预付运单不能转单');
        if (!beforeLoading.includes(waybill.status ?? '')) throw refused('运单已装车，不能转单');
        // In the list of offers a leader hands a waybill on without a vehicle: the member then takes his usual one.
        const isNamed = body.carId || body.plateNumber || body.trailerCarId || body.trailerPlateNumber;
        if (isNamed) checkCarrier(state, driver, member, waybill, body);
        const { carId: vehicleId, plateNumber, trailerPlateNumber } = isNamed ? body : usualVehicle(state, member);
        Object.assign(waybill, { driverId: body.driverId, vehicleId, plateNumber, trailerPlateNumber });
        tellOfWaybill(state, waybill, '新运单', '已由车队长转给您。');
      },
    },
  }),
];

const beforeLoading = ['waitAccept', 'goingLoad', 'loadable'];

function usualVehicle(state: PlatformState, driver: Driver) {
  const { carId, guaCarId } = driver.defaultCar ?? {};
  const plateOf = (wanted?: string) => usableCars(state, driver).find(({ id }) => id === wanted)?.plateNumber;
  return { carId, plateNumber: plateOf(carId), trailerPlateNumber: plateOf(guaCarId) };
}

function offer(state: PlatformState, driver: Driver, waybillId: string) {
  const waybill = ownWaybill(state, driver, waybillId);
  if (waybill.status !== 'waitAccept') throw refused('该运单已处理，请刷新');
  return waybill;
}
