// Records that the client sends to the server and reads from its answers, and the enumerations in them.
// An answer may hold more fields than are listed; names are the server's, misspellings included.
import type * as Auth from './AuthEnums';
import type * as Bill from './BillEnums';

// ---------------------------------------------------------------- enumerations

type ValueOf<Enumeration> = Enumeration[keyof Enumeration];

export type AccountType = ValueOf<typeof Bill.AccountType>;
export type ActivityNodeEnum = ValueOf<typeof Bill.ActivityNodeEnum>;
export type AdvertisementNodeTypeEnum = ValueOf<typeof Auth.AdvertisementNodeTypeEnum>;
export type AggregationPayConsignmentStatusEnum = ValueOf<typeof Bill.AggregationPayConsignmentStatusEnum>;
export type AggregationPayTransactionStatusEnum = ValueOf<typeof Bill.AggregationPayTransactionStatusEnum>;
export type AgreementStatus = ValueOf<typeof Bill.AgreementStatus>;
export type AscriptionType = ValueOf<typeof Auth.AscriptionType>;
export type AssignMode = ValueOf<typeof Bill.AssignMode>;
export type AuditState = ValueOf<typeof Auth.AuditState>;
export type AxleTypeEunm = ValueOf<typeof Auth.AxleTypeEunm>;
export type BalanceTradeTypeEnum = ValueOf<typeof Bill.BalanceTradeTypeEnum>;
export type BalanceTypeEnum = ValueOf<typeof Bill.BalanceTypeEnum>;
export type BankType = ValueOf<typeof Bill.BankType>;
export type BillType = ValueOf<typeof Bill.BillType>;
export type CarAscriptionType = ValueOf<typeof Auth.CarAscriptionType>;
export type CarBzOrIdCardAuditEunm = ValueOf<typeof Auth.CarBzOrIdCardAuditEunm>;
export type CarCreateChannel = ValueOf<typeof Auth.CarCreateChannel>;
export type CarEvaluateTypeEnum = ValueOf<typeof Bill.CarEvaluateTypeEnum>;
export type CardTypeEnum = ValueOf<typeof Bill.CardTypeEnum>;
export type CertificateTypeEnum = ValueOf<typeof Auth.CertificateTypeEnum>;
export type ChangeAuditEnum = ValueOf<typeof Auth.ChangeAuditEnum>;
export type ChannelMode = ValueOf<typeof Bill.ChannelMode>;
export type CockpitTypeEnum = ValueOf<typeof Auth.CockpitTypeEnum>;
export type CustomLogEnum = ValueOf<typeof Auth.CustomLogEnum>;
export type DataPayChannelEnum = ValueOf<typeof Bill.DataPayChannelEnum>;
export type DataPayStatusEnum = ValueOf<typeof Bill.DataPayStatusEnum>;
export type DataPayTypeEnum = ValueOf<typeof Bill.DataPayTypeEnum>;
export type DataUploadType = ValueOf<typeof Auth.DataUploadType>;
export type DriverBzOrIdCardAuditEnum = ValueOf<typeof Auth.DriverBzOrIdCardAuditEnum>;
export type DriverCreateChannel = ValueOf<typeof Auth.DriverCreateChannel>;
export type DriverScrambleStatus = ValueOf<typeof Bill.DriverScrambleStatus>;
export type FindGoodsOrderTypeEnum = ValueOf<typeof Bill.FindGoodsOrderTypeEnum>;
export type IsOnlyShowOrderEnum = ValueOf<typeof Bill.IsOnlyShowOrderEnum>;
export type ScrambleHistoryStatusEnum = ValueOf<typeof Bill.ScrambleHistoryStatusEnum>;
export type EPayCenterViewNode = ValueOf<typeof Bill.EPayCenterViewNode>;
export type ETransactionStatus = ValueOf<typeof Bill.ETransactionStatus>;
export type EViewType = ValueOf<typeof Bill.EViewType>;
export type EWalletChannel = ValueOf<typeof Bill.EWalletChannel>;
export type EmissionTypeEunm = ValueOf<typeof Auth.EmissionTypeEunm>;
export type EvaluateDirectionEnum = ValueOf<typeof Bill.EvaluateDirectionEnum>;
export type EvaluateStatusEnum = ValueOf<typeof Bill.EvaluateStatusEnum>;
export type EvaluationStatusForDriver = ValueOf<typeof Bill.EvaluationStatusForDriver>;
export type ExceptionTypeEnum = ValueOf<typeof Bill.ExceptionTypeEnum>;
export type ExecResultEnum = ValueOf<typeof Bill.ExecResultEnum>;
export type FeedBackEva = ValueOf<typeof Auth.FeedBackEva>;
export type FeedBackFrom = ValueOf<typeof Auth.FeedBackFrom>;
export type FeedBackSee = ValueOf<typeof Auth.FeedBackSee>;
export type FeedBackSpeed = ValueOf<typeof Auth.FeedBackSpeed>;
export type FeedBackStatus = ValueOf<typeof Auth.FeedBackStatus>;
export type FileChannel = ValueOf<typeof Auth.FileChannel>;
export type GoodsUnitTypeEnum = ValueOf<typeof Bill.GoodsUnitTypeEnum>;
export type HandleStatusEnum = ValueOf<typeof Bill.HandleStatusEnum>;
export type HelpCenterEnum = ValueOf<typeof Bill.HelpCenterEnum>;
export type IntegralOrderStatusEnum = ValueOf<typeof Bill.IntegralOrderStatusEnum>;
export type LineTypeEnum = ValueOf<typeof Bill.LineTypeEnum>;
export type LoadAditEnum = ValueOf<typeof Bill.LoadAditEnum>;
export type MessageTypeEnum = ValueOf<typeof Bill.MessageTypeEnum>;
export type NoticeOrderTypeEnum = ValueOf<typeof Bill.NoticeOrderTypeEnum>;
export type OrderReceivStatusEnum = ValueOf<typeof Auth.OrderReceivStatusEnum>;
export type OrvikScope = ValueOf<typeof Bill.OrvikScope>;
export type PayChannel = ValueOf<typeof Bill.PayChannel>;
export type PayStatusEnum = ValueOf<typeof Bill.PayStatusEnum>;
export type PayWayType = ValueOf<typeof Bill.PayWayType>;
export type PubCardTypeEnum = ValueOf<typeof Bill.PubCardTypeEnum>;
export type QualificationTypeEnum = ValueOf<typeof Auth.QualificationTypeEnum>;
export type ReceiptStatusEnum = ValueOf<typeof Bill.ReceiptStatusEnum>;
export type ScoreAddEnum = ValueOf<typeof Bill.ScoreAddEnum>;
export type ScrambleClassEnum = ValueOf<typeof Bill.ScrambleClassEnum>;
export type ScrambleTypeEnum = ValueOf<typeof Bill.ScrambleTypeEnum>;
export type SealingEquipmentTypeEnum = ValueOf<typeof Auth.SealingEquipmentTypeEnum>;
export type SettlAccontStatusEnum = ValueOf<typeof Bill.SettlAccontStatusEnum>;
export type Sex = ValueOf<typeof Bill.Sex>;
export type ShipCreateChannelEnum = ValueOf<typeof Auth.ShipCreateChannelEnum>;
export type ShipOwnerAscriptionType = ValueOf<typeof Auth.ShipOwnerAscriptionType>;
export type ShipTypeEnum = ValueOf<typeof Auth.ShipTypeEnum>;
export type SourceOrderPattern = ValueOf<typeof Bill.SourceOrderPattern>;
export type TaxUploadConfigArea = ValueOf<typeof Auth.TaxUploadConfigArea>;
export type TeamDriverStateEnum = ValueOf<typeof Auth.TeamDriverStateEnum>;
export type TerminalType = ValueOf<typeof Auth.TerminalType>;
export type TerminalWxType = ValueOf<typeof Auth.TerminalWxType>;
export type TransportStatusForDriver = ValueOf<typeof Bill.TransportStatusForDriver>;
export type VehiclesType = ValueOf<typeof Bill.VehiclesType>;
export type VehiclesTypeOpenRange = ValueOf<typeof Bill.VehiclesTypeOpenRange>;
export type ViaConsignmentStatusEnum = ValueOf<typeof Bill.ViaConsignmentStatusEnum>;
export type ViaLoadTypeEnum = ValueOf<typeof Bill.ViaLoadTypeEnum>;

// ---------------------------------------------------------------- general

/** A number, or its decimal text. */
export type Num = number | string;
/** The client only hands it back to the server. */
export type Id = string | number;
/** Only whether it is truthy counts. */
export type Truthy = unknown;

export interface ApiResponse<T> {
  success: boolean;
  result: T | null;
  error?: { message: string; validationErrors?: ValidationError[] } | null;
}
export interface ValidationError {
  memberNames: string[];
  errorMessage: string;
}
/** Some lists leave the total out or send 0. */
export interface PagedResult<T> {
  totalCount?: number;
  items?: T[];
}

/** Display texts beside a record's fields; a non-empty one wins over the field when a form is filled. */
export type DisplayTwins<T> = { [K in keyof T & string as `${K}_Str` | `${K}Show`]?: string };

export interface CustomAttachment {
  name: string;
  friendlyName: string;
  fileName: string;
  /** File id. */
  values: string;
}

// ---------------------------------------------------------------- login and account

export interface LoginRequest {
  terminalName: string;
  mobileNo: string;
  scope: OrvikScope;
  terminal: TerminalType;
  isDriver: '1';
  smsCode?: string;
  /** Enciphered, like every login password in this file. */
  password?: string;
}
export interface LoginReply {
  tokenValue: string;
}
export interface PasswordExpiry {
  passwordIsExpire?: boolean;
}
export type ShopType = 'NONE' | 'OldMall' | 'IntegralMall';
export interface WxOpenIdReply {
  haveUser: boolean;
  openId: string;
}
/** Without `accountName`, `scope` and `code`: signs in an account already bound. With them: binds a phone. */
export interface WxLoginRequest {
  openId: string;
  accountName?: string;
  scope?: OrvikScope;
  terminalWxType: TerminalWxType;
  terminal: TerminalType;
  isDriver: '1';
  code?: string;
}
export interface FindPwdInput {
  accountName: string;
  smsCode: string;
  newPassword: string;
  scope: OrvikScope;
  isDriver: '1';
}
export interface UpdateAccountPwdInput {
  oldPassword: string;
  newPassword: string;
  isDriver: '1';
}
export interface RegisterAccountInput {
  accountName: string;
  smsCode: string;
  password: string;
  scope: OrvikScope;
  isDriver: '1';
  /** Promoter code, or empty. */
  code: string;
  shareDriverMobileNo?: string;
}
export interface UpdateAccountHeadPictureInput {
  id: string;
  headPicture: string;
}
export interface UserInfo {
  accountName: string;
  accountId?: string;
  loginId: string;
  accountType?: AccountType;
  headPicture: string;
  isDriverTeam: boolean;
  orgName: string;
  orgCode: string;
  personName: string;
  personID?: string;
  shipOwnerState: AuditState;
  orderReceivStatus?: OrderReceivStatusEnum;
  score: Num;
  driverAppOpenId: string;
}
export interface SmsSendResult {
  /** 0 sent, 1 too often, 2 day's limit reached. */
  code: number;
}
export interface PromoterInfo {
  name: string;
  telPhone: string;
}

// ---------------------------------------------------------------- files, areas, logs, learning

export interface AreaTreeNode {
  id: string;
  name: string;
  /** Six-digit division code. */
  code?: string;
  pyCode?: string;
  childrens?: AreaTreeNode[];
}
export interface CustomLogInput {
  customLogType: CustomLogEnum;
  businessKey: string;
  /** JSON text. */
  jsonData: string;
}
export interface FileInfoReply {
  fileChannel: FileChannel;
}
export interface AttachmentSuffix {
  id: string;
  name: string;
  suffix: string;
}
export interface RealNameUrlReply {
  /** 1: the page may be opened. */
  status: number;
  url: string;
  msg: string;
}
export interface LearnRecord {
  id: Id;
  courseName: string;
  coverUrl: string;
  videoUrl: string;
  /** Seconds watched. */
  duration?: number;
}
export interface DriverLearnRecordInput {
  id: Id;
  duration: number;
}

// ---------------------------------------------------------------- configuration and settings

export interface AdvertisementGroup {
  advertisementNode: AdvertisementNodeTypeEnum;
  imgList?: AdvertisementImage[];
}
export interface AdvertisementImage {
  imgId: string;
  imgPaht: string;
}
export interface AgentConfig {
  /** "true" when the real-name check applies. */
  t_BlockReceipt: string;
  taxUploadConfigArea: TaxUploadConfigArea;
  t_MemberID: string;
  t_LoingKey: string;
  t_LoginSecret: string;
  t_BaseUrl: string;
}
export interface TaxUploadInfo {
  t_MemberID: string;
  t_LoingKey: string;
  t_LoginSecret: string;
  t_BaseUrl: string;
  app_LoingKey: string;
  app_LoginSecret: string;
}
export interface SysConfigReply {
  SysConfigObj: SysConfigObj;
  /** "0" password, "1" password and SMS code, "2" SMS code, else either. */
  LoginValidType: string;
}
export interface SysConfigObj {
  clientID: string;
  isOpenDriverTeamChange: boolean;
  isOpenCreditRating: boolean;
  isOpenOilCard: boolean;
  isOpenWallet: boolean;
  /** Web base URL. */
  serviceURL: string;
  /** API base URL. */
  apiServiceURL: string;
  sysVersion: string;
}
export interface AppInfoReply {
  app?: AppInfo;
  reg?: Record<string, { regex: string; message: string }>;
}
export interface AppInfo {
  companyEmail?: string;
  companyAddress?: string;
  serivceTel?: string;
  rescueTel?: string;
  weixin?: string;
  isHasShop?: boolean;
  copyright?: string;
  recordNumber?: string;
}
export interface SettingItem {
  key: string;
  value: string;
}
export interface SettingList {
  items?: SettingItem[];
}
export interface FormatSetting {
  /** Pattern texts by name. */
  rule?: Record<string, string>;
  /** `value` is the number of decimals, "0" to "5". */
  formatList?: SettingItem[];
}
export interface AuthFieldSetting {
  id: string;
  name: string;
  friendlyName: string;
  groupName: string;
  isRequired: boolean;
  defaultIsRequired: boolean;
  isAllowCustomize: boolean;
  canCheck: boolean;
  defaultCheckRule: string | null;
  defaultCheckMessage: string | null;
  checkRule: string | null;
  checkMessage: string | null;
  sort: number;
  maxLength: number;
}
export interface AuthFieldSettingSubgroup {
  groupName: string;
  fields: AuthFieldSetting[];
  inLine: boolean;
  span: number;
}
export interface AuthFieldSettingGroup {
  name: string;
  items: AuthFieldSettingSubgroup[];
  itemsCustom?: AuthFieldSettingSubgroup[];
}
export interface DictionaryItem {
  id: string;
  name: string;
  alias?: string;
}
export interface PlateType extends DictionaryItem {
  code?: string;
  isDefault?: boolean;
}
export interface PlateColour extends DictionaryItem {
  carNoTypeList: PlateType[];
}
export interface CarDictionaries {
  energyList: DictionaryItem[];
  colorList: PlateColour[];
}

// ---------------------------------------------------------------- text recognition

export interface IdCardOcr {
  data?: {
    name?: string;
    id?: string;
    address?: string;
    valid_from?: string;
    valid_to?: string;
  };
}
export interface DriverLicenseOcr {
  name?: string;
  classType?: string;
  issuing_authority?: string;
  issue_date?: string;
  valid_from?: string;
  valid_to?: string;
}
export interface DriverLicenseSecondOcr {
  fileNumber?: string;
}
export interface DrivingLicenseOcr {
  number?: string;
  name?: string;
  use_character?: string;
  issuing_authority?: string;
  register_date?: string;
  issue_date?: string;
  vin?: string;
  engine_no?: string;
  model?: string;
  vehicle_type?: string;
}
/** Masses in tonnes, lengths in metres. */
export interface DrivingLicenseSecondFrontOcr {
  fileNumber?: string;
  carryCapacity?: Num;
  approvedLoadCapacity?: Num;
  carLength?: Num;
  carWidth?: Num;
  carHeight?: Num;
  totalMass?: Num;
  curbWeight?: Num;
  tractionCapacity?: Num;
  fuelType?: string;
  checkRecordDate?: string;
}
export interface DrivingLicenseSecondBackOcr {
  checkRecordDate?: string;
}
export interface RoadTransportCertificateOcr {
  transportationlicenseNo?: string;
  licenseNumber?: string;
  houserName?: string;
  address?: string;
  endTime?: string;
  vehicleColor?: string;
}
export interface QualificationOcr {
  endTime?: string;
}
export interface BankCardOcr {
  card_number?: string;
  bank_name?: string;
}
export interface VatInvoiceOcr {
  subtotal_amount?: Num;
  subtotal_tax?: Num;
}
export interface ReceiptOcr {
  receiptNumber?: string;
}

// ---------------------------------------------------------------- feedback, announcements, messages

export interface AddFeedBackInfoInput {
  contents: string;
  /** Empty for a new feedback. */
  feedBackID: Id;
  feedBackFrom: FeedBackFrom;
  picID: string[];
}
export interface UpdateFeedBackSeeStatusInput {
  feedBackID: Id;
  feedBackStatus: FeedBackStatus;
  feedBackSee: FeedBackSee;
}
export interface AddEvaFeedBackInput {
  feedBackID: Id;
  feedBackEva: FeedBackEva;
}
export interface FeedBackListItem {
  feedBackID: Id;
  contents: string;
  operTime: string;
  feedBackStatus: FeedBackStatus;
  feedBackStatus_Text: string;
  feedBackSpeed: FeedBackSpeed;
  feedBackSpeed_Text: string;
}
export interface FeedBackDetailItem {
  datetime_str: string;
  feedBackFrom: FeedBackFrom;
  contetns: string;
  picID?: string[];
}
export interface AnnouncementListItem {
  id: Id;
  title: string;
  content: string;
  pushTime: string;
  topUp: boolean;
}
export interface AnnouncementDetail {
  title: string;
  pushTime: string;
  /** HTML. */
  content?: string;
  /** File ids. */
  attachmentInfos?: string[];
}
export interface MessageListItem {
  id: Id;
  title: string;
  content: string;
  isRead: boolean;
  creationTime: string;
  topUp: boolean;
  fromBillType: BillType;
  status: TransportStatusForDriver;
  billCode: string;
  orderId: string;
  /** JSON text, may be empty; `CarrierName` in it names the sender. */
  contentParams?: string;
}

// ---------------------------------------------------------------- goods and waybills

export interface ViaPoint {
  transportViaId: string;
  name: string;
  address: string;
}
export interface OrderPayOption {
  optionsId: string;
  optionsName: string;
  optionsPrice: Num;
}
/** What a published order and a waybill have in common. Any field may be missing. */
export interface GoodsRecord {
  billCode?: string;
  scrambleClass?: ScrambleClassEnum;
  isPrePay?: boolean;
  orderPattern?: SourceOrderPattern;
  orderDate?: string;
  projectName?: string;
  comment?: string;
  status_Text?: string;
  receiptStatus?: ReceiptStatusEnum;
  payStatus_Text?: string;

  goods?: string;
  goodsName?: string;
  goodsPrice?: Num;
  qty?: Num;
  planQty?: Num;
  scrambleCarQty?: Num;
  unitType?: GoodsUnitTypeEnum;
  publishUnitType?: GoodsUnitTypeEnum;
  publishUnitType_Text?: string;
  biddingUnitType?: GoodsUnitTypeEnum;
  unitName?: string;
  /** Tonnes per unit. */
  proportion?: Num;

  price?: string;
  unitPrice?: Num;
  priceUnit_txt?: string;
  isTransportPriceShow?: boolean;
  payWay?: PayWayType;
  payWay_Text?: string;
  taxRate?: Num;
  platFormProfits?: Num;
  isShowOilPrice?: boolean;
  carOilPrice?: Num;

  deliveryName?: string;
  deliveryAddress?: string;
  deliveryTel?: string;
  deliveryMobileNo?: string;
  deliveryDistance?: Num;
  deliveryTime?: string;
  deliveryLongitude?: Num;
  deliveryLatitude?: Num;
  receivingName?: string;
  receivingAddress?: string;
  receivingTel?: string;
  receivingMobileNo?: string;
  receivingDistance?: Num;
  receivingTime?: string;
  receivingLongitude?: Num;
  receivingLatitude?: Num;
  transprotViaList?: ViaPoint[];
  sourceOrderViaList?: ViaPoint[];
  transitDay?: Num;
  distanceType_Text?: string;

  isShipperDirected?: boolean;
  shipperId?: string;
  shipperName?: string;
  shipperTel?: string;
  shipperContacts?: string;
  sourceOrderCode?: string;
  carrierName?: string;
  carrierContacts?: string;
  carrierContact?: string;
  carrierTel?: string;
  carrierOrderCode?: string;
  pubScrambleTel?: string;

  /** Allowed vehicle types, joined by commas. */
  carTypeName?: string;
  carLength?: Num;
  emissionTypeNameStr?: string;
  axisNumber?: Num;
  capacity?: Num;
  carAge?: Num;
  driveAge?: Num;

  cargoDamageType_Text?: string;
  cargoDamageVerifyType_Text?: string;
  lossRate?: Num;
  lossUnit_Text?: string;
  riseWeightVerifyType_Text?: string;
  riseWeight?: Num;
  riseWeightUnit_Text?: string;
  moreVerifyType_Text?: string;
  moreCompensation?: Num;
  moreCompensationMultiple?: Num;

  orderPaymentIsOpen?: boolean;
  orderPaymentName?: string;
  aggregationPayStatus_Text?: string;
}

/** A published order: item of the find-goods and history lists, and the answer of its detail. */
export interface ScrambleOrder extends GoodsRecord {
  id: string;
  /** The carrier order's id. */
  billId?: string;
  assignMode?: AssignMode;
  isOnlyShowOrder?: boolean;
  scrambleType?: ScrambleTypeEnum;
  vehiclesType?: VehiclesType;
  lineInfoId?: string;
  autoStartTime?: string;
  autoEndTime?: string;
  scrambleLowestPrice?: string;
  scrambleHighestPrice?: string;
  scrambleLowestQty?: string;
  scrambleHighestQty?: string;
  orderPayOptions?: OrderPayOption[];
  orderPaymentMemo?: string;
  /** From here on: the driver's own bid. */
  driverScrambleStatus?: DriverScrambleStatus;
  driverScrambleStatus_Str?: string;
  driverPrice?: Num;
  driverQty?: Num;
  driverTime?: string;
  driverCarId?: string;
  driverPlateNumber?: string;
  carType?: string;
  driverCarryCapacity?: Num;
  driverTrailerCarId?: string;
  driverTrailerPlateNumber?: string;
  actionReason?: string;
  actionReasonMemo?: string;
  telMinutes?: Num;
  telStartTime?: string;
}

export interface SafetyCheck {
  carEvaluateType: CarEvaluateTypeEnum;
  inspectTime: string;
  inspectName: string;
  /** `status` true: normal. */
  evaluateInfo: { name: string; status: boolean }[];
  /** File ids. */
  imgIds: string[];
  remark: string;
}
/** A waybill: item of the driver's waybill lists, and the answer of its detail. */
export interface ConsignmentDetail extends GoodsRecord {
  id: string;
  shipmentCode?: string;
  carrierOrderId?: string;
  carrierAssignMode?: AssignMode;
  /** The carrier has grabbed it, not the driver. */
  isCarrierScramble?: boolean;
  sourceOrderPattern?: SourceOrderPattern;
  belong?: string;
  submiExpenseId?: string;
  pickUpQrCode?: string;

  status?: TransportStatusForDriver;
  statusTime?: string;
  statusContent?: string;
  lastPayTime_Text?: string;
  arrivedTime?: string;
  loadAditStatus?: LoadAditEnum;
  allowReAcceptance?: boolean;
  signResult?: ExecResultEnum;
  evaluationStatus?: EvaluationStatusForDriver;
  acceptLineUpNum?: number;
  lineUpNum?: number;
  carEvaluateDetail?: SafetyCheck[];

  currentViaStatus?: ViaConsignmentStatusEnum;
  currentLoadType?: ViaLoadTypeEnum;
  currentViaId?: string;
  currentTransportViaId?: string;

  driverId?: string;
  vehiclesType?: VehiclesTypeOpenRange;
  vehicleId?: string;
  plateNumber?: string;
  /** Read by the owner-statement check alone; elsewhere the plate is `plateNumber`. */
  carNo?: string;
  trailerPlateNumber?: string;

  loadingAmount?: Num;
  showLoadingAmount?: Num;
  showAcceptanceAmount?: Num;

  aggregationPay_Id?: string;
  aggregationPayStatus?: AggregationPayConsignmentStatusEnum;
  carrierOrderPaymentSetName?: string;
  carrierOrderPaymentSetPrice?: Num;

  /** Trajectory entity, and the ids of its service and terminal. */
  trackKey?: string;
  trackID?: Num;
  tid?: Num;

  uploadDeliveryDistrictCode?: string;
  uploadFullDeliveryAddress?: string;
  uploadDeliveryLongitude?: Num;
  uploadDeliveryLatitude?: Num;
  uploadReceivingDistrictCode?: string;
  uploadFullReceivingAddress?: string;
  uploadReceivingLongitude?: Num;
  uploadReceivingLatitude?: Num;
}

// ---------------------------------------------------------------- grabbing

export interface DriverSubmitScrambleInput {
  scrambleId: string;
  carId?: string;
  plateNumber?: string;
  vehiclesType: VehiclesTypeOpenRange;
  shipName?: string;
  qty: Num;
  carType?: string;
  registrationDate?: string;
  channel: ChannelMode;
  trailerCarId?: string;
  trailerPlateNumber?: string;
  isTeamerScramble: boolean;
  teamerSubDriverId?: string;
  driverTeamId?: string;
  driverTeamName?: string;
  driverTeamTel?: string;
  randomGuid: string;
  carLength?: Num;
  carrierOrderPaymentSetId?: string;
  openId?: string;
  subAppid?: string;
  longitude?: number;
  latitude?: number;
}
export interface DriverSearchScrambleInput {
  randomGuid: string;
  scrambleId: string;
  carId?: string;
}
export interface DriverSearchScrambleResult {
  isSuccess: boolean;
}
export interface DriverScrambleInput {
  scrambleInfoId: string;
  driverId: string;
  driverName: string;
  driverMobileNo: string;
  carId?: string;
  plateNumber?: string;
  carType?: string;
  carryCapacity?: Num;
  comment: string;
  qty?: Num;
  trailerCarId?: string;
  trailerPlateNumber?: string;
  driverPrice: number | null;
  carLength?: Num;
  telStartTime?: string;
  telEndTime?: string;
  isTeamerScramble: boolean;
  driverTeamId?: string;
  driverTeamName?: string;
  driverTeamTel?: string;
}
export interface ScrambleRank {
  rank: Num;
  driverPrice: Num;
  priceUnit_txt: string;
  driverQty: Num;
  unitName: string;
  publishUnitType: GoodsUnitTypeEnum;
  publishUnitType_Text: string;
}
export interface ScrambleNotice {
  /** 0: made since the order was last opened. */
  reOpenHistory?: number;
  scrambleClass: ScrambleClassEnum;
  driverName: string;
  driverQty: Num;
  unitName: string;
  publishUnitType: GoodsUnitTypeEnum;
  publishUnitType_Text: string;
  driverPrice: Num;
  priceUnit_txt: string;
  driverScrambleStatus_Str: string;
  driverMobileNo: string;
  driverPlateNumber: string;
  driverTrailerPlateNumber: string;
  carType: string;
  driverCapacity: Num;
  agentCarrierId: string;
  carrierName: string;
  actionReason: string;
  actionReasonMemo: string;
  driverCreationTime: string;
  driverCarLength: Num;
  driverYear: Num;
  telMinutes: Num;
  telStartTime: string;
}
export interface ScrambleAnnouncement {
  billCode: string;
  actionTime: string;
  agentCarrierName: string;
  driverName: string;
  driverPrice: Num;
  unitName: string;
  plateNumber: string;
  trailerPlateNumber: string;
  driverMobileNo: string;
  deliveryTime: string;
}
export interface CarrierLinePriceInput {
  carrierOrderId: string;
}
export interface CarrierLinePrice {
  lineType: LineTypeEnum;
  loadingQty?: Num;
}

// ---------------------------------------------------------------- waybill: accepting, nodes, reports

export interface AcceptConsignmentInput {
  billId: string;
  longitude?: number;
  latitude?: number;
  channel: ChannelMode;
}
export interface DisallowConsignmentInput {
  billId: string;
  refusedCause: string;
}
export interface CancelConsignmentInput {
  refusedCause: string;
  billId: string;
  longitude?: number;
  latitude?: number;
  channel: ChannelMode;
}
export interface ChangeDriverInput {
  consignmentId: string;
  driverId: string;
  driverName: string;
  driverMobileNo: string;
  carId?: string;
  plateNumber?: string;
  trailerCarId?: string;
  trailerPlateNumber?: string;
}
/** In the node records `attachs` holds file ids joined by commas, and `unitAmount` is 1 for goods in cubic metres. */
export interface ArriveRecordInput {
  consignmentId: string;
  attachs: string;
  longitude?: number;
  latitude?: number;
  address: string;
  districtCode: string;
}
export interface LoadRecordInput {
  consignmentId: string;
  tonNumber: number;
  unitAmount: string | 1;
  attachs: string;
  remark: string;
  driverDeliveryTime: string;
  isSafetyNotice: boolean;
  longitude?: number;
  latitude?: number;
  address?: string;
  districtCode?: string;
}
export interface ModifyLoadRecordInput extends LoadRecordInput {
  id: string;
}
export interface AcceptanceRecordInput {
  consignmentId: string;
  tonNumber: number;
  unitAmount: string | 1;
  acceptanceCode: string;
  attachs: string;
  longitude?: number;
  latitude?: number;
  address: string;
  districtCode: string;
  remark: string;
}
export interface ViaArrivedInput {
  viaId: string;
  consignmentId: string;
  loadType: ViaLoadTypeEnum;
  longitude?: number;
  latitude?: number;
}
export interface ViaLoadInput {
  transportViaId: string;
  tonNumber: number;
  unitAmount: string | 1;
  attachs: string;
  remark: string;
  longitude?: number;
  latitude?: number;
  districtCode: string;
}
export interface TransportNodeRecord {
  node: string;
  transportTime: string;
  tonNumber: number;
  unitAmount: Num;
  attachs: string;
  comment: string;
  serialNumber?: unknown;
  remark: string;
}
export type TransportNode = Partial<TransportNodeRecord>;
export interface UpdateAcceptanceInput {
  consignmentId: string;
  acceptanceCode: string;
  longitude?: number;
  latitude?: number;
  transportList: TransportNodeRecord[];
  driverDeliveryTime: string;
}
export interface LoadNodeRecord {
  id: string;
  unitAmount: Num;
  remark: string;
  driverDeliveryTime: string;
  attachs: string;
}
export interface ReceiptDetail {
  acceptanceCode: string;
  showAcceptanceAmount: Num;
  showLoadingAmount: Num;
  driverDeliveryTime: string;
  refusedReason: string;
  shipperRemark: string;
  carrierRemark: string;
}
export interface ConsignmentProgress {
  /** The current node first. */
  items: ConsignmentProgressItem[];
  driverDeliveryTime?: string;
}
export interface ConsignmentProgressItem {
  nodeName: string;
  nodeTime: string;
  describe: string;
  attachs: string;
  refuseReason?: string;
  remark: string;
}
export interface AddExceptionInput {
  consignmentId: string;
  exceptionType: ExceptionTypeEnum | '';
  exceptionContent: string;
  attachs: string;
}
export interface ExceptionReport {
  exceptionTime?: string;
  replyTime?: string;
  exceptionReply?: string;
  exceptionType_Text?: string;
  exceptionContent?: string;
  attachs?: string;
}
export interface ProcessSettings {
  items: ProcessSetting[];
}
export interface ProcessSetting {
  currentStatus: string;
  targetStatus: string;
  /** 1 photos required, 3 no sheet for the arrival nodes, else optional. */
  requirePic?: number;
  /** Fewest and most photos, joined by a comma. */
  picMaxNum: string;
}
/** 1 required, 3 no photo, else optional. */
export interface PoundPicSetting {
  requireGoingLoadPoundPic?: number;
  requireLoadPoundPic?: number;
  requireUnLoadPoundPic?: number;
  requireArrivedPoundPic?: number;
}
export interface PoundRoomSetting {
  poundRoomSet: string;
}
export interface PoundRoomRecord {
  /** Empty: no record. */
  carno: string;
  netwetght: Num;
  paperimage: string;
}
export interface ShipperSetting {
  value: string;
}
export interface EvaluateSettingItem {
  name: string;
  ico: string;
}
export interface TrackMapConfig {
  webKey: string;
}
export interface OrderPaymentOptions {
  orderPaymentName: string;
  aggregationPayStatus_Text: string;
  orderPayOptions: OrderPayOption[];
  orderPaymentMemo: string;
}
export interface TransportFee {
  name: string;
  fee: Num;
}
/** A number left empty on the form travels as null. */
export interface SubmitExpenseInput {
  submitExpenseId: string;
  consignmentIdList: string[];
  attachs: string;
  taxRate: number | null;
  taxMoney: number | null;
  money: number | null;
}
export interface EnterpriseReporting {
  isOpenTrackReport: boolean;
  enterpriseCode?: string;
  androidSafetyCode?: string;
  iosSafetyCode?: string;
  dataUploadType: DataUploadType;
}

// ---------------------------------------------------------------- agreements

export interface AgreementUrl {
  url?: string;
}
export interface FundCollectionAgreementConfig {
  type: HelpCenterEnum;
  title?: string;
  requiredImg?: boolean;
}
export interface SysCodeInput {
  sysCode: string;
}
export interface SignAgreementAgainResult {
  /** 0: signed again. */
  code: number;
  message: string;
}
export interface BeginSignAgreementAgainResult {
  needSign: boolean;
}
export interface Carrier2DriverAgreementConfig {
  isFake: boolean;
  helpCenter_Carrier2DriverAgreement_IsEnable: boolean;
  agreementTemplate_IsEnable: boolean;
}
export interface AgreementPreview {
  isFake: boolean;
  /** The PDF in Base64. */
  fileBase64Str: string;
}
export interface AgreementFiles {
  urls?: string[];
}
export interface HasAgreementResult {
  hasAgreement: boolean;
  message?: string;
}
export interface HasDriverAgreementResult {
  status: boolean;
  msg: string;
}

// ---------------------------------------------------------------- evaluations and complaints

export interface EvaluateCriterionItem {
  evaluateConfig: { id?: number; name: string };
}
export interface AddEvaluateInfoInput {
  consignmentId: string;
  evaluateDirection: EvaluateDirectionEnum;
  evaluateStatus: EvaluateStatusEnum;
  otherOpinions: string;
  scores: { evaluateConfigId: number; score: number }[];
}
export interface UpdateEvaluateInfoInput {
  evaluateId: Id;
  cotent: string;
}
export interface UpdateEvaluateSatisfactionInput {
  evaluateId: Id;
  /** 20 a star. */
  satisfaction: number;
}
export interface AddDriverComplaintInput {
  consignmentId: string;
  otherOpinions: string;
  evaluateDirection: EvaluateDirectionEnum;
}
export interface EvaluateDetailOutPut {
  id?: Id;
  evaluateStatus: EvaluateStatusEnum;
  handleStatus: HandleStatusEnum;
  handleResult_Text?: string;
  examineReason: string;
  statement?: string;
  otherOpinions: string;
  sumEvaluateScore: number;
  listEvaluateConfigOutPut: EvaluateConfigOutPut[];
  listEvaluateConsignmentDetail: { title?: string }[];
}
export interface EvaluateConfigOutPut {
  name: string;
  summary: string;
  /** 0 to 5, or 0 to 100 in the direction "toPlatform". */
  score?: number;
  evaluateDirection: EvaluateDirectionEnum;
}
export interface ConsignmentEvaluateItem extends GoodsRecord {
  id: string;
  consignmentId: string;
  evaluateinfoId?: Id;
  statement?: string;
  handleStatus: HandleStatusEnum;
  statusTime?: string;
  settlePrice?: Num;
  settlePriceType_Text?: string;
}

// ---------------------------------------------------------------- settlements and payments

export interface PayerAccountItem {
  payerId: string;
  payerName: string;
}
export interface SettleTotals {
  totalMoney: Num;
  consignmentCount: number;
}
export interface SettleAccountItem {
  jsId: string;
  consignmentCount: number;
  isAdjustment: boolean;
  settleAccountNo: string;
  settleMoney: Num;
  payStatus: PayStatusEnum;
  settlAccontStatus: SettlAccontStatusEnum;
  payWay_Text: string;
  payWayName: string;
  payDate: string;
}
export interface ReceiveMoneyItem {
  consignmentCode: string;
  goodsName: string;
  provideCompanyName: string;
  receivingCompanyName: string;
  receiptTime: string;
  mileage: Num;
  calculateFeeType: BalanceTypeEnum;
  planQty: Num;
  planQty_UnitType_Text: string;
  truck_NetWeight: Num;
  truck_NetWeightUnit_Text: string;
  sign_NetWeight: Num;
  sign_NetWeightUnit_Text: string;
  transportPrice: Num;
  transportPriceType_Text: string;
  isTransportPriceShow: boolean;
  realFee: Num;
  alreadyPayMoney: Num;
  nonPayMoney: Num;
  currentPayMoney: Num;
  beforAdjustmentMoney: Num;
  payStatus: PayStatusEnum;
  settlAccontStatus: SettlAccontStatusEnum;
  payWayName: string;
  payWay_Text: string;
  isAdjustment?: boolean;
  adjustmentRemark?: string;
  driverName?: string;
  plateNumber?: string;
}
export interface DriverAppFee {
  realFee: Num;
  nonPayMoney: Num;
  alreadyPayMoney: Num;
  adjustmentRemark: string;
}
export interface DriverAppFeeItem {
  settleAccountNo: string;
  settleMoney: Num;
  payWayName: string;
  CreateTime: string;
}
export interface AggregationPayState {
  transactionStatus: AggregationPayTransactionStatusEnum;
  transactionStatusDescription: string;
}
export interface PayVoucher {
  transactionAmt: Num;
  orderPaymentName: string;
  currentDateTime: string;
  consignment_CreateDateTime: string;
  payDate: string;
  shipperName: string;
  carrierName: string;
  plateNumber: string;
  trailerPlateNumber: string;
  pickUp_Address: string;
  receive_Address: string;
  transactionStatus_Text: string;
  payerOpenId: string;
  outTradeNo: string;
  bankNo: string;
}
export interface DataPayConfig {
  dataPayStatus: DataPayStatusEnum;
  dataPayChannel: DataPayChannelEnum;
  dataPayType: DataPayTypeEnum;
}

// ---------------------------------------------------------------- wallet and bank cards
// Pay passwords travel as the MD5 digest of their six digits, in hex.

export interface OpenWalletInput {
  customerName: string;
  certificateNo: string;
  lostPhone?: string;
  bankAccount?: string;
  bankName?: string;
  pufaHouseBankCode?: string;
  payPassword?: string;
  email?: string;
  bankTypes?: BankType;
  bankNameProvCode?: string;
  enterprise_ChinaPay?: { legalPerson: string };
  bankCode?: string;
  province_Code?: string;
  city_Code?: string;
  sex?: string;
  holderName?: string;
  loginNo?: string;
  cardNumber?: string;
}
export interface OpenWalletResult {
  isOK: boolean;
  message?: string;
  spaBankWalletData?: { walletId: string };
}
export interface WalletBalance {
  balance?: Num;
  drowMoney?: Num;
  receiverChannel?: PayChannel;
  walletId?: string;
  walletNo?: string;
  persion_Commission?: Num;
  bankCerName?: string;
  ctfId?: string;
}
export interface WithdrawInput {
  bank: string;
  payee: string;
  cardNo: string;
  money: number;
  password: string;
}
export interface WithdrawReply {
  isOK: boolean;
  message: string;
  belongId: string;
  content: string;
}
export interface WithdrawResult {
  bankName: string;
  withdrawMoney: Num;
  outTradeNo: string;
  createTime: string;
  transactionStatus: ETransactionStatus;
  icon: string;
  remark: string;
  serviceFee: Num;
  balance: Num;
}
export interface PaymentList {
  totalInfo: { InMoney: Num; OutMoney: Num };
  items: PaymentItem[];
}
export interface PaymentItem {
  id?: string;
  /** These two names are a guess; `readEntry` alone reads them. */
  money?: Num;
  tradeType?: BalanceTradeTypeEnum;
  dataSourceId: string;
  outTradeNo?: string;
  payerName?: string;
  transactionStatus_Text?: string;
  createTime?: string;
  createTime_str?: string;
}
export interface PreBindCardInput {
  cardNumber: string;
  phoneNumber: string;
  bankName?: string;
  openedBankNodeCode?: string;
}
export interface PreBindCardResult {
  requestNo?: string;
  isCMBCard?: boolean;
  message?: string;
  contentType?: MessageTypeEnum;
  /** With the type "url": the page to open. */
  content?: string;
}
export interface AddBankCardInput {
  cardType: CardTypeEnum;
  cardNumber: string;
  holderName: string;
  certificateNo: string;
  bankName: string;
  phoneNumber?: string;
  bankCode?: string;
  openedBankNodeCode?: string;
  provinceCode?: string;
  cityCode?: string;
  requestNo?: string;
  verifyCode?: string;
  bankAccount?: string;
  customerName?: string;
  lostPhone?: string;
}
export interface AddBankCardResult {
  messageType: MessageTypeEnum;
  /** With the type "url": the page to open. */
  message: string;
  needSetPassword: boolean;
}
export interface DeleteBankCardInput {
  id: string;
  /** Pay password, or on channels without a wallet the login password. */
  pwd: string;
}
export interface DeleteBankCardResult {
  contentType: MessageTypeEnum;
  content: string;
}
export interface UpdateBankCardInput {
  bankCardId: string;
  holderName: string;
  certificateNo: string;
  cardNumber: string;
  bankName: string;
  phoneNumber?: string;
  pwd?: string;
  openedBankNodeCode?: string;
  provinceCode?: string;
  bankCode?: string;
  cardType?: CardTypeEnum;
}
export interface BankCardItem {
  id: string;
  cardNumber: string;
  bankName: string;
  bankIcon: string;
  holderName: string;
  /** The card-change screen reads the holder's name from here. */
  certificateName?: string;
  certificateNo: string;
  /** Phone number reserved at the bank. */
  loginNo: string;
  openedBankNodeCode: string;
  pubCardType: PubCardTypeEnum;
  pubCardType_Text: string;
  bankCardType_Text: string;
  auditStatus: string;
  canUnBindCard: boolean;
  walletInfoId: string;
  canUpCertificateNoData: boolean;
}
export interface BankBranch {
  branchName: string;
  branchNo: string;
}
export interface BankItem {
  bank_name: string;
  bank_no: string;
}
export interface BankProvince {
  provName: string;
  provCode: string;
}
export interface BankCity {
  name: string;
  code: string;
}
export interface BankCardInfo {
  validated: boolean;
  message: string;
  bankCode: string;
  bankName: string;
  cardType: string;
  cardType_Text: string;
  icon: string;
}
/** Sent without any field. */
export type EmptyInput = Record<string, never>;
export interface SignPayEntrustResult {
  isOK: boolean;
  content: string;
  message?: string;
}
export interface SignPayEntrustData {
  isNewTeamPay: boolean;
  isSign_Pay_Entrusted: boolean;
}
export interface UpLoadCertificateNoDataInput {
  /** The card's `walletInfoId`. */
  id: string;
}
export interface SignAuthInput {
  certificateNo: string;
  certificateName: string;
}
export interface SignAuthResult {
  content: string;
}
export interface ResetPayPasswordSmsPhoneData {
  walletId: string;
  sms_Phone: string;
}
export interface SendResetPayPasswordSmsInput {
  walletId: string;
  /** An enciphered token, not the SMS code. */
  verifyCode: string;
}
export interface ResetPayPasswordInput {
  walletId: string;
  newPayPassword: string;
  verifyCode: string;
}
export interface SetPayPasswordInput {
  oldPayPassword: string;
  newPayPassword: string;
}
export interface WalletViewOutput {
  walletChannel: EWalletChannel;
  /** By `viewType`: a node name, a page address or a form's HTML. */
  content: string;
  viewType: EViewType;
  operType: string;
}
export interface RegisterBehaviorInput {
  walletId: string;
}
export interface RegisterBehaviorResult {
  agreementUrl: string;
}
export interface SpaBankCustomer {
  custName: string;
  idCode_Show: string;
}

// ---------------------------------------------------------------- oil cards
// Card passwords travel like pay passwords.

export interface GetMyOilCardInput {
  belong: string;
  isRefresh: boolean;
}
export interface MyOilCard {
  id?: string;
  /** Empty: no card yet. */
  cardNum?: string;
  safeAccount?: boolean;
  isUnfinished?: boolean;
}
export interface OilConsumeUrl {
  isCardExisted?: boolean;
  reqestH5Address?: string;
}
export interface UpdateMyMobileRetryInput {
  id: string;
}
export interface UpdateOilPasswordInput {
  password: string;
  inputAgain: string;
  oldPassword: string;
}
export interface FindOilCardPwdInput {
  accountName: string;
  smsCode: string;
  newPassword: string;
  scope: OrvikScope;
}
export interface OilCardResult {
  isSuccess: boolean;
  message: string;
}
export interface OwnOilCardItem {
  cardNum: string;
  balance: Num;
  agentName: string;
}
export interface OilTransferItem {
  id: string;
  transferAmount: Num;
  depositWay_Text: string;
  outOfCardName?: string;
  tradeTime: string;
}
export interface OilConsumeItem {
  orderId: string;
  amount: Num;
  depositChannel_Text: string;
  stationName?: string;
  orderTime: string;
}
export interface OilTransferDetail {
  order_Amount: Num;
  totalPrice: Num;
  transferAmount: Num;
  transferSerialNum: string;
  depositWay_Text: string;
  tradeTime: string;
  status_Text: string;
  afterBalance: Num;
  outOfCardName: string;
}
export interface OilConsumeDetail {
  order_Amount: Num;
  totalPrice: Num;
  transferAmount: Num;
  transferSerialNum: string;
  depositChannel_Text: string;
  payTime: string;
  balance: Num;
  fuelStation: string;
}
export interface OilStationItem {
  stationId?: Num;
  stationName: string;
  address: string;
  /** Address of the picture. */
  logo?: string;
  /** 0: in service. */
  isStop: number;
  /** 1: usable. */
  status: number;
  fuels?: StationFuelItem[];
  appDistanceStr: string;
  lng: Num;
  lat: Num;
  open_time: string;
  h_ids: string[];
  /** "0": pays by payment code, else by co-branded card. */
  channel: string;
}
/** Prices in yuan a litre. */
export interface StationFuelItem {
  fuel_no: Num;
  fuel_name: string;
  fmt_price: Num;
  fmt_price_after_rate: Num;
  fmt_guide_price: Num;
  fmt_is_discount_after_rate: Num;
  maincard_subcard_rate: Num;
}
export interface DriverConsumeReply extends OilCardResult {
  data?: { refuel_img_url?: string };
}
export interface OilCardCarItem {
  plateNumber: string;
  plateType: string;
  carType: string;
  carryCapacity: Num;
  color: string;
}

// ---------------------------------------------------------------- points mall

export interface ActivityItem {
  id: Id;
  node: ActivityNodeEnum;
  picStr: string;
  isEnable: boolean;
  /** HTML. */
  details?: string;
}
export interface DriverIntegralInfo {
  score: number;
  monthScore: number;
  level: string;
}
export interface IntegralRecordItem {
  sourceFrom: string;
  creationTime: string;
  scoreAddType: ScoreAddEnum;
  num: Num;
}
export interface GoodsClassifyItem {
  id: Id;
  classifyName: string;
}
export interface IntegralGoodsItem {
  id: Id;
  goodsName: string;
  goodsPicture: string;
  exchangeIntegral: Num;
  exchangeMaxNumber: Num;
  extMoney?: Num;
  sellNumber: Num;
  unitAddress: string;
}
export interface IntegralGoodsDetail extends Partial<IntegralGoodsItem> {
  /** HTML. */
  goodsIntroduce: string;
}
export interface IntegralOrderItem {
  id: Id;
  orderCode: string;
  orderStatus: IntegralOrderStatusEnum;
  orderStatus_Text: string;
  goodsName: string;
  goodsPicture: string;
  /** Points paid. */
  num: Num;
  goodsNum: Num;
  extMoney: Num;
  shopName: string;
  shopMobile: string;
  shopAddress: string;
  driverMobileNo: string;
  creationTime: string;
}
export interface ExchangeGoodsInput {
  goodsId: Id;
  goodsNum: number;
}
export interface CancelIntegralOrderInput {
  integralOrderId: Id;
}

// ---------------------------------------------------------------- driver

export interface DriverExtInput {
  basicInformationUrl: string;
  bzRegistrationUrl: string;
  continuingEducationUrl: string;
  sincerityUrl: string;
  violationUrl: string;
  icQualificationUrl: string;
  icQualificationBackUrl: string;
  continuingEducationStrTime: string;
  continuingEducationEndTime: string;
  sincerityAssessmentStrTime: string;
  sincerityAssessmentEndTime: string;
  driverBzOrIdCardAudit: DriverBzOrIdCardAuditEnum;
}
/** Names ending in URL or Url hold file ids. */
export interface DriverAuthInput {
  drivinglicenceTypeID: string;
  drivinglicenceType: string;
  drivinglicenceURL: string;
  drivingBacklicenceURL: string;
  name: string;
  ascriptionType: AscriptionType;
  ascriptionEnterpriseID: string;
  idNoAndDriverURL: string;
  idNoFaceURL: string;
  reverseOfIDCard: string;
  workQualificationURL: string;
  workQualificationNo: string;
  driverPhotoURL: string;
  sex: Sex;
  idNo: string;
  orgCode: string;
  createChannel: DriverCreateChannel;
  driverLicenseEndTime: string;
  workQualificationeEndTime: string;
  idCardEndTime: string;
  fileNumber: string;
  certificationAuthority: string;
  driverLicenseStrTime: string;
  propertyEnclosure: string;
  propertyEnclosureName: string;
  driverLicenseNumber: string;
  address: string;
  driverRegDate: string;
  qualificationType: QualificationTypeEnum;
  driverExtInput: DriverExtInput;
  timestamp: string;
  bankUrl: string;
  idCardStrTime: string;
  workQualificationeStrTime: string;
  customAttachment: CustomAttachment[];
  isIndividualDriver?: boolean;
  creditCode?: string;
  workQualificationeAddress: string;
  uploadBusinesslicense: string;
  partyMember?: boolean | null;
  parentId: string;
  parentOrgcode: string;
}
export interface DriverAuthRecord
  extends Partial<Omit<DriverAuthInput, 'driverExtInput'>>,
    DisplayTwins<DriverAuthInput> {
  id: string;
  auditState: AuditState;
  loginAccountName?: string;
  refuseInfo?: string;
  cardTips?: string;
  driverExtOutput?: Partial<DriverExtInput> & DisplayTwins<DriverExtInput>;
  qualificationType_Text?: string;
}
export interface UpdateOrderRateStatusInput {
  driverId: string;
  accountType: AccountType;
  orderReceivStatus: OrderReceivStatusEnum;
}
export interface ImgTopsItem {
  /** 1 the driver's papers, 2 a vehicle's. */
  type: number;
  /** Empty: in order. */
  error: string;
  listKey: string;
}
export interface GenerateDriverAgreementInput {
  driverId: string;
  carId: string;
}
export interface DriverPreferFuel {
  preferFuelName?: string;
}
export interface UpdateDriverPreferFuelInput {
  driverId: string;
  preferFuelName: string;
}
export interface SuccessFlag {
  success: boolean;
}
export interface OperatorTree {
  nodes: OperatorNode[];
}
export interface OperatorNode {
  id: string;
  name: string;
  orgcode: string;
  areaName: string;
  childrens?: OperatorNode[];
}

// ---------------------------------------------------------------- fleet

export interface DriverTeamState {
  auditState?: AuditState;
}
export interface DriverTeamLeader {
  id: string;
  name: string;
  headUrl?: string;
  drivinglicenceType: string;
  loginAccountName: string;
  socre: Num;
}
export interface TeamDriverRecord {
  id: string;
  driverId: string;
  driverTeamId: string;
  auditState: TeamDriverStateEnum;
  name: string;
  loginAccountName: string;
  headPicture?: string;
  defCarInfo?: string;
  /** Plate numbers. */
  bindCars: string[];
}
export interface JoinedDriverTeam {
  id?: string;
  driverTeamId: string;
  driverId: string;
  name: string;
  accountName: string;
  headUrl?: string;
  isCollection: boolean;
}
export interface GrabDriverTeam {
  driverTeamOfDriverId: string;
  name: string;
  loginAccountName: string;
}
export interface DriverTeamMembership {
  contractNo: string;
  entrustContractNo: string;
  auditState: AuditState;
  agreementUrlId: string;
  agreementStatus: AgreementStatus;
}
export interface DriverTeamAgreementInfo {
  helpCenter?: HelpCenterEnum;
  title?: string;
}
export interface DriverQuitDetail {
  quitRemark?: string;
}
export interface ApplyDriverTeamInput {
  driverTeamId: string;
  driverTeamOrgCode: string;
  driverTeamUserCode: string;
  agreementUrlId?: string;
  isSignAgreement: boolean;
  isEntrustAgreement?: boolean;
}
export interface UpdateDriverStatusInput {
  driverId: string;
  auditState: TeamDriverStateEnum;
}
export interface UnbindDriverTeamInput {
  driverId: string;
  driverTeamId: string;
}
export interface UnbindDriverTeamByDriverInput extends UnbindDriverTeamInput {
  quitRemark: string;
}
export interface UnbindDriverTeamByTeamInput extends UnbindDriverTeamInput {
  auditState: TeamDriverStateEnum;
}
export interface InsertDriverCollectionInput extends UnbindDriverTeamInput {
  statu: boolean;
}

// ---------------------------------------------------------------- vehicles and trailers

export interface CarExtInput {
  carRoadTransportCertificateBackUrl: string;
  agentCardUrl: string;
  verificationAndTechnologyUrl: string;
  icRoadTransportCertificateUrl: string;
  icRoadTransportCertificateBackUrl: string;
  annualReviewStrTime: string;
  annualReviewEndTime: string;
  /** Sent by the create-car form alone. */
  roadTransportCertificateStrTime?: string;
  carBzOrIdCardAudit: CarBzOrIdCardAuditEunm;
}
/**
 * One body for three forms: vehicle, trailer and create-car. Masses in kg, lengths in mm, as texts;
 * names ending in URL or Url hold file ids.
 */
export interface CarAuthInput {
  drivinglicenseURL: string;
  roadTransportCertificateURL: string;
  plateNumber: string;
  transportationlicenseNo: string;
  carryCapacity?: string;
  carTypeID: string;
  carType: string;
  colorID: string;
  color: string;
  plateTypeID: string;
  plateType: string;
  /** False: a trailer. */
  isHead: boolean;
  carLength?: string;
  carWidth?: string;
  carHeight?: string;
  vin: string;
  ascriptionType: CarAscriptionType;
  drivingBacklicenseUrl: string;
  drivingBacklicenseAttachUrl: string;
  createChannel: CarCreateChannel;
  transportationlicenseEndTime: string;
  drivinglicenseEndTime: string;
  belonger: string;
  natureOfUsage: string;
  certificationAuthority: string;
  registrationDate: string;
  dateOfIssue: string;
  approvedLoadCapacity: string;
  totalMass: string;
  curbWeight?: string;
  fuelType: string;
  fileNumber: string;
  operationlicenseNo: string;
  houserName: string;
  registerLocal: string;
  timestamp: string;
  registrationCertificate: string;
  registrationCertificateNo: string;
  customAttachment: CustomAttachment[];
  scrapDate: string;
  axleType?: AxleTypeEunm | '';
  carInterRoadTransport?: boolean;
  /** Left by a recognised licence. */
  tractionCapacity?: string;

  /** Vehicle and trailer forms. */
  parentId?: string;
  parentOrgcode?: string;

  /** Vehicle and create-car forms. */
  submitFrom?: boolean;
  hasContract?: boolean;
  engineNo?: string;
  energyTypeId?: string;
  energyTypeName?: string;
  carExtInput?: CarExtInput;
  driverStatementIDs?: string[];
  carUrl?: string;
  carBrand?: string;
  emissionType?: EmissionTypeEunm | '';

  /** Trailer and create-car forms. */
  carExtHeadInput?: CarExtInput;

  /** Create-car form. */
  orgCode?: string;
  ascriptionEnterpriseID?: string;
  carId?: string;
  isStart?: boolean;
  refuseInfo?: string;
  disableReason?: string;
  auditState?: AuditState;
  leaseAgreementUrl?: string;
  emissionTypeName?: string;
  ocrTotalMass?: string;
  ocrCountTotalMass?: string;
}
export interface CarAuthRecord
  extends Partial<Omit<CarAuthInput, 'carExtInput' | 'carExtHeadInput'>>,
    DisplayTwins<CarAuthInput> {
  id: string;
  auditState: AuditState;
  auditState_Text?: string;
  changeAudit?: ChangeAuditEnum;
  isBelongLogin?: boolean;
  carExtOutput?: Partial<CarExtInput> & DisplayTwins<CarExtInput>;
  emissionType_Text?: string;
  axleType_Text?: string;
}
export interface CarStatusInput {
  carId: string;
  isStart: boolean;
  disableReason: string;
}
export interface CarDisabledItem {
  platenumber: string;
  disableReason: string;
  isStart: boolean;
}
export interface CarChangeState {
  changeAudit: ChangeAuditEnum;
  isFugai: boolean;
}
export interface PlateCheck {
  hasCar: boolean;
  errorMsg: string;
}
export interface AddDefCarInput {
  driverId: string;
  carId: string;
  guaCarId?: string;
}
export interface DefCarItem {
  carId: string;
  carType: string;
  color: string;
  plateNumber: string;
  carryCapacity?: Num;
}
/** A vehicle or trailer to grab with. */
export interface DriverCar {
  carId: string;
  plateNumber: string;
  color: string;
  carType: string;
  plateType: string;
  carryCapacity: Num;
  isBind: boolean;
  transportationlicenseEndTime: string;
  drivinglicenseEndTime: string;
  carLength: Num;
  registrationDate: string;
}
export interface DefaultCarReply {
  carInfoOutput?: DriverCar;
  guaCarInfoOutput?: DriverCar;
}
export interface BoundCar {
  carId: string;
  plateNumber: string;
  color: string;
  isStart: boolean;
}
export interface TeamCarRecord extends BoundCar {
  auditState: AuditState;
  auditState_Text: string;
}
export interface NoUseCarRecord {
  id: string;
  plateNumber: string;
  color: string;
}
export interface AuditedEnterprise {
  enterpriseId: string;
  enterpriseName: string;
  orgCode: string;
}

// ---------------------------------------------------------------- ship owners and vessels

export interface ShipOwnerAuthInput {
  shopOwnerId: string;
  ascriptionType: ShipOwnerAscriptionType;
  loginAccountName: string;
  name: string;
  idNoFaceURL: string;
  idNoBackURL: string;
  idNo: string;
  idCardStrTime: string;
  idCardEndTime: string;
  createChannel: DriverCreateChannel;
  sex: Sex;
  certificateNo: string;
  authority: string;
  certificateType?: CertificateTypeEnum;
  jobCategoryName: string;
  qianFaStrDate: string;
  qianFaEndDate: string;
  customAttachment: CustomAttachment[];
  /** Left by a recognised identity card. */
  driverLicenseNumber?: string;
  workQualificationNo?: string;
  address?: string;
}
export interface ShipOwnerAuthRecord
  extends Partial<Omit<ShipOwnerAuthInput, 'shopOwnerId'>>,
    DisplayTwins<ShipOwnerAuthInput> {
  id: string;
  auditState: AuditState;
  refuseInfo?: string;
}
export interface ShipAuthInput {
  /** In an update only. */
  id?: string;
  shipNumber: string;
  createChannel: ShipCreateChannelEnum;
  shipName: string;
  shipType: ShipTypeEnum;
  loadCapacity?: Num;
  tripartiteId: string;
  englishShipName: string;
  imo: string;
  recordingNumber: string;
  shipCertificateUrl: string;
  shipProjectUrl: string;
  sealingEquipmentType: SealingEquipmentTypeEnum;
  cockpitType: CockpitTypeEnum;
  hasMonitor: boolean;
  hasHole: boolean;
  /** From here to `cbHigh`: sent back as the record holds them. */
  shipRegistration?: unknown;
  draft?: unknown;
  depth?: unknown;
  ckLength?: unknown;
  ckWide?: unknown;
  ckDeep?: unknown;
  cbLength?: unknown;
  cbWide?: unknown;
  cbHigh?: unknown;
  certificateEnTime: string;
  customAttachment: CustomAttachment[];
}
export interface ShipAuthRecord extends Partial<Omit<ShipAuthInput, 'id'>>, DisplayTwins<ShipAuthInput> {
  id: string;
  auditState: AuditState;
  refuseInfo?: string;
}
export interface VesselItem {
  shipId: string;
  shipName: string;
  loadCapacity: Num;
  /** The vessel's MMSI. */
  tripartiteId: string;
  shipType_Text: string;
  color: string;
}
