import { action, observable } from 'mobx';
import { registerFormRoot } from '@/shell/base/formRoots';
import { includes, is, isNot, isOn, type SettingRule, text, words } from './settingRules';

type Row<Value> = readonly [serverKey: string, rule: SettingRule<Value>, first: Value];
type Rows = Readonly<Record<string, Row<boolean> | Row<number> | Row<string> | Row<readonly string[]>>>;

/**
 * What the operator sets for his drivers, by the answer of the platform that brings it: each field with its key there,
 * the rule by which its value is read, and what holds until it comes.
 */
const answers = {
  /** `getAllSettingByTop`, for whoever is logged in. What it leaves out counts as not set. */
  business: {
    // Certification
    isShowShip: ['OpenedVehiclesType', includes('20'), true],
    guaCheAuthIsOpen: ['GuaCheAuthIsOpen', isOn, false],
    isCanUpdateDriverAndCarData: ['UpdateDriverAndCarData', isOn, false],
    AuthTypeCanChoiceAgent: ['AuthTypeCanChoiceAgent', isOn, false],
    isDriverOpenCardZAuth: ['DriverIcOrBzAudit', isOn, false],
    isCarOpenCardZAuth: ['CarIcOrBzAudit', isOn, false],
    isOpenPuTongHuoYunCarJudge: ['ValidTotalMass', isOn, false],
    showEnterpriseCarAgentment: ['EnterpriseCarAgentment', isOn, false],
    isOpenDirverStatement: ['DirverStatement', isOn, false],
    /** Words in the names of the owners who must make that statement. */
    keyArray: ['DirverStatementKey', words, []],
    /** The heaviest load of a truck and of a vessel, in tonnes. */
    carMaximumTonnage: ['CarLoadUpper', text, ''],
    vesselMaximumTonnage: ['ShipLoadUpper', text, ''],

    // Goods
    showProfitMargin: ['DriverAPPShowProfits', isOn, false],
    isDriverScrambleCustomCount: ['DriverScrambleCustomCount', isOn, false],
    trailerRequiredConfiguration: ['GuaCheRequired', isOn, false],
    /** Orders may be taken although a paper has run out. */
    isOpenOverdueDispatch: ['DriverExpired', isOn, true],
    isAcceptConsignmentAndSign: ['AcceptConsignmentAndSign', isOn, false],
    onlyScrambleEnd: ['OnlyScrambleEnd', isOn, false],

    // Waybills
    isSkipDriverAcceptNode: ['DriverAcceptNode', is('2'), false],
    isOpenDriverCancelConsignment: ['DriverCancelConsignment', isOn, false],
    isDriverSubmitExpense: ['DriverSubmitExpense', isOn, false],
    isShowShipperMobileNo: ['ShowShipperMobileNo', isOn, false],
    ContactInfoDesensitization: ['ContactInfoDesensitization', isOn, false],
    isForceReadAgreement: ['ForceReadAgreement', isOn, false],
    IsOpenSafetyNotice: ['IsOpenSafetyNotice', isOn, false],
    IsReadSafetyNotice: ['IsReadSafetyNotice', isOn, false],
    /** `isAddCarEvaluate`: the vehicle is checked before it is loaded. `isFangCarEvaluate`: before it is released. */
    isAddCarEvaluate: ['CarEvaluate', includes('0'), false],
    isFangCarEvaluate: ['CarEvaluate', includes('1'), false],
    isOpenGoingLoadNode: ['GoingLoadNode', isOn, false],
    goingLoadNode_UploadNotes: ['GoingLoadNode_UploadNotes', text, ''],
    goingLoadNode_UploadPicExample: ['GoingLoadNode_UploadPicExample', text, ''],
    isOpenArrivedNode: ['ArrivedNode', isOn, false],
    arrivedNode_UploadNotes: ['ArrivedNode_UploadNotes', text, ''],
    arrivedNode_UploadPicExample: ['ArrivedNode_UploadPicExample', text, ''],
    isModifyTransportInfo: ['ModifyTransportInfo', isOn, false],
    isOpenGallery: ['ConsignmentPicRealtime', isNot('1'), true],
    isShowSignCode: ['IsAcceptanceCodeOpen', isOn, false],
    isMustSignCode: ['IsAcceptanceCodeMust', isOn, false],
    ReSignModifyTime: ['ReSignModifyTime', isOn, false],

    // Fleets, bank cards and the account
    isOnlyOneDriverTeam: ['IsOnlyOneDriverTeam', isOn, false],
    IsOpenApplyDriverTeam: ['IsOpenApplyDriverTeam', isOn, false],
    Fundcollection: ['Fundcollection', isOn, false],
    allowDriverBindCard: ['AllowDriverBindCard', isOn, false],
    isCancellationUser: ['CancellationUser', isOn, false],
  },

  /** `getDriverSetting`, for guests as well. What it leaves out stays as it is. */
  driver: {
    isAdvertOn: ['IsOpenAdvertise', is('True'), false],
    /** The list on which drivers start: 1 for the published goods. Once it is 1, it stays so until the next start. */
    currentClickPosition: ['DriverAppFirstTab', (sent, last) => (isOn(sent) ? Number(last) : 1), 0],
    defaultFindGoodsOrder: ['DefaultFindGoodsOrder', text, '0'],
    UnauthorizedDriverScramble: ['UnauthorizedDriverScramble', isOn, false],
    isShowDriverScrambleHistory: ['DriverScrambleHistory', isOn, false],
    isShowButton: ['DriverOrderReceiveStatus', isOn, false],
    isOpenAuthTruckTeamWay: ['AuthTruckTeamWay', isOn, false],
    authFaceRecognitionForDriver: ['AuthFaceRecognitionForDriver', text, ''],
    isShowDriverAscription: ['DriverAscription', isOn, false],
    isDriverDisableCar: ['DriverDisableCar', isOn, false],
  },

  /** `getSysConfig`, for guests as well. What it leaves out counts as not set. */
  system: {
    isOpenWallet: ['isOpenWallet', Boolean, false],
    isOpenOilCard: ['isOpenOilCard', Boolean, false],
    isOpenCreditRating: ['isOpenCreditRating', Boolean, false],
    isOpenDriverTeamChange: ['isOpenDriverTeamChange', Boolean, false],
    loginValidType: ['LoginValidType', text, ''],
    sysVersion: ['sysVersion', text, ''],
  },
} satisfies Record<string, Rows>;

type Answers = typeof answers;
type AllRows = Answers['business'] & Answers['driver'] & Answers['system'];
type Settings = { readonly [Field in keyof AllRows]: Exclude<ReturnType<AllRows[Field][1]>, undefined> };

const firstValues = Object.values<Rows>(answers).flatMap((rows) =>
  Object.entries(rows).map(([field, [, , first]]) => [field, first]),
);

/** The operator's settings as they are. Whoever observes them follows them; a log-out leaves them alone. */
export const settings: Settings = observable(Object.fromEntries(firstValues));

/** Takes what one answer says, by its keys. No screen sees half of it. */
export const takeSettings = action((answer: keyof Answers, sent: ReadonlyMap<string, unknown>) => {
  for (const [field, [serverKey, rule, first]] of Object.entries<Rows[string]>(answers[answer])) {
    if (answer === 'driver' && !sent.has(serverKey)) continue;
    const last = settings[field as keyof Settings];
    Object.assign(settings, { [field]: rule(sent.get(serverKey), last) ?? first });
  }
});

/** By this name the form configurations know them. */
registerFormRoot('LocationInit', settings);
