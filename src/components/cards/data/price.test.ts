import { getPrice } from './price';

test.each([
  [true, { price: '85.005' }, '85.01'],
  [true, { price: 1200 }, '1200'],
  [true, { price: '-1.00' }, '***'],
  [true, { price: 0 }, ''],
  [true, { price: '0.00' }, ''],
  [true, { price: null }, ''],
  [true, { price: '85', scrambleClass: 'telReserve' }, ''],
  [false, { price: '85' }, ''],
] as const)('shown: %s, the price of %j is "%s"', (isShown, goods, price) => {
  expect(getPrice(isShown, goods)).toBe(price);
});
