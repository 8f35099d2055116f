import type { ShipAuthRecord, VesselItem } from '@/model/api';
import { DriverTeamServiceProxy } from '@/net/proxies/drivers';
import { CarrierOrderServiceProxy } from '@/net/proxies/orders';
import { AvailableShipServiceProxy, CarServiceProxy } from '@/net/proxies/vehicles';
import { type Driver, roleId } from '../account/records';
import { answer } from '../answer';
import { daysFromNow } from '../dates';
import { leadersOf, selfOrMember } from '../fleet/records';
import { given } from '../needs';
import { found } from '../refusal';
import type { PlatformState } from '../state';
import { asChoice, usableCars } from '../vehicle/lists';

/** What each line loads on a vehicle, in tonnes. */
const LINE_LOAD = 31.5;

export const asVesselChoice = (ship: ShipAuthRecord): VesselItem => ({
  shipId: ship.id,
  shipName: ship.shipName ?? '',
  loadCapacity: ship.loadCapacity ?? '',
  tripartiteId: ship.tripartiteId ?? '',
  shipType_Text: ship.shipType_Str ?? '干散货船',
  color: '',
});

/** The driver's usable vehicles or trailers. With an `age` only those that are at most so many years old. */
const carsOf = (state: PlatformState, driver: Driver, isHead: boolean, age: string) =>
  usableCars(state, driver)
    .filter((car) => car.isHead === isHead)
    .map(asChoice)
    .filter(({ registrationDate }) => !Number(age) || registrationDate >= daysFromNow(-365 * Number(age)));

/** What a driver chooses from when he takes an order. */
export const choiceAnswers = [
  answer(CarServiceProxy)({
    searchDriverCar: {
      needs: { DriverId: given, IsHead: true },
      reply: ({ state, driver, query }) => carsOf(state, selfOrMember(state, driver, query.DriverId), true, query.age),
    },
    searchDriverGuaCar: { needs: {}, reply: ({ state, driver, query }) => carsOf(state, driver, false, query.age) },
  }),
  answer(AvailableShipServiceProxy)({
    getShipListByOwnerId: ({ driver: { ship } }) => (ship?.auditState === 'audited' ? [asVesselChoice(ship)] : []),
  }),
  answer(DriverTeamServiceProxy)({
    getDriveTeamListByDriverId: {
      needs: { driverId: given },
      reply: ({ state, driver, query }) =>
        leadersOf(state, selfOrMember(state, driver, query.driverId)).map((leader) => ({
          driverTeamOfDriverId: roleId(leader),
          name: leader.user.personName,
          loginAccountName: leader.phone,
        })),
    },
  }),
  answer(CarrierOrderServiceProxy)({
    getCarrierLinePrice: {
      needs: { carrierOrderId: given },
      reply: ({ state, body }) =>
        found(state.orders.find(({ billId }) => billId === body.carrierOrderId)).lineInfoId
          ? { lineType: 'regular', loadingQty: LINE_LOAD }
          : { lineType: 'none' },
    },
  }),
];
