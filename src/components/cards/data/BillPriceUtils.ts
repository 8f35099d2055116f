import { t } from '@/i18n/I18nManager';
import type { Num, SettleAccountItem } from '@/model/api';
import { colors } from '@/shell/base/theme';
import { moneyText } from '@/shell/settings/NumberFormat';
import { isEmpty } from '@/utils/values';
import type { Maybe } from './texts';

type Bill = Partial<SettleAccountItem>;

/** A bill that is cancelled while it is being paid counts as cancelled. */
export function billState({ settlAccontStatus, payStatus }: Bill) {
  if (settlAccontStatus === 'cancled') return 'cancelled';
  return payStatus === 'paying' ? 'paying' : 'plain';
}

/** Only what has been paid to the driver reads like money received: a payment that has failed is still owed. */
export const received = (amount: string, { payStatus = 'payed' }: Bill) =>
  payStatus === 'payed' ? signed('+', amount) : amount;

export const signed = (sign: '+' | '-', amount: Maybe<Num>) => (isEmpty(amount) ? '' : sign + amount);

/** How a bill is shown in the bill tab. */
export const BillPriceUtils = {
  toPrice: (bill: Bill) =>
    ({
      cancelled: t('BillPage.pri_12' /* 已作废 */),
      paying: t('BillPage.pri_9' /* 收款中 */),
      plain: received(moneyText(bill.settleMoney), bill),
    })[billState(bill)],

  toPriceColor: (bill: Bill) =>
    ({ cancelled: colors.faded, paying: colors.inProgress, plain: colors.themeText })[billState(bill)],

  toNumCodeName: (bill: Bill) =>
    t(bill.payStatus === 'payed' ? 'BillPage.pri_23_1' /* 支付单号 */ : 'BillPage.pri_23_2' /* 结算单号 */),

  /** Where the state has taken the place of the amount, the amount stands here. */
  toPayName: (bill: Bill) => (billState(bill) === 'plain' ? bill.payWayName : moneyText(bill.settleMoney)),
};
