import { action, observable, observableRef } from 'mobx';
import type { DictionaryItem, SettingItem } from '../../model/api';
import { AuthApi, BillReview } from '../../net/services';
import { RecordLoader } from '../base/background';
import { session } from '../base/session';
import { businessSettings } from './businessSettings';
import { defaultsOf, type SettingFields, settingValue } from './settingRules';

type Row = (typeof businessSettings)[number];
type RowOf<Model> = Extract<Row, { model: Model }>;

const rowsOf = <Model extends Row['model']>(model: Model) =>
  businessSettings.filter((row): row is RowOf<Model> => row.model === model);

const dictionary = (type: string) => AuthApi.getDataDictionaryService().getDataDictionaries(type);

/** What the operator has switched on for drivers, by named fields. They keep their last values after a log-out. */
class BusinessSettings {
  /** Screens follow these. */
  readonly storeObj: SettingFields<RowOf<'storeObj'>> = observable(defaultsOf(rowsOf('storeObj')));
  /** Read at the moment they are needed. */
  readonly localObj = defaultsOf(rowsOf('localObj'));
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
    void this.settingsLoader.load();
    this.fetchDictionaries();
  }

  fetchDictionaries() {
    void this.dictionariesLoader.load();
  }

  @action setData(settings: readonly SettingItem[]) {
    // Of a setting that is listed twice the first one counts.
    const sent = new Map([...settings].reverse().map(({ key, value }) => [key, value]));
    for (const row of businessSettings) {
      Object.assign(this[row.model], { [row.localKey]: settingValue(row, sent.get(row.serverKey)) });
    }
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

session.register({ configure: () => ServerSettingStore.fetchAllSettings() });
