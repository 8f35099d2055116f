import { AccountServiceProxy, LoginServiceProxy, VerifyCodeServiceServiceProxy } from './proxies/account';
import {
  BankCardServiceProxy,
  BillReviewServiceProxy,
  DataPayServiceServiceProxy,
  EtcInvoiceServiceProxy,
  SettleAccountServiceProxy,
  SubmitExpenseServiceProxy,
  TaxBusinessServiceProxy,
  TransportFeeRelationServiceServiceProxy,
} from './proxies/billing';
import {
  AdvertisementServiceServiceProxy,
  AgentConfigServiceServiceProxy,
  AreaServiceProxy,
  CategoryServiceProxy,
  DataDictionaryServiceProxy,
  FeedBackServiceProxy,
  HelpCenterServerServiceProxy,
  NewsCementServiceServiceProxy,
  PatternSetServiceProxy,
  SettingServiceProxy,
  SysConfigServiceServiceProxy,
} from './proxies/configuration';
import {
  DriverServiceProxy,
  DriverTeamServiceProxy,
  EnterpriseServiceProxy,
  HangXinDriverServiceProxy,
  PromoterServiceProxy,
} from './proxies/drivers';
import {
  CustomLogServiceServiceProxy,
  FileServiceProxy,
  LearnCenterServiceServiceProxy,
  OcrServiceServiceProxy,
} from './proxies/files';
import {
  ActivityServiceProxy,
  IntegralMallServiceProxy,
  IntegralOrderServiceProxy,
  IntegralServiceProxy,
} from './proxies/mall';
import {
  CarrierOrderServiceProxy,
  ScrambleServiceProxy,
  SourceOrderBiddingServiceProxy,
  SourceOrderServiceProxy,
} from './proxies/orders';
import {
  AvailableShipServiceProxy,
  CarServiceProxy,
  ShipOwnerServiceServiceProxy,
  ShipServiceProxy,
} from './proxies/vehicles';
import {
  AggregationPayServiceProxy,
  BankLogoServiceProxy,
  OilCardServiceProxy,
  OilCardServiceServiceProxy,
  SpaBankWalletServiceProxy,
  WalletServiceProxy,
  WalletViewServiceProxy,
} from './proxies/wallet';
import {
  AgreementInfoServiceServiceProxy,
  AgreementServiceProxy,
  ConsignmentServiceProxy,
  EvaluateServiceServiceProxy,
  MessageServiceServiceProxy,
  ReceiptServiceProxy,
} from './proxies/waybills';
import { serviceGroup } from './serviceGroup';

/** Accounts, parties, files and configuration. */
export const AuthApi = serviceGroup({
  getLoginService: LoginServiceProxy,
  getAreaService: AreaServiceProxy,
  getCarService: CarServiceProxy,
  getAccountService: AccountServiceProxy,
  getEnterpriseService: EnterpriseServiceProxy,
  getDriverServiceProxyService: DriverServiceProxy,
  getFileServiceProxyService: FileServiceProxy,
  getVerifyCodeService: VerifyCodeServiceServiceProxy,
  getDataDictionaryService: DataDictionaryServiceProxy,
  getFeedBackService: FeedBackServiceProxy,
  getCategoryService: CategoryServiceProxy,
  getHelpCenterServerService: HelpCenterServerServiceProxy,
  getSysConfigService: SysConfigServiceServiceProxy,
  getAgentConfigService: AgentConfigServiceServiceProxy,
  getPromoterService: PromoterServiceProxy,
  getDriverTeamService: DriverTeamServiceProxy,
  getCustomLogService: CustomLogServiceServiceProxy,
  getHangXinDriverService: HangXinDriverServiceProxy,
  getShipOwnerService: ShipOwnerServiceServiceProxy,
  getShipService: ShipServiceProxy,
  getAvailableShipService: AvailableShipServiceProxy,
  getLearnCenterService: LearnCenterServiceServiceProxy,
  getAdvertisementService: AdvertisementServiceServiceProxy,
  getNewsCementService: NewsCementServiceServiceProxy,
});

/** Orders, waybills, bills, settings and oil cards. */
export const BillReview = serviceGroup({
  getBillReviewService: BillReviewServiceProxy,
  getDataPayService: DataPayServiceServiceProxy,
  getMessageService: MessageServiceServiceProxy,
  getBankCardService: BankCardServiceProxy,
  getSettleAccountService: SettleAccountServiceProxy,
  getCarrierOrderService: CarrierOrderServiceProxy,
  getSourceOrderService: SourceOrderServiceProxy,
  getConsignmentService: ConsignmentServiceProxy,
  getScrambleService: ScrambleServiceProxy,
  getSettingService: SettingServiceProxy,
  getReceiptService: ReceiptServiceProxy,
  getOcrService: OcrServiceServiceProxy,
  getPatternSetService: PatternSetServiceProxy,
  getAgreementService: AgreementServiceProxy,
  getOilCardService: OilCardServiceProxy,
  getOilCardServiceServiceProxy: OilCardServiceServiceProxy,
  getEvaluateService: EvaluateServiceServiceProxy,
  getAgreementInfoService: AgreementInfoServiceServiceProxy,
  getTaxBusinessServiceProxy: TaxBusinessServiceProxy,
  getSubmitExpenseServiceProxy: SubmitExpenseServiceProxy,
  getTransportFeeRelationService: TransportFeeRelationServiceServiceProxy,
  getAggregationPayService: AggregationPayServiceProxy,
  getSourceOrderBiddingService: SourceOrderBiddingServiceProxy,
  getEtcInvoiceService: EtcInvoiceServiceProxy,
});

/** Wallets. */
export const PayCenter = serviceGroup({
  getWalletService: WalletServiceProxy,
  getWalletViewService: WalletViewServiceProxy,
  getBankLogoService: BankLogoServiceProxy,
  getSpaBankWalletService: SpaBankWalletServiceProxy,
});

/** The points mall. */
export const ShopApi = serviceGroup({
  getActivityService: ActivityServiceProxy,
  getIntegralMallService: IntegralMallServiceProxy,
  getIntegralService: IntegralServiceProxy,
  getIntegralOrderService: IntegralOrderServiceProxy,
});
