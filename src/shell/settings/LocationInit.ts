import { action, observable } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { Platform } from 'react-native';
import { t } from '../../i18n/I18nManager';
import type { EnterpriseReporting, SettingItem } from '../../model/api';
import { AuthApi, BillReview } from '../../net/services';
import { shell } from '../../platform/shell';
import { RecordLoader } from '../base/background';
import { registerFormRoot } from '../base/formRoots';
import { session } from '../base/session';
import { driverSettings } from './driverSettings';
import { defaultsOf, type SettingFields, settingValue } from './settingRules';

export interface ReportingConfig {
  enterpriseCode: string;
  safetyCode: string;
  isOpenTrackReport: boolean;
  environment: 'release' | 'debug';
}

/** The operator's switches for the driver's client. They keep their last values after a log-out. */
class DriverSettings {
  readonly fields: SettingFields<(typeof driverSettings)[number]> = observable(defaultsOf(driverSettings));
  @observable accessor isAdvertOn = false;
  private readonly loader = new RecordLoader(
    () => BillReview.getSettingService().getDriverSetting(),
    ({ items = [] }) => this.apply(items),
    { isPublic: true, isUsable: (reply) => Array.isArray(reply?.items) },
  );

  /** Loads the switches; says whether they came and have the launch advert on. */
  async getSetting() {
    return (await this.loader.load()) && this.isAdvertOn;
  }

  /** The settings of the national location report for a waybill; none when it is off. Fails when they cannot be read. */
  async getEnterPriseReporting(consignmentId: string) {
    const record = await session.during(AuthApi.getEnterpriseService().getEnterPriseReporting(consignmentId));
    if (!record) throw [];
    const config = this.reportingConfigOf(record);
    if (!config) return undefined;
    const { safetyCode, enterpriseCode, environment } = config;
    shell.saveUploadConfig(
      JSON.stringify({ appSecurity: safetyCode, enterpriseSenderCode: enterpriseCode, environment }),
    );
    return config;
  }

  @action private apply(items: readonly SettingItem[]) {
    this.isAdvertOn = items.some(({ key, value }) => key === 'IsOpenAdvertise' && value === 'True');
    for (const { key, value } of items) {
      const row = driverSettings.find(({ serverKey }) => serverKey === key);
      if (!row) continue;
      const field = settingValue(row, value);
      if (!('sets' in row)) Object.assign(this.fields, { [row.localKey]: field });
      else if (field) this.fields[row.localKey] = row.sets;
    }
  }

  private reportingConfigOf(record: EnterpriseReporting): ReportingConfig | undefined {
    const safetyCode = Platform.OS === 'ios' ? record.iosSafetyCode : record.androidSafetyCode;
    if (!record.isOpenTrackReport) {
      Toast.fail(t('appDriverHint:toast.openTrajectoryReporting'));
      return undefined;
    }
    if (!safetyCode || !record.enterpriseCode) {
      Toast.fail(t('appDriverHint:toast.trajectoryReportingInfoErro'));
      return undefined;
    }
    const environment = record.dataUploadType === 'standard' ? 'release' : 'debug';
    return { enterpriseCode: record.enterpriseCode, safetyCode, isOpenTrackReport: true, environment };
  }
}

export const LocationInit = new DriverSettings();

registerFormRoot('LocationInit', LocationInit.fields);
