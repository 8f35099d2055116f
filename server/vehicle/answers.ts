import { CarServiceProxy } from '../../src/net/proxies/vehicles';
import { answer } from '../answer';

export const vehicleAnswers = [
  answer(CarServiceProxy)({
    getCurrentCar: ({ driver, query }) => driver.cars.filter(({ isHead }) => String(isHead) === query.isHead),
    getCarDetailByPlatenumber: ({ state, query }) =>
      state.drivers
        .flatMap(({ cars }) => cars)
        .find(({ plateNumber, auditState }) => plateNumber === query.Platenumber && auditState === query.AuditState) ??
      null,
  }),
];
