import type { IntegralGoodsItem } from '@/model/api';
import { extraMoney, totalOf } from './prices';

test.each([
  [0, '0.1', 3, '0', '+0.30元'],
  [80, '0', 2, '160', ''],
  [null, null, 2, '0', ''],
])('%s points and %s yuan, %i times', (exchangeIntegral, extMoney, quantity, points, money) => {
  const total = totalOf({ exchangeIntegral, extMoney } as IntegralGoodsItem, quantity);
  expect([total.points, extraMoney(total.money, '元')]).toEqual([points, money]);
});
