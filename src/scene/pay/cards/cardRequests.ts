import { Toast } from 'orvik-app-basic-module';
import { t } from '../../../i18n/I18nManager';
import type { BankCardItem, PreBindCardInput, PreBindCardResult, UpdateBankCardInput } from '../../../model/api';
import { PayCenter } from '../../../net/services';
import { AppEventEmitter } from '../../../shell/base/events';
import { type RequestPair, RequestRunner } from '../../../shell/base/RequestRunner';
import { session } from '../../../shell/base/session';
import { getBankCards, PayStore } from '../../../stores/wallet/PayStore';

/** For all that opens a wallet or changes its cards: a form that is left and opened again cannot send it twice. */
export const cardRunner = new RequestRunner();

/** Any one of them may be all that an edit changes. */
const changeable = ['cardNumber', 'bankName', 'openedBankNodeCode', 'holderName', 'certificateNo', 'loginNo'] as const;

export function updateBankCard(body: UpdateBankCardInput, onChanged: () => void): RequestPair {
  function dealResponse() {
    void PayStore.getHasWallet();
    AppEventEmitter.emit('bankList');
    onChanged();
  }
  const sent = { ...body, loginNo: body.phoneNumber };
  const isAsSent = (card: BankCardItem) =>
    changeable.every((name) => sent[name] === undefined || sent[name] === card[name]);
  return {
    loading: t('appDriverHint:toast.submiting'),
    requestPromise: () => PayCenter.getWalletService().updateBankCard(body),
    dealResponse,
    dealNoAnswer: async () =>
      (await session.during(getBankCards())).some(isAsSent)
        ? dealResponse()
        : Toast.info(t('labels.walletNotKnown'), 4),
  };
}

/** Has the bank send its code. A driver who has left the page meanwhile is led nowhere. */
export const preBindCard = (
  body: PreBindCardInput,
  isWanted: () => boolean,
  onAnswer: (answer: PreBindCardResult) => void,
): RequestPair<PreBindCardResult | null> => ({
  loading: t('appDriverHint:toast.loading'),
  requestPromise: () => PayCenter.getWalletService().c_PreBindCard(body),
  dealResponse: (answer) => onAnswer(answer ?? {}),
  isWanted,
});

/** For an answer without the number that the binding needs. */
export const sayPreBindFailed = ({ message }: PreBindCardResult) =>
  void Toast.fail(message || t('labels.cardNotPreBound'));
