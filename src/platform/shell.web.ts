import { behindConsent } from './consent';
import type { NativeShell } from './shell';

/** A browser has no native part: each call says what was asked, without values that may be personal. */
const say = (call: string) => () => console.info(`[shell] ${call}`);

export const shell: NativeShell = behindConsent({
  exitApp: () => window.location.replace('about:blank'),
  restart: () => window.location.reload(),
  saveUploadConfig: say('saveUploadConfig'),
  saveProgressTask: say('saveProgressTask'),
  initSDK: say('initSDK'),
  initMap: say('initMap'),
  startTrajectory: say('startTrajectory'),
  stopTrajectory: say('stopTrajectory'),
  initPush: say('initPush'),
  setPushAlias: say('setPushAlias'),
  deletePushAlias: say('deletePushAlias'),
  addListener: () => () => {},
});
