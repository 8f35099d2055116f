import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { LoginReply } from '@/model/api';
import { AuthApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import type { RequestPair } from '@/shell/base/RequestRunner';
import { LoginFlow } from './LoginFlow';

const driverApp = { terminalWxType: 'driver', terminal: 'app', isDriver: '1' } as const;

/** Logs the WeChat user in, or leads him to bind a phone when he has no account. */
export function wxLogin(wxCode: string) {
  const service = AuthApi.getLoginService();
  void LoginFlow.sendLogin({
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    requestPromise: async () => {
      const { openId, haveUser } =
        (await service.getWxOpenId({ wxcode: wxCode, terminalWxType: 'driver', isDriver: '1' })) ?? {};
      return { openId, reply: openId && haveUser ? await service.wxLogin({ openId, ...driverApp }) : undefined };
    },
    dealResponse: ({ openId, reply }) => {
      if (!openId) return Toast.fail(t('appDriverHint:toast.getError' /* 获取失败 */));
      if (reply !== undefined) return LoginFlow.takeReply(reply);
      Actions.popTo('LoginScreen');
      Actions.replace('WXBindPhoe', { openId });
    },
  });
}

/** Binds the WeChat user to this phone and logs him in. */
export const wxSmsLogin = (openId: string, accountName: string, code: string): RequestPair<LoginReply> => ({
  loading: t('appDriverHint:toast.logining' /* 正在登录··· */),
  requestPromise: () => AuthApi.getLoginService().wxLogin({ openId, accountName, scope: 'logon', ...driverApp, code }),
  dealResponse: (reply) => LoginFlow.takeReply(reply, accountName),
  isWanted: LoginFlow.untilLeft(),
});
