/** Lists whose readers need their count; from any other path a counted answer is an error. */
export const countedLists = [
  'Bill/Consignment/GetListOfDriver',
  'Auth/Car/GetDriverTeamAllCarr',
  'Auth/DriverTeam/GetDriverTeamAudteStatusList',
  'Auth/FeedBack/GetList',
  'Auth/Car/GetDriverBindCar',
  'Bill/EvaluateService/GetConsignmentEvaluateListFromShipper',
  'Bill/Agreement/GetAgreementTemps',
  'Auth/Car/GetAppAuditedEnterpriseData',
  'Bill/Scramble/GetScrambleList',
  'Bill/Scramble/GetScrambleHistoryList',
  'Bill/Scramble/GetScrambleNoticeList',
  'Bill/Scramble/GetDriverScrambleAnnouncementByDriver',
  'Bill/SettleAccount/GetDriverAppFeeList',
  'Bill/SettleAccount/GetDriverAppPayerAccountList',
  'Bill/SettleAccount/GetDriverAppSettleAccountList',
  'Bill/SettleAccount/GetDriverAppReceiveMoneyList',
  'Bill/SettleAccount/GetAppReceiveMoneyList',
  'PayCenter/Wallet/GetBankCardList',
  'PayCenter/Wallet/GetOrgList',
  'Auth/Car/GetDefCarList',
  'Auth/Car/GetNoUseCarList',
  'Auth/DriverTeam/GetDrverTeamList',
  'Auth/DriverTeam/GetAppDriverTeamList',
  'Bill/EvaluateService/GetConsignmentEvaluateList',
];

export const isCountedList = (url: string) => countedLists.some((path) => url.includes(path));
