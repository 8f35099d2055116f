import { action, observable } from 'mobx';
import { registerFormRoot } from '../base/formRoots';
import { includes, is, isNot, isOn, type SettingRule, text, words } from './settingRules';

type Row<Value> = readonly [serverKey: string, rule: SettingRule<Value>, first: Value];
type Rows = Readonly<Record<string, Row<boolean> | Row<number> | Row<string> | Row<readonly string[]>>>;

/**
 * What the operator sets for his drivers, by the answer of the platform that brings it: each field with its key in that
 * answer, how the value is read, and what holds until it comes.
 */
const answers = {
  /** `getAllSettingByTop`, for who is logged in. What it leaves out is read as an empty text. */
  business: {
    // Certification
    isShowShip: ['OpenedVehiclesType', includes('20'), true],
    guaCheAuthIsOpen: ['GuaCheAuthIsOpen', isOn, false],
    /** What has been approved may be changed at any time. */
    isCanUpdateDriverAndCarData: ['UpdateDriverAndCarData', isOn, false],
    AuthTypeCanChoiceAgent: ['AuthTypeCanChoiceAgent', isOn, false],
    /** The card is accepted in place of the booklet; so it is for trucks and trailers by the next one. */
    isDriverOpenCardZAuth: ['DriverIcOrBzAudit', isOn, false],
    isCarOpenCardZAuth: ['CarIcOrBzAudit', isOn, false],
    isOpenPuTongHuoYunCarJudge: ['ValidTotalMass', isOn, false],
    showEnterpriseCarAgentment: ['EnterpriseCarAgentment', isOn, false],
    isOpenDirverStatement: ['DirverStatement', isOn, false],
    /** Owners whose name has one of these words must make the statement. */
    keyArray: ['DirverStatementKey', words, []],
    /** Both in tonnes. */
    carMaximumTonnage: ['CarLoadUpper', text, ''],
    vesselMaximumTonnage: ['ShipLoadUpper', text, ''],

    // Goods
    showProfitMargin: ['DriverAPPShowProfits', isOn, false],
    isDriverScrambleCustomCount: ['DriverScrambleCustomCount', isOn, false],
    trailerRequiredConfiguration: ['GuaCheRequired', isOn, false],
    /** Orders may be taken with papers that have run out. */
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
    /** Before the loading, and before the vehicle is released after it. */
    isAddCarEvaluate: ['CarEvaluate', includes('0'), false],
    isFangCarEvaluate: ['CarEvaluate', includes('1'), false],
    isOpenGoingLoadNode: ['GoingLoadNode', isOn, false],
    goingLoadNode_UploadNotes: ['GoingLoadNode_UploadNotes', text, ''],
    goingLoadNode_UploadPicExample: ['GoingLoadNode_UploadPicExample', text, ''],
    isOpenArrivedNode: ['ArrivedNode', isOn, false],
    arrivedNode_UploadNotes: ['ArrivedNode_UploadNotes', text, ''],
    arrivedNode_UploadPicExample: ['ArrivedNode_UploadPicExample', text, ''],
    isModifyTransportInfo: ['ModifyTransportInfo', isOn, false],
    isShowSignCode: ['IsAcceptanceCodeOpen', isOn, false],
    isMustSignCode: ['IsAcceptanceCodeMust', isOn, false],
    ReSignModifyTime: ['ReSignModifyTime', isOn, false],
    isOpenGallery: ['ConsignmentPicRealtime', isNot('1'), true],

    // Fleets, money and the account
    isOnlyOneDriverTeam: ['IsOnlyOneDriverTeam', isOn, false],
    /** Despite its name, it takes the way to a new fleet away. */
    IsOpenApplyDriverTeam: ['IsOpenApplyDriverTeam', isOn, false],
    Fundcollection: ['Fundcollection', isOn, false],
    allowDriverBindCard: ['AllowDriverBindCard', isOn, false],
    isCancellationUser: ['CancellationUser', isOn, false],
  },

  /** `getDriverSetting`, for everybody, at the start. What it leaves out stays as it is. */
  driver: {
    isAdvertOn: ['IsOpenAdvertise', is('True'), false],
    /** 1 where drivers start on the published goods. It never goes back to 0. */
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

  /** `getSysConfig`, for everybody, from the start on. */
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

const allRows: Rows = { ...answers.business, ...answers.driver, ...answers.system };

/** The one record of them. Whoever observes it hears of a change; after a log-out it stays as it is. */
export const settings = observable(
  Object.fromEntries(Object.entries(allRows).map(([field, [, , first]]) => [field, first])),
) as unknown as Settings;

/** Takes the values of one answer by their keys. No screen sees half of them. */
export const takeSettings = action((answer: keyof Answers, sent: ReadonlyMap<string, unknown>) => {
  const rows: Rows = answers[answer];
  for (const [field, [serverKey, rule, first]] of Object.entries(rows)) {
    if (answer === 'driver' && !sent.has(serverKey)) continue;
    const last = settings[field as keyof Settings];
    Object.assign(settings, { [field]: rule(sent.get(serverKey), last) ?? first });
  }
});

registerFormRoot('LocationInit', settings);
