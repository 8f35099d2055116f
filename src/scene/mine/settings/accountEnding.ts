import { ApiTokenService, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { AuthApi } from '@/net/services';
import { Push } from '@/platform/push';
import { Actions } from '@/shell/base/Actions';
import { type RequestPair, sayNotSubmitted } from '@/shell/base/RequestRunner';
import { runnerOf } from '@/shell/base/runners';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthStateStore } from '@/stores/certification/certification';

/** One runner for closing and for disabling an account, so that only one of the two can run. */
export const endingRunner = () => runnerOf('accountEnding');

export function disableAccount(): RequestPair | undefined {
  if (AuthStateStore.isNotAudited) {
    AuthStateStore.sayNotCertified('appDriverHint:toast.accountSafety46_1' /* 未认证账号，不能禁用 */);
    return undefined;
  }
  return {
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    requestPromise: () => AuthApi.getAccountService().cancellAccountStatus(),
    // This endpoint may answer without a value.
    dealResponse: (answer) => conclude(answer !== false, t('appDriverHint:toast.accountSafety59' /* 账号禁用成功 */)),
    dealNoAnswer,
  };
}

export const closeAccount = (): RequestPair => ({
  loading: t('appDriverHint:toast.loading' /* 加载中··· */),
  requestPromise: () => AuthApi.getAccountService().cancellationAccount('driver'),
  dealResponse: (answer) => conclude(Boolean(answer), t('appDriverHint:toast.accountSafety46' /* 账号注销成功 */)),
  dealNoAnswer,
});

function conclude(hasEnded: boolean, success: string) {
  if (!hasEnded) return Toast.fail(t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */));
  LoginStore.clearData();
  Actions.reset('LoginScreen');
  Toast.success(success);
}

/**
 * After a lost answer, a further request tells: if the account has ended, its token is refused. That opens the login
 * screen by itself.
 */
async function dealNoAnswer() {
  try {
    await AuthApi.getAccountService().getUserInfo();
    throw sayNotSubmitted();
  } catch (reason) {
    if (!ApiTokenService.getToken()) Push.deleteAlias();
    throw reason;
  }
}
