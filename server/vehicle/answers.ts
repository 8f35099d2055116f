import { CarServiceProxy } from '@/net/proxies/vehicles';
import { answer } from '../answer';
import { carCertificationAnswers } from './certification';

export const vehicleAnswers = [
  answer(CarServiceProxy)({
    getCurrentCar: {
      needs: { isHead: [true, false] },
      // The list gives the load in tonnes, a vehicle's whole record in kilograms.
      reply: ({ driver, query }) =>
        driver.cars
          .filter(({ isHead }) => String(isHead) === query.isHead)
          .map((car) => ({ ...car, carryCapacity: car.carryCapacity && String(Number(car.carryCapacity) / 1000) })),
    },
  }),
  carCertificationAnswers,
];
