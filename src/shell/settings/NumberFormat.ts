import { DecimalEnum } from '../../model/AppEnums';
import { AppInfoStore, type NumberKind } from './AppInfoStore';
import { RegularUtil } from './RegularUtil';

const test = (kind: NumberKind) => (text: string) =>
  RegularUtil.verifyDataReg(text, AppInfoStore.getDecimalPointRegular(kind));
const format = (kind: NumberKind) => (value: unknown) => AppInfoStore.formatDecimalPointData(kind, value);

/** Tests what is entered and rounds what is shown, by the platform's decimal places for each kind of number. */
export const NumberFormat = {
  weightNumber: test(DecimalEnum.TonKeepNum),
  formatWeightNumber: format(DecimalEnum.TonKeepNum),
  moneyNumber: test(DecimalEnum.MoneyKeepNum),
  formatMoneyNumber: format(DecimalEnum.MoneyKeepNum),
  kmNumber: test(DecimalEnum.KmKeepNum),
  formatKmNumber: format(DecimalEnum.KmKeepNum),
  amountNumber: test(DecimalEnum.AmountKeepNum),
  formatAmountNumber: format(DecimalEnum.AmountKeepNum),
  meterNumber: test(DecimalEnum.MeterKeepNum),
  formatMeterNumber: format(DecimalEnum.MeterKeepNum),
  weightFactor: (value: number) => AppInfoStore.weightFactor(value),
};
