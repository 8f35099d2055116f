import { unitChange } from './units';

test.each([
  [1.5, '1500'],
  ['32.3', '32300'],
  [1.0005, '1001'],
  ['0', '0'],
  [0, ''],
  [undefined, ''],
  ['12t', 'NaN'],
])('%j times a thousand is "%s"', (value, expected) => {
  expect(unitChange(value)).toBe(expected);
});
