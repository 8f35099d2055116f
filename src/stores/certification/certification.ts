import { action, computed, observableRef, reaction } from 'mobx';
import { ApiTokenService, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { TextKey } from '@/i18n/tables';
import type {
  AuditState,
  DriverAuthRecord,
  ShipAuthRecord,
  ShipOwnerAuthRecord,
  UserInfo,
  VehiclesType,
} from '@/model/api';
import { AuthApi } from '@/net/services';
import { RecordLoader } from '@/shell/base/background';
import { session } from '@/shell/base/session';
import { requireLogin } from '@/shell/helpers/requireLogin';
import { settings } from '@/shell/settings/settings';
import { PayCenterStore } from '@/stores/wallet/PayCenterStore';
import { CertificationSummary } from './CertificationSummary';
import { getOverdueTips } from './certificateExpiry';
import { CarAuthStore, HandCarAuthStore } from './vehicles';

/** The certification of a person or of a vessel. A user has at most one of each. */
export abstract class SingleCertification<
  Result extends { id: string; auditState: AuditState },
> extends CertificationSummary<Result> {
  constructor(
    request: () => Promise<Result | null | undefined>,
    private readonly endDatesOf: (record: Result) => readonly (string | undefined)[],
  ) {
    super(request);
  }

  get auditState() {
    return this.record?.auditState ?? 'none';
  }

  /** The worst state of the papers that have been handed in. */
  @computed get checkOverdue() {
    return getOverdueTips(this.isDoAuth, this.record ? this.endDatesOf(this.record) : []);
  }

  /** Called when the platform has taken a submission: all pages show the papers as under review at once. */
  markSubmitted(sent: object) {
    // Leaves out display texts such as `name_Str` and `nameShow` if `name` was sent: they show the old value.
    const kept = Object.entries(this.record ?? {}).filter(([key]) => !(key.replace(/(_Str|Show)$/, '') in sent));
    this.expect({ id: '', ...Object.fromEntries(kept), ...sent, auditState: 'auditing' } as Result);
  }
}

export const endDatesOfDriver = (papers: Partial<DriverAuthRecord>) => [
  papers.driverLicenseEndTime,
  papers.workQualificationeEndTime,
  papers.idCardEndTime,
];

class DriverSummary extends SingleCertification<DriverAuthRecord> {
  constructor() {
    super(() => AuthApi.getDriverServiceProxyService().getCurrentDriver(), endDatesOfDriver);
  }
}

export const endDatesOfShipowner = ({ idCardEndTime, qianFaEndDate }: Partial<ShipOwnerAuthRecord>) => [
  idCardEndTime,
  qianFaEndDate,
];

class ShipownerSummary extends SingleCertification<ShipOwnerAuthRecord> {
  constructor() {
    super(() => AuthApi.getShipOwnerService().getCurrentShipOwner(), endDatesOfShipowner);
  }
}

export const endDatesOfVessel = ({ certificateEnTime }: Partial<ShipAuthRecord>) => [certificateEnTime];

class VesselSummary extends SingleCertification<ShipAuthRecord> {
  constructor() {
    // An answer without a vessel does not take away the one that is known.
    super(async () => (await AuthApi.getShipService().getCurrShips()) ?? this.record, endDatesOfVessel);
  }
}

export const DriverAuthStore = new DriverSummary();
export const ShipownerAuthStore = new ShipownerSummary();
export const VesselAuthStore = new VesselSummary();

interface Account {
  userInfo: Partial<UserInfo>;
}

/** What the logged-in user is certified as, and what he may therefore see and do. */
class CertificationState {
  @observableRef private accessor account: Account = { userInfo: {} };

  /** Whoever is not logged in counts as a driver. */
  @computed get isDriverRole() {
    const accountType = this.account.userInfo.accountType ?? 'none';
    return accountType === 'none' || accountType === 'person';
  }

  /** The certification of the user himself. */
  get ownCertification() {
    return this.isDriverRole ? DriverAuthStore : ShipownerAuthStore;
  }

  /** Also true while a ship owner's papers are under review or approved: a driver's papers are not asked for then. */
  get isKnown() {
    return this.ownCertification.isKnown || ShipownerAuthStore.isUnderWay;
  }

  /**
   * Whether it is known which waybills are the user's own. A fleet's leader also sees those of its drivers, and only
   * his papers tell which are his. Who is a leader is known from the user record, which may load after the login.
   */
  get knowsOwnWaybills() {
    const { accountName, isDriverTeam } = this.account.userInfo;
    return this.isKnown || Boolean(accountName && !isDriverTeam);
  }

  @computed get isAuthed() {
    return this.ownCertification.isAuthed;
  }

  get isNotAudited() {
    return !this.isAuthed;
  }

  @computed get isDoAuth() {
    return this.ownCertification.isDoAuth;
  }

  @computed get isCanSeeFindGoods() {
    return this.ownCertification.isUnderWay;
  }

  @computed get isShowDriverCar() {
    return !ShipownerAuthStore.isUnderWay;
  }

  @computed get isShowShipVessel() {
    return settings.isShowShip && !DriverAuthStore.isUnderWay;
  }

  getRoleId() {
    return this.ownCertification.record?.id ?? '';
  }

  getRoleName() {
    return this.ownCertification.record?.name ?? '';
  }

  getRoleIDNo() {
    return this.ownCertification.record?.idNo ?? '';
  }

  getRoleLoginAccountName() {
    return this.ownCertification.record?.loginAccountName ?? '';
  }

  /** Whether something that is for certified users may go on; if not, the user is told, or asked to log in. */
  isCanSkip() {
    if (!requireLogin()) return false;
    const isEnough = PayCenterStore.getNodeJurisdiction('IsCanDoAuthBindBank') ? this.isDoAuth : this.isAuthed;
    if (!isEnough) this.sayNotCertified('language.ind_26' /* 资料认证通过后才能进行该操作 */);
    return isEnough;
  }

  /** Tells the user that he is not certified, or that nobody can say so yet, because his papers have not come. */
  sayNotCertified(text: TextKey) {
    if (this.isKnown) return Toast.fail(t(text));
    RecordLoader.retryMissing();
    Toast.fail(t('labels.certificationNotKnown' /* 网络不佳，暂时无法确认认证状态，请稍后重试 */));
  }

  /** Despite its name, true when the user may go on. One whose certification was refused is told so. */
  isReject() {
    if (this.ownCertification.auditState !== 'auditReject') return true;
    Toast.fail(
      t(
        this.isDriverRole
          ? 'appDriverHint:toast.authRefuseDriverTips' /* 认证拒绝的司机不能进行该操作 */
          : 'appDriverHint:toast.authRefuseShipOwerTips' /* 认证拒绝的船东不能进行该操作 */,
      ),
    );
    return false;
  }

  isCanRequestDriver() {
    const { shipOwnerState } = this.account.userInfo;
    return Boolean(shipOwnerState) && shipOwnerState !== 'audited' && shipOwnerState !== 'auditing';
  }

  getAuthInfo() {
    if (!ApiTokenService.getToken()) return;
    if (this.isCanRequestDriver()) {
      void CarAuthStore.load();
      void HandCarAuthStore.load();
      void DriverAuthStore.load();
    }
    void ShipownerAuthStore.load();
    void VesselAuthStore.load();
  }

  /** The login store passes itself, because it imports this file. From then on the role follows its user record. */
  @action follow(account: Account) {
    this.account = account;
  }
}

export const AuthStateStore = new CertificationState();

/** Whether goods go by vessel. If they name neither truck nor vessel, this depends on who takes them. */
export const isByVessel = ({ vehiclesType }: { vehiclesType?: VehiclesType }) =>
  vehiclesType === 'cargoVessel' || (vehiclesType !== 'cargoTruck' && !AuthStateStore.isDriverRole);

/** Whether a waybill is the logged-in party's own: only those get buttons. */
export function isShowButton(driverId: string | null | undefined) {
  return Boolean(driverId) && driverId === AuthStateStore.getRoleId();
}

/** Whether a waybill is somebody else's: a fleet's leader also sees the waybills of its drivers. */
export const isOtherDriver = (driverId: string | null | undefined) =>
  Boolean(driverId) && AuthStateStore.ownCertification.isKnown && !isShowButton(driverId);

session.register({ load: () => AuthStateStore.getAuthInfo() });

// A ship owner's papers as a driver are not loaded while he is under review. Once refused, he may go on as a driver.
reaction(
  () => AuthStateStore.isCanRequestDriver(),
  (isWanted) => isWanted && session.isLoaded && AuthStateStore.getAuthInfo(),
);
