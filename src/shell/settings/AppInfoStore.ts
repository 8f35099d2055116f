import { action, observableStruct } from 'mobx';
import type { DecimalEnum } from '@/model/AppEnums';
import type { AppInfo, AppInfoReply, FormatSetting, SettingItem } from '@/model/api';
import { BillReview } from '@/net/services';
import { RecordLoader } from '@/shell/base/background';
import { appProfile } from '@/utils/appProfile';
import { roundDecimal } from '@/utils/decimal';
import { RegularUtil } from './RegularUtil';

type NumberKind = (typeof DecimalEnum)[keyof typeof DecimalEnum];

/** Fraction digits of each kind of number until the platform says otherwise. */
const defaultPlaces: readonly SettingItem[] = [
  { key: 'TonKeepNum', value: '4' },
  { key: 'MoneyKeepNum', value: '2' },
];

/** The decimals of a kind of number that the platform's list leaves out. */
const USUAL_PLACES = 2;
/** Used when the platform's setting is no number of decimals: that must not hold up the driver's input. */
const LENIENT_PLACES = 4;

/** What the platform says about itself, about input and about numbers. */
class AppInformation {
  @observableStruct private accessor appInfoSet: AppInfo = {};
  @observableStruct private accessor places = defaultPlaces;
  private readonly infoLoader = new RecordLoader(
    () => BillReview.getPatternSetService().getAppInfo(),
    (reply) => this.initInfoData(reply),
    { isPublic: true },
  );
  private readonly formatLoader = new RecordLoader(
    () => BillReview.getSettingService().getFormatSetting(),
    (format) => this.initDecimalPointData(format),
    { isPublic: true },
  );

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

  /** Loads everything anew; what is there stays until an answer replaces it. */
  getAppInfo() {
    void this.infoLoader.load();
    this.getDecimalPointData();
  }

  getDecimalPointData() {
    void this.formatLoader.load();
  }

  @action initInfoData(reply: AppInfoReply | null) {
    if (!reply) return;
    this.appInfoSet = reply.app ?? {};
    RegularUtil.initRegularData(reply.reg);
  }

  @action initDecimalPointData(format: FormatSetting | null) {
    if (Array.isArray(format?.formatList)) this.places = format.formatList.filter(Boolean);
  }

  /** The pattern of what may be entered as a number of this kind; a whole number must be above 0. */
  getDecimalPointRegular(kind: NumberKind) {
    const places = this.placesOf(kind) ?? LENIENT_PLACES;
    return places === 0 ? '/^[0-9]*[1-9][0-9]*$/' : `/^[0-9]+([.]{1}[0-9]{0,${places}})?$/`;
  }

  formatDecimalPointData(kind: NumberKind, value: unknown, pad = false, atLeast = 0) {
    return roundDecimal(value, Math.max(this.placesOf(kind) ?? USUAL_PLACES, atLeast), pad);
  }

  /** Nothing for a setting that is not one of 0 to 5. */
  private placesOf(kind: NumberKind) {
    const value = String(this.places.find(({ key }) => key === kind)?.value ?? USUAL_PLACES);
    return /^[0-5]$/.test(value) ? Number(value) : undefined;
  }
}

export const AppInfoStore = new AppInformation();
