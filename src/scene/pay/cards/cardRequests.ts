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

/** One runner for all forms that open a wallet, or add or change a card. */
export const cardRunner = () => runnerOf('bankCards');

/** An edit may change just one of these fields, so all are compared to learn whether it has been saved. */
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

/** Has the bank send an SMS code for a card. If the driver has left the page by then, its answer opens nothing. */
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

/** Opens the bank's next step. The bank needs it even if the driver has closed the page meanwhile. */
export const openNext = (page: Pick<BasePage, 'isOpen' | 'onceVisible'>, step: () => void) =>
  page.isOpen() ? page.onceVisible(step) : step();

interface CardAdding {
  /** Where to return; without it, or when it is not open, `MainScreen`. */
  screen?: SceneKey;
  /** The page of the form. */
  page: Pick<BasePage, 'isOpen' | 'onceVisible' | 'close'>;
  onAdded?: () => void;
}

/** Adds the card and reloads the wallet. Then opens the bank's page or that for a first pay password, or goes back. */
export function addBankCard(
  body: AddBankCardInput,
  { screen = 'MainScreen', page, onAdded }: CardAdding,
): RequestPair<Partial<AddBankCardResult>> {
  const goBack = () => page.close(screen);
  /** Runs however the driver leaves the bank's page. Only his list of cards tells whether he has bound the card. */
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
    // Said here because the list of cards, which shows the new one, may fail to reload.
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
