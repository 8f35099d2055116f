import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { randomBytes } from '@/platform/randomBytes';
import { weChat } from '@/platform/weChat';
import { inBackground } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';

/** Calls back when WeChat can be used; otherwise the driver is told why not. */
export function checkWx(callback?: () => void) {
  inBackground(obstacle(), (message) => (message ? Toast.fail(message) : callback?.()));
}

async function obstacle() {
  if (!(await weChat.isWXAppSupportApi())) return t('login.weChatTooOld' /* 当前微信版本不支持 */);
  if (!(await weChat.isWXAppInstalled())) return t('appDriverHint:toast.installWX' /* 请先安装微信 */);
  return undefined;
}

let endAttempt = () => {};

/** Only the answer to the newest request counts, and only once: any app on the phone could send one. */
export function weChatLogin() {
  checkWx(() => {
    endAttempt();
    const state = Array.from(randomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
    endAttempt = weChat.onAnswer((answer) => {
      if (answer.type !== 'SendAuth.Resp' || answer.state !== state) return;
      endAttempt();
      if (answer.code) AppEventEmitter.emit('wxLoginEvent', { wxCode: answer.code });
    });
    weChat.sendAuthRequest('snsapi_userinfo', state).catch(endAttempt);
  });
}
