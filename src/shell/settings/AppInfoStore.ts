import { Toast } from 'orvik-app-basic-module';
import { t } from '../../i18n/I18nManager';
import type { DecimalEnum } from '../../model/AppEnums';
import type { AppInfo, AppInfoReply, FormatSetting } from '../../model/api';
import { BillReview } from '../../net/services';
import { appProfile } from '../../utils/appProfile';
import { roundDecimal } from '../../utils/decimal';
import { inBackground } from '../base/background';
import { RegularUtil } from './RegularUtil';

export type NumberKind = (typeof DecimalEnum)[keyof typeof DecimalEnum];

/** Fraction digits of each kind of number until the platform says otherwise. */
const defaultPlaces: Record<string, string> = {
  TonKeepNum: '4',
  KmKeepNum: '2',
  AmountKeepNum: '0',
  MoneyKeepNum: '2',
  MeterKeepNum: '2',
};

/** What may be typed, by the number of fraction digits. */
const inputPatterns: Record<string, RegExp> = {
  '0': /^[0-9]*[1-9][0-9]*$/,
  '1': /^[0-9]+([.]{1}[0-9]{0,1})?$/,
  '2': /^[0-9]+([.]{1}[0-9]{0,2})?$/,
  '3': /^[0-9]+([.]{1}[0-9]{0,3})?$/,
  '4': /^[0-9]+([.]{1}[0-9]{0,4})?$/,
  '5': /^[0-9]+([.]{1}[0-9]{0,5})?$/,
};

/** What the platform says about itself, about input and about numbers. */
class AppInformation {
  private appInfoSet: AppInfo = {};
  private places = defaultPlaces;
  private isAnswered = false;

  getCompanyEmail() {
    return this.appInfoSet.companyEmail || appProfile.companyEmail;
  }

  getCompanyAddress() {
    return this.appInfoSet.companyAddress || appProfile.companyAddress;
  }

  getSerivceTel() {
    return this.appInfoSet.serivceTel || appProfile.contactHelpTel;
  }

  getRescueTel() {
    return this.appInfoSet.rescueTel || appProfile.contactHelpTel;
  }

  getWeixin() {
    return appProfile.weChatPublicNo;
  }

  getRecordNumber() {
    return this.appInfoSet.recordNumber ?? '';
  }

  /** Whether the platform has answered in this run. */
  isAppInfoData() {
    return this.isAnswered;
  }

  /** Loads everything anew; what is there stays until an answer replaces it. */
  getAppInfo() {
    inBackground(BillReview.getPatternSetService().getAppInfo(), (reply) => this.initInfoData(reply));
    inBackground(BillReview.getSettingService().getFormatSetting(), (format) => this.initDecimalPointData(format));
  }

  initInfoData(reply: AppInfoReply | null) {
    this.appInfoSet = reply?.app ?? {};
    RegularUtil.initRegularData(reply?.reg);
    this.isAnswered = true;
  }

  initDecimalPointData(format: FormatSetting | null) {
    if (!Array.isArray(format?.formatList)) return;
    this.places = Object.fromEntries(format.formatList.map(({ key, value }) => [key, String(value)]));
  }

  /** Whether a text may be entered as a number of this kind. */
  isAllowed(kind: NumberKind, text: string) {
    const places = this.places[kind] ?? '2';
    return (inputPatterns[places] ?? inputPatterns['4'])?.test(text) ?? false;
  }

  formatDecimalPointData(kind: NumberKind, value: unknown) {
    const places = this.places[kind] ?? '2';
    return roundDecimal(value, places in inputPatterns ? Number(places) : 2);
  }

  weightFactor(value: number) {
    if (value < 100) return true;
    Toast.info(t('appDriverHint:toast.weightLimit'));
    return false;
  }
}

export const AppInfoStore = new AppInformation();
