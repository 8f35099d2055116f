import { action, computed, observableRef } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import type { AuditedEnterprise, CarDictionaries, DictionaryItem, PlateColour, PlateType } from '@/model/api';
import { TRAILER } from '@/model/vehicleWords';
import { AuthApi } from '@/net/services';
import { RecordLoader } from '@/shell/base/background';
import { registerFormRoot } from '@/shell/base/formRoots';
import { KeyedCache } from '@/shell/base/KeyedCache';
import { session } from '@/shell/base/session';
import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { OperatorStore } from './OperatorStore';

/** A picker shows the name; the form keeps the id. */
export interface PickerItem<Id = string> {
  name: string;
  id: Id;
}

interface EnterpriseItem extends PickerItem {
  orgCode: string;
}

/** The name that a row shows for the id in its form. */
export const nameIn = (list: readonly PickerItem<unknown>[], id: unknown) =>
  list.find((item) => item.id === id)?.name ?? '';

export const operatorWithId = (id: string | undefined) => PickerDataStore.operatorList.find((one) => one.id === id);

const CAR_DICTIONARY_LIFETIME = 300_000;
const MOST_ENTERPRISES = 1000;

const choices = <const Id>(...items: [text: TextKey, id: Id][]): readonly PickerItem<Id>[] =>
  items.map(([text, id]) => ({ name: t(text), id }));

const yesOrNo = () => choices(['stores.cre_160' /* 是 */, true], ['stores.cre_164' /* 否 */, false]);

const isTrailerType = ({ name }: DictionaryItem) => !name || name.includes(TRAILER);

/** The choices that forms offer. The platform's lists are empty until they have loaded; the rows then show them. */
class PickerData {
  readonly individualList = yesOrNo;
  readonly partyMemberList = yesOrNo;
  readonly carInterRoadTransportList = yesOrNo();
  readonly sexList = choices(['stores.pic_42' /* 男 */, 'male'], ['stores.pic_43' /* 女 */, 'female']);
  readonly qualificationTypeList = choices(
    ['stores.pic_84' /* 经营性道路货物运输驾驶员 */, 'jyxdlhwys'],
    ['stores.pic_85' /* 道路危险货物运输驾驶员 */, 'dlwxhwys'],
    ['stores.pic_86' /* 其他 */, 'qt'],
    ['stores.pic_87' /* 无 */, 'wu'],
  );
  readonly axleTypeList = choices(
    ['stores.pic_73' /* 二轴 */, '二轴'],
    ['stores.pic_74' /* 三轴 */, '三轴'],
    ['stores.pic_75' /* 四轴 */, '四轴'],
    ['stores.pic_76' /* 五轴 */, '五轴'],
    ['stores.pic_77' /* 六轴及以上 */, '六轴'],
  );
  readonly emissionTypeList = choices(
    ['stores.pick_87' /* 国Ⅵ(国六) */, '国Ⅵ'],
    ['stores.pick_88' /* 国Ⅴ(国五) */, '国Ⅴ'],
    ['stores.pick_89' /* 国Ⅳ(国四) */, '国Ⅳ'],
    ['stores.pick_90' /* 国Ⅲ(国三) */, '国Ⅲ'],
    ['stores.pick_91' /* 国Ⅱ(国二) */, '国Ⅱ'],
    ['stores.pick_92' /* 国Ⅰ(国一) */, '国Ⅰ'],
  );
  readonly shipAscriptionTypeList = choices(
    ['stores.pic_32' /* 个体船主 */, 'anchored'],
    ['stores.pic_33' /* 企业船主 */, 'enterprise'],
  );
  readonly shipTypeList = choices(
    ['stores.pic_36' /* 集散两用船 */, 'distribution'],
    ['stores.pic_37' /* 原油轮 */, 'originalTanker'],
    ['stores.pic_38' /* 干散货船 */, 'dryBulkCarrier'],
  );
  /** The classes of a crew certificate. */
  readonly certificateNoTypeList = choices(
    ['stores.pick_96' /* 一类 */, '一'],
    ['stores.pick_97' /* 二类 */, '二'],
    ['stores.pick_98' /* 三类 */, '三'],
  );
  /** The kinds of identity papers, with the banks' codes. */
  readonly certificateTypeList = choices(['stores.pic_62' /* 身份证 */, '1']);

  /** The first entry is for a driver who belongs to no enterprise. */
  @observableRef accessor belongingEnterpriseList: readonly EnterpriseItem[] = [];
  @observableRef accessor carEnergySourceTypeList: readonly DictionaryItem[] = [];
  @observableRef accessor colorTypeList: readonly PlateColour[] = [];

  private readonly enterprisesLoader = new RecordLoader(
    () => AuthApi.getCarService().getAppAuditedEnterpriseData({ skipCount: 0, maxResultCount: MOST_ENTERPRISES }),
    (page) => page?.items && this.setEnterprises(page.items),
  );
  private readonly carDictionaryLoader = new RecordLoader(
    () => AuthApi.getDataDictionaryService().getCarEnergy_Color_NoType(),
    (dictionaries) => dictionaries && this.setCarDictionaries(dictionaries),
  );
  private carDictionaryCameAt = Number.NEGATIVE_INFINITY;
  /** Joins equal requests: the code that opens a form, the form and its store all ask at about the same time. */
  private readonly running = new KeyedCache<boolean>(0);

  get operatorList() {
    return OperatorStore.operatorList;
  }

  get defaultOperatorItem() {
    return OperatorStore.defaultOperatorItem;
  }

  @computed get drivingLicenseTypeList() {
    return this.setNameWithAlias(ServerSettingStore.dictionaries.drivingLicenseTypeList);
  }

  @computed get carTypeList() {
    return this.setNameWithAlias(ServerSettingStore.dictionaries.carTypeList);
  }

  @computed get commonCarTypeList() {
    return this.setNameWithAlias(ServerSettingStore.dictionaries.carTypeList.filter((type) => !isTrailerType(type)));
  }

  @computed get handCarCarTypeList() {
    return this.setNameWithAlias(ServerSettingStore.dictionaries.carTypeList.filter(isTrailerType));
  }

  /** Loads the lists of the driver's form if they are missing. False if that has failed, and the driver been told. */
  async getDriverDictionaryData() {
    this.askForMissing(this.drivingLicenseTypeList);
    return this.belongingEnterpriseList.length > 0 || this.load('enterprises', this.enterprisesLoader);
  }

  /** Loads the lists of the vehicles' forms if missing or old. False if that has failed, and the driver been told. */
  async getCarDictionaryData() {
    this.askForMissing(this.carTypeList);
    const isFresh = Math.abs(Date.now() - this.carDictionaryCameAt) <= CAR_DICTIONARY_LIFETIME;
    const isWhole = this.carEnergySourceTypeList.length > 0 && this.colorTypeList.length > 0;
    return (isFresh && isWhole) || this.load('cars', this.carDictionaryLoader);
  }

  /** Drivers see an item of a dictionary by its alias, and one without an alias not at all. */
  setNameWithAlias<Item extends DictionaryItem>(list: readonly Item[] | null | undefined): Item[] {
    return (list ?? []).flatMap((item) => (item.alias ? { ...item, name: item.alias } : []));
  }

  /** The types that a plate of this colour may have. */
  plateTypesOf(colourName: string | null | undefined): PlateType[] {
    return this.setNameWithAlias(this.colorTypeList.find(({ name }) => name === colourName)?.carNoTypeList);
  }

  /** Asks again for lists that have not loaded at the start of the client. */
  private askForMissing(dictionary: readonly DictionaryItem[]) {
    if (dictionary.length === 0) ServerSettingStore.fetchDictionaries();
    if (this.operatorList.length === 0) OperatorStore.getOperatorList();
  }

  private load(name: string, loader: { load(): Promise<boolean> }) {
    const loading = async () => {
      const hasCome = await session.during(loader.load());
      if (!hasCome) Toast.fail(t('appDriverHint:toast.stores_pick126' /* 配置获取失败 */));
      return hasCome;
    };
    return this.running.get(name, loading).catch(() => false);
  }

  @action private setEnterprises(enterprises: readonly AuditedEnterprise[]) {
    this.belongingEnterpriseList = [
      { id: '', name: t('stores.pic_101' /* 个体司机 */), orgCode: '' },
      ...enterprises.map(({ enterpriseId, enterpriseName, orgCode }) => ({
        id: enterpriseId,
        name: enterpriseName,
        orgCode,
      })),
    ];
  }

  @action private setCarDictionaries({ energyList, colorList }: CarDictionaries) {
    this.carDictionaryCameAt = Date.now();
    this.carEnergySourceTypeList = this.setNameWithAlias(energyList);
    this.colorTypeList = this.setNameWithAlias(colorList);
  }
}

export const PickerDataStore = new PickerData();

registerFormRoot('PickerDataStore', PickerDataStore);
