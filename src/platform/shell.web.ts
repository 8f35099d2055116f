import type { NativeShell } from './shell';

/** A browser has no native part: each call says what was asked, without values that may be personal. */
const say = (call: string) => () => console.info(`[shell] ${call}`);

export const shell: NativeShell = {
  exitApp: () => window.location.replace('about:blank'),
  restart: () => window.location.reload(),
  jump2autoUpdatePage: say('jump2autoUpdatePage'),
  saveUploadConfig: say('saveUploadConfig'),
  saveProgressTask: say('saveProgressTask'),
  initSDK: say('initSDK'),
  startTrajectory: say('startTrajectory'),
  stopTrajectory: say('stopTrajectory'),
  initPush: say('initPush'),
  setPushAlias: say('setPushAlias'),
  deletePushAlias: say('deletePushAlias'),
  addListener: () => () => {},
};
