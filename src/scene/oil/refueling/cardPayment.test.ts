import type { StationFuelItem } from '@/model/api';
import { actualPayment, amountIn } from './cardPayment';

test.each([
  ['12.5', '12.5'],
  ['007', '007'],
  ['1.125', '1.125'],
  ['12.', '12'],
  ['', ''],
  ['.5', ''],
  ['12..', ''],
  ['1.2.', ''],
  ['1,5', ''],
  ['-3', ''],
])('the field "%s" shows the amount "%s"', (text, amount) => {
  expect(amountIn(text)).toBe(amount);
});

test.each([
  ['100', 0.97, '97.00'],
  ['12.5', '0.985', '12.31'],
  ['1.005', 1, '1.01'],
  ['007', 1, '7.00'],
  ['100', undefined, '0.00'],
])('%s at the rate %s costs %s', (money, rate, paid) => {
  expect(actualPayment(money, { maincard_subcard_rate: rate } as StationFuelItem)).toBe(paid);
});
