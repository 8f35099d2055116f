import { Failure, Toast } from 'orvik-app-basic-module';
import { Platform } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { EnterpriseReporting } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { AuthApi, BillReview } from '@/net/services';
import { nativeShell } from '@/platform/nativeShell';
import { StorageUtil } from '@/platform/StorageUtil';
import { RecordLoader } from '@/shell/base/background';
import { settings, takeSettings } from './settings';

export interface ReportingConfig {
  enterpriseCode: string;
  safetyCode: string;
  isOpenTrackReport: boolean;
  environment: 'release' | 'debug';
}

/** The settings that say which list comes first, and in which order its goods stand. */
const ofFirstList = ['DriverAppFirstTab', 'DefaultFindGoodsOrder'];

/** Loads the operator's settings of the driver's client into `settings`. */
class DriverSettings {
  private readonly loader = new RecordLoader(
    () => BillReview.getSettingService().getDriverSetting(),
    ({ items = [] }) => {
      const sent = new Map(items.map(({ key, value }) => [key, value]));
      takeSettings('driver', sent);
      void StorageUtil.saveObjectData(
        StorageKeys.FIRST_LIST,
        Object.fromEntries(ofFirstList.map((key) => [key, sent.get(key)])),
      );
    },
    { isPublic: true, isUsable: (reply) => Array.isArray(reply?.items) },
  );

  /**
   * Restores what the last run knew about the first list, because that list is asked for before these settings come.
   */
  async restoreFirstList() {
    const stored = await StorageUtil.getObjectData<object>(StorageKeys.FIRST_LIST).catch(() => '' as const);
    if (stored) takeSettings('driver', new Map(Object.entries(stored)));
  }

  /** Loads the settings. True when they have come and the launch advert is on. */
  async getSetting() {
    return (await this.loader.load()) && settings.isAdvertOn;
  }

  /** The settings of the national location report for a waybill; none when it is off. Fails when they cannot be read. */
  async getEnterPriseReporting(consignmentId: string) {
    const record = await AuthApi.getEnterpriseService().getEnterPriseReporting(consignmentId);
    if (!record) throw new Failure('unanswered');
    const config = this.reportingConfigOf(record);
    if (!config) return undefined;
    const { safetyCode, enterpriseCode, environment } = config;
    nativeShell.saveUploadConfig(
      JSON.stringify({ appSecurity: safetyCode, enterpriseSenderCode: enterpriseCode, environment }),
    );
    return config;
  }

  private reportingConfigOf(record: EnterpriseReporting): ReportingConfig | undefined {
    const safetyCode = Platform.OS === 'ios' ? record.iosSafetyCode : record.androidSafetyCode;
    if (!record.isOpenTrackReport) {
      Toast.fail(t('appDriverHint:toast.openTrajectoryReporting' /* 请开启轨迹上报配置 */));
      return undefined;
    }
    if (!safetyCode || !record.enterpriseCode) {
      Toast.fail(t('appDriverHint:toast.trajectoryReportingInfoErro' /* 请配置企业码和安全码 */));
      return undefined;
    }
    const environment = record.dataUploadType === 'standard' ? 'release' : 'debug';
    return { enterpriseCode: record.enterpriseCode, safetyCode, isOpenTrackReport: true, environment };
  }
}

export const LocationInit = new DriverSettings();
