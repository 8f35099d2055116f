import type {
  ActivityNodeEnum,
  AdvertisementImage,
  AssignMode,
  BankBranch,
  BankCardInfo,
  BankCardItem,
  BankCity,
  BankItem,
  BankProvince,
  CarAuthRecord,
  ConsignmentDetail,
  DefaultCarReply,
  DefCarItem,
  DriverScrambleStatus,
  DriverTeamLeader,
  ExceptionReport,
  FeedBackListItem,
  GrabDriverTeam,
  HelpCenterEnum,
  Id,
  IntegralGoodsItem,
  Num,
  OilStationItem,
  OwnOilCardItem,
  PaymentItem,
  PreBindCardInput,
  SafetyCheck,
  ScrambleClassEnum,
  ScrambleOrder,
  StationFuelItem,
  TeamDriverRecord,
} from '@/model/api';

interface WebAddress {
  url: string;
  title?: string;
}

interface Days {
  startTime: string;
  endTime: string;
}

export interface Refueling {
  itemData: OilStationItem;
  selectFuel: StationFuelItem;
  carNumber: string;
  defaultOilCard: OwnOilCardItem;
}

interface VehicleToCertify {
  /** The vehicle's whole record; none for a new one. */
  record?: CarAuthRecord;
  /** Called after a submission or a take-over. The form itself tells the driver, closes, and reloads the summary. */
  callBack?: () => void;
}

/** Without `editBank` the form takes a new card. The password that allows an edit is in `cardProof`. */
export interface CardEdit {
  editBank?: boolean;
  bankData?: BankCardItem;
  /** The card has been changed. */
  updateBank?: () => void;
}

interface WalletOpening {
  /** True: the wallet is yet to be opened. False: it only gets a card. */
  isOpen?: boolean;
}

type WalletPage = ({ url: string } | { html: string }) & {
  title?: string;
  isBaofuH5?: boolean;
  /** The page has asked to be closed, and has gone. */
  closeH5?: () => void;
};

/** Every screen of the client by its key, with what its opener hands it; `undefined` for nothing. */
export interface SceneParameters {
  SplashView: undefined;
  MainScreen: undefined;
  AD: { ADArrays: readonly AdvertisementImage[] };
  FaceWebview: WebAddress;
  ConsignmentContract: { title?: string; callBack?: () => void };
  ComAgreement: { TypeId: HelpCenterEnum; callBack?: () => void };
  CommonRNWebview: WebAddress;
  PayWeb: WebAddress;
  DocumentPDF: WebAddress;
  AgreementWebview: { html: string; title?: string; callBack?: () => void };
  SignNameWebview: WebAddress & { callBack?: () => void; onBack?: () => void };
  ContractWebview: ({ url: string } | { html: string }) & { title?: string; sourceFrom?: 'AD'; isBanner?: boolean };
  SelectDate: Partial<Days> & { callBack: (range: Days) => void };
  LoginScreen: { showBack?: boolean };
  ForgetPassword: { phone?: string };
  /** The WeChat user who has no account yet. */
  WXBindPhoe: { openId: string };
  RegScreen: { promotionCode?: string };
  ModifyPwd: undefined;
  ReceiptPage: undefined;
  GrabOrderSurePage: {
    item: ScrambleOrder;
    /** A fleet's leader takes the order for one of his drivers. */
    isTeamerScramble?: boolean;
    defaultCars?: DefaultCarReply;
    /** An entry for no fleet, and then the driver's fleets. */
    driverTeamList?: readonly GrabDriverTeam[];
  };
  OrderTransferOrderSurePage: { item: ConsignmentDetail; callBack?: () => void };
  SourceOfGoodsPage: {
    /** With `findGoods` the id of a published order; otherwise the code of an assigned waybill. */
    billCode: string;
    findGoods?: boolean;
    /** A fleet's leader takes the order for one of his drivers. */
    transferOrder?: boolean;
    /** False: only to be read. */
    isShowBtn?: boolean;
    /** Without them the waybill's own count. */
    assignMode?: AssignMode;
    isPrePay?: boolean;
    /** The waybill was accepted, refused or handed on. */
    onUpdate?: () => void;
  };
  RelevantCarLeader: { driverTeamList?: readonly GrabDriverTeam[]; callBack?: (leader: GrabDriverTeam) => void };
  RefuseReasonPage: { ConsignmentId: string; update?: () => void };
  QRCodeScreen: { callBack?: (orderId: string) => void };
  QRCodeResult: undefined;
  FindGoodsResultPage: { grabOrdersResult?: boolean };
  FindGoodsHistoryPage: undefined;
  FindGoodsPublicityPage: {
    scrambleId: string;
    scrambleClass?: ScrambleClassEnum;
    driverScrambleStatus?: DriverScrambleStatus;
  };
  /** `isGotoTask`: this page opens in place of the running waybill, which follows when the driver leaves this page. */
  ScramPublic: { isGotoTask?: boolean };
  ScramPublicList: { publicType?: 'today' | 'history' };
  TaskPage: undefined;
  TaskDetailsPage: { id: string; billCode?: string; btnText?: string };
  CarCheckPage: { check: SafetyCheck };
  LineUpPage: { id: string; shipperName?: string; callBack?: () => void };
  AbnormalPage: { abnormalList: readonly ExceptionReport[] };
  Submitabnormal: { ConsignmentId: string; callback?: () => void };
  CarrierProgress: { consignmentId: string };
  OrderQRCode: { item: ConsignmentDetail };
  SubmitReimbursement: { submitExpenseId: string; consignmentIdList: string[]; callBack?: () => void };
  DriverCertification: undefined;
  ShipownerAuth: undefined;
  VesselAuth: undefined;
  CreateCar: { data?: CarAuthRecord; refreshCallback?: () => void };
  addCar: VehicleToCertify;
  handCar: VehicleToCertify;
  CarRelationList: undefined;
  CarAuthList: undefined;
  DefaultCarSet: { driverPhone?: string; driverId: string; callBack?: () => void };
  DefaultHandCarSet: { driverPhone?: string; callBack: (trailer: DefCarItem) => void };
  HandCarAuthList: undefined;
  CarRelationDetail: { carId: string };
  BillReceivablesDetails: {
    /** Id of the payer; from the ledger, that of the settlement which was paid. */
    OrganizationCode?: string;
    /** One settlement. Without it, all that the payer still owes for. */
    id?: string;
    isFromBalanceList?: boolean;
    /** Describes the ledger's payment. */
    payData?: readonly { title: string; value?: Num | null }[];
    /** A payment without waybills: none are asked for. */
    isWithdrawal?: boolean;
  };
  BalanceCash: { bankData: readonly BankCardItem[] };
  BalanceCashDetail: { orderNumber: string; fromCash?: boolean };
  BalanceList: undefined;
  RechargeDetail: { item: PaymentItem };
  PayManager: undefined;
  /**
   * 1 changes a pay password, 2 sets a first one, 4 verifies one. The keys are dead until the promise of `handPwd` has
   * ended.
   */
  CheckPayPwd: {
    /** What the password opens; the wallet unless said otherwise. */
    owner?: 'fuelCard';
  } & (
    | {
        pwdType: 4;
        /** Closes the scene itself. */
        handPwd: (pwd: string) => unknown;
      }
    | {
        pwdType: 1 | 2;
        /**
         * Says whether the password is taken: then the scene returns to `screen`, otherwise it begins anew. `oldPwd` is
         * empty for a first one. Without this, the wallet's password is set.
         */
        handPwd?: (oldPwd: string, newPwd: string) => Promise<boolean>;
        screen?: SceneKey | '';
      }
  );
  CheckPhone: undefined;
  FindPayPwd: undefined;
  CommonWebPage: WalletPage & {
    /** With "解绑银行卡" the driver is told that he must bind his card anew. */
    operType?: string;
    /** The page has done its work, or the driver leaves it by the title bar. */
    closeEvent?: () => void;
    /** The withdrawal that the page is to confirm. */
    orderNumber?: string;
    /** The page has gone, whichever way that was. */
    onGone?: () => void;
  };
  BFWebPage: WalletPage;
  Cashier: undefined;
  NewBankList: undefined;
  BankDetails: { bankCard: BankCardItem };
  BankListSelect: undefined;
  SmsAuthentication: {
    /** What has made the bank send the code; it is sent again for another. */
    params: PreBindCardInput;
    callBack: (code: string) => void;
    /** Each new code belongs to a request of its own. */
    onResent?: (requestNo: string) => void;
  };
  AddPersonalCard: {
    /** Where to return once the card is added; without it `MainScreen`. */
    screen?: SceneKey;
    /** The card is pre-bound. */
    historyData?: { requestNo: string; phoneNumber: string; cardNumber: string };
  };
  BankCardInfo: SceneParameters['AddPersonalCard'] & { cardNumber: string; cardInfo: BankCardInfo };
  BankCardOcr: { imageId: string; callBack: (cardNumber: string, bankName: string) => void };
  VerifyPhoneNumber: undefined;
  IDCardRelameName: undefined;
  /** With `onBack` every way out calls it; without it a signed page leads on to `OpenWalletMS`. */
  MSSignAuthWebview: WebAddress & { isShowSureBtn?: boolean; onBack?: () => void };
  OpenWalletPF: CardEdit;
  OpenWalletWS: CardEdit;
  OpenWalletZX: CardEdit;
  OpenWalletJS: CardEdit;
  OpenWalletNX: CardEdit;
  OpenWalletZS: CardEdit;
  OpenWalletPA_YQZL: CardEdit;
  OpenWalletZX_ZNKF: CardEdit;
  OpenWalletNative: CardEdit;
  OpenWalletZS_TM: CardEdit & WalletOpening;
  OpenWalletMS: CardEdit & WalletOpening;
  OpenAccountPA: undefined;
  OpenWalletPFECG: CardEdit & WalletOpening;
  BindBankPA: undefined;
  OpenWalletVirtualWallet: CardEdit & WalletOpening;
  /** `isMS`: banks in place of branches. */
  ChooseBankName:
    | { isMS?: false; chooseBack?: (branch: BankBranch) => void }
    | { isMS: true; chooseBack?: (bank: BankItem) => void };
  ChooseBankAddress:
    | { proviceCode?: undefined; chooseBack?: (province: BankProvince) => void }
    | { proviceCode: string; chooseBack?: (city: BankCity) => void };
  PreBindingCard: undefined;
  UpdateBankCard: { bankCard: BankCardItem };
  CardExaminingPage: undefined;
  WSSignWebview: ({ url: string } | { html: string }) & { title?: string };
  AddCarPage: undefined;
  ChooseCarLeader: undefined;
  SubmitCarTeamApplyPage: { item: Pick<DriverTeamLeader, 'id'>; isEntrustAgreement?: boolean };
  AgreeEntrustDeductionPage: { item: Pick<DriverTeamLeader, 'id'> };
  MyCarTeamPage: undefined;
  CarLeaderShenHePage: { item: TeamDriverRecord; isShowRelieveTab?: boolean };
  SeeApplyAddTeamPage: {
    driverTeamId: string;
    carTeamName?: string;
    carTeamPhone?: string;
    isDefaultCollection?: boolean;
    /** False: the driver has already asked to leave the fleet. */
    isShowSubmitBtn?: boolean;
  };
  DriverRelieveCarTeamApplyPage: { driverTeamId: string; carTeamName?: string };
  CarTeamSureRelievePage: { item: TeamDriverRecord };
  MyAddCarTeamPage: undefined;
  MyDriver: {
    consignmentId: string;
    billCode?: string;
    refreshList?: () => void;
    /** With it the driver is only chosen, for a grab; without it the waybill is handed to him. */
    onPick?: (driver: TeamDriverRecord) => void;
  };
  MineScreen: undefined;
  SetScreen: undefined;
  CustomerServiceCenter: undefined;
  AboutUs: undefined;
  AccountSafety: undefined;
  DeleteAccount: undefined;
  CancelAccount: undefined;
  SafetyCenter: undefined;
  OtherEvaluateResult: { ConsignmentId: string; isShowTitle?: boolean };
  Evaluate: EvaluateContext & { callBack?: () => void };
  EvaluateTab: EvaluateContext;
  ComplaintTabPage: undefined;
  ComplaintResultPage: { ConsignmentId: string };
  ComplaintPage: { ConsignmentId: string; callBack?: () => void };
  RepresentationsPage: { ConsignmentId: string; callBack?: () => void };
  MessageScreen: undefined;
  MessageScreen2: undefined;
  /** With an id it is a reply in that conversation. */
  Feedback: { feedBackID?: Id; callback?: () => void };
  FeedbackList: undefined;
  FeedbackProcess: { item: FeedBackListItem; callback?: () => void };
  JpushConfig: undefined;
  RealTimeDetails: { id: Id };
  OilCardWebview: WebAddress;
  OilManager: undefined;
  SetOilPreference: { defaultFuelName: string; callBack?: (fuelName: string) => void };
  MyOil: undefined;
  OilTransactionDetails: { cardNum: string; firstTab?: 'income' | 'expenditure' };
  OilItemTransactionDetails: { orderId: string; isIncome: boolean; isShowFinish?: boolean };
  OilStationList: { defaultFuelName: string };
  /** `fuelName` is the fuel for which the list of stations was asked. */
  OilStationDetail: { itemData: OilStationItem; fuelName: string };
  PaymentCodeRefueling: Refueling;
  CoBrandedCardRefueling: Refueling;
  FindOilPwd: undefined;
  ShopScreen: undefined;
  IntegralShop: undefined;
  MoreShop: undefined;
  ShopDetails: { item: IntegralGoodsItem };
  ConfirmOrder: { item: IntegralGoodsItem };
  Confirmation: { id: Id };
  MyOrder: undefined;
  OrderDetail: { integralOrderId: Id };
  MoreActivity: undefined;
  SharePromotionCode: undefined;
  PointsDetails: undefined;
  SignInToReceivePoints: { callBack?: () => void };
  ActivityDetail: { activityId?: Id; node?: ActivityNodeEnum; title?: string };
  VideoDetail: {
    /** Id of the learning record. */
    id: Id;
    title: string;
    /** The file's id. Its link holds the token, and is made only where it is played. */
    videoUrl: string;
    /** Seconds that the driver has watched before. */
    duration: number;
    /** Called when the page closes, with the second at which the driver has stopped the video. */
    onLeave?: (duration: number) => void;
    /** Called after that, once the platform knows how far he has watched. */
    callBack?: () => void;
  };
}

/** The signed waybill that is to be evaluated. */
interface EvaluateContext {
  ConsignmentId: string;
  /** `driverName` holds the shipper's name. */
  order: { driverName?: string; acceptanceTime?: string };
  evaluateOver?: (consignmentId: string) => void;
}

export type SceneKey = keyof SceneParameters;

/** The properties of a scene's screen. */
export type SceneProps<Key extends SceneKey> = SceneParameters[Key] extends undefined ? object : SceneParameters[Key];

/** The scenes that can be opened by their key alone. */
export type BareSceneKey = { [Key in SceneKey]: [] extends SceneArguments<Key> ? Key : never }[SceneKey];

/** What follows the key when a scene is opened. */
export type SceneArguments<Key extends SceneKey> = SceneParameters[Key] extends undefined
  ? []
  : object extends SceneParameters[Key]
    ? [params?: SceneParameters[Key]]
    : [params: SceneParameters[Key]];
