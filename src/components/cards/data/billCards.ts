import { t } from '@/i18n/I18nManager';
import type { BankCardItem, Num, OilConsumeItem, OilTransferItem, ReceiveMoneyItem } from '@/model/api';
import { NO_CARD_TYPE } from '@/model/statusWords';
import { getImageUrl } from '@/net/fileLinks';
import { balanceText, moneyText, NumberFormat } from '@/shell/settings/NumberFormat';
import { maskedCardNumber } from '@/utils/masks';
import { BillPriceUtils, paymentState, paymentTexts } from './BillPriceUtils';
import { type Maybe, withUnit } from './texts';

const { formatMoneyNumber, formatWeightNumber } = NumberFormat;

type Receivable = Partial<ReceiveMoneyItem>;

const weight = (amount: Maybe<Num>, unit: Maybe<string>) => withUnit(formatWeightNumber(amount), unit);

/** The weight by which the freight is reckoned. */
function weightOf(bill: Receivable) {
  const [loaded = 0, signed = 0] = [bill.truck_NetWeight, bill.sign_NetWeight].map(Number);
  // Goods that were weighed only once have no lesser of two weights.
  const lesser = Math.min(loaded, signed) > 0 && (loaded < signed ? 'load' : 'sign');
  const kind = bill.calculateFeeType === 'minWeight' ? lesser : bill.calculateFeeType;
  if (kind === 'load') return weight(bill.truck_NetWeight, bill.truck_NetWeightUnit_Text);
  if (kind === 'sign') return weight(bill.sign_NetWeight, bill.sign_NetWeightUnit_Text);
  return weight(bill.planQty, bill.planQty_UnitType_Text);
}

export function handleBillAddressCardCardData(bill: Maybe<Receivable>) {
  if (!bill) return undefined;
  return {
    ...bill,
    codeNum: t('components.car_621' /* 运单号 */),
    number: bill.consignmentCode,
    provideAddress: bill.receivingCompanyName,
    returnTime: bill.receiptTime,
    weight: weightOf(bill),
    price: withUnit(formatMoneyNumber(bill.transportPrice), bill.transportPriceType_Text),
  };
}

/** How much the driver has received for a waybill from one settlement. */
export function receivedOf(bill: Receivable) {
  if (paymentState(bill) !== 'received') return 0;
  const { payStatus, currentPayMoney, alreadyPayMoney } = bill;
  return payStatus === 'partSuccess' ? Math.min(Number(currentPayMoney), Number(alreadyPayMoney)) : currentPayMoney;
}

export function handleBillPriceCardCardData(bill: Maybe<Receivable>, isOneBill = false) {
  if (!bill) return undefined;
  return {
    ...paymentTexts(bill, isOneBill ? bill.currentPayMoney : bill.nonPayMoney, receivedOf(bill)),
    color: BillPriceUtils.toPriceColor(bill),
    nonSettleMoney: bill.nonPayMoney,
    realPaymen: bill.realFee,
    alreadySettleMoney: bill.beforAdjustmentMoney,
    carrierAlreadyPayMoney: bill.alreadyPayMoney,
    payWayName: bill.payWayName,
    payWayStr: bill.payWay_Text,
    isTransportPriceShow: bill.isTransportPriceShow,
  };
}

/** A plate as people write it: 京A·12345. A ship's number is all digits, and has no such parts. */
const parted = (plate: string) => (/^\d+$/.test(plate) ? plate : `${plate.slice(0, 2)}·${plate.slice(2)}`);

export function handleBillRemarksCardCardData(bill: Maybe<Receivable>) {
  if (!bill) return undefined;
  const { driverName, plateNumber, adjustmentRemark } = bill;
  const before = bill.isAdjustment && withUnit(moneyText(bill.beforAdjustmentMoney), t('components.car_59' /* 元 */));
  const joined = (mark: string, ...parts: unknown[]) => parts.filter(Boolean).join(mark);
  const carrier = joined('·', driverName, plateNumber && parted(plateNumber));
  const adjustment = joined(
    t('components.car_700' /* ， */),
    before && t('components.car_678' /* 调账前运费总价 */) + before,
    adjustmentRemark,
  );
  return { carrierRemark: joined('; ', carrier, adjustment) };
}

export function handleBankListCardCardData<Card extends Partial<BankCardItem>>(card: Maybe<Card>) {
  if (!card) return undefined;
  return {
    ...card,
    bankIcon: getImageUrl('Bank', card.bankIcon),
    bankCardNumber: maskedCardNumber(card.cardNumber),
    bankAccount: card.pubCardType_Text,
    bankDescribe: card.bankCardType_Text === NO_CARD_TYPE ? '' : card.bankCardType_Text,
    isNormal: card.auditStatus === 'audited',
  };
}

const signed = (sign: '+' | '-', amount: string) => amount && sign + amount;

export function handleOilIncomeDetailedList(income: Maybe<OilTransferItem>, isIncome: boolean) {
  if (!income) return {};
  return {
    transactionAmount: signed('+', balanceText(income.transferAmount)),
    describe: withUnit(income.depositWay_Text, '：') + (income.outOfCardName ?? ''),
    transactionTime: income.tradeTime,
    orderId: income.id,
    isIncome,
  };
}

export function handleOilExpenditureDetailedList(purchase: Maybe<OilConsumeItem>, isIncome: boolean) {
  if (!purchase) return {};
  return {
    transactionAmount: signed('-', balanceText(purchase.amount)),
    describe: withUnit(purchase.depositChannel_Text, '：') + (purchase.stationName ?? ''),
    transactionTime: purchase.orderTime,
    orderId: purchase.orderId,
    isIncome,
  };
}
