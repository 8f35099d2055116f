/** Settings, dictionaries, areas and the platform's own pages. Names are the server's, letter for letter. */
import type {
  AddEvaFeedBackInput,
  AddFeedBackInfoInput,
  AdvertisementGroup,
  AgentConfig,
  AnnouncementDetail,
  AnnouncementListItem,
  AppInfoReply,
  AreaTreeNode,
  AuthFieldSettingGroup,
  CarDictionaries,
  DictionaryItem,
  FeedBackDetailItem,
  FeedBackListItem,
  FormatSetting,
  SettingItem,
  SettingList,
  SysConfigReply,
  TaxUploadInfo,
  Truthy,
  UpdateFeedBackSeeStatusInput,
} from '@/model/api';
import { controller, listOf, of, pageOf } from '@/net/endpoint';

export const SysConfigServiceServiceProxy = controller(
  'Auth/SysConfigService',
  {
    getSysConfig: { verb: 'GET', isPublic: true, result: of<SysConfigReply>() },
    getCenterSysConfig: { verb: 'GET' },
  },
  { absentFails: true },
);

export const AgentConfigServiceServiceProxy = controller(
  'Auth/AgentConfigService',
  {
    getAlctConfig: { verb: 'GET', params: ['belong!'], result: of<AgentConfig>() },
    getTaxUploadArea: { verb: 'GET' },
    getTaxUploadInfo: { verb: 'GET', result: of<TaxUploadInfo>() },
  },
  { absentFails: true },
);

export const DataDictionaryServiceProxy = controller(
  'Auth/DataDictionary',
  {
    getCarEnergy_Color_NoType: { verb: 'GET', result: of<CarDictionaries>() },
    getDataDictionaries: { verb: 'GET', params: ['dicType'], result: listOf<DictionaryItem>() },
    updateDictStatus: { verb: 'POST', body: of<unknown>() },
    getEnums: { verb: 'GET', params: ['version'] },
  },
  { absentFails: true },
);

export const AreaServiceProxy = controller(
  'Auth/Area',
  {
    /** All districts of the country are some 400 kB, for which a slow line needs its time. */
    getTreeArea: { verb: 'GET', timeout: 50_000, result: listOf<AreaTreeNode>() },
  },
  { absentFails: true },
);

export const SettingServiceProxy = controller(
  'Bill/Setting',
  {
    getSetting: { verb: 'GET', params: ['SettingName', 'Key'] },
    getSettingByTop: { verb: 'GET', params: ['SettingName', 'Key'], result: of<string>() },
    getAllSettingByTop: { verb: 'GET', result: listOf<SettingItem>() },
    getPromoterSetting: { verb: 'GET' },
    getRoleSettingItemByEnterpriseId: { verb: 'GET', params: ['EnterpriseId', 'SettingKey'] },
    getFormatSetting: { verb: 'GET', isPublic: true, result: of<FormatSetting>() },
    isUseTrackReporting: { verb: 'GET' },
    getTaxCalculation: { verb: 'GET' },
    getDriverSetting: { verb: 'GET', isPublic: true, result: of<SettingList>() },
    getLogisticsSetting: { verb: 'GET', result: of<SettingList>() },
    getDriverTaxSetting: { verb: 'GET' },
    getSettingFields: { verb: 'GET', result: listOf<AuthFieldSettingGroup>() },
    saveSettingFields: { verb: 'POST', body: of<unknown>(), accept: false },
    initSettingFields: { verb: 'GET', params: ['force'], accept: false },
    getDefaultSettingFields: { verb: 'GET' },
    getMySmallChangeSetting: { verb: 'GET', params: ['SettleAccountType', 'IsBatchPay'] },
    getAddValueClientConfig: { verb: 'GET', params: ['input'] },
  },
  { absentFails: true },
);

export const PatternSetServiceProxy = controller(
  'Bill/PatternSet',
  {
    getAppInfo: { verb: 'GET', isPublic: true, result: of<AppInfoReply>() },
    getPatternSet: { verb: 'GET' },
    getPatternSetForConfig: { verb: 'GET', params: ['RoleId'] },
    getPatternSetByEnterpriseId: { verb: 'GET', params: ['enterpriseId'] },
  },
  { absentFails: true },
);

export const CategoryServiceProxy = controller(
  'Auth/Category',
  {
    getTreeLastList: { verb: 'GET' },
    getAgreementList: { verb: 'GET', params: ['categoryGuid'] },
    getCargoDamageById: { verb: 'GET', params: ['categoryId!'] },
  },
  { absentFails: true },
);

export const GoodUnitInTypeServiceProxy = controller(
  'Auth/GoodUnitInType',
  {
    getGoodUnitInTypeByTypeId: { verb: 'GET', params: ['categoryId'] },
  },
  { absentFails: true },
);

export const ValuationServiceServiceProxy = controller(
  'Auth/ValuationService',
  {
    getValuationStrategyDetail: { verb: 'GET', params: ['Id'] },
  },
  { absentFails: true },
);

export const AdvertisementServiceServiceProxy = controller(
  'Auth/AdvertisementService',
  {
    getAdverMentInfoByType: { verb: 'GET', isPublic: true, params: ['type!'], result: listOf<AdvertisementGroup>() },
  },
  { absentFails: true },
);

export const NewsCementServiceServiceProxy = controller(
  'Auth/NewsCementService',
  {
    generalCementList: {
      verb: 'GET',
      params: [
        'Condition.NewsType!',
        'Condition.SearchType',
        'Condition.SearchKey',
        'Condition.StartDate',
        'Condition.EndDate',
        'SkipCount',
        'MaxResultCount',
      ],
      result: pageOf<AnnouncementListItem>(),
    },
    pollingList: { verb: 'GET', params: ['NewsType!'] },
    getGeneralNewsDetail: { verb: 'GET', params: ['id'], result: of<AnnouncementDetail>() },
  },
  { absentFails: true },
);

export const HelpCenterServerServiceProxy = controller(
  'Auth/HelpCenterServer',
  {
    getHelpCenterToHtml: { verb: 'GET', params: ['TypeId', 'AccountType'], result: of<string>() },
    getHelpCenterListByOrgType: { verb: 'GET', params: ['orgType!'] },
    getHelpContent: { verb: 'GET' },
    getSafetyNoticeStatus: { verb: 'GET', result: of<number>() },
  },
  { absentFails: true },
);

export const FeedBackServiceProxy = controller(
  'Auth/FeedBack',
  {
    getList: {
      verb: 'GET',
      params: ['Condition.StartTime', 'Condition.EndTime', 'Condition.OperatorName', 'SkipCount', 'MaxResultCount'],
      result: pageOf<FeedBackListItem>(),
    },
    getFeedBackDetail: { verb: 'GET', params: ['feedBackID'], result: listOf<FeedBackDetailItem>() },
    addFeedBackInfo: { verb: 'POST', body: of<AddFeedBackInfoInput>() },
    hasNewFeedMessage: { verb: 'GET', result: of<Truthy>() },
    updateFeedBackSeeStatus: { verb: 'POST', body: of<UpdateFeedBackSeeStatusInput>() },
    getPaltePhone: { verb: 'GET' },
    addEvaFeedBack: { verb: 'POST', body: of<AddEvaFeedBackInput>() },
  },
  { absentFails: true },
);
