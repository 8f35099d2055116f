import { Failure, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { OpenWalletInput, OpenWalletResult } from '@/model/api';
import { PayCenter } from '@/net/services';
import { AppEventEmitter } from '@/shell/base/events';
import type { RequestPair } from '@/shell/base/RequestRunner';
import { session } from '@/shell/base/session';
import { PayStore } from './PayStore';

/** `onOpened` runs only when the wallet is open. Otherwise the driver is told why it is not. */
export function openWallet(
  body: OpenWalletInput,
  onOpened: (answer: OpenWalletResult) => unknown,
): RequestPair<OpenWalletResult> {
  const wasOpen = PayStore.walletOpenSuccess;
  return {
    loading: t('appDriverHint:toast.submiting' /* 提交中... */),
    requestPromise: () => PayCenter.getWalletService().open(body),
    dealResponse(answer) {
      void PayStore.getHasWallet();
      return answer?.isOK === true
        ? onOpened(answer)
        : Toast.fail(answer?.message || t('labels.walletNotOpened' /* 开户失败，请稍后重试 */));
    },
    async dealNoAnswer() {
      const wallet = PayCenter.getWalletService();
      // If the wallet was open before, its being open proves nothing. Then the form may be sent again without harm.
      const isDone = !wasOpen && (await wallet.hasWallet({ enterpriseId: PayStore.holderId }));
      if (!isDone) {
        void PayStore.getHasWallet();
        AppEventEmitter.emit('bankList');
        throw sayWalletNotKnown();
      }
      PayStore.followHasWallet(true);
      await session.during(PayStore.getBalance());
      return onOpened({ isOK: true, spaBankWalletData: { walletId: PayStore.walletId } });
    },
  };
}

/** For a lost answer, when the platform does not show the change yet. The bank may still make it. */
export const sayWalletNotKnown = () =>
  new Failure('undone').tell(t('labels.walletNotKnown' /* 网络不佳，暂未查到办理结果，请稍后查看 */));
