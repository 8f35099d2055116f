import type { Num, ScrambleClassEnum } from '@/model/api';
import { NumberFormat } from '@/shell/settings/NumberFormat';

/** What the platform puts into a price that the driver may not see. */
const HIDDEN_PRICE = '-1';

/** Goods that are reserved by telephone have no price. */
export function getPrice(isShown: boolean, goods: { price?: Num | null; scrambleClass?: ScrambleClassEnum }) {
  const price = String(goods.price ?? '');
  if (!isShown || Number(price) === 0 || goods.scrambleClass === 'telReserve') return '';
  return price.includes(HIDDEN_PRICE) ? '***' : NumberFormat.formatMoneyNumber(price);
}
