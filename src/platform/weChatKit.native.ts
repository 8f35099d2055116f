import { DeviceEventEmitter, NativeModules, Platform } from 'react-native';
import { shell } from './shell';
import type { WeChatKit } from './weChatKit';

// In a build without these modules WeChat counts as not installed. On iOS the app's own one does the sign-in.
const { WeChat, ThreePartLoginMethod } = NativeModules;
const isIOS = Platform.OS === 'ios';

export const weChatKit: WeChatKit = {
  registerApp: async (appId, universalLink) => WeChat?.registerApp(appId, universalLink),
  isSupportWXLogin: async () =>
    !isIOS || (Boolean(ThreePartLoginMethod) && new Promise((answer) => ThreePartLoginMethod.isSupportWXLogin(answer))),
  isWXAppSupportApi: async () => !(await WeChat?.isWXAppInstalled()) || WeChat.isWXAppSupportApi(),
  isWXAppInstalled: async () => WeChat?.isWXAppInstalled() ?? false,
  sendAuthRequest: async (scope, state) =>
    isIOS ? ThreePartLoginMethod?.WXLogin(state) : WeChat?.sendAuthRequest(scope, state),
  launchMiniProgram: async (program) => WeChat?.launchMiniProgram(program),
  onAnswer(listener) {
    const ofKit = DeviceEventEmitter.addListener('WeChat_Resp', listener);
    const endSignIns = shell.addListener('wxLoginEvent', ({ wxCode, state }) =>
      listener({ type: 'SendAuth.Resp', code: wxCode, state }),
    );
    return () => {
      ofKit.remove();
      endSignIns();
    };
  },
};
