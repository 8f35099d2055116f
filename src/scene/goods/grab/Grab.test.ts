import { runInAction } from 'mobx';
import type { CarAuthRecord, DefaultCarReply, DriverCar } from '@/model/api';
import { AuthApi } from '@/net/services';
import { HandCarAuthStore } from '@/stores/certification/vehicles';
import { Grab, type GrabStart } from './Grab';

test('a member’s default vehicle that comes late yields to the next member, and to the leader’s own choice', async () => {
  const answers: Record<string, (reply: DefaultCarReply) => void> = {};
  jest.spyOn(AuthApi.getDriverServiceProxyService(), 'getCurrDefCar').mockImplementation(
    (id) =>
      new Promise((resolve) => {
        answers[String(id)] = resolve;
      }),
  );
  const grab = new Grab({ id: 'order', vehiclesType: 'cargoTruck' }, { isTeamerScramble: true });
  const choose = (id: string) => grab.chooseDriver({ id, name: id, loginAccountName: id });
  const carAfterAnswer = async (id: string) => {
    answers[id]?.({ carInfoOutput: { carId: `car of ${id}` } as DriverCar });
    await new Promise((resolve) => setTimeout(resolve));
    return grab.carItem.carId;
  };

  choose('A');
  choose('B');
  expect(await carAfterAnswer('A')).toBeUndefined();
  expect(await carAfterAnswer('B')).toBe('car of B');
  choose('B');
  expect(grab.carItem.carId).toBe('car of B');
  choose('C');
  expect(grab.carItem).toEqual({});
  grab.choose({ carItem: { carId: 'picked' } });
  expect(await carAfterAnswer('C')).toBe('picked');
});

test.each<[string, Partial<CarAuthRecord>[] | undefined, GrabStart, boolean]>([
  ['who has another trailer', [{ auditState: 'audited' }], {}, false],
  ['whose trailers are sold or yet to be approved', [{ auditState: 'audited', isStart: false }, {}], {}, true],
  ['of whose trailers nothing is known', undefined, {}, true],
  ['whose leader has trailers', [{ auditState: 'audited' }], { isTeamerScramble: true }, true],
])('a usual tractor without its trailer, of a driver %s, is taken or chosen anew', (_, trailers, start, isTaken) => {
  runInAction(() => Object.assign(HandCarAuthStore, { record: trailers }));
  const carInfoOutput = { carId: 'tractor', carType: '重型半挂牵引车' } as DriverCar;
  const { carItem } = new Grab(
    { id: 'order', vehiclesType: 'cargoTruck' },
    { ...start, defaultCars: { carInfoOutput } },
  );
  expect(carItem.carId === 'tractor').toBe(isTaken);
});
