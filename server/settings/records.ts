import type { ShopType } from '@/model/api';
import type { SmsLimits } from '../account/smsCodes';

type UpdateOffer = 'none' | 'optional' | 'forced';

/** What an operator chooses for his platform. */
export interface PlatformSettings extends SmsLimits {
  /** "0" password, "1" password and SMS code, "2" SMS code, "3" either. */
  loginValidType: '0' | '1' | '2' | '3';
  mall: ShopType;
  weChatLogin: 'on' | 'off';
  promoterCodes: 'on' | 'off';
  /** Drivers are shown their place in the queue before they load. */
  lineUp: 'on' | 'off';
  /** Which newer versions there are, and what becomes of their bytes on the way. */
  updates: { app: UpdateOffer; script: UpdateOffer; download: 'whole' | 'altered' | 'stalls' };
  /** Whether waybills have a transport contract: the template for all, or a PDF for each. */
  contracts: 'off' | 'template' | 'generated';
  etcDeclaration: 'on' | 'off';
  /** Whether an application to a fleet needs a photo of the signed agreement. */
  collectionProof: 'optional' | 'required';
  /** By how many of his particulars a card's holder is checked. */
  holderCheck: 'none' | 'three' | 'four';
  /** Photos on arrival at the loading point and at the station: 0 optional, 1 required, 3 no photos and no sheet. */
  arrivalPhotos: 0 | 1 | 3;
  /** The shipper wants to know when a truck has left his yard. */
  leaveFactoryTime: 'on' | 'off';
  /** The weighbridge's records fill in the sheets. An "empty" weighbridge has no records. */
  weighbridge: 'on' | 'empty' | 'off';
  /** The platform accepts a node's record only from a driver near the node's place. */
  fence: 'on' | 'off';
  /** Where the waybills' owners report them, and whether a driver has passed the real-name check there. */
  taxArea: 'none' | 'alct56' | 'liaoningAisino';
  taxRealName: 'off' | 'passed' | 'missing';
  /** Milliseconds until a direct grab is settled. */
  grabDelay: number;
  grabPush: 'on' | 'off';
  /** Kilometres from the loading point within which goods can be grabbed; 0 for anywhere. */
  grabFence: number;
  /** Some servers add one, such as "utf-8", to the type of a PDF. */
  pdfCharset: string;
  /** Whose papers a photo is taken for: a new tractor's, a new trailer's, or those of a tractor that is certified. */
  photographedVehicle: 'tractor' | 'trailer' | 'known';
  /** Settings of the driver's client by key; "IsOpenAdvertise" switches the adverts. */
  driver: Record<string, string>;
  /** Business settings by key. */
  business: Record<string, string>;
}

export const defaultSettings = (): PlatformSettings => ({
  loginValidType: '3',
  mall: 'IntegralMall',
  weChatLogin: 'on',
  promoterCodes: 'on',
  lineUp: 'off',
  contracts: 'off',
  etcDeclaration: 'off',
  collectionProof: 'optional',
  holderCheck: 'none',
  arrivalPhotos: 0,
  leaveFactoryTime: 'off',
  weighbridge: 'off',
  fence: 'off',
  taxArea: 'alct56',
  taxRealName: 'off',
  grabDelay: 2500,
  grabPush: 'on',
  grabFence: 0,
  pdfCharset: '',
  photographedVehicle: 'tractor',
  smsPause: 60,
  smsPerDay: 10,
  updates: { app: 'none', script: 'none', download: 'whole' },
  driver: {
    IsOpenAdvertise: 'False',
    // Anything but 1: drivers see goods first, not the waybills that they are offered.
    DriverAppFirstTab: '2',
    DriverOrderReceiveStatus: '1',
    DriverDisableCar: '0',
    AuthFaceRecognitionForDriver: '0',
    UnauthorizedDriverScramble: '0',
    DriverAscription: '1',
    AuthTruckTeamWay: '1',
    DriverScrambleHistory: '1',
    DefaultFindGoodsOrder: '0',
  },
  business: {
    ConsignmentPicRealtime: '0',
    CarLoadUpper: '49',
    ShipLoadUpper: '10000',
    DriverIcOrBzAudit: '0',
    CarIcOrBzAudit: '0',
    ValidTotalMass: '1',
    DirverStatement: '0',
    DirverStatementKey: '个体;自有;',
    GuaCheRequired: '0',
    GuaCheAuthIsOpen: '1',
    DriverExpired: '1',
    UpdateDriverAndCarData: '0',
    DriverScrambleCustomCount: '1',
    DriverAPPShowProfits: '0',
    DriverAcceptNode: '1',
    GoingLoadNode: '1',
    ArrivedNode: '1',
    DriverCancelConsignment: '1',
    AcceptConsignmentAndSign: '0',
    CancellationUser: '1',
    IsOnlyOneDriverTeam: '0',
    IsOpenApplyDriverTeam: '0',
    DriverSubmitExpense: '1',
    ModifyTransportInfo: '1',
    IsAcceptanceCodeOpen: '0',
    IsAcceptanceCodeMust: '0',
    ShowShipperMobileNo: '1',
    ForceReadAgreement: '0',
    GoingLoadNode_UploadNotes: '请拍清装货现场',
    ArrivedNode_UploadNotes: '请拍清卸货现场',
    GoingLoadNode_UploadPicExample: 'pic-loading-site',
    ArrivedNode_UploadPicExample: 'pic-unloading-site',
    AllowDriverBindCard: '1',
    OpenedVehiclesType: '10,20',
    CarEvaluate: '',
    ContactInfoDesensitization: '0',
    EnterpriseCarAgentment: '0',
    OnlyScrambleEnd: '0',
    IsOpenSafetyNotice: '0',
    IsReadSafetyNotice: '0',
    Fundcollection: '0',
    ReSignModifyTime: '0',
    AuthTypeCanChoiceAgent: '1',
    TolvaDriverSign: '0',
  },
});
