import { DecimalEnum } from '@/model/AppEnums';
import { AppInfoStore } from './AppInfoStore';
import { RegularUtil } from './RegularUtil';

/** Tests what is entered and rounds what is shown, by the platform's decimal places for each kind of number. */
export const NumberFormat = {
  weightNumber: (text: string) =>
    RegularUtil.verifyDataReg(text, AppInfoStore.getDecimalPointRegular(DecimalEnum.TonKeepNum)),
  formatWeightNumber: (value: unknown) => AppInfoStore.formatDecimalPointData(DecimalEnum.TonKeepNum, value),
  formatMoneyNumber: (value: unknown) => AppInfoStore.formatDecimalPointData(DecimalEnum.MoneyKeepNum, value),
};
