import { CarServiceProxy } from '@/net/proxies/vehicles';
import { answer } from '../answer';
import { holds, page, paging } from '../lists';
import { given } from '../needs';
import { found, refused } from '../refusal';
import type { PlatformState } from '../state';
import { fleetOf } from './records';

/** The approved vehicles that belong to no fleet. */
const freeCars = ({ cars, drivers }: PlatformState) =>
  cars.filter(
    ({ id, auditState }) => auditState === 'audited' && !drivers.some(({ fleet }) => fleet?.carIds.includes(id)),
  );

export const fleetVehicleAnswers = answer(CarServiceProxy)({
  getDriverTeamAllCarr: {
    needs: paging,
    reply({ state, driver, query }) {
      const cars = fleetOf(driver)
        .carIds.flatMap((carId) => state.cars.find(({ id }) => id === carId) ?? [])
        .map(({ id, plateNumber = '', color = '', auditState, auditState_Text = '', isStart = true }) => ({
          carId: id,
          plateNumber,
          color,
          auditState,
          auditState_Text,
          isStart,
        }));
      return page(cars, query);
    },
  },
  getNoUseCarList: {
    needs: paging,
    reply({ state, driver, query }) {
      fleetOf(driver);
      const cars = freeCars(state)
        .filter(({ plateNumber }) => holds(query['Condition.PlateNumber'], plateNumber))
        .map(({ id, plateNumber = '', color = '' }) => ({ id, plateNumber, color }));
      return page(cars, query);
    },
  },
  createAvailableCar: {
    needs: { carID: given },
    reply({ state, driver, query: { carID } }) {
      if (!freeCars(state).some(({ id }) => id === carID)) throw refused('该车辆已加入车队，或尚未通过审核');
      fleetOf(driver).carIds.unshift(carID);
    },
  },
  deleteAvailableCar: {
    needs: { Ids: given },
    reply({ driver, query }) {
      const fleet = fleetOf(driver);
      const removed = query.Ids.split(',').map((id) => found(fleet.carIds.find((own) => own === id)));
      fleet.carIds = fleet.carIds.filter((id) => !removed.includes(id));
    },
  },
});
