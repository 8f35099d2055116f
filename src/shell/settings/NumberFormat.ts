import { DecimalEnum } from '@/model/AppEnums';
import { roundDecimal } from '@/utils/decimal';
import { AppInfoStore } from './AppInfoStore';
import { RegularUtil } from './RegularUtil';

/** Decimals of an amount to the fen. */
const FEN_PLACES = 2;

/** Tests what is entered and rounds what is shown, by the platform's decimal places for each kind of number. */
export const NumberFormat = {
  weightNumber: (text: string) =>
    RegularUtil.verifyDataReg(text, AppInfoStore.getDecimalPointRegular(DecimalEnum.TonKeepNum)),
  /** The last place that counts: 0.01, or 1 where only whole numbers do. */
  get finestWeight() {
    return AppInfoStore.formatDecimalPointData(DecimalEnum.TonKeepNum, 0, true).replace(/0$/, '1');
  },
  formatWeightNumber: (value: unknown) => AppInfoStore.formatDecimalPointData(DecimalEnum.TonKeepNum, value),
  /** For a price per tonne, piece or litre: offers differ by some fen also where the operator keeps whole yuan. */
  formatMoneyNumber: (price: unknown) =>
    AppInfoStore.formatDecimalPointData(DecimalEnum.MoneyKeepNum, price, false, FEN_PLACES),
};

/** A sum, with all the decimals that the operator keeps for money: 1774.80. What is no number gives the empty text. */
export const moneyText = (sum: unknown) => AppInfoStore.formatDecimalPointData(DecimalEnum.MoneyKeepNum, sum, true);

/** A sum that the driver holds or pays exactly so: to the fen, whatever the operator keeps for money. */
export const balanceText = (sum: unknown) => roundDecimal(sum, FEN_PLACES, true);
