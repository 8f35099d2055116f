import { reloadAppAsync } from 'expo';
import { BackHandler, DeviceEventEmitter, NativeEventEmitter, NativeModules, Platform } from 'react-native';
import { appProfile, ChannelConfig } from '@/utils/appProfile';
import { behindConsent } from './consent';
import type { NativeShell, ShellEvents } from './nativeShell';

// A build without one of these modules goes on without it.
const {
  RNGlobalMethod,
  SDKInitMethod,
  GaoDeModule,
  JPushModule,
  YYManager,
  LYManager,
  YingYanModule,
  NotificationManager,
} = NativeModules;
const trajectory = YingYanModule ?? (ChannelConfig.mapChannel === 'gaode' ? LYManager : YYManager);

/** On an iPhone these come from a module of their own. */
const managerEvents: readonly (keyof ShellEvents)[] = ['scanEvent', 'locationEvent', 'wxLoginEvent'];

const sourceOf = (name: keyof ShellEvents) =>
  Platform.OS === 'ios' && NotificationManager && managerEvents.includes(name)
    ? new NativeEventEmitter(NotificationManager)
    : DeviceEventEmitter;

/** Only these fields of a link are passed on, never names or values of its own. */
const linkFields = ({ host, id, promotionCode }: ShellEvents['scanEvent']) => ({ host, id, promotionCode });

/** The push kit tells of a notification's arrival by the same event. */
const onNotificationTap = (listener: () => void) =>
  DeviceEventEmitter.addListener('NotificationEvent', (event) => {
    if (event?.notificationEventType === 'notificationOpened') listener();
  });

export const nativeShell: NativeShell = behindConsent({
  exitApp: () => (RNGlobalMethod ?? BackHandler).exitApp(),
  restart: () => void reloadAppAsync(),
  saveUploadConfig: (config) => RNGlobalMethod?.saveUploadConfig(config),
  saveProgressTask: (isRunning) => RNGlobalMethod?.saveProgressTask(isRunning),
  initSDK: () => SDKInitMethod?.init(),
  initMap(key) {
    GaoDeModule?.init(key);
    GaoDeModule?.setAddressWanted(true);
    GaoDeModule?.setReverseGeocoding(true);
  },
  startTrajectory: (...settings) => trajectory?.startService(...settings),
  stopTrajectory: () => trajectory?.stopService(),
  startLocation: (report) => RNGlobalMethod?.startLocation(report),
  updateLocation: (report) => RNGlobalMethod?.updateLocation(report),
  stopLocation: (report) => RNGlobalMethod?.stopLocation(report),
  initPush: () =>
    Platform.OS === 'ios'
      ? JPushModule?.setupWithConfig({ appKey: appProfile.jpushKey, channel: 'App Store', production: !__DEV__ })
      : JPushModule?.init(),
  awaitPushRegistration: (tell) =>
    JPushModule?.getRegisterId(({ registerID }: { registerID: string }) => tell(Boolean(registerID))),
  // An iPhone's kit cannot be stopped.
  setPushStopped: (isStopped) =>
    JPushModule?.isPushStopped?.((wasStopped: boolean) => {
      if (isStopped && !wasStopped) JPushModule.stopPush();
      if (!isStopped && wasStopped) JPushModule.resumePush();
    }),
  setPushAlias: (sequence, alias) => JPushModule?.setAlias({ sequence, alias }),
  deletePushAlias: (sequence) => JPushModule?.deleteAlias({ sequence }),
  addListener(name, listener) {
    const subscription =
      name === 'notificationOpened'
        ? onNotificationTap(listener as () => void)
        : sourceOf(name).addListener(name, (event) =>
            listener(name === 'scanEvent' ? (linkFields(event ?? {}) as typeof event) : event),
          );
    return () => subscription.remove();
  },
});
