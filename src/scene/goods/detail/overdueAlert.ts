import { Failure } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { CertificateStatus } from '@/model/AppEnums';
import { Actions } from '@/shell/base/Actions';
import { ModalEnum, type PemoModalConfig } from '@/shell/modals/PemoModal';
import { settings } from '@/shell/settings/settings';
import { getCarInfo } from '@/stores/certification/certificateExpiry';
import { AuthStateStore } from '@/stores/certification/certification';
import { clickDriverAuth, requiringLogin } from '@/stores/certification/openCertification';
import { areOverdue, overduePapers } from '@/stores/certification/overduePapers';
import { CarAuthStore, HandCarAuthStore } from '@/stores/certification/vehicles';

/** The alert for a driver whose papers have expired. If the client can't find that out, the platform decides later. */
export async function overdueAlert(): Promise<PemoModalConfig | undefined> {
  if (settings.isOpenOverdueDispatch) return undefined;
  const found = await overduePapers({ driverId: AuthStateStore.getRoleId() }).catch(Failure.tell);
  const entry = found?.person ?? found?.vehicle;
  if (!entry?.error) return undefined;
  const isOwn = entry === found?.person;
  return {
    type: ModalEnum.Alert,
    title: t('receipt.sou_296' /* 提示 */),
    content: entry.error,
    submitText: t('receipt.sou_298' /* 确认 */),
    onSubmit() {
      if (!AuthStateStore.isDriverRole) Actions.goTo(isOwn ? 'ShipownerAuth' : 'VesselAuth');
      else if (isOwn) clickDriverAuth();
      else requiringLogin(vehicleList)();
    },
  };
}

/**
 * Opens the list with the expired vehicle. The alert does not name it: its dates may show whether it is a truck or a
 * trailer. If not, the platform is asked about the trailers alone.
 */
async function vehicleList() {
  const hasExpired = ({ enabled }: typeof CarAuthStore) =>
    getCarInfo(enabled).overdueTips === CertificateStatus.Expired;
  const isTrailer = !hasExpired(CarAuthStore) && (hasExpired(HandCarAuthStore) || (await isTrailerOverdue()));
  return () => Actions.push(isTrailer ? 'HandCarAuthList' : 'CarAuthList');
}

async function isTrailerOverdue() {
  const answers = HandCarAuthStore.enabled.map(({ id }) => areOverdue('vehicle', { carId: id }).catch(Failure.tell));
  return (await Promise.all(answers)).some(Boolean);
}
