/** Wallets, payments and oil cards. Names are the server's, letter for letter. */
import type {
  AddBankCardInput,
  AddBankCardResult,
  AggregationPayState,
  BankBranch,
  BankCardInfo,
  BankCardItem,
  BankCity,
  BankItem,
  BankProvince,
  DeleteBankCardInput,
  DeleteBankCardResult,
  DriverConsumeReply,
  EmptyInput,
  FindOilCardPwdInput,
  GetMyOilCardInput,
  Id,
  MyOilCard,
  OilCardCarItem,
  OilCardResult,
  OilConsumeDetail,
  OilConsumeItem,
  OilConsumeUrl,
  OilStationItem,
  OilTransferDetail,
  OilTransferItem,
  OpenWalletInput,
  OpenWalletResult,
  OwnOilCardItem,
  PaymentList,
  PayVoucher,
  PreBindCardInput,
  PreBindCardResult,
  RegisterBehaviorInput,
  RegisterBehaviorResult,
  ResetPayPasswordInput,
  ResetPayPasswordSmsPhoneData,
  SendResetPayPasswordSmsInput,
  SetPayPasswordInput,
  SignAuthInput,
  SignAuthResult,
  SignPayEntrustData,
  SignPayEntrustResult,
  SpaBankCustomer,
  UpdateBankCardInput,
  UpdateMyMobileRetryInput,
  UpdateOilPasswordInput,
  UpLoadCertificateNoDataInput,
  WalletBalance,
  WalletViewOutput,
  WithdrawInput,
  WithdrawReply,
  WithdrawResult,
} from '@/model/api';
import { controller, listOf, of, pageOf } from '@/net/endpoint';

export const WalletServiceProxy = controller('PayCenter/Wallet', {
  withdraw: { verb: 'POST', body: of<WithdrawInput>(), result: of<WithdrawReply>(), refusesInResult: true },
  addBankCard: { verb: 'POST', body: of<AddBankCardInput>(), result: of<AddBankCardResult>() },
  deleteBankCard: { verb: 'POST', body: of<DeleteBankCardInput>(), result: of<DeleteBankCardResult>() },
  updateBankCard: { verb: 'POST', body: of<UpdateBankCardInput>() },
  getBankCardList: {
    verb: 'GET',
    params: ['Condition.EnterpriceId', 'SkipCount', 'MaxResultCount'],
    result: pageOf<BankCardItem>(),
  },
  getPaymentList: {
    verb: 'GET',
    params: ['Condition.Date', 'Condition.TradeType', 'SkipCount', 'MaxResultCount'],
    result: of<PaymentList>(),
  },
  balance: { verb: 'GET', result: of<WalletBalance>() },
  getWithdrawResult: { verb: 'GET', params: ['tradeId'], result: of<WithdrawResult>() },
  getOrgList: {
    verb: 'GET',
    params: ['Condition.branchName', 'SkipCount', 'MaxResultCount'],
    result: pageOf<BankBranch>(),
  },
  c_PreBindCard: { verb: 'POST', body: of<PreBindCardInput>(), result: of<PreBindCardResult>() },
  getProvCodeList: { verb: 'GET', result: listOf<BankProvince>() },
  getCityCodeList: { verb: 'GET', params: ['proviceCode!'], result: listOf<BankCity>() },
  sign_Pay_Entrust: { verb: 'POST', body: of<EmptyInput>(), result: of<SignPayEntrustResult>() },
  onSign_Pay_Entrusted: { verb: 'POST', body: of<EmptyInput>() },
  get_Sign_Pay_EntrustData: { verb: 'GET', params: ['EnterpriseId'], result: of<SignPayEntrustData>() },
  upLoadCertificateNoData: { verb: 'POST', body: of<UpLoadCertificateNoDataInput>() },
  getBankList: { verb: 'GET', params: ['BankName'], result: listOf<BankItem>() },
  sign_Auth: { verb: 'POST', body: of<SignAuthInput>(), result: of<SignAuthResult>() },
  getResetPayPasswordSmsPhoneData: { verb: 'GET', params: ['Belong'], result: of<ResetPayPasswordSmsPhoneData>() },
  sendResetPayPasswordSms: { verb: 'POST', body: of<SendResetPayPasswordSmsInput>(), accept: false },
  resetPayPassword: { verb: 'POST', body: of<ResetPayPasswordInput>() },
  setPayPassword: { verb: 'POST', body: of<SetPayPasswordInput>(), result: of<boolean>() },
  open: { verb: 'POST', timeout: 50_000, body: of<OpenWalletInput>(), result: of<OpenWalletResult>() },
  hasWallet: { verb: 'GET', params: ['EnterpriseId', 'Belong'], result: of<boolean>() },
});

export const WalletViewServiceProxy = controller('PayCenter/WalletView', {
  getView: { verb: 'GET', params: ['viewNode'], result: of<WalletViewOutput>() },
});

export const BankLogoServiceProxy = controller('PayCenter/BankLogo', {
  getCardInfo: { verb: 'GET', params: ['CardNumber'], result: of<BankCardInfo>() },
});

export const SpaBankWalletServiceProxy = controller('PayCenter/SpaBankWallet', {
  registerBehaviorRecordInfo: { verb: 'POST', body: of<RegisterBehaviorInput>(), result: of<RegisterBehaviorResult>() },
  getEJZBCustInformationQuery: { verb: 'GET', params: ['WalletId'], result: of<SpaBankCustomer | null>() },
});

export const PayServiceProxy = controller('Bill/Pay', {});

export const PayArouseServiceProxy = controller('Bill/PayArouse', {
  hasAppWallet: { verb: 'GET', url: '/Bill/PayArouse/HasAppWallet' },
});

export const AggregationPayServiceProxy = controller('Bill/AggregationPay', {
  refreshOrder: { verb: 'POST', body: of<Id>(), result: of<AggregationPayState>() },
  getPayData: { verb: 'GET', params: ['Id'], result: of<PayVoucher>() },
});

export const OilCardServiceProxy = controller('Bill/OilCard', {
  driverOilCard: { verb: 'POST', accept: false },
  getMyOilCard: { verb: 'PUT', changes: false, body: of<GetMyOilCardInput>(), result: of<MyOilCard | null>() },
  getMyConsumeUrl: { verb: 'GET', result: of<OilConsumeUrl>() },
  updateMyMobileRetry: { verb: 'POST', body: of<UpdateMyMobileRetryInput>() },
  updatePayPassword: { verb: 'POST', body: of<UpdateOilPasswordInput>(), result: of<OilCardResult>() },
  validPayPassword: { verb: 'POST', params: ['password'], result: of<OilCardResult>() },
  getTransferOrderList: {
    verb: 'GET',
    params: [
      'Condition.CardNum!',
      'Condition.DepositWay',
      'Condition.DepositChannel',
      'Condition.Status',
      'Condition.TradeStartTime',
      'Condition.TradeEndTime',
      'SkipCount',
      'MaxResultCount',
    ],
    result: pageOf<OilTransferItem>(),
  },
  getOilCardConsumeList: {
    verb: 'GET',
    params: [
      'Condition.Status',
      'Condition.PayStatus',
      'Condition.CardNum',
      'Condition.StartTime',
      'Condition.EndTime',
      'Condition.TruckerId',
      'SkipCount',
      'MaxResultCount',
    ],
    result: pageOf<OilConsumeItem>(),
  },
  getOwnOilCardList: {
    verb: 'GET',
    params: ['Condition.CardNum', 'SkipCount', 'MaxResultCount'],
    result: pageOf<OwnOilCardItem>(),
  },
  getStations: {
    verb: 'GET',
    params: [
      'Condition.DriverLongitude',
      'Condition.DriverLatitude',
      'Condition.si_id',
      'Condition.KeyWords',
      'Condition.fuel_name',
      'Condition.stationHighspeedType',
      'Condition.stationPaychannelEnum',
      'SkipCount',
      'MaxResultCount',
    ],
    result: pageOf<OilStationItem>(),
  },
  driverConsume: {
    verb: 'GET',
    changes: true,
    params: ['DriverId', 'si_id!', 'car_no!', 'OilCardNumber', 'fuel_no', 'money', 'AccountType'],
    result: of<DriverConsumeReply>(),
    refusesInResult: true,
  },
  getConsumeDetail: { verb: 'GET', params: ['OrderId!'], result: of<OilConsumeDetail>() },
  getTransferOrderDetail: { verb: 'GET', params: ['OrderId!'], result: of<OilTransferDetail>() },
  findOilCardPwd: { verb: 'POST', body: of<FindOilCardPwdInput>(), accept: false, result: of<OilCardResult | null>() },
});

export const OilCardServiceServiceProxy = controller('Auth/OilCardService', {
  getOilCardCarList: {
    verb: 'GET',
    params: ['Condition.PlateNumber', 'SkipCount', 'MaxResultCount'],
    result: pageOf<OilCardCarItem>(),
  },
});
