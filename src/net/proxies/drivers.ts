/** Drivers, fleets and enterprises. Names are the server's, letter for letter. */
import type {
  ApplyDriverTeamInput,
  DefaultCarReply,
  DriverAuthInput,
  DriverAuthRecord,
  DriverPreferFuel,
  DriverQuitDetail,
  DriverTeamAgreementInfo,
  DriverTeamLeader,
  DriverTeamMembership,
  DriverTeamState,
  EnterpriseReporting,
  GenerateDriverAgreementInput,
  GrabDriverTeam,
  ImgTopsItem,
  InsertDriverCollectionInput,
  JoinedDriverTeam,
  Num,
  OperatorTree,
  PromoterInfo,
  RealNameUrlReply,
  SuccessFlag,
  TeamDriverRecord,
  Truthy,
  UnbindDriverTeamByDriverInput,
  UnbindDriverTeamByTeamInput,
  UnbindDriverTeamInput,
  UpdateDriverPreferFuelInput,
  UpdateDriverStatusInput,
  UpdateOrderRateStatusInput,
} from '@/model/api';
import { controller, listOf, of, pageOf } from '@/net/endpoint';

export const DriverServiceProxy = controller('Auth/Driver', {
  getCurrentDriver: { verb: 'GET', result: of<DriverAuthRecord | null>() },
  getDriverDetail: { verb: 'GET', params: ['DriverID'], result: of<DriverAuthRecord>() },
  submitDriver: { verb: 'POST', body: of<DriverAuthInput>() },
  updateOrderRateStatus: { verb: 'POST', body: of<UpdateOrderRateStatusInput>(), result: of<boolean>() },
  getImgTops: { verb: 'GET', params: ['DriverId', 'CarId'], result: listOf<ImgTopsItem>() },
  generateDriverAgreement: { verb: 'POST', body: of<GenerateDriverAgreementInput>() },
  getRepeatedCarConfig: { verb: 'GET', result: of<boolean>() },
  getCertificateOut: { verb: 'GET', result: of<string>() },
  getCurrDefCar: { verb: 'GET', params: ['driverId'], result: of<DefaultCarReply>() },
  getDriverPreferFuel: { verb: 'GET', params: ['Id'], result: of<DriverPreferFuel>() },
  updateDriverPreferFuel: { verb: 'POST', body: of<UpdateDriverPreferFuelInput>(), result: of<SuccessFlag>() },
});

export const DriverTeamServiceProxy = controller('Auth/DriverTeam', {
  addDriverTeam: { verb: 'POST', accept: false },
  isExitDriverTeam: { verb: 'GET', result: of<DriverTeamState | null>() },
  getAppDriverTeamList: {
    verb: 'GET',
    params: ['Condition.AuditState', 'Condition.SearchKey', 'SkipCount', 'MaxResultCount'],
    result: pageOf<DriverTeamLeader>(),
  },
  getDriverTeamAudteStatusList: {
    verb: 'GET',
    params: ['Condition.SearchKey', 'Condition.AuditState', 'SkipCount', 'MaxResultCount'],
    result: pageOf<TeamDriverRecord>(),
  },
  updateDriverStatus: { verb: 'POST', body: of<UpdateDriverStatusInput>(), result: of<Truthy>() },
  applyDriverTeam: { verb: 'POST', body: of<ApplyDriverTeamInput>(), accept: false },
  isExitDriverApplyTeam: { verb: 'GET', params: ['driverTeamId'], result: of<string>() },
  isApplyTeamDriver: { verb: 'GET', result: of<boolean>() },
  getAvailableDriverTeam: {
    verb: 'GET',
    params: ['DriverId!', 'DriverTeamId!'],
    result: of<DriverTeamMembership | null>(),
  },
  getAuditingCount: { verb: 'GET', result: of<number>() },
  unbindDriverTeam: { verb: 'POST', body: of<UnbindDriverTeamInput>(), accept: false },
  unbindDriverTeamByDriver: { verb: 'POST', body: of<UnbindDriverTeamByDriverInput>(), accept: false },
  unbindDriverTeamByTeam: { verb: 'POST', body: of<UnbindDriverTeamByTeamInput>(), accept: false },
  getDriverQuitDetail: { verb: 'GET', params: ['DriverId!', 'DriverTeamId!'], result: of<DriverQuitDetail>() },
  getDrverTeamList: {
    verb: 'GET',
    params: ['Condition.AuditState!', 'SkipCount', 'MaxResultCount'],
    result: pageOf<JoinedDriverTeam>(),
  },
  insertDriverCollection: { verb: 'POST', body: of<InsertDriverCollectionInput>(), accept: false },
  getDriveTeamListByDriverId: { verb: 'GET', params: ['driverId'], result: listOf<GrabDriverTeam>() },
  getAgmentInfo: { verb: 'GET', params: ['DriverId!', 'DriverTeamId!'], result: of<DriverTeamAgreementInfo>() },
  getAddTeamCount: { verb: 'GET', params: ['driverId'], result: of<number>() },
});

export const EnterpriseServiceProxy = controller('Auth/Enterprise', {
  getScoreByEnterpriseId: { verb: 'GET', params: ['id'], result: of<Num>() },
  getEnterPriseReporting: { verb: 'GET', params: ['consignmentId!'], result: of<EnterpriseReporting | null>() },
  getOperatorList: { verb: 'GET', params: ['havePlatform'], result: of<OperatorTree>() },
});

export const EnterpriseCreditServiceProxy = controller('Auth/EnterpriseCredit', {});

export const PromoterServiceProxy = controller('Auth/Promoter', {
  getPromoterSetting: { verb: 'GET', isPublic: true, result: of<boolean>() },
  validatePromoterCodeAndRetrunInfos: { verb: 'GET', params: ['Code'], result: listOf<PromoterInfo>() },
});

export const HangXinDriverServiceProxy = controller(
  'Auth/HangXinDriver',
  {
    getRealNameUrl: { verb: 'GET', params: ['idCard'], result: of<RealNameUrlReply>() },
    checkRealName: { verb: 'POST', result: of<boolean>() },
  },
  { absentFails: true },
);
