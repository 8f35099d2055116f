import { action, computed, observable } from 'mobx';
import { AuthApi } from '../../net/services';
import { RecordLoader } from '../../shell/base/background';
import { session } from '../../shell/base/session';
import { LocationInit } from '../../shell/settings/LocationInit';
import { SysConfig } from '../../shell/settings/SysConfig';
import { LoginStore } from '../account/LoginStore';

/** The driver's place in a fleet: its leader, a member, or neither. */
class CarTeam {
  /** Belongs to somebody's fleet: then the leader sees the bills. */
  @observable accessor isApplyCarTeam = false;
  /** Drivers wait for the leader's answer. */
  @observable accessor isShowNew = false;
  private readonly memberLoader = new RecordLoader(
    () => AuthApi.getDriverTeamService().isApplyTeamDriver(),
    (isMember) => this.setStatus({ isApplyCarTeam: isMember === true }),
  );
  private readonly applicantsLoader = new RecordLoader(
    () => AuthApi.getDriverTeamService().getAuditingCount(),
    (count) => this.setStatus({ isShowNew: count > 0 }),
  );

  /** Whether a waybill may be handed to another driver or vehicle of the fleet. */
  @computed get isCancarTeamChangePeopleAndCar() {
    const isOpen = LocationInit.fields.isOpenAuthTruckTeamWay && SysConfig.switches.isOpenDriverTeamChange;
    return Boolean(isOpen) && LoginStore.isDriverTeam;
  }

  selectDriverAddCarTeamStatus() {
    void this.memberLoader.load();
  }

  getAuditingCount() {
    void this.applicantsLoader.load();
  }

  @action setStatus(status: Partial<Pick<CarTeam, 'isApplyCarTeam' | 'isShowNew'>>) {
    Object.assign(this, status);
  }
}

export const CarTeamStore = new CarTeam();

session.register({
  load: (user) => (user.isDriverTeam ? CarTeamStore.getAuditingCount() : CarTeamStore.selectDriverAddCarTeamStatus()),
  reset: () => CarTeamStore.setStatus({ isApplyCarTeam: false, isShowNew: false }),
});
