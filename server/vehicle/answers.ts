import { CarServiceProxy } from '../../src/net/proxies/vehicles';
import { answer } from '../answer';
import { given } from '../needs';

export const vehicleAnswers = [
  answer(CarServiceProxy)({
    getCurrentCar: {
      needs: { isHead: [true, false] },
      reply: ({ driver, query }) => driver.cars.filter(({ isHead }) => String(isHead) === query.isHead),
    },
    getCarDetailByPlatenumber: {
      needs: { Platenumber: given, AuditState: 'audited' },
      reply: ({ state, query }) =>
        state.drivers
          .flatMap(({ cars }) => cars)
          .find(
            ({ plateNumber, auditState }) => plateNumber === query.Platenumber && auditState === query.AuditState,
          ) ?? null,
    },
  }),
];
