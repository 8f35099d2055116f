import { Failure, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type {
  AddBankCardInput,
  AddBankCardResult,
  BankCardInfo,
  BankCardItem,
  PreBindCardInput,
  PreBindCardResult,
  UpdateBankCardInput,
} from '@/model/api';
import { BillReview, PayCenter } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import type { BasePage } from '@/shell/base/BasePage';
import { AppEventEmitter } from '@/shell/base/events';
import { finishOrFail, orSay, type RequestPair } from '@/shell/base/RequestRunner';
import { runnerOf } from '@/shell/base/runners';
import type { SceneKey } from '@/shell/base/scenes';
import { sayWalletNotKnown } from '@/stores/wallet/openWallet';
import { getBankCards, PayStore } from '@/stores/wallet/PayStore';

/** Sends all that opens a wallet or changes its cards. */
export const cardRunner = () => runnerOf('bankCards');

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
    doubtKey: body.bankCardId,
    loading: t('appDriverHint:toast.submiting' /* 提交中... */),
    requestPromise: () => PayCenter.getWalletService().updateBankCard(body),
    dealResponse,
    dealNoAnswer: async () => finishOrFail((await getBankCards()).some(isAsSent), dealResponse, sayWalletNotKnown),
  };
}

/** Has the bank send its code. A driver who has left the page meanwhile is led nowhere. */
export const preBindCard = (
  body: PreBindCardInput,
  isWanted: () => boolean,
  onAnswer: (answer: PreBindCardResult) => void,
): RequestPair<PreBindCardResult | null> => ({
  doubtKey: body.cardNumber,
  loading: t('appDriverHint:toast.loading' /* 加载中··· */),
  requestPromise: () => PayCenter.getWalletService().c_PreBindCard(body),
  dealResponse: (answer) => onAnswer(answer ?? {}),
  isWanted,
});

/** Tells the driver that the bank's answer lacks the number that the binding needs. */
export const sayPreBindFailed = ({ message }: PreBindCardResult) =>
  void Toast.fail(message || t('labels.cardNotPreBound' /* 银行卡验证失败，请核对后重试 */));

/** Asks whose bank a typed number belongs to. */
export const getCardInfo = (cardNumber: string, onValid: (card: BankCardInfo) => void): RequestPair<BankCardInfo> => ({
  loading: t('appDriverHint:toast.loading' /* 加载中··· */),
  requestPromise: () =>
    PayCenter.getBankLogoService().getCardInfo(cardNumber).catch(orSay('pay.ban_59' /* 验证失败 */)),
  dealResponse: (card) =>
    card?.validated ? onValid(card) : Toast.fail(card?.message || t('pay.ban_59' /* 验证失败 */)),
});

/** Opens the bank's next step, which it needs also of a driver who has closed the page. */
export const openNext = (page: Pick<BasePage, 'isOpen' | 'onceVisible'>, step: () => void) =>
  page.isOpen() ? page.onceVisible(step) : step();

interface CardAdding {
  /** Where to return; without it, or when it is not open, `MainScreen`. */
  screen?: SceneKey;
  /** The form's. */
  page: Pick<BasePage, 'isOpen' | 'onceVisible' | 'close'>;
  onAdded?: () => void;
}

/** Adds the card, reloads the summary, and leads on: to the bank's page, to a first pay password, or back. */
export function addBankCard(
  body: AddBankCardInput,
  { screen = 'MainScreen', page, onAdded }: CardAdding,
): RequestPair<Partial<AddBankCardResult>> {
  const goBack = () => page.close(screen);
  /** However he has left the bank's page, only his cards tell whether he has gone through with it there. */
  const onGone = () =>
    void cardRunner().run(() => ({
      requestPromise: () => isBound(body.cardNumber),
      dealResponse: (isDone) => isDone && dealResponse({}),
      dealNoAnswer: async () => sayWalletNotKnown(),
    }));
  function dealResponse(answer: Partial<AddBankCardResult>) {
    void PayStore.getHasWallet();
    onAdded?.();
    if (answer?.messageType === 'url')
      return openNext(page, () =>
        Actions.push('CommonWebPage', { url: answer.message ?? '', closeH5: goBack, onGone }),
      );
    AppEventEmitter.emit('bankList');
    // The cards that show it may fail to reload.
    Toast.success(t('appDriverHint:toast.bindCardSuccess' /* 绑卡成功 */));
    if (answer?.needSetPassword) openNext(page, () => Actions.push('CheckPayPwd', { pwdType: 2, screen }));
    else goBack();
  }
  return {
    doubtKey: body.cardNumber,
    loading: t('appDriverHint:toast.submiting' /* 提交中... */),
    requestPromise: () => PayCenter.getWalletService().addBankCard(body),
    dealResponse,
    dealNoAnswer: async () => finishOrFail(await isBound(body.cardNumber), () => dealResponse({}), sayWalletNotKnown),
  };
}

/** Whether the holder's name and ID number are checked against his papers, so that a form must lock them. */
export async function getCheckPayChannel() {
  const config = await BillReview.getDataPayService().getCurrentDataPayConfig().catch(Failure.tell);
  const isChecked = config?.dataPayStatus === 'enable' && config.dataPayChannel === 'guiZhouDataPay';
  return isChecked && ['three', 'four'].includes(config.dataPayType);
}

export const isBound = async (number: string | undefined) =>
  (await getBankCards()).some(({ cardNumber }) => cardNumber === number);
