import { isQuiet, quietly } from '@/net/quiet';
import { AuthApi } from '@/net/services';
import { recordToEdit } from './recordToEdit';

test.each([
  ['a press asks for it', false, () => recordToEdit('car')],
  ['a form tries again to get it', true, () => quietly(() => recordToEdit('car'))],
])('when %s, its last step is quiet: %s', async (_when, quiet, ask) => {
  const heard: boolean[] = [];
  const cars = AuthApi.getCarService();
  jest.spyOn(cars, 'getHasChangeData').mockResolvedValue(null as never);
  jest.spyOn(cars, 'getCarDetail').mockImplementation(async () => void heard.push(isQuiet()) as never);
  await ask();
  expect(heard).toEqual([quiet]);
});
