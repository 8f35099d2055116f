import { ApiTokenService, BugsnagHelper, Failure, Toast } from 'orvik-app-basic-module';
import { DeviceEventEmitter, NativeModules, Platform } from 'react-native';
import { StorageKeys } from '@/model/StorageKeys';
import testIds from '@/model/testIds.json';
import { Actions } from '@/shell/base/Actions';
import { appProfile, buildSwitches, ChannelConfig } from '@/utils/appProfile';
import { drivers } from '../e2e/client';
import { button, logIn, press, rest, startClient, until, withId } from './client';
import { network, platform } from './device';
import { touched, watched } from './touched';

// A build with the vendors' kits, on the phone of a driver who is logged in and has yet to agree to a new version.
const phone = drivers.onTheRoad;
const isIOS = Platform.OS === 'ios';
const startPush = jest.fn();
const setAlias = jest.fn();
/** The phone's questions, each with the explanation that the driver reads meanwhile. */
const asked: [string, string | undefined][] = [];

Object.assign(appProfile, { bugsnagKey: '0'.repeat(32), jpushKey: 'push-key' });
Object.assign(ChannelConfig, { wx_app_id: 'wx' });
Object.assign(buildSwitches, { is_update: true });
const kits = {
  JPushModule: {
    [isIOS ? 'setupWithConfig' : 'init']: startPush,
    getRegisterId: (tell: (answer: object) => void) => tell({ registerID: 'id' }),
    setAlias,
  },
  SDKInitMethod: {
    init() {
      throw new Error('A kit is broken.');
    },
  },
  WeChat: { registerApp() {} },
  YingYanModule: { startService() {}, stopService() {} },
  PermissionsAndroid: {
    checkPermission: async () => false,
    requestPermission: async (permission: string) => void asked.push([permission, Toast.explanation]),
  },
};
for (const [name, kit] of Object.entries(kits)) NativeModules[name] = watched(name, kit);
const readNetwork = async () => ({ type: 'cellular', isConnected: true });
Object.assign(NativeModules.RNCNetInfo, watched('RNCNetInfo', { getCurrentState: readNetwork, configure() {} }));
jest.mocked(BugsnagHelper.notify).mockRestore();
// What a phone does after the report, ending the client, is left out.
ErrorUtils.setGlobalHandler(() => {});

const sentAway = () => network.foreign.filter(({ url }) => !url.includes('apple.com'));
const reported = () => sentAway().map(({ body }) => JSON.parse(body).events[0].exceptions[0].errorMessage);

/** Native calls that tell no more of the phone than its screen, and whether it has a network. */
const harmless = [
  /^(StatusBarManager|DeviceInfo|RNCSafeAreaContext|I18nManager|NativeAnimatedModule|KeyboardObserver)\./,
  /^(ExpoSplashScreen|ExpoKeepAwake|DevLoadingView|ExpoSecureStore|expo-crypto|expo-network)\./,
  // The script that runs, but nothing that asks for another.
  /^ExpoUpdates\.(?!.*Async$)/,
  // React Native and Expo read the phone's model themselves as they start.
  /^(PlatformConstants\.getConstants$|ExponentConstants\.)/,
];

test('before he agrees, nothing is read of the phone, asked of him, started or reported', async () => {
  await startClient({ as: phone, stored: { [StorageKeys.storeKey + appProfile.clientKey]: '6.0.0' } });
  BugsnagHelper.notify(new Error('An early failure.'));
  await until(withId(testIds.TestModal.privacyButton));
  await rest();
  expect([...touched].filter((call) => !harmless.some((names) => names.test(call)))).toEqual([]);
  expect(sentAway()).toEqual([]);
});

test('then all that has waited is done, although one kit throws', async () => {
  await press(withId(testIds.TestModal.privacyButton));
  await until(() => expect(reported().sort()).toEqual(['A kit is broken.', 'An early failure.']));
  expect(startPush.mock.calls).toEqual([
    isIOS ? [{ appKey: 'push-key', channel: 'App Store', production: false }] : [],
  ]);
  expect(setAlias.mock.calls).toEqual([[{ sequence: 6, alias: phone }]]);
  const waited = [
    'ExpoUpdates.checkForUpdateAsync',
    'WeChat.registerApp',
    'expo-location.getForegroundPermissionsAsync',
  ];
  await until(() => expect([...touched]).toEqual(expect.arrayContaining(waited)));
});

test('a crash is reported without token, phone number and query, and what fails on purpose is not', async () => {
  const token = ApiTokenService.getToken();
  const secrets = `${token} ${phone} /GetFile?Id=secret`;
  await fetch(`${appProfile.appApi}/Html/help?Id=secret`);
  const crash = ErrorUtils.getGlobalHandler();
  crash(new Failure('refused'), true);
  crash(new Error(`Uncaught ${secrets}`, { cause: new Error(secrets) }), true);
  crash({ answer: secrets }, true);
  await until(() => expect(reported()).toHaveLength(4));
  expect(reported()).toContain('Uncaught *** *** /GetFile');
  expect(JSON.stringify(sentAway())).not.toMatch(new RegExp(`${token}|${phone}|secret`));
});

test('a tap on a notification opens the running waybill, and its arrival does not', async () => {
  Actions.popTo('MainScreen');
  DeviceEventEmitter.emit('NotificationEvent', { notificationEventType: 'notificationArrived' });
  await rest();
  expect(Actions.currentScene).toBe('MainScreen');
  DeviceEventEmitter.emit('NotificationEvent', { notificationEventType: 'notificationOpened' });
  await until(() => expect(Actions.currentScene).toBe('TaskDetailsPage'));
});

test('who logs in is asked for permission to notify, and told why: on an iPhone by the kit, which starts then', async () => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(33);
  startPush.mockClear();
  platform.forceLogout(phone);
  await press(button('确定'));
  expect([asked, startPush.mock.calls]).toEqual([[], []]);
  await logIn(phone);
  const question = ['android.permission.POST_NOTIFICATIONS', expect.stringContaining('通知权限：用于')];
  await until(() => expect(asked).toEqual(isIOS ? [] : [question]));
  expect(startPush).toHaveBeenCalledTimes(isIOS ? 1 : 0);
});
