import { NativeModules, PermissionsAndroid, Platform } from 'react-native';
import { explained } from './explained';
import { phoneQuestions } from './phoneQuestions';

/** The first version that lets a driver choose. */
const ANDROID_13 = 33;

export function askToNotify() {
  if (!NativeModules.JPushModule || Number(Platform.Version) < ANDROID_13) return;
  const { POST_NOTIFICATIONS } = PermissionsAndroid.PERMISSIONS;
  // This fails when the driver has just left the app. He is asked again at his next login.
  phoneQuestions
    .addRequest(async () => {
      if (await PermissionsAndroid.check(POST_NOTIFICATIONS)) return;
      await explained('notices', () => PermissionsAndroid.request(POST_NOTIFICATIONS));
    })
    .catch(() => {});
}
