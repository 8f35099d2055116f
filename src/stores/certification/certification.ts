import { action, computed, observable, observableRef } from 'mobx';
import { ApiTokenService, Toast } from 'orvik-app-basic-module';
import { t } from '../../i18n/I18nManager';
import type { AuditState, CarAuthRecord, UserInfo } from '../../model/api';
import { AuthApi } from '../../net/services';
import { Actions } from '../../shell/base/Actions';
import { RecordLoader } from '../../shell/base/background';
import { session } from '../../shell/base/session';
import { ServerSettingStore } from '../../shell/settings/ServerSettingStore';
import { PayCenterStore } from '../wallet/PayCenterStore';
import { getCarInfo, getOverdueTips } from './certificateExpiry';

interface Certified {
  id?: string;
  auditState: AuditState;
  idCardEndTime?: string | null;
  driverLicenseEndTime?: string | null;
  workQualificationeEndTime?: string | null;
}

/** What the platform holds of one kind of certification; nothing before the driver has handed in anything. */
abstract class Certification<Result> {
  @observableRef accessor record: Result | undefined;
  @observable accessor isFechAuthSuccess = false;
  private readonly loader: RecordLoader<Result | null | undefined>;

  constructor(request: () => Promise<Result | null | undefined>) {
    this.loader = new RecordLoader(request, (record) => this.apply(record));
    session.register({ reset: () => this.apply(undefined, false) });
  }

  abstract get auditState(): AuditState;

  /** Handed in and not refused. */
  @computed get isUnderWay() {
    return this.auditState === 'audited' || this.auditState === 'auditing';
  }

  async load() {
    if (!(await this.loader.load())) this.setLoaded(false);
  }

  @action private apply(record: Result | null | undefined, isLoaded = true) {
    this.record = record ?? undefined;
    this.isFechAuthSuccess = isLoaded;
  }

  @action private setLoaded(isLoaded: boolean) {
    this.isFechAuthSuccess = isLoaded;
  }
}

/** A person or a vessel: a driver has at most one. */
class SingleCertification<Result extends Certified> extends Certification<Result> {
  get auditState() {
    return this.record?.auditState ?? 'none';
  }

  /** The worst state of the papers that have been handed in. */
  @computed get checkOverdue() {
    const { driverLicenseEndTime, workQualificationeEndTime, idCardEndTime }: Partial<Certified> = this.record ?? {};
    return getOverdueTips(this.auditState !== 'none', [driverLicenseEndTime, workQualificationeEndTime, idCardEndTime]);
  }
}

/** All of a driver's vehicles, or all of his trailers. */
class CarCertification extends Certification<CarAuthRecord[]> {
  constructor({ isHead }: { isHead: boolean }) {
    super(() => AuthApi.getCarService().getCurrentCar(isHead));
  }

  @computed get auditState() {
    return getCarInfo(this.record).auditState;
  }

  @computed get overdueTips() {
    return getCarInfo(this.record).overdueTips;
  }
}

export const DriverAuthStore = new SingleCertification(() => AuthApi.getDriverServiceProxyService().getCurrentDriver());
export const CarAuthStore = new CarCertification({ isHead: true });
export const HandCarAuthStore = new CarCertification({ isHead: false });
export const ShipownerAuthStore = new SingleCertification(() => AuthApi.getShipOwnerService().getCurrentShipOwner());
export const VesselAuthStore = new SingleCertification(() => AuthApi.getShipService().getCurrShips());

/** What the logged-in user is certified as, and what he may therefore see. */
class CertificationState {
  @observableRef private accessor user: Partial<UserInfo> = {};

  /** Whoever is not logged in counts as a driver. */
  @computed get isDriverRole() {
    const { accountType = 'none' } = this.user;
    return accountType === 'none' || accountType === 'person';
  }

  /** The certification of the user himself. */
  get own() {
    return this.isDriverRole ? DriverAuthStore : ShipownerAuthStore;
  }

  @computed get isAuthed() {
    return this.own.auditState === 'audited';
  }

  @computed get isCanSeeFindGoods() {
    return this.own.isUnderWay;
  }

  @computed get isShowDriverCar() {
    return !ShipownerAuthStore.isUnderWay;
  }

  @computed get isShowShipVessel() {
    return ServerSettingStore.storeObj.isShowShip && !DriverAuthStore.isUnderWay;
  }

  /** Whether something that is for certified users may go on; if not, the user is told, or asked to log in. */
  isCanSkip() {
    if (!ApiTokenService.getToken()) {
      Actions.push('LoginScreen', { showBack: true });
      return false;
    }
    const isEnough = PayCenterStore.getNodeJurisdiction('IsCanDoAuthBindBank')
      ? this.own.auditState !== 'none'
      : this.isAuthed;
    if (!isEnough) Toast.info(t('language.ind_26'));
    return isEnough;
  }

  isCanRequestDriver() {
    const { shipOwnerState } = this.user;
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

  @action setUser(user: Partial<UserInfo>) {
    this.user = user;
  }
}

export const AuthStateStore = new CertificationState();

/** Whether a waybill is the logged-in party's own: only those get buttons. */
export function isShowButton(driverId: string | null | undefined) {
  return Boolean(driverId) && driverId === AuthStateStore.own.record?.id;
}

session.register({
  load: (user) => {
    AuthStateStore.setUser(user);
    AuthStateStore.getAuthInfo();
  },
  reset: () => AuthStateStore.setUser({}),
});
