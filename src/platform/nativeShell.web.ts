import { behindConsent } from './consent';
import type { NativeShell } from './nativeShell';

/** The values of a call hold the token and the phone number: only a test that asks for them gets them, no release. */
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
