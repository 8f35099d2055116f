import { consent } from './consent';
import { type WeChatKit, weChatKit } from './weChatKit';

const afterConsent =
  <Args extends unknown[], Result>(call: (...args: Args) => Promise<Result>) =>
  (...args: Args) =>
    new Promise<void>((go) => consent.whenGranted(go)).then(() => call(...args));

/** WeChat hears nothing of this phone before the driver has agreed to the privacy notice. */
export const weChat: WeChatKit = {
  registerApp: afterConsent(weChatKit.registerApp),
  isSupportWXLogin: afterConsent(weChatKit.isSupportWXLogin),
  isWXAppSupportApi: afterConsent(weChatKit.isWXAppSupportApi),
  isWXAppInstalled: afterConsent(weChatKit.isWXAppInstalled),
  sendAuthRequest: afterConsent(weChatKit.sendAuthRequest),
  launchMiniProgram: afterConsent(weChatKit.launchMiniProgram),
  onAnswer: weChatKit.onAnswer,
};
