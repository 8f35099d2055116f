import { t } from '@/i18n/I18nManager';
import type { Num, ScrambleOrder } from '@/model/api';
import { NumberFormat } from '@/shell/settings/NumberFormat';
import { Regular } from '@/shell/settings/Regular';

// Each check gives what the driver is told, or nothing when he may go on.

/** A bound that is empty or 0 is none. */
export const isBound = (bound: Num | null | undefined): bound is Num => Number(bound) > 0;

export const priceRange = ({ scrambleLowestPrice, scrambleHighestPrice }: ScrambleOrder) =>
  [scrambleLowestPrice, scrambleHighestPrice]
    .map((bound) => (isBound(bound) ? NumberFormat.formatMoneyNumber(bound) : ''))
    .join('~');

export function bidRefusal(order: ScrambleOrder, bid: string, isUseLine: boolean) {
  if (!bid) return t('appDriverHint:toast.receipt136');
  if (!Regular.biddingMoney(bid)) return t('appDriverHint:toast.receipt132');
  const { scrambleLowestPrice = '', scrambleHighestPrice = '' } = order;
  const isLow = isBelow(bid, scrambleLowestPrice);
  if (!isLow && !isAbove(bid, scrambleHighestPrice)) return undefined;
  if (isUseLine) return t('appDriverHint:toast.GrabOrderSurePage_row118', { range: priceRange(order) });
  return isLow
    ? t('appDriverHint:toast.GrabOrderSurePage_row124', { scrambleLowestPrice })
    : t('appDriverHint:toast.GrabOrderSurePage_row130', { scrambleHighestPrice });
}

export function quantityRefusal({ scrambleLowestQty = '', scrambleHighestQty = '' }: ScrambleOrder, quantity: string) {
  if (!quantity) return t('appDriverHint:toast.receipt162');
  if (!Regular.oneDecimalPlace(quantity)) return t('appDriverHint:toast.receipt145');
  if (isBelow(quantity, scrambleLowestQty))
    return t('appDriverHint:toast.GrabOrderSurePage_row154', { scrambleLowestQty });
  if (isAbove(quantity, scrambleHighestQty))
    return t('appDriverHint:toast.GrabOrderSurePage_row160', { scrambleHighestQty });
  return undefined;
}

const isBelow = (typed: string, bound: Num) => isBound(bound) && Number(typed) < Number(bound);

const isAbove = (typed: string, bound: Num) => isBound(bound) && Number(typed) > Number(bound);
