import { t } from '@/i18n/I18nManager';
import type { Num, ScrambleOrder } from '@/model/api';
import { NumberFormat } from '@/shell/settings/NumberFormat';
import { Regular } from '@/shell/settings/Regular';

// Each check gives what the driver is told, or nothing when he may go on.

/** An order without such a limit has an empty one, or 0. */
export const isBound = (bound: Num | null | undefined): bound is Num => Number(bound) > 0;

export const priceRange = ({ scrambleLowestPrice, scrambleHighestPrice }: ScrambleOrder) =>
  [scrambleLowestPrice, scrambleHighestPrice]
    .map((bound) => (isBound(bound) ? NumberFormat.formatMoneyNumber(bound) : ''))
    .join('~');

export function bidRefusal(order: ScrambleOrder, bid: string, isUseLine: boolean) {
  if (!bid) return t('appDriverHint:toast.receipt136' /* 请输入竞价金额 */);
  if (!Regular.biddingMoney(bid)) return t('appDriverHint:toast.receipt132' /* 竞价金额输入错误 */);
  const { scrambleLowestPrice = '', scrambleHighestPrice = '' } = order;
  const isLow = isBelow(bid, scrambleLowestPrice);
  if (!isLow && !isAbove(bid, scrambleHighestPrice)) return undefined;
  if (isUseLine)
    return t('appDriverHint:toast.GrabOrderSurePage_row118' /* 竞价金额范围：{{range}}之间 */, {
      range: priceRange(order),
    });
  return isLow
    ? t('appDriverHint:toast.GrabOrderSurePage_row124' /* 竞价金额必须大于等于最低单价{{scramble… */, {
        scrambleLowestPrice,
      })
    : t('appDriverHint:toast.GrabOrderSurePage_row130' /* 竞价金额必须小于等于最高单价{{scramble… */, {
        scrambleHighestPrice,
      });
}

export function quantityRefusal({ scrambleLowestQty = '', scrambleHighestQty = '' }: ScrambleOrder, quantity: string) {
  if (!quantity) return t('appDriverHint:toast.receipt162' /* 请输入预抢重量 */);
  if (!Regular.oneDecimalPlace(quantity)) return t('appDriverHint:toast.receipt145' /* 预抢重量输入错误 */);
  if (isBelow(quantity, scrambleLowestQty))
    return t('appDriverHint:toast.GrabOrderSurePage_row154' /* 抢单数量必须大于等于最低数量{{scramble… */, {
      scrambleLowestQty,
    });
  if (isAbove(quantity, scrambleHighestQty))
    return t('appDriverHint:toast.GrabOrderSurePage_row160' /* 抢单数量必须小于等于最高数量{{scramble… */, {
      scrambleHighestQty,
    });
  return undefined;
}

const isBelow = (typed: string, bound: Num) => isBound(bound) && Number(typed) < Number(bound);

const isAbove = (typed: string, bound: Num) => isBound(bound) && Number(typed) > Number(bound);
