import { t } from '@/i18n/I18nManager';
import type { Num, SettleAccountItem } from '@/model/api';
import { colors } from '@/shell/base/theme';
import { moneyText } from '@/shell/settings/NumberFormat';
import type { Maybe } from './texts';

/** A settlement of the bill tab. */
export interface Bill extends SettleAccountItem {
  /** How much the driver has received of a bill that was paid in part, if that is known. */
  receivedPart?: Num;
}

type Payment = Partial<Pick<Bill, 'settlAccontStatus' | 'payStatus' | 'payWayName'>>;

/** How far the payment has got. A bill that is cancelled while it is being paid counts as cancelled. */
export function paymentState({ settlAccontStatus, payStatus }: Payment) {
  if (settlAccontStatus === 'cancled') return 'cancelled';
  if (!payStatus || payStatus === 'payed' || payStatus === 'partSuccess') return 'received';
  return payStatus === 'paying' || payStatus === 'payedToPlatform' ? 'paying' : 'owed';
}

/**
 * For money that the driver has received: the amount with a plus, and how it was paid. Otherwise the state stands in
 * the place of the price, and the amount behind it.
 */
export function paymentTexts(payment: Payment, sum: Maybe<Num>, receivedPart: Maybe<Num>) {
  const amount = moneyText(sum);
  const state = paymentState(payment);
  if (state !== 'received') {
    const words = {
      cancelled: t('BillPage.pri_12' /* 已作废 */),
      paying: t('BillPage.pri_9' /* 收款中 */),
      owed: t('BillReceivablesDetails.BillPriceCard.row25' /* 待收款 */),
    };
    return { price: words[state], payName: amount };
  }
  const received = payment.payStatus === 'partSuccess' ? moneyText(receivedPart) : amount;
  return { price: Number(received) > 0 ? `+${received}` : amount, payName: payment.payWayName };
}

const textsOf = (bill: Partial<Bill>) => paymentTexts(bill, bill.settleMoney, bill.receivedPart);

/** How a bill is shown in the bill tab. */
export const BillPriceUtils = {
  toPrice: (bill: Partial<Bill>) => textsOf(bill).price,

  toPriceColor: (payment: Payment) =>
    ({ cancelled: colors.faded, paying: colors.inProgress, owed: colors.text, received: colors.themeText })[
      paymentState(payment)
    ],

  toNumCodeName: ({ payStatus }: Payment) =>
    t(payStatus === 'payed' ? 'BillPage.pri_23_1' /* 支付单号 */ : 'BillPage.pri_23_2' /* 结算单号 */),

  toPayName: (bill: Partial<Bill>) => textsOf(bill).payName,
};
