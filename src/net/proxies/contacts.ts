/** Contacts, goods and lines of the operator's side. Names are the server's, letter for letter. */
import { controller, of } from '@/net/endpoint';

export const ContactAddressServiceProxy = controller(
  'Auth/ContactAddress',
  {
    add: { verb: 'POST', body: of<unknown>() },
    getCombox: {
      verb: 'GET',
      params: [
        'Condition.ContactUnitId',
        'Condition.FilterKey',
        'Condition.OrgCode',
        'Condition.GoodsCategoryId',
        'SkipCount',
        'MaxResultCount',
      ],
    },
    saveAddressAbbreviation: { verb: 'POST', body: of<unknown>() },
  },
  { absentFails: true },
);

export const ContactPersonServiceProxy = controller(
  'Auth/ContactPerson',
  {
    addContactPerson: { verb: 'POST', body: of<unknown>() },
    getCombox: {
      verb: 'GET',
      params: [
        'Condition.ContactUnitId',
        'Condition.FilterKey',
        'Condition.OrgCode',
        'Condition.GoodsCategoryId',
        'SkipCount',
        'MaxResultCount',
      ],
    },
  },
  { absentFails: true },
);

export const ContactUnitServiceProxy = controller(
  'Auth/ContactUnit',
  {
    getCombox: {
      verb: 'GET',
      params: [
        'Condition.Type!',
        'Condition.IsDai',
        'Condition.Id',
        'Condition.IsPrivate',
        'Condition.FilterKey',
        'Condition.OrgCode',
        'Condition.GoodsCategoryId',
        'SkipCount',
        'MaxResultCount',
      ],
    },
    batchSave: { verb: 'POST', body: of<unknown>() },
    saveIdCarNo: { verb: 'POST', body: of<unknown>() },
  },
  { absentFails: true },
);

export const OurContactServiceServiceProxy = controller(
  'Auth/OurContactService',
  {
    addOurContact: { verb: 'POST', body: of<unknown>() },
    getList: {
      verb: 'GET',
      params: [
        'Condition.EnterpriseId',
        'Condition.DaiOrgCoee',
        'Condition.Contacts',
        'Condition.MobileNo',
        'SkipCount',
        'MaxResultCount',
      ],
    },
  },
  { absentFails: true },
);

export const GoodsServiceProxy = controller(
  'Auth/Goods',
  {
    add: { verb: 'POST', body: of<unknown>() },
    getCombox: {
      verb: 'GET',
      params: ['Condition.FilterKey', 'Condition.OrgCode', 'Condition.GoodsCategoryId', 'SkipCount', 'MaxResultCount'],
    },
  },
  { absentFails: true },
);

export const LineInfoServiceServiceProxy = controller(
  'Auth/LineInfoService',
  {
    getLineInfoDetails: { verb: 'GET', params: ['Id'] },
    getAppLineInfoList: { verb: 'GET', params: ['Condition.Name', 'SkipCount', 'MaxResultCount'] },
    getLinfoByKey: { verb: 'GET', params: ['Type!', 'Id!'] },
    getProjectByLineId: { verb: 'GET', params: ['LineId', 'EnterpriseId'] },
    getLineInfoByProId: { verb: 'GET', params: ['ProjectId', 'EnterpriseId', 'KeyWords'] },
  },
  { absentFails: true },
);

export const StepMeteringInfoServiceServiceProxy = controller(
  'Auth/StepMeteringInfoService',
  {
    getLastAvailableSetpWeithtRule: {
      verb: 'GET',
      params: ['Loading_Weight', 'Sign_Weight', 'EnterpriseId', 'GoodscategoryId'],
    },
  },
  { absentFails: true },
);

export const EnterpriseInformationFeeServiceServiceProxy = controller(
  'Auth/EnterpriseInformationFeeService',
  {
    getBalanceDetailList: {
      verb: 'GET',
      params: [
        'Condition.EnterpriseId',
        'Condition.StrTime',
        'Condition.EndTime',
        'Condition.InformationFeeOperateType',
        'Condition.OrderNo',
        'SkipCount',
        'MaxResultCount',
      ],
    },
    getBalanceInfo: {
      verb: 'GET',
      params: ['EnterpriseId', 'StrTime', 'EndTime', 'InformationFeeOperateType', 'OrderNo'],
    },
    isOpenInformationFee: { verb: 'GET', timeout: 50_000 },
    getInformationFeeByPartyB: { verb: 'GET', params: ['enterpriseId'] },
  },
  { absentFails: true },
);
