import { Failure, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { AuthApi } from '@/net/services';
import { type RequestPair, sayNotSubmitted } from '@/shell/base/RequestRunner';
import { runnerOf } from '@/shell/base/runners';
import { session } from '@/shell/base/session';
import { LoginStore } from '@/stores/account/LoginStore';
import { AuthStateStore } from '@/stores/certification/certification';

/** A driver who has never used the switch takes orders. */
export const isResting = () => LoginStore.userInfo.orderReceivStatus === 'resting';

/** From taking orders to resting, or back. */
export function handleStatus() {
  if (AuthStateStore.isCanSkip()) void runnerOf('orderSwitch').run(switchOver);
}

function switchOver(): RequestPair<boolean> {
  const wasResting = isResting();
  const orderReceivStatus = wasResting ? 'orderReceiving' : 'resting';
  return {
    loading: t('appDriverHint:toast.loading' /* 加载中··· */),
    requestPromise: () =>
      AuthApi.getDriverServiceProxyService().updateOrderRateStatus({
        driverId: AuthStateStore.getRoleId(),
        accountType: LoginStore.userInfo.accountType || 'none',
        orderReceivStatus,
      }),
    dealResponse: (isTaken) =>
      isTaken
        ? LoginStore.setOrderReceivStatus(orderReceivStatus)
        : Toast.fail(t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */)),
    // After a lost answer the user record is asked: the driver must not wait for orders that no longer come.
    async dealNoAnswer() {
      await session.during(LoginStore.userLoader.loadOrThrow().catch(sayPressAgain));
      if (isResting() === wasResting) throw sayNotSubmitted();
    },
  };
}

/** The result may stay unknown: to rest twice does no harm, and by the next press the driver may want the opposite. */
function sayPressAgain() {
  throw new Failure('undone', t('labels.submitNotKnown' /* 网络不佳，暂时无法确认是否已提交，请稍后再点一次 */));
}
