import { Toast } from 'orvik-app-basic-module';
import { Platform } from 'react-native';
import type { CommonCellItem } from '../../components/CommonCell';
import { I18nManager, type LanguageInfo, t } from '../../i18n/I18nManager';
import type { CertificateStatus } from '../../model/AppEnums';
import type { AuditState } from '../../model/api';
import { AuthApi } from '../../net/services';
import { openAddress } from '../../platform/openAddress';
import { shell } from '../../platform/shell';
import { Actions } from '../../shell/base/Actions';
import { inBackground } from '../../shell/base/background';
import { Images } from '../../shell/base/Images';
import type { BareSceneKey } from '../../shell/base/scenes';
import { session } from '../../shell/base/session';
import { colors } from '../../shell/base/theme';
import { requireLogin } from '../../shell/helpers/requireLogin';
import { ModalEnum, showPageModal } from '../../shell/modals/PemoModal';
import { getAppSetting } from '../../shell/settings/appSettings';
import { LocationInit } from '../../shell/settings/LocationInit';
import { ServerSettingStore } from '../../shell/settings/ServerSettingStore';
import { UpdateStore } from '../../shell/settings/UpdateStore';
import { getJsVersionCode, getVersionCode } from '../../shell/settings/versions';
import { LoginStore } from '../../stores/account/LoginStore';
import {
  AuthStateStore,
  DriverAuthStore,
  ShipownerAuthStore,
  VesselAuthStore,
} from '../../stores/certification/certification';
import { CarAuthStore, HandCarAuthStore } from '../../stores/certification/vehicles';
import { clickCarAuth, clickDriverAuth, clickHandCarAuth } from '../../stores/certification/waysIn';
import { CarTeamStore } from '../../stores/fleet/CarTeamStore';
import { isShowRealName } from '../../stores/tax/taxChannel';
import { PayCenterStore } from '../../stores/wallet/PayCenterStore';
import { PayStore } from '../../stores/wallet/PayStore';

const START_BLUE = '#1272c4';
const REFUSED_RED = '#d5302d';

const states = {
  none: { key: 'mine.authNone', color: START_BLUE },
  auditing: { key: 'mine.auditing', color: START_BLUE },
  audited: { key: 'mine.audited', color: '#767676' },
  auditReject: { key: 'mine.auditReject', color: REFUSED_RED },
  auditRepulse: { key: 'mine.auditRepulse', color: REFUSED_RED },
} as const satisfies Record<AuditState, unknown>;

const stateOf = ({ auditState }: { auditState: AuditState }, certificateStatus?: CertificateStatus) => {
  const { key, color } = states[auditState] ?? states.none;
  return { statusText: t(key), statusStyle: { color }, certificateStatus };
};

const forDriver = (action: () => void) => () => requireLogin() && action();

const openForDriver = (key: BareSceneKey) => forDriver(() => Actions.push(key));

const openForCertified = (key: BareSceneKey) => () => AuthStateStore.isCanSkip() && Actions.push(key);

/** The texts of a run are those of its start, so a new language starts the client anew. */
async function choose(language: LanguageInfo) {
  if (await I18nManager.changeLan(language)) shell.restart();
  else Toast.fail(t('appDriverHint:toast.goWrong'));
}

function changeLan() {
  const [chinese, english] = I18nManager.languages;
  if (!chinese || !english) return;
  showPageModal({
    type: ModalEnum.Common,
    title: t('mine.use_289_1'),
    content: t('mine.use_289_2'),
    buttons: [
      { text: t('mine.use_290'), onClick: () => void choose(chinese) },
      { text: t('mine.use_288'), onClick: () => void choose(english) },
      { text: t('mine.use_292'), isCancel: true },
    ],
  });
}

/** The tax platform has a page for that in WeChat. */
function clickRealName() {
  const request = AuthApi.getHangXinDriverService().getRealNameUrl(DriverAuthStore.record?.idNo ?? '');
  inBackground(session.during(request), async ({ status, url, msg }) => {
    if (status !== 1) Toast.info(msg);
    else if (!(await openAddress(url ?? ''))) Toast.info(t('appDriverHint:toast.installWX'));
  });
}

function checkUpdate() {
  UpdateStore.checkUpdate(true);
  void LocationInit.getSetting();
  getAppSetting();
  AuthStateStore.getAuthInfo();
}

function versionText() {
  const script = getJsVersionCode();
  return script ? `${getVersionCode()}(${script})` : getVersionCode();
}

const carTeamRow = (): CommonCellItem =>
  LoginStore.isDriverTeam
    ? {
        labelText: t('mine.myCarTeam'),
        leftIcon: Images.car_team_icon,
        statusText: CarTeamStore.isShowNew ? 'new' : '',
        statusStyle: { color: '#fff' },
        statusViewStyle: { paddingHorizontal: 8, borderRadius: 16, backgroundColor: colors.warning },
        onPress: openForDriver('MyCarTeamPage'),
      }
    : { labelText: t('mine.carTeam'), leftIcon: Images.car_team, onPress: openForCertified('MyAddCarTeamPage') };

/** The rows of the My tab that concern this user. */
export function getMineItemData(): readonly CommonCellItem[] {
  const { isShowDriverCar, isShowShipVessel, isDriverRole } = AuthStateStore;
  const isShowTeam =
    isDriverRole &&
    PayCenterStore.getNodeJurisdiction('PersonalCenterCarTeam') &&
    LocationInit.fields.isOpenAuthTruckTeamWay;
  const rows: (CommonCellItem | false)[] = [
    isShowDriverCar && {
      labelText: t('mine.driverAuth'),
      leftIcon: Images.icon_my_driver,
      ...stateOf(DriverAuthStore, DriverAuthStore.checkOverdue),
      onPress: clickDriverAuth,
    },
    isShowDriverCar && {
      labelText: t('mine.carAuth'),
      leftIcon: Images.icon_my_car,
      ...stateOf(CarAuthStore, CarAuthStore.overdueTips),
      onPress: clickCarAuth,
    },
    isShowDriverCar &&
      ServerSettingStore.storeObj.guaCheAuthIsOpen && {
        labelText: t('mine.handCarAuth'),
        leftIcon: Images.icon_my_car,
        ...stateOf(HandCarAuthStore, HandCarAuthStore.overdueTips),
        onPress: clickHandCarAuth,
      },
    isShowShipVessel && {
      labelText: t('mine.shipOwnerAuth'),
      leftIcon: Images.icon_my_driver,
      ...stateOf(ShipownerAuthStore, ShipownerAuthStore.checkOverdue),
      onPress: openForDriver('ShipownerAuth'),
    },
    isShowShipVessel && {
      labelText: t('mine.shipAuth'),
      leftIcon: Images.icon_my_driver,
      ...stateOf(VesselAuthStore, VesselAuthStore.checkOverdue),
      onPress: openForDriver('VesselAuth'),
    },
    PayStore.isOpenWallet &&
      PayCenterStore.getNodeJurisdiction('ShowPasswordManager') && {
        labelText: t('mine.payPwd'),
        leftIcon: Images.icon_payment,
        onPress: openForCertified('PayManager'),
      },
    isShowRealName() && {
      labelText: t('mine.realName'),
      leftIcon: Images.icon_my_driver,
      onPress: forDriver(clickRealName),
    },
    {
      labelText: Platform.OS === 'ios' ? t('mine.currentVersion') : t('mine.checkUpdate'),
      leftIcon: Images.common.check_update,
      statusText: versionText(),
      showBadge: UpdateStore.isAppUpdate,
      onPress: checkUpdate,
    },
    {
      labelText: t('mine.use_289_1'),
      leftIcon: Images.language_switch,
      statusText: I18nManager.getCurrentLanName(),
      onPress: changeLan,
    },
    isShowTeam && carTeamRow(),
  ];
  return rows.filter((row) => row !== false);
}
