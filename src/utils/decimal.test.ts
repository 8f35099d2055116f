import { product, quotient, roundDecimal } from './decimal';

test.each([
  [1.005, 2, false, '1.01'],
  [2.344, 2, false, '2.34'],
  [0.1 + 0.2, 2, false, '0.30'],
  [0.3 - 0.1 - 0.2, 2, false, '0.00'],
  [1.5, 2, false, '1.5'],
  [1.5, 2, true, '1.50'],
  [3, 2, true, '3.00'],
  [99.999, 2, false, '100.00'],
  [9.5, 0, false, '10'],
  [0.4, 0, false, '0'],
  [-9.96, 1, false, '-10.0'],
  [-0.96, 1, false, '-1.0'],
  [1.5e-7, 8, false, '0.00000015'],
  [1.25e21, 2, false, '1250000000000000000000'],
  ['12.50', 2, false, '12.50'],
  ['0012.345', 2, false, '12.35'],
  ['+12.5', 2, true, '12.50'],
  [undefined, 2, false, ''],
  [null, 2, true, ''],
  [Number.NaN, 2, false, ''],
  ['面议', 2, false, ''],
])('%s with %d places, padded: %s, is "%s"', (value, places, pad, expected) => {
  expect(roundDecimal(value, places, pad)).toBe(expected);
});

test.each([
  [1.15, 1.1, '1.265', '1.04545454545454545455'],
  ['-0.3', 0.1, '-0.03', '-3'],
  [1200, 2.5e-7, '0.0003', '4800000000'],
  [5, 0, '0', ''],
  [null, 2, '', ''],
])('%s times and by %s are exactly "%s" and "%s"', (first, second, times, by) => {
  expect([product(first, second), quotient(first, second)]).toEqual([times, by]);
});
