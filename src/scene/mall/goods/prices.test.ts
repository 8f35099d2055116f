import type { IntegralGoodsItem } from '@/model/api';
import { AppInfoStore } from '@/shell/settings/AppInfoStore';
import { costTheSame, extraMoney, totalOf } from './prices';

test.each([
  [0, '0.1', 3, '0', '+0.30元'],
  [80, '0', 2, '160', ''],
  [null, null, 2, '0', ''],
])('%s points and %s yuan, %i times', (exchangeIntegral, extMoney, quantity, points, money) => {
  const total = totalOf({ exchangeIntegral, extMoney } as IntegralGoodsItem, quantity);
  expect([total.points, extraMoney(total.money, '元')]).toEqual([points, money]);
});

test.each([
  [{ exchangeIntegral: '100', extMoney: null }, true],
  [{ exchangeIntegral: 100, extMoney: '0.10' }, false],
  [{ exchangeIntegral: 120 }, false],
])('goods for 100 points cost the same with %j: %s', (now, isSame) => {
  expect(costTheSame({ exchangeIntegral: 100 } as IntegralGoodsItem, now as IntegralGoodsItem)).toBe(isSame);
});

test('what goods cost is told to the fen, whatever the operator keeps', () => {
  AppInfoStore.initDecimalPointData({ formatList: [{ key: 'MoneyKeepNum', value: '0' }] });
  expect(extraMoney(9.9, '元')).toBe('+9.90元');
});
