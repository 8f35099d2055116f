/** What the platform pushes about a payment at the pump. */
import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter } from '@/shell/base/events';
import { showPushModal } from '@/shell/modals/pushAlerts';
import { isEmpty, numberIs } from '@/utils/values';
import { OilCardStore } from './OilCardStore';

const RESULT_TIME = 5000;

const toldOrders = new Set<string>();

/** The platform has checked the payment; with the code 0 it goes on to charge the card. */
export function receiveValidation({ code, message }: Record<string, unknown>) {
  if (isEmpty(code)) return;
  const isAccepted = numberIs(code, 0);
  if (isAccepted) setTimeout(Toast.loading(t('appDriverHint:toast.loading' /* 加载中··· */)).hide, RESULT_TIME);
  else showPushModal(String(message || t('appDriverHint:toast.refuelingFailed' /* 加油失败 */)));
  AppEventEmitter.emit('oilPayment', { state: isAccepted ? 'accepted' : 'refused' });
}

/** Whether the driver has been shown this payment's receipt since the client started. */
export const wasTold = (orderId: string) => toldOrders.has(orderId);

/** Tells the driver that the card has been charged. Does so once, since both the ledger and a push may report it. */
export function showPayment(id: unknown) {
  const orderId = String(id ?? '');
  if (!orderId || toldOrders.has(orderId)) return;
  toldOrders.add(orderId);
  Toast.hideAll();
  // The receipt, which says so too, may fail to load.
  Toast.success(t('labels.paymentSucceeded' /* 支付成功 */));
  AppEventEmitter.emit('oilPayment', { state: 'paid', orderId });
  if (Actions.currentScene !== 'OilItemTransactionDetails') openReceipt(orderId);
}

export function openReceipt(orderId: string) {
  OilCardStore.refreshOilCard();
  Actions.push('OilItemTransactionDetails', { orderId, isIncome: false, isShowFinish: true });
}
