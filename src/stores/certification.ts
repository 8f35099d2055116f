import { action, computed, observable, observableRef } from 'mobx';
import { ApiTokenService } from 'orvik-app-basic-module';
import type { AuditState, UserInfo } from '../model/api';
import { AuthApi } from '../net/services';
import { RecordLoader } from '../shell/base/background';
import { session } from '../shell/base/session';
import { ServerSettingStore } from '../shell/settings/ServerSettingStore';

interface Certified {
  id?: string;
  auditState: AuditState;
}

/** One record of certification as the platform holds it; none before the driver has handed in anything. */
class CertificationRecord<Result extends Certified> {
  @observableRef accessor record: Result | undefined;
  @observable accessor isFechAuthSuccess = false;
  private readonly loader: RecordLoader<Result | null | undefined>;

  constructor(request: () => Promise<Result | null | undefined>) {
    this.loader = new RecordLoader(request, (record) => this.apply(record));
    session.register({ reset: () => this.apply(undefined, false) });
  }

  @computed get auditState(): AuditState {
    return this.record?.auditState ?? 'none';
  }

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

const firstCar = async (isHead: boolean) => (await AuthApi.getCarService().getCurrentCar(isHead))?.[0];

export const DriverAuthStore = new CertificationRecord(() => AuthApi.getDriverServiceProxyService().getCurrentDriver());
export const CarAuthStore = new CertificationRecord(() => firstCar(true));
export const HandCarAuthStore = new CertificationRecord(() => firstCar(false));
export const ShipownerAuthStore = new CertificationRecord(() => AuthApi.getShipOwnerService().getCurrentShipOwner());
export const VesselAuthStore = new CertificationRecord(() => AuthApi.getShipService().getCurrShips());

/** What the logged-in user is certified as, and what he may therefore see. */
class CertificationState {
  @observableRef private accessor user: Partial<UserInfo> = {};

  /** Whoever is not logged in counts as a driver. */
  @computed get isDriverRole() {
    const { accountType = 'none' } = this.user;
    return accountType === 'none' || accountType === 'person';
  }

  @computed get isCanSeeFindGoods() {
    return (this.isDriverRole ? DriverAuthStore : ShipownerAuthStore).isUnderWay;
  }

  @computed get isShowDriverCar() {
    return !ShipownerAuthStore.isUnderWay;
  }

  @computed get isShowShipVessel() {
    return ServerSettingStore.storeObj.isShowShip && !DriverAuthStore.isUnderWay;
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

  /** Loads what could not be loaded before. */
  loadMissing() {
    if (!ApiTokenService.getToken()) return;
    if (this.isCanRequestDriver() && !DriverAuthStore.isFechAuthSuccess) void DriverAuthStore.load();
    if (!ShipownerAuthStore.isFechAuthSuccess) void ShipownerAuthStore.load();
  }

  @action setUser(user: Partial<UserInfo>) {
    this.user = user;
  }
}

export const AuthStateStore = new CertificationState();

/** Whether a waybill is the logged-in party's own: only those get buttons. */
export function isShowButton(driverId: string | null | undefined) {
  const own = AuthStateStore.isDriverRole ? DriverAuthStore : ShipownerAuthStore;
  return Boolean(driverId) && driverId === own.record?.id;
}

session.register({
  load: (user) => {
    AuthStateStore.setUser(user);
    AuthStateStore.getAuthInfo();
  },
  reset: () => AuthStateStore.setUser({}),
});
