import { CarServiceProxy } from '../../src/net/proxies/vehicles';
import { answer } from '../answer';
import { certificationAnswers } from './certification';

export const vehicleAnswers = [
  answer(CarServiceProxy)({
    getCurrentCar: {
      needs: { isHead: [true, false] },
      // This list alone gives the load in tonnes.
      reply: ({ driver, query }) =>
        driver.cars
          .filter(({ isHead }) => String(isHead) === query.isHead)
          .map((car) => ({ ...car, carryCapacity: car.carryCapacity && String(Number(car.carryCapacity) / 1000) })),
    },
  }),
  certificationAnswers,
];
