import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { HubMessage } from '@/net/HubConnector';
import { speak } from '@/platform/speech';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter } from '@/shell/base/events';
import { session } from '@/shell/base/session';
import { showPushModal, showPushModalFirst } from '@/shell/modals/pushAlerts';
import { getAppSetting } from '@/shell/settings/appSettings';
import { LocationInit } from '@/shell/settings/LocationInit';
import { UpdateStore } from '@/shell/settings/UpdateStore';
import { LoginStore } from '@/stores/account/LoginStore';
import { WeChatService } from '@/stores/account/WeChatService';
import { DriverAuthStore, ShipownerAuthStore, VesselAuthStore } from '@/stores/certification/certification';
import { FieldSettingFeed } from '@/stores/certification/FieldSettingFeed';
import { keepOpenForms } from '@/stores/certification/interruptedForms';
import { CarAuthStore, HandCarAuthStore } from '@/stores/certification/vehicles';
import { CarTeamStore } from '@/stores/fleet/CarTeamStore';
import { receiveGrabResult } from '@/stores/grab/pushedResult';
import { MessageStore } from '@/stores/message/MessageStore';
import { SignAgainStore } from '@/stores/notices/SignAgainStore';
import { OilCardStore } from '@/stores/oil/OilCardStore';
import { receiveValidation, showPayment } from '@/stores/oil/oilCharge';
import { PayStore } from '@/stores/wallet/PayStore';
import { checkTracking } from '@/stores/waybill/runningWaybill';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';
import { AppInit } from './AppInit';
import { dispatcherOf, type PushHandler, reload, staggeredReload } from './hubDispatcher';

/** The user's role changes with his certifications and his fleet. */
const user = () => LoginStore.getUserInfo({ isForceReq: true });

/** The operator may have moved the driver to another bank, where he has no wallet yet. */
async function wallet() {
  await PayStore.getMyBankEx();
  // `getHasWallet` loads the balance once it has an answer. Without one it is loaded here, to show what he was paid.
  if (!(await PayStore.getHasWallet())) void PayStore.getBalance();
}

const steps = () => TaskProcessStore.renew();

const fleetLists = () => AppEventEmitter.emit('fleetNews');

const askForFieldSettings = staggeredReload(() => FieldSettingFeed.getServerConfig());

/** What a pushed message does, by its method. The spellings are the platform's. */
const handlers: Record<string, PushHandler> = {
  'Auth.NotifyUserOffline': forceLogOut,
  'Auth.AccountInfo.CheckUserPassExpire': tellOfExpiredPassword,

  'Auth.Driver.GetDriverDetail': reload(() => DriverAuthStore.load(), user),
  'Auth.Driver.GetShipOwnerDetailById': reload(() => ShipownerAuthStore.load(), user),
  'Auth.Car.GetShipById': reload(() => VesselAuthStore.load(), user),
  'Auth.EnterPrise.GetEnterpriseDetail': reload(user),
  'Auth.Car.GetCarDetail': reload(
    () => CarAuthStore.load(),
    () => HandCarAuthStore.load(),
  ),

  'Auth.AuditingInDriverTeam': reload(() => CarTeamStore.showNewLable(), fleetLists),
  'Auth.DriverStatusInDriverTeam': reload(user, () => CarTeamStore.selectDriverAddCarTeamStatus(), fleetLists),
  'Auth.UpdateDriverTeamStatus': reload(user, () => CarTeamStore.selectCarTeamStatus()),

  'Auth.NewsCement.PushNewsCement': tellOfAnnouncement,
  'Auth.NewWebMessage': reload(
    () => MessageStore.hasNewFeedMessage(),
    () => MessageStore.getNotReadMessageNum(),
    () => AppEventEmitter.emit('newMessage'),
    // This phone may lie at home while he signs for the waybill on another, and nobody looks at it for days.
    checkTracking,
  ),

  'Bill.LoadAduitBack': () => AppEventEmitter.emit('loadingReturnEvent'),
  'Bill.NotifyDriverSignAgreementAgain': askToSignAgain,
  'Bill.SubmitScrambleResultStatus': ({ data }) => receiveGrabResult(data),
  'Bill.PaySubmitScrambleResult': WeChatService.receivePayResult,
  Pay: reload(wallet, () => AppEventEmitter.emit('moneyMoved')),

  'OilCards.PayedValidEvent': ({ data }) => receiveValidation(fieldsOf(data)),
  'OilCards.PayedBackReceived': ({ data }) => showPayment(fieldsOf(data).orderId),
  'OilCards.TransferOilCardSuccess': reload(
    () => OilCardStore.refreshOilCard(),
    () => AppEventEmitter.emit('moneyMoved'),
  ),

  'Bill.OverTimeExceptionStatus': sayAloud,
  'Bill.OverWeightExceptionStatus': sayAloud,
  'Bill.OverLossExceptionStatus': sayAloud,
  'Bill.TrackExceptionStatus': sayAloud,
  'Bill.TrackExcpetionStopStatus': sayAloud,
  'Bill.LoadExceptionStatus': sayAloud,
  'Bill.SignExceptionStatus': sayAloud,
  'Bill.GPSExceptionPushApp': sayAloud,
  'Bill.OverSpeedExceptionStatus': sayAloud,
  'Bill.OverDrivingExceptionStatus': sayAloud,

  'Bill.SettingItems.Modify': staggeredReload(() => LocationInit.getSetting(), steps),
  'System.ClientConfig.Modify': staggeredReload(getAppSetting, steps),
  'System.FieldsConfig.Modify': takeFieldSettings,
  'System.Version.Push': staggeredReload(() => UpdateStore.checkUpdate()),
};

export const hubMethods = Object.keys(handlers);
export const receiveHubMessage = dispatcherOf(handlers);

function takeFieldSettings(message: HubMessage) {
  if (message.data) FieldSettingFeed.getServerConfig(message.data);
  else askForFieldSettings(message);
}

const fieldsOf = (data: unknown) => (data ?? {}) as Record<string, unknown>;

const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';

function forceLogOut({ data }: HubMessage) {
  const { msg } = fieldsOf(data);
  session.end();
  AppInit.toLogin();
  showPushModalFirst(isText(msg) ? msg : t('labels.loggedOut' /* 您的账号已下线，请重新登录 */));
}

function tellOfExpiredPassword({ data }: HubMessage) {
  const { passwordIsExpire, isForceModifyPassword } = fieldsOf(data);
  if (!passwordIsExpire) return;
  if (!isForceModifyPassword)
    Toast.info(t('appDriverHint:toast.passwordExpiresTips' /* 您的密码已到期，请及时修改密码。 */));
  else
    showPushModal(t('singalr.che_15' /* 您的密码已到期，请修改密码登录。 */), () => {
      if (Actions.currentScene === 'ModifyPwd') return;
      keepOpenForms();
      Actions.reset('ModifyPwd');
    });
}

function tellOfAnnouncement() {
  MessageStore.addNotice();
  AppEventEmitter.emit('newAnnouncement');
}

function askToSignAgain({ data }: HubMessage) {
  const { driverMobile, billCode } = fieldsOf(data);
  const isForHim = isText(driverMobile) && driverMobile === LoginStore.mobile;
  if (isForHim && isText(billCode)) SignAgainStore.handleSignAgreementAgain(billCode);
}

/** Reads the message aloud: the driver is on the road, and must not read at the wheel. */
function sayAloud({ data }: HubMessage) {
  if (isText(data)) speak(data);
}
