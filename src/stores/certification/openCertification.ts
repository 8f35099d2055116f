/** How a driver gets to each certification: from the My tab, and from a reminder. */

import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { UrlConfig } from '@/net/serviceConfig';
import { AuthApi } from '@/net/services';
import { withToken } from '@/net/trustedHosts';
import { Actions } from '@/shell/base/Actions';
import { findAndOpen } from '@/shell/base/runners';
import { requireLogin } from '@/shell/helpers/requireLogin';
import { settings } from '@/shell/settings/settings';
import { AuthStateStore, DriverAuthStore } from './certification';
import { PickerDataStore } from './PickerDataStore';
import { CarAuthStore, HandCarAuthStore } from './vehicles';

/**
 * `find` asks the platform, and gives the function that opens the right screen. It gives nothing if a request has
 * failed, of which the driver has then been told.
 */
export const requiringLogin = (find: () => Promise<(() => void) | undefined>) => () => {
  if (!requireLogin()) return;
  void findAndOpen('certification', find, (open) => open?.());
};

export const clickDriverAuth = requiringLogin(async () => {
  // The form opens even if the driver's record fails to load again.
  const [hasLists] = await Promise.all([PickerDataStore.getDriverDictionaryData(), DriverAuthStore.load()]);
  if (!hasLists) return undefined;
  return DriverAuthStore.isDoAuth ? () => Actions.goTo('DriverCertification') : gotoCertification;
});

/** Opens the list of vehicles, or the form for a new one if the driver has none and none is bound to him. */
export const clickCarAuth = requiringLogin(async () => {
  if (!(await CarAuthStore.load())) return undefined;
  const hasNone =
    CarAuthStore.record?.length === 0 &&
    !(AuthStateStore.isDoAuth && (await AuthApi.getCarService().getDriverBindCount()) > 0);
  return hasNone ? newVehicle('addCar') : () => Actions.push('CarAuthList');
});

export const clickHandCarAuth = requiringLogin(async () => {
  if (!(await HandCarAuthStore.load())) return undefined;
  return HandCarAuthStore.record?.length === 0 ? newVehicle('handCar') : () => Actions.push('HandCarAuthList');
});

/** A first certification: the operator may want to see the driver's face before. */
function gotoCertification() {
  const setting = settings.authFaceRecognitionForDriver;
  if (setting === '0') Actions.goTo('DriverCertification');
  else if (setting === '1') {
    const page = withToken(`${UrlConfig.WEB_API}/face_recognition/faceVerification.html`);
    const url = `${page}&appUrl=${encodeURIComponent(UrlConfig.APP_API)}`;
    Actions.push('FaceWebview', { title: t('mine.faceRecognition' /* 人脸识别 */), url });
  } else Toast.fail(t('appDriverHint:toast.getConfigError' /* 获取业务配置出错! */));
}

const newVehicle = async (form: 'addCar' | 'handCar') =>
  (await PickerDataStore.getCarDictionaryData()) ? () => Actions.push(form) : undefined;
