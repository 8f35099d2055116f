/** Enumerations of accounts, parties and files. Members travel as these texts, letter for letter. */
export {
  AccountType,
  AgreementStatus,
  CargoDamageTypeEnum,
  FeeRateTypeEnum,
  GoodsUnitTypeEnum,
  HelpCenterEnum,
  LimitDeafultEnum,
  LinePayableEnum,
  LineTypeEnum,
  LossUnitEnum,
  ManagerFeeTypeEnum,
  MantissaTypeEnum,
  MantissaWayEnum,
  OrgTypeEnum,
  OrvikScope,
  PublicIsEnabled,
  Sex,
  TaxCacluateTypeEnum,
  TransportFeeTargetEnum,
  TransportFeeTypeEnum,
  ValuationBalanceTypeEnum,
  ValuationMatchEnum,
  VerifyTypeEnum,
  ZhangVerifyTypeEnum,
} from './BillEnums';

export const AdvertisementNodeTypeEnum = {
  StartPage: 'startPage',
  MyPage: 'myPage',
} as const;

export const AdvertisementPortTypeEnum = {
  Enterprise: 'enterprise',
  Drivr: 'drivr',
} as const;

export const AdvertisementTitleTypeEnum = {
  UserCenter: 'userCenter',
  APPStart: 'aPPStart',
} as const;

export const AgreementTemplateTypeEnum = {
  All: 'all',
  ShipperCarrierAgreement: 'shipperCarrierAgreement',
  ShipperPlatformAgreement: 'shipperPlatformAgreement',
  CarrierDriverAgreement: 'carrierDriverAgreement',
  PlatformCarrierAgreement: 'platformCarrierAgreement',
  ShipperPlatformtoCarrierAgreement: 'shipperPlatformtoCarrierAgreement',
  PlatformCarriertoDriverAgreement: 'platformCarriertoDriverAgreement',
  CaptaintoDriverAgreement: 'captaintoDriverAgreement',
  DriverStatementAgreement: 'driverStatementAgreement',
  DriverEntrustDeductionAgreement: 'driverEntrustDeductionAgreement',
  ShipperToDriverAgreement: 'shipperToDriverAgreement',
  CarrierTransferOrderAgreement: 'carrierTransferOrderAgreement',
} as const;

export const AscriptionType = {
  Anchored: 'anchored',
  Enterprise: 'enterprise',
  None: 'none',
} as const;

export const AuditState = {
  None: 'none',
  Auditing: 'auditing',
  Audited: 'audited',
  AuditReject: 'auditReject',
  AuditRepulse: 'auditRepulse',
} as const;

export const AuditType = {
  None: 'none',
  Manual: 'manual',
  Auto: 'auto',
  Default: 'default',
} as const;

export const AuthBasicSearchTypeEnum = {
  None: 'none',
  LoginAccountName: 'loginAccountName',
  Name: 'name',
  DriverTeamInfo: 'driverTeamInfo',
} as const;

export const AvailableCarAscriptionTypeEnum = {
  None: 'none',
  Enterprise: 'enterprise',
  Driver: 'driver',
} as const;

export const AxleTypeEunm = {
  None: 'none',
  二轴: '二轴',
  三轴: '三轴',
  四轴: '四轴',
  五轴: '五轴',
  六轴: '六轴',
} as const;

export const CarAscriptionType = {
  Enterprise: 'enterprise',
  Anchored: 'anchored',
  Personal: 'personal',
  None: 'none',
} as const;

export const CarBzOrIdCardAuditEunm = {
  BzAudit: 'bzAudit',
  IdCardAudit: 'idCardAudit',
} as const;

export const CarCreateChannel = {
  None: 'none',
  Platform: 'platform',
  DriverAPP: 'driverAPP',
  EnterpriseAPP: 'enterpriseAPP',
  EnterpriseWeb: 'enterpriseWeb',
  WechatAdmin: 'wechatAdmin',
  WechatDriver: 'wechatDriver',
} as const;

export const CarListSearchTypeEnum = {
  None: 'none',
  PlateNumber: 'plateNumber',
  Belonger: 'belonger',
  AscriptionTypeName: 'ascriptionTypeName',
} as const;

export const CertificateTypeEnum = {
  一: '一',
  二: '二',
  三: '三',
} as const;

export const ChangeAuditEnum = {
  DaiExamine: 'daiExamine',
  YiExamine: 'yiExamine',
  ReExamine: 'reExamine',
} as const;

export const CockpitTypeEnum = {
  Front: 'front',
  Posterior: 'posterior',
} as const;

export const CodeTypeEnum = {
  WechatSet: 'wechatSet',
  DriverWechatSet: 'driverWechatSet',
  AppletsSet: 'appletsSet',
  WechatGzh: 'wechatGzh',
} as const;

export const CodesVersionEnum = {
  None: 'none',
  Default: 'default',
  Code2020: 'code2020',
} as const;

export const ContactUnitTypeEnum = {
  None: 'none',
  Delivery: 'delivery',
  Receivor: 'receivor',
  DeliveryAndReceivor: 'deliveryAndReceivor',
} as const;

export const CourseTypeEnum = {
  None: 'none',
  公开课: '公开课',
  继续教育: '继续教育',
  安全教育: '安全教育',
  政策法规: '政策法规',
  岗前培训: '岗前培训',
  两类学习人员: '两类学习人员',
  违章学习: '违章学习',
  警示教育: '警示教育',
  初培理论培训: '初培理论培训',
  安全例会: '安全例会',
  从业资格培训: '从业资格培训',
  事故案例学习: '事故案例学习',
} as const;

export const CreateChannel = {
  None: 'none',
  Platform: 'platform',
  APP: 'aPP',
  Web: 'web',
} as const;

export const CustomLogEnum = {
  BusinessIdentity: 'businessIdentity',
  RepeatedCar: 'repeatedCar',
} as const;

export const DataUploadStatusEnum = {
  None: 'none',
  Wait: 'wait',
  CheckError: 'checkError',
  Error: 'error',
  Ok: 'ok',
  ValidationFailed: 'validationFailed',
  NoSuccess: 'noSuccess',
} as const;

export const DataUploadType = {
  None: 'none',
  Test: 'test',
  Standard: 'standard',
  OnlineTest: 'onlineTest',
} as const;

export const DicTypeEnum = {
  None: 'none',
  CarNoType: 'carNoType',
  CarType: 'carType',
  CarNoColor: 'carNoColor',
  CarLength: 'carLength',
  GoodsTypeCode: 'goodsTypeCode',
  EnterpriseType: 'enterpriseType',
  DrivingLicenseType: 'drivingLicenseType',
  Bank: 'bank',
  CarEnergySourceType: 'carEnergySourceType',
  BusinessType: 'businessType',
  PaymentMeansCode: 'paymentMeansCode',
  TransportOrgType: 'transportOrgType',
  InsuranceOrgType: 'insuranceOrgType',
  ChineseInsuranceGoodsType: 'chineseInsuranceGoodsType',
  BaoyaInsuranceGoodsType: 'baoyaInsuranceGoodsType',
  LoadType: 'loadType',
  TransportType: 'transportType',
  PackType: 'packType',
  SiChuanInsuranceGoodsType: 'siChuanInsuranceGoodsType',
  HazardousChemicals: 'hazardousChemicals',
  Tax_Bank_HangXin: 'tax_Bank_HangXin',
  JobCategory: 'jobCategory',
} as const;

export const DriverBzOrIdCardAuditEnum = {
  BzAudit: 'bzAudit',
  IdCardAudit: 'idCardAudit',
} as const;

export const DriverCreateChannel = {
  None: 'none',
  Platform: 'platform',
  DriverAPP: 'driverAPP',
  EnterpriseAPP: 'enterpriseAPP',
  EnterpriseWeb: 'enterpriseWeb',
  WechatAdmin: 'wechatAdmin',
  WechatDriver: 'wechatDriver',
} as const;

export const DriverStatusEnum = {
  Free: 'free',
  Busy: 'busy',
  None: 'none',
} as const;

export const EmissionTypeEunm = {
  国Ⅰ: '国Ⅰ',
  国Ⅱ: '国Ⅱ',
  国Ⅲ: '国Ⅲ',
  国Ⅳ: '国Ⅳ',
  国Ⅴ: '国Ⅴ',
  国Ⅵ: '国Ⅵ',
} as const;

export const EnergyTypeEunm = {
  A: 'a',
  B: 'b',
  C: 'c',
  E: 'e',
  M: 'm',
  L: 'l',
  F: 'f',
  D: 'd',
  Y: 'y',
} as const;

export const EnterpriseAuthTypeEnum = {
  None: 'none',
  Shipper: 'shipper',
  Carrier: 'carrier',
  ShipperAndCarrier: 'shipperAndCarrier',
  ShipperInNaturalPerson: 'shipperInNaturalPerson',
  Business: 'business',
} as const;

export const EnterpriseStatus = {
  None: 'none',
  Enable: 'enable',
  Stop: 'stop',
} as const;

export const EnterpriseTypeEnum = {
  None: 'none',
  Platform: 'platform',
  Regulators: 'regulators',
  Agent: 'agent',
  Enterprise: 'enterprise',
} as const;

export const FeedBackEva = {
  None: 'none',
  Satisfied: 'satisfied',
  Satisfactory: 'satisfactory',
  Commonly: 'commonly',
  Dissatisfied: 'dissatisfied',
  VeryDissatisfied: 'veryDissatisfied',
} as const;

export const FeedBackFrom = {
  FromDriver: 'fromDriver',
  FromPlate: 'fromPlate',
  FromEnterprise: 'fromEnterprise',
} as const;

export const FeedBackSee = {
  None: 'none',
  NotSee: 'notSee',
  Seed: 'seed',
} as const;

export const FeedBackSpeed = {
  None: 'none',
  Submit: 'submit',
  UserReply: 'userReply',
  PlateReply: 'plateReply',
  NotReplay: 'notReplay',
} as const;

export const FeedBackStatus = {
  None: 'none',
  NotSolve: 'notSolve',
  Solved: 'solved',
} as const;

export const FileChannel = {
  Local: 'local',
  QiNiu: 'qiNiu',
  Ali: 'ali',
} as const;

export const HelpIsEnabled = {
  Prohibit: 'prohibit',
  Enable: 'enable',
  None: 'none',
} as const;

export const InformationFeeOperateTypeEnum = {
  None: 'none',
  Recharge: 'recharge',
  Charging: 'charging',
  Refund: 'refund',
} as const;

export const InformationFeeTypeEnum = {
  None: 'none',
  Proportion: 'proportion',
  One: 'one',
} as const;

export const LearnPlanStatusEnum = {
  None: 'none',
  未开始: '未开始',
  已完成: '已完成',
  进行中: '进行中',
  已过期: '已过期',
} as const;

export const LearnPlanTypeEnum = {
  None: 'none',
  安全计划: '安全计划',
  学习计划: '学习计划',
} as const;

export const NewSearchTypeEnum = {
  Title: 'title',
  OperateName: 'operateName',
} as const;

export const NewsStatusEnum = {
  Draft: 'draft',
  Push: 'push',
  Edited: 'edited',
} as const;

export const OilCardSearchType = {
  None: 'none',
  Branch: 'branch',
  Trucker: 'trucker',
  Truck: 'truck',
  Company: 'company',
  Noexisted: 'noexisted',
} as const;

export const OrderReceivStatusEnum = {
  OrderReceiving: 'orderReceiving',
  Resting: 'resting',
} as const;

export const PicViewTypeEnum = {
  None: 'none',
  View: 'view',
  Edit: 'edit',
} as const;

export const PushNewsTypeEnum = {
  Enterprise: 'enterprise',
  Driver: 'driver',
} as const;

export const QualificationTypeEnum = {
  Jyxdlhwys: 'jyxdlhwys',
  Dlwxhwys: 'dlwxhwys',
  Qt: 'qt',
  Wu: 'wu',
  None: 'none',
} as const;

export const RoleKindEnum = {
  None: 'none',
  IsEnterprise: 'isEnterprise',
  IsStaff: 'isStaff',
} as const;

export const RoleStatusEnum = {
  None: 'none',
  Enable: 'enable',
  Stop: 'stop',
} as const;

export const SealingEquipmentTypeEnum = {
  None: 'none',
  AutoTrellis: 'autoTrellis',
  ManualTrellis: 'manualTrellis',
  RainCloth: 'rainCloth',
} as const;

export const ShipAscriptionTypeEnum = {
  None: 'none',
  Enterprise: 'enterprise',
  Personal: 'personal',
} as const;

export const ShipCreateChannelEnum = {
  None: 'none',
  Platform: 'platform',
  DriverAPP: 'driverAPP',
  EnterpriseAPP: 'enterpriseAPP',
  EnterpriseWeb: 'enterpriseWeb',
  WechatAdmin: 'wechatAdmin',
  WechatDriver: 'wechatDriver',
} as const;

export const ShipOwnerAscriptionType = {
  None: 'none',
  Enterprise: 'enterprise',
  Anchored: 'anchored',
} as const;

export const ShipOwnerSearchTypeEnum = {
  None: 'none',
  LoginAccountName: 'loginAccountName',
  Name: 'name',
} as const;

export const ShipSearchTypeEnum = {
  None: 'none',
  ShipNumber: 'shipNumber',
  ShipName: 'shipName',
  AscriptionName: 'ascriptionName',
} as const;

export const ShipTypeEnum = {
  None: 'none',
  Distribution: 'distribution',
  OriginalTanker: 'originalTanker',
  DryBulkCarrier: 'dryBulkCarrier',
} as const;

export const StockFormTypeEnum = {
  None: 'none',
  Create: 'create',
  ChangeRoom: 'changeRoom',
  ChangeArea: 'changeArea',
} as const;

export const TaxUploadConfigArea = {
  None: 'none',
  Tianjin: 'tianjin',
  Ship56: 'ship56',
  Alct56: 'alct56',
  TdJiTuan: 'tdJiTuan',
  DaYou: 'daYou',
  HuoDaKu: 'huoDaKu',
  Wu: 'wu',
  LiaoningAisino: 'liaoningAisino',
  Ordos: 'ordos',
  WHJTTTax: 'wHJTTTax',
  Anhui: 'anhui',
  LianYunGang: 'lianYunGang',
  DongJiang: 'dongJiang',
} as const;

export const TeamDriverStateEnum = {
  None: 'none',
  Auditing: 'auditing',
  Audited: 'audited',
  AuditReject: 'auditReject',
  AuditRepulse: 'auditRepulse',
  Quiting: 'quiting',
} as const;

export const TerminalType = {
  None: 'none',
  Web: 'web',
  App: 'app',
  Weixin: 'weixin',
  Pad: 'pad',
  Iot: 'iot',
  MiniApp: 'miniApp',
} as const;

export const TerminalWxType = {
  Driver: 'driver',
  Enterprise: 'enterprise',
  MiniApp: 'miniApp',
  Wechat: 'wechat',
} as const;

export const UserType = {
  Tourist: 'tourist',
  Person: 'person',
  Driver: 'driver',
  Enterprise: 'enterprise',
} as const;

export const VehicleConditionEnum = {
  Free: 'free',
  Busy: 'busy',
  None: 'none',
} as const;

export const WaterGaugeTypeEnum = {
  MaGGauge: 'maGGauge',
  WuGGauge: 'wuGGauge',
  ZhongGGauge: 'zhongGGauge',
  CJSGauge: 'cJSGauge',
} as const;

export const ZJCheckStatusEunm = {
  None: 'none',
  Not: 'not',
  Yes: 'yes',
} as const;
