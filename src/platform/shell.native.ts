import { DeviceEventEmitter, NativeEventEmitter, NativeModules, Platform } from 'react-native';
import type { NativeShell, ShellEvents } from './shell';

// A build without one of these modules goes on without it.
const { RNGlobalMethod, SDKInitMethod, JPushModule, YYManager, LYManager, YingYanModule, NotificationManager } =
  NativeModules;
const trajectory = YingYanModule ?? YYManager ?? LYManager;

const events =
  Platform.OS === 'ios' && NotificationManager ? new NativeEventEmitter(NotificationManager) : DeviceEventEmitter;

/** Only these fields of a link are passed on, never names or values of its own. */
const linkFields = ({ host, id, promotionCode }: ShellEvents['scanEvent']) => ({ host, id, promotionCode });

export const shell: NativeShell = {
  exitApp: () => RNGlobalMethod?.exitApp(),
  restart: () => RNGlobalMethod?.exitApp(),
  jump2autoUpdatePage: (...settings) => RNGlobalMethod?.jump2autoUpdatePage(...settings),
  saveUploadConfig: (config) => RNGlobalMethod?.saveUploadConfig(config),
  saveProgressTask: (isRunning) => RNGlobalMethod?.saveProgressTask(isRunning),
  initSDK: () => SDKInitMethod?.init(),
  startTrajectory: (...settings) => trajectory?.startService(...settings),
  stopTrajectory: () => trajectory?.stopService(),
  initPush: () => JPushModule?.init(),
  setPushAlias: (sequence, alias) => JPushModule?.setAlias({ sequence, alias }),
  deletePushAlias: (sequence) => JPushModule?.deleteAlias({ sequence }),
  addListener(name, listener) {
    const subscription = events.addListener(name, (event) =>
      listener(name === 'scanEvent' ? (linkFields(event ?? {}) as typeof event) : event),
    );
    return () => subscription.remove();
  },
};
