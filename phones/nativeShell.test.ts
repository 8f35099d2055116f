import { Platform } from 'react-native';
import type { NativeShell } from '@/platform/nativeShell';
import type { WeChatKit } from '@/platform/weChatKit';
import type * as reports from '../packages/orvik-app-basic-module/src/BugsnagHelper';

const isIOS = Platform.OS === 'ios';

/** A client on a phone with these modules, whose driver has agreed. */
function start(modules: object) {
  jest.resetModules();
  const notify = jest.fn();
  jest.doMock('expo', () => ({}));
  const { BugsnagHelper }: typeof reports = jest.requireActual('../packages/orvik-app-basic-module/src/BugsnagHelper');
  BugsnagHelper.init(() => ({ notify }));
  jest.doMock('orvik-app-basic-module', () => ({ BugsnagHelper }));
  Object.assign(require('react-native').NativeModules, modules);
  require('@/platform/consent').consent.grant();
  return { shell: require('@/platform/nativeShell').nativeShell as NativeShell, notify };
}

test('a kit that throws is reported, and stops neither a loading nor a log-out', () => {
  const broken = () => {
    throw new Error();
  };
  const { shell, notify } = start({
    YingYanModule: { startService: broken, stopService: broken },
    RNGlobalMethod: { saveProgressTask: broken, saveUploadConfig: broken },
  });
  shell.saveUploadConfig('{}');
  shell.saveProgressTask(true);
  shell.startTrajectory();
  shell.stopTrajectory();
  expect(notify).toHaveBeenCalledTimes(4);
});

test('the map kit is told to name each position: one without a province counts as none', () => {
  const GaoDeModule = { init: jest.fn(), setAddressWanted: jest.fn(), setReverseGeocoding: jest.fn() };
  start({ GaoDeModule }).shell.initMap('key');
  expect(Object.values(GaoDeModule).map(({ mock }) => mock.calls)).toEqual([[['key']], [[true]], [[true]]]);
});

test.each([
  [true, false, [1, 0]],
  [true, true, [0, 0]],
  [false, true, [0, 1]],
  [false, false, [0, 0]],
])('the push service is told only of a change: to be stopped %s, was stopped %s', (isStopped, wasStopped, calls) => {
  const [stopPush, resumePush] = [jest.fn(), jest.fn()];
  const isPushStopped = (tell: (isStopped: boolean) => void) => tell(wasStopped);
  start({ JPushModule: { isPushStopped, stopPush, resumePush } }).shell.setPushStopped(isStopped);
  expect([stopPush.mock.calls.length, resumePush.mock.calls.length]).toEqual(calls);
});

/** A fake push kit. It needs a while to register the phone, and ignores a driver that it is told before. */
function pushKit(secondsToRegister: number) {
  const register = () => {
    kit.isRegistered = true;
  };
  const kit = {
    isRegistered: !isIOS,
    driver: 'of the last run',
    setupWithConfig: () => setTimeout(register, secondsToRegister * 1000),
    getRegisterId: (tell: (answer: object) => void) =>
      setTimeout(() => tell({ registerID: kit.isRegistered ? 'id' : '' }), 3000),
    setAlias({ alias }: { alias: string }) {
      if (kit.isRegistered) kit.driver = alias;
    },
    deleteAlias: () => kit.setAlias({ alias: 'nobody' }),
  };
  return kit;
}

test.each([
  ['who has logged in', 2, ['13800000001'], '13800000001'],
  ['nobody after a log-out', 2, ['13800000001', ''], 'nobody'],
  ['the next driver', 2, ['13800000001', '', '13800000002'], '13800000002'],
  ['who has logged in without a network', 60, ['13800000001'], '13800000001'],
])('the push service knows %s, although its kit needs %s s to start', (_, seconds, logins, driver) => {
  jest.useFakeTimers();
  const kit = pushKit(seconds);
  start({ JPushModule: kit });
  const { Push } = require('@/platform/push');
  for (const phone of logins) phone ? Push.setAlias(phone) : Push.deleteAlias();
  jest.advanceTimersByTime(120_000);
  expect(kit.driver).toBe(driver);
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});

test.each([
  ['with a push kit', 33, { JPushModule: {} }, Platform.OS === 'android'],
  ['without one', 33, { JPushModule: undefined }, false],
  ['an older Android', 32, { JPushModule: {} }, false],
])('permission to notify is asked for: %s', async (_, version, modules, isAsked) => {
  start(modules);
  const native = require('react-native');
  jest.spyOn(native.Platform, 'Version', 'get').mockReturnValue(version);
  jest.spyOn(native.PermissionsAndroid, 'check').mockResolvedValue(false);
  const request = jest.spyOn(native.PermissionsAndroid, 'request').mockResolvedValue('granted');
  require('@/platform/push').Push.askToNotify();
  await new Promise((resolve) => setTimeout(resolve, 0));
  expect(request).toHaveBeenCalledTimes(isAsked ? 1 : 0);
});

test("WeChat's kit signs a driver in, and on an iPhone the app's own module, whose answer names no request", async () => {
  const [WXLogin, sendAuthRequest, hear] = [jest.fn(), jest.fn(), jest.fn()];
  start({ ThreePartLoginMethod: { WXLogin }, WeChat: { sendAuthRequest } });
  const { weChatKit }: { weChatKit: WeChatKit } = require('@/platform/weChatKit');
  weChatKit.onAnswer(hear);
  await weChatKit.sendAuthRequest('snsapi_userinfo', 'random');
  if (!isIOS) return expect(sendAuthRequest.mock.calls).toEqual([['snsapi_userinfo', 'random']]);
  expect(WXLogin.mock.calls).toEqual([[]]);
  require('react-native').DeviceEventEmitter.emit('wxLoginEvent', { wxCode: 'code' });
  expect(hear).toHaveBeenCalledWith({ type: 'SendAuth.Resp', code: 'code', state: 'random' });
});

test.each([
  [
    'before there is a window to ask for their height',
    null,
    isIOS ? { upper: 20, lower: 0 } : { upper: 30, lower: 48 },
  ],
  ['without a lower one', { insets: { top: 30, bottom: 0 } }, { upper: isIOS ? 20 : 30, lower: 0 }],
])("the client keeps clear of the phone's bars %s", (_, initialWindowMetrics, expected) => {
  jest.resetModules();
  jest.doMock('expo-constants', () => ({ statusBarHeight: 30 }));
  jest.doMock('react-native-safe-area-context', () => ({ initialWindowMetrics }));
  require('react-native').StatusBar.currentHeight = 0;
  const { systemBars } = jest.requireActual('../packages/orvik-app-basic-module/src/systemBars');
  expect(systemBars).toEqual(expected);
});
