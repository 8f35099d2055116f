import type { DefaultCarReply, DriverCar } from '@/model/api';
import { AuthApi } from '@/net/services';
import { Grab } from './Grab';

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
