/** What the platform pushes about a payment at the pump. */
import { Toast } from 'orvik-app-basic-module';
import { t } from '../../i18n/I18nManager';
import { Actions } from '../../shell/base/Actions';
import { AppEventEmitter } from '../../shell/base/events';
import { OilCardStore } from './OilCardStore';

const RESULT_TIME = 5000;

let shownOrder = '';

/** The platform has checked the payment; with the code 0 it goes on to charge the card. */
export function receiveValidation(data: unknown, alert: (content: string) => void) {
  const { code, message } = (data ?? {}) as { code?: number; message?: string };
  if (code === undefined) return;
  if (code === 0) setTimeout(Toast.loading(t('appDriverHint:toast.loading')).hide, RESULT_TIME);
  else alert(message || t('appDriverHint:toast.refuelingFailed'));
  AppEventEmitter.emit('oilPayment', code === 0 ? 'accepted' : 'refused');
}

/** The card has been charged. The push may come after the ledger has told so. */
export function showPayment(orderId: string | undefined) {
  if (!orderId || orderId === shownOrder) return;
  shownOrder = orderId;
  Toast.hideAll();
  AppEventEmitter.emit('oilPayment', 'paid');
  if (Actions.currentScene === 'OilItemTransactionDetails') return;
  OilCardStore.refreshOilCard();
  Actions.push('OilItemTransactionDetails', { orderId, isIncome: false, isShowFinish: true });
}
