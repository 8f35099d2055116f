import type { IntegralGoodsDetail, IntegralGoodsItem, Num } from '@/model/api';
import { balanceText } from '@/shell/settings/NumberFormat';
import { product } from '@/utils/decimal';

/** The money that some goods cost besides the points, as text that follows the points. Empty for most goods. */
export const extraMoney = (money: Num | undefined, yuan: string) =>
  Number(money) ? `+${balanceText(money)}${yuan}` : '';

/** The goods with the price and the limit of a newer record, which may leave either out. */
export const renewed = (goods: IntegralGoodsItem, now: IntegralGoodsDetail | undefined): IntegralGoodsItem => ({
  ...goods,
  exchangeIntegral: now?.exchangeIntegral ?? goods.exchangeIntegral,
  extMoney: now?.extMoney ?? goods.extMoney,
  exchangeMaxNumber: now?.exchangeMaxNumber ?? goods.exchangeMaxNumber,
});

export const costTheSame = (one: IntegralGoodsItem, other: IntegralGoodsItem) =>
  (['exchangeIntegral', 'extMoney'] as const).every((part) => Number(one[part] ?? 0) === Number(other[part] ?? 0));

export const totalOf = ({ exchangeIntegral, extMoney }: IntegralGoodsItem, quantity: number) => ({
  points: product(exchangeIntegral, quantity) || '0',
  money: product(extMoney, quantity),
});
