import type { CarAuthRecord, DriverCar } from '@/model/api';
import { DriverServiceProxy } from '@/net/proxies/drivers';
import { CarServiceProxy } from '@/net/proxies/vehicles';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { membersOf } from '../fleet/records';
import { holds, page, paging } from '../lists';
import { given } from '../needs';
import { found, refused } from '../refusal';
import type { PlatformState } from '../state';

const boundCars = (state: PlatformState, { boundCarIds }: Driver) =>
  state.cars.filter(({ id }) => id && boundCarIds.includes(id));

/** The vehicles and trailers, his own and those bound to him, with which a driver may take goods. */
export const usableCars = (state: PlatformState, driver: Driver) =>
  [...driver.cars, ...boundCars(state, driver)].filter(
    ({ auditState, isStart }) => auditState === 'audited' && isStart,
  );

/** A vehicle as it stands in the lists from which a driver chooses one. */
export const asChoice = (car: CarAuthRecord): DriverCar => ({
  carId: car.id ?? '',
  plateNumber: car.plateNumber ?? '',
  color: car.color ?? '',
  carType: car.carType ?? '',
  plateType: car.plateType ?? '',
  // The papers give it in kilograms.
  carryCapacity: car.carryCapacity ? Number(car.carryCapacity) / 1000 : '',
  isBind: true,
  transportationlicenseEndTime: car.transportationlicenseEndTime ?? '',
  drivinglicenseEndTime: car.drivinglicenseEndTime ?? '',
  carLength: car.carLength ?? '',
  registrationDate: car.registrationDate ?? '',
});

/** A driver sees to his own vehicles; a fleet's leader also to those of its members. */
function inCareOf(state: PlatformState, caller: Driver, driver: Driver | undefined) {
  if (!driver || ![caller, ...membersOf(state, caller)].includes(driver)) throw refused('无权查看该司机的车辆');
  return driver;
}

export const vehicleListAnswers = [
  answer(CarServiceProxy)({
    getDriverBindCount: ({ state, driver }) => boundCars(state, driver).length,
    getDriverBindCar: {
      needs: paging,
      reply: ({ state, driver, query }) =>
        page(
          boundCars(state, driver).map((car) => {
            const { carId, plateNumber, color } = asChoice(car);
            return { carId, plateNumber, color, isStart: Boolean(car.isStart) };
          }),
          query,
        ),
    },
    getDefCarList: {
      needs: { 'Condition.LoginAccountName': given, 'Condition.IsHead': [true, false], ...paging },
      reply: ({ state, driver, query }) => {
        const cars = usableCars(
          state,
          inCareOf(state, driver, state.driverWithPhone(query['Condition.LoginAccountName'])),
        )
          .filter(({ isHead }) => String(isHead) === query['Condition.IsHead'])
          .filter(({ plateNumber }) => holds(query['Condition.PlateNumber'], plateNumber));
        // Unlike the lists of a grab, this one gives the load in kilograms.
        return page(
          cars.map((car) => ({ ...asChoice(car), carryCapacity: car.carryCapacity ?? '' })),
          query,
        );
      },
    },
    addDefCar: {
      needs: { driverId: given, carId: given },
      reply: ({ state, driver, body: { driverId, carId, guaCarId } }) => {
        // A leader names a member by the `driverId` of his list, which is the member's person.
        const person = state.drivers.find(({ user }) => user.personID === driverId);
        const owner = inCareOf(state, driver, state.driverWithId(driverId) ?? person);
        const cars = usableCars(state, owner);
        found(cars.find(({ id, isHead }) => id === carId && isHead));
        if (guaCarId !== undefined) found(cars.find(({ id, isHead }) => id === guaCarId && !isHead));
        owner.defaultCar = { carId, guaCarId };
      },
    },
  }),
  answer(DriverServiceProxy)({
    getCurrDefCar: {
      needs: { driverId: given },
      reply: ({ state, driver, query }) => {
        const owner = inCareOf(state, driver, state.driverWithId(query.driverId));
        const choice = (id?: string) =>
          usableCars(state, owner)
            .map(asChoice)
            .find(({ carId }) => carId === id);
        return { carInfoOutput: choice(owner.defaultCar?.carId), guaCarInfoOutput: choice(owner.defaultCar?.guaCarId) };
      },
    },
  }),
];
