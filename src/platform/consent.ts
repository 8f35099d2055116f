import { BugsnagHelper } from 'orvik-app-basic-module';
import type { NativeShell } from './nativeShell';

/**
 * Positioning, push and the kits of third parties must wait until the driver has agreed to the privacy notice.
 * The files of this folder and `ThreeRetry` see to that, so their callers need not ask.
 */
class Consent {
  isGranted = false;
  private readonly waiting: (() => void)[] = [];

  whenGranted(call: () => void) {
    if (this.isGranted) BugsnagHelper.attempt(call);
    else this.waiting.push(call);
  }

  /**
   * Starts the vendors' kits first, since the waiting calls need them. A kit that throws must not make a login fail.
   */
  grant(startKits?: () => void) {
    this.isGranted = true;
    if (startKits) BugsnagHelper.attempt(startKits);
    for (const call of this.waiting.splice(0)) BugsnagHelper.attempt(call);
  }
}

export const consent = new Consent();

/** Before the driver has agreed the call is kept, and made then. */
export const held =
  <Args extends unknown[]>(call: (...args: Args) => void) =>
  (...args: Args) =>
    consent.whenGranted(() => call(...args));

/** Before the driver has agreed the call does nothing. */
const dropped =
  <Args extends unknown[]>(call: (...args: Args) => void) =>
  (...args: Args) => {
    if (consent.isGranted) BugsnagHelper.attempt(() => call(...args));
  };

export const behindConsent = (shell: NativeShell): NativeShell => ({
  ...shell,
  saveUploadConfig: (config) => BugsnagHelper.attempt(() => shell.saveUploadConfig(config)),
  saveProgressTask: (isRunning) => BugsnagHelper.attempt(() => shell.saveProgressTask(isRunning)),
  initSDK: held(shell.initSDK),
  initMap: held(shell.initMap),
  initPush: held(shell.initPush),
  awaitPushRegistration: held(shell.awaitPushRegistration),
  setPushStopped: held(shell.setPushStopped),
  setPushAlias: held(shell.setPushAlias),
  deletePushAlias: held(shell.deletePushAlias),
  startLocation: held(shell.startLocation),
  updateLocation: held(shell.updateLocation),
  stopLocation: held(shell.stopLocation),
  // Asked for again every few seconds while a waybill is under way; a kept call might be for one that has ended.
  startTrajectory: dropped(shell.startTrajectory),
  stopTrajectory: dropped(shell.stopTrajectory),
});
