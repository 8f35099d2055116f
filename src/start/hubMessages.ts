import { t } from '../i18n/I18nManager';
import type { HubMessage } from '../net/HubConnector';
import { Actions } from '../shell/base/Actions';
import { AppEventEmitter } from '../shell/base/events';
import { session } from '../shell/base/session';
import { ModalEnum, showPageModal } from '../shell/modals/PemoModal';
import { getAppSetting } from '../shell/settings/appSettings';
import { UpdateStore } from '../shell/settings/UpdateStore';
import { LoginStore } from '../stores/account/LoginStore';
import { WeChatService } from '../stores/account/WeChatService';
import { DriverAuthStore, ShipownerAuthStore, VesselAuthStore } from '../stores/certification/certification';
import { FieldSettingFeed } from '../stores/certification/FieldSettingFeed';
import { CarAuthStore, HandCarAuthStore } from '../stores/certification/vehicles';
import { CarTeamStore } from '../stores/fleet/CarTeamStore';
import { receiveGrabResult } from '../stores/grab/grabResult';
import { MessageStore } from '../stores/message/MessageStore';
import { SignAgainStore } from '../stores/notices/SignAgainStore';
import { AppInit } from './AppInit';

/** An alert that only its button closes. */
const showPushModal = (content: string, onSubmit?: () => void) =>
  showPageModal({ type: ModalEnum.Alert, content, onSubmit, backdropPressToClose: false, blankBackPress: false });

/** The operator has decided on a certification; the user's role may have changed with it. */
const reloadWithUser = (summary: { load(): Promise<boolean> }) => () => {
  void summary.load();
  void LoginStore.getUserInfo({ isForceReq: true });
};

/** What a pushed message does, by its method. */
const handlers: Partial<Record<string, (message: HubMessage) => void>> = {
  'Auth.NewWebMessage': () => {
    MessageStore.hasNewFeedMessage();
    MessageStore.getNotReadMessageNum();
  },
  'Auth.NotifyUserOffline': ({ data }) => {
    const { msg } = (data ?? {}) as { msg?: string };
    session.end();
    AppInit.toLogin();
    if (msg) showPushModal(msg);
  },
  'Auth.Driver.GetDriverDetail': reloadWithUser(DriverAuthStore),
  'Auth.Driver.GetShipOwnerDetailById': reloadWithUser(ShipownerAuthStore),
  'Auth.Car.GetCarDetail': () => {
    void CarAuthStore.load();
    void HandCarAuthStore.load();
  },
  'Auth.Car.GetShipById': reloadWithUser(VesselAuthStore),
  'Auth.AuditingInDriverTeam': () => {
    CarTeamStore.showNewLable();
    AppEventEmitter.emit('fleetChanged');
  },
  'Auth.DriverStatusInDriverTeam': () => {
    void LoginStore.getUserInfo({ isForceReq: true });
    CarTeamStore.selectDriverAddCarTeamStatus();
    AppEventEmitter.emit('fleetChanged');
  },
  'Auth.UpdateDriverTeamStatus': () => void LoginStore.getUserInfo({ isForceReq: true }),
  'Auth.AccountInfo.CheckUserPassExpire': ({ data }) => {
    const { passwordIsExpire, isForceModifyPassword } = (data ?? {}) as Record<string, boolean>;
    if (!passwordIsExpire || !isForceModifyPassword) return;
    showPushModal(t('singalr.che_15'), () => Actions.currentScene !== 'ModifyPwd' && Actions.reset('ModifyPwd'));
  },
  'Bill.LoadAduitBack': () => AppEventEmitter.emit('loadingReturnEvent'),
  'Bill.NotifyDriverSignAgreementAgain': ({ data }) => {
    const { driverMobile, billCode } = (data ?? {}) as { driverMobile?: string; billCode?: string };
    if (billCode && driverMobile === LoginStore.mobile) SignAgainStore.handleSignAgreementAgain(billCode);
  },
  'Bill.SubmitScrambleResultStatus': ({ data }) => receiveGrabResult(data),
  'Bill.PaySubmitScrambleResult': WeChatService.receivePayResult,
  'System.ClientConfig.Modify': getAppSetting,
  'System.FieldsConfig.Modify': ({ data }) => FieldSettingFeed.getServerConfig(data),
  'System.Version.Push': () => UpdateStore.checkUpdate(),
};

export const receiveHubMessage = (message: HubMessage) => handlers[message.method]?.(message);
