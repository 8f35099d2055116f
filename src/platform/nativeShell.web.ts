import { behindConsent } from './consent';
import type { NativeShell } from './nativeShell';

/** They hold the token and the driver's phone number: a test must ask for them, and a release never tells. */
const tellsValues = () => process.env.EXPO_PUBLIC_DEV_PAGES === '1' && 'wantsShellValues' in globalThis;

/** A browser has no native part: each call says what was asked. */
const say =
  (call: string) =>
  (...values: unknown[]) =>
    console.info(`[shell] ${call} ${tellsValues() ? JSON.stringify(values) : ''}`);

export const nativeShell: NativeShell = behindConsent({
  exitApp: () => window.location.assign('about:blank'),
  restart: () => window.location.reload(),
  saveUploadConfig: say('saveUploadConfig'),
  saveProgressTask: say('saveProgressTask'),
  initSDK: say('initSDK'),
  initMap: say('initMap'),
  startTrajectory: say('startTrajectory'),
  stopTrajectory: say('stopTrajectory'),
  startLocation: say('startLocation'),
  updateLocation: say('updateLocation'),
  stopLocation: say('stopLocation'),
  initPush: say('initPush'),
  awaitPushRegistration: say('awaitPushRegistration'),
  setPushStopped: say('setPushStopped'),
  setPushAlias: say('setPushAlias'),
  deletePushAlias: say('deletePushAlias'),
  addListener: () => () => {},
});
