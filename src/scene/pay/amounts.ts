import type { TextKey } from '@/i18n/tables';
import type { Num } from '@/model/api';
import { difference } from '@/utils/decimal';

/** The first thing that is wrong with an amount to withdraw. Nothing is rounded to make it fit. */
export function faultOfAmount(typed: string, drowMoney: Num): TextKey | undefined {
  if (!/^(\d+\.?\d*|\.\d+)$/.test(typed))
    return 'appDriverHint:toast.wallet_balance_row160' /* 金额格式输入有误，请重新输入 */;
  if (/\.\d{3}/.test(typed)) return 'appDriverHint:toast.wallet_balance_row168' /* 提现金额最多2位小数 */;
  if (!/[1-9]/.test(typed)) return 'appDriverHint:toast.wallet_balance_row176' /* 提现金额不能等于0 */;
  const isCovered = /^\d/.test(difference(drowMoney, typed));
  return isCovered ? undefined : 'appDriverHint:toast.wallet_balance_row183' /* 提现金额超过可提现余额，请重新输入 */;
}
