import { t } from '../../../i18n/I18nManager';
import { AuthApi } from '../../../net/services';
import { Actions } from '../../../shell/base/Actions';
import { ModalEnum, type PemoModalConfig } from '../../../shell/modals/PemoModal';
import { ServerSettingStore } from '../../../shell/settings/ServerSettingStore';
import { AuthStateStore } from '../../../stores/certification/certification';
import { PickerDataStore } from '../../../stores/certification/PickerDataStore';

const DRIVER = 1;
const VEHICLE = 2;

/** The alert that stops a driver whose papers have run out. When that cannot be learnt, the platform decides later. */
export async function overdueAlert(): Promise<PemoModalConfig | undefined> {
  if (ServerSettingStore.storeObj.isOpenOverdueDispatch) return undefined;
  const entries = await AuthApi.getDriverServiceProxyService()
    .getImgTops({ driverId: AuthStateStore.getRoleId() })
    .catch(() => undefined);
  const entry = entries?.find(({ type }) => type === DRIVER) ?? entries?.find(({ type }) => type === VEHICLE);
  if (!entry?.error) return undefined;
  return {
    type: ModalEnum.Alert,
    title: t('receipt.sou_296'),
    content: entry.error,
    submitText: t('receipt.sou_298'),
    onSubmit: () => void (entry.type === DRIVER ? renewOwnPapers : renewCarPapers)(entry.listKey),
  };
}

async function renewOwnPapers(overdueKey: string) {
  if (await PickerDataStore.getDriverDictionaryData()) Actions.push('DriverCertification', { overdueKey });
}

async function renewCarPapers(overdueKey: string) {
  if (await PickerDataStore.getCarDictionaryData()) Actions.push('addCar', { overdueKey });
}
