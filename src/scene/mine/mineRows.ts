import { radius, space } from 'orvik-app-basic-module';
import { Platform } from 'react-native';
import type { CommonCellItem } from '@/components/CommonCell';
import { I18nManager, t } from '@/i18n/I18nManager';
import type { CertificateStatus } from '@/model/AppEnums';
import type { AuditState } from '@/model/api';
import testIds from '@/model/testIds.json';
import { Actions } from '@/shell/base/Actions';
import type { Images } from '@/shell/base/Images';
import type { BareSceneKey } from '@/shell/base/scenes';
import { session } from '@/shell/base/session';
import { colors } from '@/shell/base/theme';
import { requireLogin } from '@/shell/helpers/requireLogin';
import { settings } from '@/shell/settings/settings';
import { UpdateStore } from '@/shell/settings/UpdateStore';
import { getJsVersionCode, getVersionCode } from '@/shell/settings/versions';
import { LoginStore } from '@/stores/account/LoginStore';
import { auditStateColor, getAuditState } from '@/stores/certification/auditStates';
import {
  AuthStateStore,
  DriverAuthStore,
  ShipownerAuthStore,
  VesselAuthStore,
} from '@/stores/certification/certification';
import { clickCarAuth, clickDriverAuth, clickHandCarAuth } from '@/stores/certification/openCertification';
import { CarAuthStore, HandCarAuthStore } from '@/stores/certification/vehicles';
import { CarTeamStore } from '@/stores/fleet/CarTeamStore';
import { clickMyCarTeam, handleApplyCarTeam } from '@/stores/fleet/rowActions';
import { isShowRealName } from '@/stores/tax/taxChannel';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';
import { jump2PayPassword } from '@/stores/wallet/steps';
import { changeLan, checkUpdate, clickRealName } from './rowActions';

export interface MineRow extends CommonCellItem {
  /** Its picture has the same name. */
  kind: keyof typeof Images.mine;
  /** The state of a certification; `statusText` says it in words. */
  auditState?: AuditState;
}

/** The rows of the My tab that concern this user. */
export function getMineItemData(payPasswordClick: () => void): readonly MineRow[] {
  const rows: (MineRow | false)[] = [
    ...certificationRows(),
    settings.isOpenWallet &&
      PayCenterStore.getNodeJurisdiction('ShowPasswordManager') && {
        kind: 'payPassword',
        labelText: t('mine.payPwd' /* 支付密码 */),
        onPress: () => jump2PayPassword(payPasswordClick),
      },
    isShowRealName() && { kind: 'realName', labelText: t('mine.realName' /* 税务实名认证 */), onPress: clickRealName },
    {
      kind: 'version',
      labelText: Platform.OS === 'ios' ? t('mine.currentVersion' /* 当前版本 */) : t('mine.checkUpdate' /* 检查更新 */),
      statusText: versionText(),
      showBadge: UpdateStore.isAppUpdate,
      onPress: checkUpdate,
    },
    {
      kind: 'language',
      labelText: t('mine.use_289_1' /* 语言 */),
      statusText: I18nManager.getCurrentLanName(),
      onPress: changeLan,
    },
    hasFleets() && carTeamRow(),
  ];
  return rows.filter((row) => row !== false);
}

function certificationRows(): (MineRow | false)[] {
  const { isShowDriverCar, isShowShipVessel } = AuthStateStore;
  return [
    isShowDriverCar && {
      kind: 'driver',
      labelText: t('mine.driverAuth' /* 司机认证 */),
      ...stateOf(DriverAuthStore, DriverAuthStore.checkOverdue),
      onPress: clickDriverAuth,
      testID: testIds.TestMine.driverAuthRow,
    },
    isShowDriverCar && {
      kind: 'car',
      labelText: t('mine.carAuth' /* 车辆认证 */),
      ...stateOf(CarAuthStore, CarAuthStore.overdueTips),
      onPress: clickCarAuth,
      testID: testIds.TestMine.carAuthRow,
    },
    isShowDriverCar &&
      settings.guaCheAuthIsOpen && {
        kind: 'handCar',
        labelText: t('mine.handCarAuth' /* 挂车认证 */),
        ...stateOf(HandCarAuthStore, HandCarAuthStore.overdueTips),
        onPress: clickHandCarAuth,
      },
    isShowShipVessel && {
      kind: 'shipOwner',
      labelText: t('mine.shipOwnerAuth' /* 船东认证 */),
      ...stateOf(ShipownerAuthStore, ShipownerAuthStore.checkOverdue),
      onPress: openForDriver('ShipownerAuth'),
    },
    isShowShipVessel && {
      kind: 'ship',
      labelText: t('mine.shipAuth' /* 船舶认证 */),
      ...stateOf(VesselAuthStore, VesselAuthStore.checkOverdue),
      onPress: openForDriver('VesselAuth'),
    },
  ];
}

interface Certification {
  auditState: AuditState;
  isKnown: boolean;
}

/** What a row says of a certification: nothing as long as its record has not come. */
const stateOf = ({ auditState, isKnown }: Certification, certificateStatus?: CertificateStatus) => ({
  auditState,
  statusText: isKnown || !session.isOpen ? getAuditState(auditState) : '',
  statusStyle: { color: auditStateColor(auditState) },
  certificateStatus,
});

const openForDriver = (key: BareSceneKey) => () => requireLogin() && Actions.push(key);

function versionText() {
  const script = getJsVersionCode();
  return script ? `${getVersionCode()}(${script})` : getVersionCode();
}

const hasFleets = () =>
  session.isOpen &&
  AuthStateStore.isDriverRole &&
  PayCenterStore.getNodeJurisdiction('PersonalCenterCarTeam') &&
  settings.isOpenAuthTruckTeamWay;

const carTeamRow = (): MineRow =>
  LoginStore.isDriverTeam
    ? {
        kind: 'myCarTeam',
        labelText: t('mine.myCarTeam' /* 我的车队 */),
        statusText: CarTeamStore.isShowNew ? 'new' : '',
        statusStyle: { color: colors.white },
        statusViewStyle: { paddingHorizontal: space.s, borderRadius: radius.round, backgroundColor: colors.warning },
        onPress: clickMyCarTeam,
      }
    : { kind: 'carTeam', labelText: t('mine.carTeam' /* 车队 */), onPress: handleApplyCarTeam };
