import type { IntegralGoodsItem, Num } from '@/model/api';
import { product, roundDecimal } from '@/utils/decimal';

/** What goods cost in money beside their points, as it follows those. Most cost none. */
export const extraMoney = (money: Num | undefined, yuan: string) => (Number(money) ? `+${money}${yuan}` : '');

export const totalOf = ({ exchangeIntegral, extMoney }: IntegralGoodsItem, quantity: number) => ({
  points: product(exchangeIntegral, quantity) || '0',
  money: roundDecimal(product(extMoney, quantity), 2, true),
});
