import { action, computed, observable, observableRef, reaction } from 'mobx';
import type { CarDisabledItem } from '@/model/api';
import { AuthApi } from '@/net/services';
import { inBackground, RecordLoader } from '@/shell/base/background';
import { session } from '@/shell/base/session';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthStateStore, DriverAuthStore } from '@/stores/certification/certification';
import { CertificateReminderTime } from './CertificateReminderTime';

/** What the driver must be told about his certification, his papers and his vehicles. */
class Reminders {
  /** The driver's certification was sent back, and he has not closed the reminder today. */
  @observable accessor isCertificateReturn = false;
  @observable accessor isCarDisable = false;
  @observableRef accessor carDisableList: readonly CarDisabledItem[] = [];
  /** The platform's words about papers that have run out. */
  @observable accessor expireTips = '';
  /** Once closed, the prompt to get certified stays away for the run. */
  @observable private accessor isClickAuthModal = false;
  private readonly expiryLoader = new RecordLoader(
    () => AuthApi.getDriverServiceProxyService().getCertificateOut(),
    action((tips) => {
      if (tips) this.expireTips = tips;
    }),
  );

  @computed get isShowExpiredDocuments() {
    return this.expireTips !== '';
  }

  /**
   * The driver has begun his certification but not submitted it, or it was refused. Not for ship owners, who have
   * another one.
   */
  @computed get isShowAuthTips() {
    const { auditState, record } = DriverAuthStore;
    // Taken from the user record, which loads before the ship owner's certification. A refusal does not depend on it: a
    // refused ship owner may have submitted a driver's papers since.
    const { shipOwnerState = 'none' } = LoginStore.userInfo;
    const isBegun = auditState === 'none' && Boolean(record?.timestamp) && shipOwnerState === 'none';
    return (isBegun || auditState === 'auditReject') && AuthStateStore.isDriverRole && !this.isClickAuthModal;
  }

  /** To be called whenever the driver's record has come. */
  checkDriver() {
    const { auditState, record } = DriverAuthStore;
    const isDue = auditState === 'auditRepulse' && CertificateReminderTime.getCertificatesReturnStatus();
    inBackground(
      session.during(Promise.resolve(isDue)),
      action((isDue) => {
        if (record === DriverAuthStore.record) this.isCertificateReturn = isDue;
      }),
    );
  }

  getCertificateOut() {
    void this.expiryLoader.load();
  }

  /** Not called at the start: a driver who has disabled a vehicle himself would be told of it every time. */
  getDisableReasonCar() {
    inBackground(
      AuthApi.getCarService().getDisableReasonCar(),
      action((cars) => {
        if (!cars?.length) return;
        this.carDisableList = cars;
        this.isCarDisable = cars.some(({ isStart }) => !isStart);
      }),
    );
  }

  @action closeCertificateReturn() {
    this.isCertificateReturn = false;
    void CertificateReminderTime.saveCertificatesReturnLocalTime();
  }

  @action closeCarDisable() {
    this.isCarDisable = false;
  }

  /** Not asked for again until the next login. */
  @action closeExpiredDocuments() {
    this.expireTips = '';
    LoginStore.isLogin = false;
    void CertificateReminderTime.saveExpiredDocumentsTime();
  }

  @action closeAuthTips() {
    this.isClickAuthModal = true;
  }

  @action reset() {
    this.isCertificateReturn = false;
    this.isCarDisable = false;
    this.carDisableList = [];
    this.expireTips = '';
  }
}

export const ReminderStore = new Reminders();

reaction(
  () => DriverAuthStore.record,
  () => ReminderStore.checkDriver(),
);
reaction(
  () => AuthStateStore.isAuthed && AuthStateStore.ownCertification.record,
  (papers) => papers && LoginStore.isLogin && ReminderStore.getCertificateOut(),
);

session.register({ reset: () => ReminderStore.reset() });
