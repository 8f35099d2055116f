import { DateFormat, formatDate, now } from 'orvik-app-basic-module/dates';
import { StorageKeys } from '@/model/StorageKeys';
import { StorageUtil } from '@/platform/StorageUtil';
import { LoginStore } from '@/stores/account/LoginStore';

const ofAccount = (key: string) => `${key}-${LoginStore.mobile}`;

/** When the driver last closed the reminders about his papers. Each account on the phone has its own entries. */
export const CertificateReminderTime = {
  /** Whether today's reminder of a certification that was sent back is still due. */
  async getCertificatesReturnStatus() {
    const closedOn = await StorageUtil.getStringData(ofAccount(StorageKeys.certificatesReturnKey)).catch(() => '');
    return closedOn !== formatDate(now());
  },

  saveCertificatesReturnLocalTime: () =>
    StorageUtil.saveStringData(ofAccount(StorageKeys.certificatesReturnKey), formatDate(now())),

  /** Called after a new submission. If that is sent back, too, the driver is reminded at once, even on the same day. */
  deleteCertificatesReturnLocalTime: () => StorageUtil.clearData(ofAccount(StorageKeys.certificatesReturnKey)),

  saveExpiredDocumentsTime: () =>
    StorageUtil.saveStringData(ofAccount(StorageKeys.ExpiredDocuments), formatDate(now(), DateFormat.second)),
};
