import type { IntegralGoodsItem, Num } from '@/model/api';
import { moneyText } from '@/shell/settings/NumberFormat';
import { product } from '@/utils/decimal';

/** What goods cost in money beside their points, as it follows those. Most cost none. */
export const extraMoney = (money: Num | undefined, yuan: string) =>
  Number(money) ? `+${moneyText(money)}${yuan}` : '';

export const totalOf = ({ exchangeIntegral, extMoney }: IntegralGoodsItem, quantity: number) => ({
  points: product(exchangeIntegral, quantity) || '0',
  money: product(extMoney, quantity),
});
