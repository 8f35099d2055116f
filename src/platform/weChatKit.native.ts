import { DeviceEventEmitter, NativeModules, Platform } from 'react-native';
import { nativeShell } from './nativeShell';
import type { WeChatKit } from './weChatKit';

// In a build without these modules WeChat counts as not installed. On iOS the app's own one does the sign-in.
const { WeChat, ThreePartLoginMethod } = NativeModules;
const isIOS = Platform.OS === 'ios';
/** The module for iPhones takes no `state`, and answers only the request that it has sent itself. */
let stateOnIOS = '';

export const weChatKit: WeChatKit = {
  registerApp: async (appId, universalLink) => WeChat?.registerApp(appId, universalLink),
  isSupportWXLogin: async () =>
    !isIOS || (Boolean(ThreePartLoginMethod) && new Promise((answer) => ThreePartLoginMethod.isSupportWXLogin(answer))),
  isWXAppSupportApi: async () => !(await WeChat?.isWXAppInstalled()) || WeChat.isWXAppSupportApi(),
  isWXAppInstalled: async () => WeChat?.isWXAppInstalled() ?? false,
  async sendAuthRequest(scope, state) {
    if (!isIOS) return WeChat?.sendAuthRequest(scope, state);
    stateOnIOS = state;
    return ThreePartLoginMethod?.WXLogin();
  },
  launchMiniProgram: async (program) => WeChat?.launchMiniProgram(program),
  onAnswer(listener) {
    const ofKit = DeviceEventEmitter.addListener('WeChat_Resp', listener);
    const endSignIns = nativeShell.addListener('wxLoginEvent', ({ wxCode }) =>
      listener({ type: 'SendAuth.Resp', code: wxCode, state: stateOnIOS }),
    );
    return () => {
      ofKit.remove();
      endSignIns();
    };
  },
};
