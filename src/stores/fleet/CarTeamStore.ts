import { action, computed, observable } from 'mobx';
import { ApiTokenService } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { AuditState } from '@/model/api';
import { AuthApi } from '@/net/services';
import { RecordLoader } from '@/shell/base/background';
import { session } from '@/shell/base/session';
import { settings } from '@/shell/settings/settings';
import { LoginStore } from '@/stores/account/LoginStore';

const stateTexts = {
  none: 'stores.car_68' /* 未认证 */,
  auditing: 'stores.car_71' /* 认证中 */,
  auditReject: 'stores.car_74' /* 认证拒绝 */,
  audited: 'stores.car_77' /* 认证通过 */,
  auditRepulse: 'mine.auditRepulse' /* 认证打回 */,
} as const;

/** The driver's place in a fleet: its leader, a member, or neither. */
class CarTeam {
  /** How far the driver's own application to lead a fleet has got. */
  @observable accessor carTeamAuditState: AuditState = 'none';
  /** The driver belongs to somebody's fleet. Then its leader sees the bills, and not he. */
  @observable accessor isApplyCarTeam = false;
  /** Drivers have applied to join the user's fleet, and wait for his answer. */
  @observable accessor isShowNew = false;
  private lastAnswered: AuditState = 'none';
  private readonly leaderLoader = new RecordLoader(
    () => AuthApi.getDriverTeamService().isExitDriverTeam(),
    (fleet) => {
      this.lastAnswered = fleet?.auditState || 'none';
      if (fleet) this.setStatus({ carTeamAuditState: this.lastAnswered });
    },
    { triesAgain: () => false },
  );
  private readonly memberLoader = new RecordLoader(
    () => AuthApi.getDriverTeamService().isApplyTeamDriver(),
    (isMember) => this.setStatus({ isApplyCarTeam: isMember === true }),
  );
  private readonly applicantsLoader = new RecordLoader(
    () => AuthApi.getDriverTeamService().getAuditingCount(),
    (count) => this.setStatus({ isShowNew: count > 0 }),
  );

  get isApplyCarTeamSucess() {
    return this.carTeamAuditState === 'audited';
  }

  get getCarTeamAuthStatus() {
    const key = stateTexts[this.carTeamAuditState];
    return key ? t(key) : '';
  }

  /** Whether a waybill may be handed to another driver or vehicle of the fleet. */
  @computed get isCancarTeamChangePeopleAndCar() {
    return settings.isOpenAuthTruckTeamWay && settings.isOpenDriverTeamChange && LoginStore.isDriverTeam;
  }

  /** Never fails, so whoever waits for it goes on: without a login or an answer it gives `none`. */
  async selectCarTeamStatus(): Promise<AuditState> {
    return ApiTokenService.getToken() && (await this.leaderLoader.load()) ? this.lastAnswered : 'none';
  }

  /** Loads what concerns the user: for a leader his applicants, for anybody else his membership. */
  load() {
    if (LoginStore.isDriverTeam) this.getAuditingCount();
    else this.selectDriverAddCarTeamStatus();
  }

  selectDriverAddCarTeamStatus() {
    void this.memberLoader.load();
  }

  getAuditingCount() {
    void this.applicantsLoader.load();
  }

  showNewLable() {
    this.setStatus({ isShowNew: true });
  }

  @action setStatus(status: Partial<Pick<CarTeam, 'carTeamAuditState' | 'isApplyCarTeam' | 'isShowNew'>>) {
    Object.assign(this, status);
  }
}

export const CarTeamStore = new CarTeam();

session.register({
  load: () => CarTeamStore.load(),
  reset: () => CarTeamStore.setStatus({ carTeamAuditState: 'none', isApplyCarTeam: false, isShowNew: false }),
});
