import {
  AdvertisementServiceServiceProxy,
  AreaServiceProxy,
  DataDictionaryServiceProxy,
  PatternSetServiceProxy,
  SettingServiceProxy,
  SysConfigServiceServiceProxy,
} from '@/net/proxies/configuration';
import { CarServiceProxy } from '@/net/proxies/vehicles';
import { answer, answerAnyone } from '../answer';
import { fieldSettingGroups } from '../certification/fieldSettings';
import { page } from '../lists';
import { given } from '../needs';
import { areaTree } from './areas';
import { auditedEnterprises, carDictionaries, dictionaries } from './dictionaries';

const items = (settings: Record<string, string>) => Object.entries(settings).map(([key, value]) => ({ key, value }));

const decimals = {
  VolumeKeepNum: '4',
  TonKeepNum: '4',
  KmKeepNum: '2',
  AmountKeepNum: '0',
  MoneyKeepNum: '2',
  MeterKeepNum: '2',
  RateKeepNum: '2',
  PercentKeepNum: '2',
  DiscountKeepNum: '2',
  TaxRateKeepNum: '2',
  PriceKeepNum: '2',
};

export const settingAnswers = [
  answerAnyone(PatternSetServiceProxy)({
    getAppInfo: () => ({
      app: {
        companyEmail: 'service@example.com',
        companyAddress: '山东省济南市历下区经十路1号',
        serivceTel: '4000000000',
        rescueTel: '4000000001',
        recordNumber: '鲁ICP备00000000号',
        isHasShop: true,
      },
      reg: {},
    }),
  }),
  answerAnyone(SysConfigServiceServiceProxy)({
    getSysConfig: ({ state }) => ({
      SysConfigObj: {
        clientID: 'orvik',
        isOpenDriverTeamChange: true,
        isOpenCreditRating: true,
        isOpenOilCard: true,
        isOpenWallet: true,
        // Empty: the client stays with the addresses of its build.
        serviceURL: '',
        apiServiceURL: '',
        sysVersion: '6.48',
      },
      LoginValidType: state.settings.loginValidType,
    }),
  }),
  answerAnyone(SettingServiceProxy)({
    getDriverSetting: ({ state }) => ({ items: items(state.settings.driver) }),
    getFormatSetting: () => ({ formatList: items(decimals) }),
  }),
  answerAnyone(AdvertisementServiceServiceProxy)({
    getAdverMentInfoByType: {
      needs: { type: 'drivr' },
      reply: ({ origin }) => [
        {
          advertisementNode: 'startPage',
          imgList: [
            { imgId: 'pic-advert-start', imgPaht: `${origin}/Html/help` },
            { imgId: 'pic-advert-my', imgPaht: 'native.public' },
          ],
        },
        { advertisementNode: 'myPage', imgList: [{ imgId: 'pic-advert-my', imgPaht: `${origin}/Html/help` }] },
      ],
    },
  }),
  answer(SettingServiceProxy)({
    getAllSettingByTop: ({ state }) => items(state.settings.business),
    getSettingByTop: {
      needs: { SettingName: '业务设置', Key: given },
      reply: ({ state, query }) => state.settings.business[query.Key] ?? '',
    },
    getSettingFields: ({ state }) => fieldSettingGroups(state.fieldChoices),
  }),
  answer(DataDictionaryServiceProxy)({
    getDataDictionaries: {
      needs: { dicType: Object.keys(dictionaries) },
      reply: ({ query }) => dictionaries[query.dicType] ?? [],
    },
    getCarEnergy_Color_NoType: () => carDictionaries,
  }),
  answer(CarServiceProxy)({
    getAppAuditedEnterpriseData: {
      needs: { SkipCount: 0, MaxResultCount: 1000 },
      reply: ({ query }) => page(auditedEnterprises, query),
    },
  }),
  answer(AreaServiceProxy)({ getTreeArea: () => areaTree }),
];
