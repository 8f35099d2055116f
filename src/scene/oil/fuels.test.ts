import type { StationFuelItem } from '@/model/api';
import { getFuel } from './fuels';

test.each([
  [['0#国六', '0#'], '0#'],
  [['92#', '0#柴油'], '0#柴油'],
  [['-10#柴油', '国六0#柴油'], '国六0#柴油'],
  [['-10#柴油'], undefined],
  [['92#', null], undefined],
])('of %j the row for "0#" shows %s', (names, shown) => {
  const fuels = names.map((fuel_name) => ({ fuel_name }) as StationFuelItem);
  expect(getFuel(fuels, '0#')?.fuel_name).toBe(shown);
});
