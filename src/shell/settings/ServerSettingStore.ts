import { action, observableRef } from 'mobx';
import type { DictionaryItem, SettingItem } from '@/model/api';
import { AuthApi, BillReview } from '@/net/services';
import { RecordLoader } from '@/shell/base/background';
import { session } from '@/shell/base/session';
import { takeSettings } from './settings';

const dictionary = (type: string) => AuthApi.getDataDictionaryService().getDataDictionaries(type);

/** Loads the operator's business settings into `settings`, and the dictionaries that come with them. */
class BusinessSettings {
  @observableRef accessor dictionaries: Record<'carTypeList' | 'drivingLicenseTypeList', readonly DictionaryItem[]> = {
    carTypeList: [],
    drivingLicenseTypeList: [],
  };

  private readonly settingsLoader = new RecordLoader(
    () => BillReview.getSettingService().getAllSettingByTop(),
    (settings) => this.setData(settings),
    { isUsable: Array.isArray },
  );
  private readonly dictionariesLoader = new RecordLoader(
    () => Promise.all([dictionary('carType'), dictionary('drivingLicenseType')]),
    action(([carTypes, licenseTypes]) => {
      this.dictionaries = { carTypeList: carTypes ?? [], drivingLicenseTypeList: licenseTypes ?? [] };
    }),
  );

  fetchAllSettings() {
    return this.settingsLoader.load();
  }

  fetchDictionaries() {
    void this.dictionariesLoader.load();
  }

  setData(settings: readonly SettingItem[]) {
    // When a setting is listed twice, the first one counts.
    takeSettings('business', new Map([...settings].reverse().map(({ key, value }) => [key, value])));
  }

  /** Whether a contract that is signed again needs the driver's own hand. */
  async getTolvaDriverSign() {
    return (
      (await BillReview.getSettingService().getSettingByTop({ settingName: '业务设置', key: 'TolvaDriverSign' })) ===
      '1'
    );
  }
}

export const ServerSettingStore = new BusinessSettings();

session.register({
  configure() {
    void ServerSettingStore.fetchAllSettings();
    ServerSettingStore.fetchDictionaries();
  },
});
