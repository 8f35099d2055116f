/** What several of the wallet's screens send. Each gives a pair for a `SubmitButton` or a runner. */
import { Toast } from 'orvik-app-basic-module';
import { t } from '../../i18n/I18nManager';
import type { TextKey } from '../../i18n/tables';
import type {
  AddBankCardInput,
  AddBankCardResult,
  BankCardInfo,
  OpenWalletInput,
  OpenWalletResult,
} from '../../model/api';
import { isUnanswered } from '../../net/replies';
import { BillReview, PayCenter } from '../../net/services';
import { Actions } from '../../shell/base/Actions';
import { AppEventEmitter } from '../../shell/base/events';
import type { RequestPair } from '../../shell/base/RequestRunner';
import type { SceneKey } from '../../shell/base/scenes';
import { session } from '../../shell/base/session';
import { getBankCards, PayStore } from './PayStore';

/** `onOpened` runs only when the wallet is open; otherwise the driver has heard why not. */
export function openWallet(
  body: OpenWalletInput,
  onOpened: (answer: OpenWalletResult) => unknown,
): RequestPair<OpenWalletResult> {
  const wasOpen = PayStore.walletOpenSuccess;
  return {
    loading: t('appDriverHint:toast.submiting'),
    requestPromise: () => PayCenter.getWalletService().open(body),
    dealResponse(answer) {
      void PayStore.getHasWallet();
      return answer?.isOK === true ? onOpened(answer) : Toast.fail(answer?.message || t('labels.walletNotOpened'));
    },
    async dealNoAnswer() {
      const wallet = PayCenter.getWalletService();
      // A wallet that was open before looks the same either way, and may be sent the same again without harm.
      const isDone = !wasOpen && (await session.during(wallet.hasWallet({ enterpriseId: PayStore.holderId })));
      if (!isDone) {
        void PayStore.getHasWallet();
        AppEventEmitter.emit('bankList');
        return Toast.info(t('labels.walletNotKnown'), 4);
      }
      // Asked again so soon, the same question would be dropped as a repeat.
      PayStore.followHasWallet(true);
      await session.during(PayStore.getBalance());
      return onOpened({ isOK: true, spaBankWalletData: { walletId: PayStore.walletId } });
    },
  };
}

/** Asks whose bank a typed number belongs to. */
export const getCardInfo = (cardNumber: string, onValid: (card: BankCardInfo) => void): RequestPair<BankCardInfo> => ({
  loading: t('appDriverHint:toast.loading'),
  requestPromise: () => PayCenter.getBankLogoService().getCardInfo(cardNumber).catch(orSay('pay.ban_59')),
  dealResponse: (card) => (card?.validated ? onValid(card) : Toast.fail(card?.message || t('pay.ban_59'))),
});

interface CardAdding {
  /** Where to return; without it, or when it is not open, `MainScreen`. */
  screen?: SceneKey;
  /** That of the form's page: a driver who has left it meanwhile stays where he is. */
  isOpen?: () => boolean;
  onAdded?: () => void;
}

/** Adds the card, reloads the summary, and leads on: to the bank's page, to a first pay password, or back. */
export function addBankCard(
  body: AddBankCardInput,
  { screen = 'MainScreen', isOpen = () => true, onAdded }: CardAdding = {},
): RequestPair<Partial<AddBankCardResult>> {
  const goBack = () => Actions.popTo(Actions.isOpen(screen) ? screen : 'MainScreen');
  function dealResponse(answer: Partial<AddBankCardResult>) {
    void PayStore.getHasWallet();
    onAdded?.();
    if (answer?.messageType === 'url')
      return Actions.push('CommonWebPage', { url: answer.message ?? '', closeH5: goBack });
    AppEventEmitter.emit('bankList');
    if (answer?.needSetPassword) Actions.push('CheckPayPwd', { pwdType: 2, screen });
    else if (isOpen()) goBack();
  }
  return {
    loading: t('appDriverHint:toast.submiting'),
    requestPromise: () => PayCenter.getWalletService().addBankCard(body),
    dealResponse,
    dealNoAnswer: async () =>
      (await isBound(body.cardNumber)) ? dealResponse({}) : Toast.info(t('labels.walletNotKnown'), 4),
  };
}

/** Whether the holder's name and ID number are checked against his papers, so that a form must lock them. */
export async function getCheckPayChannel() {
  const config = await BillReview.getDataPayService()
    .getCurrentDataPayConfig()
    .catch(() => undefined);
  const isChecked = config?.dataPayStatus === 'enable' && config.dataPayChannel === 'guiZhouDataPay';
  return isChecked && ['three', 'four'].includes(config.dataPayType);
}

/** For a failure of which the pipeline has said nothing: the platform's own reason is never covered. */
export const orSay = (text: TextKey) => (reason: unknown) => {
  if (!Toast.message) Toast.fail(t(text));
  throw reason;
};

/** The same for a request that changes something: without an answer it has not failed. */
export const orSayRefused = (text: TextKey) => (reason: unknown) =>
  isUnanswered(reason) ? Promise.reject(reason) : orSay(text)(reason);

export const isBound = async (number: string | undefined) =>
  (await session.during(getBankCards())).some(({ cardNumber }) => cardNumber === number);
