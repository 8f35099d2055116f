import { t } from '@/i18n/I18nManager';
import type { Num } from '@/model/api';
import { BillReview } from '@/net/services';
import { balanceText } from '@/shell/settings/NumberFormat';
import { difference } from '@/utils/decimal';

/** A top-up or a payment, as its page shows it. */
export interface OilTransactionRecord {
  order_Amount?: Num;
  transferAmount?: Num;
  transferSerialNum?: string;
  transactionType?: string;
  transactionTime?: string;
  transactionStatus?: string;
  oilBalance?: Num;
  oilStationName?: string;
}

export async function getTopUp(orderId: string): Promise<OilTransactionRecord | undefined> {
  const topUp = await BillReview.getOilCardService().getTransferOrderDetail(orderId);
  if (!topUp) return undefined;
  return {
    ...topUp,
    transactionType: topUp.depositWay_Text,
    transactionTime: topUp.tradeTime,
    transactionStatus: topUp.status_Text,
    oilBalance: topUp.afterBalance,
    oilStationName: topUp.outOfCardName,
  };
}

export async function getPayment(orderId: string): Promise<OilTransactionRecord | undefined> {
  const payment = await BillReview.getOilCardService().getConsumeDetail(orderId);
  if (!payment) return undefined;
  return {
    ...payment,
    transactionType: payment.depositChannel_Text,
    transactionTime: payment.payTime,
    transactionStatus: t('pay.oil_168' /* 成功 */),
    oilBalance: payment.balance,
    oilStationName: payment.fuelStation,
  };
}

/** The empty text for an amount that is missing. */
export function yuan(amount: Num | null | undefined) {
  const number = balanceText(amount);
  return number && number + t('mine.cob_129' /* 元 */);
}

/** The discount as text. Empty if there is none, or if one of the two amounts is missing. */
export function discountOf({ order_Amount, transferAmount }: OilTransactionRecord) {
  if (!Number(order_Amount) || !Number(transferAmount)) return '';
  const discount = balanceText(difference(order_Amount, transferAmount));
  return Number(discount) ? yuan(discount) : '';
}
