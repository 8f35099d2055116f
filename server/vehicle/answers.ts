import { CarServiceProxy } from '../../src/net/proxies/vehicles';
import { answer } from '../answer';
import { certificationAnswers } from './certification';

export const vehicleAnswers = [
  answer(CarServiceProxy)({
    getCurrentCar: {
      needs: { isHead: [true, false] },
      reply: ({ driver, query }) => driver.cars.filter(({ isHead }) => String(isHead) === query.isHead),
    },
  }),
  certificationAnswers,
];
