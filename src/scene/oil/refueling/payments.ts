/** What both ways of refuelling share: the order, and learning how its payment has ended. */
import type { ModalHandle } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { BillReview } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter } from '@/shell/base/events';
import { type OutcomeOptions, OutcomeTracker } from '@/shell/base/OutcomeTracker';
import { runnerOf } from '@/shell/base/runners';
import type { Refueling } from '@/shell/base/scenes';
import { showPageModal } from '@/shell/modals/PemoModal';
import { AuthStateStore } from '@/stores/certification/certification';
import { openReceipt, showPayment } from '@/stores/oil/oilCharge';
import type { PaymentFinder } from './PaymentFinder';

/** How long to wait for a push, in ms. By then the ledger, too, shows a payment that was made. */
export const PUSH_TIME = 15_000;

/** How long paying is blocked at most while the ledger can't be read, in ms. By then no driver is still at the pump. */
export const LONGEST_DOUBT = 1_800_000;

/** One runner for all pages and cards: nobody can pay by card again before the result of his last payment is known. */
export const paymentRunner = () => runnerOf('fuelPayment');

export interface FuelOrder extends Omit<Refueling, 'defaultOilCard'> {
  cardNum: string;
  /** The amount that the station is to receive. With a payment code the station itself enters it. */
  money?: string;
}

export const driverConsume = ({ itemData, selectFuel, carNumber, cardNum, money }: FuelOrder) =>
  BillReview.getOilCardService().driverConsume({
    driverId: AuthStateStore.getRoleId(),
    si_id: Number(itemData.stationId) || 0,
    car_no: carNumber,
    oilCardNumber: cardNum,
    fuel_no: selectFuel.fuel_no,
    money,
  });

/** Waits until a push or the ledger reports a payment, and shows its receipt. A refusal is told by its own push. */
export function trackPayment(
  finder: PaymentFinder,
  options: Pick<OutcomeOptions<string>, 'ask' | 'interval' | 'deadline'>,
) {
  // Taken now: if the ledger's first answer comes later, it may already contain this very payment.
  const { earlier = [] } = finder;
  const tracker = new OutcomeTracker<string>({
    ...options,
    onResult(orderId) {
      pushes.remove();
      if (orderId) showOwnPayment(orderId);
    },
    onUnknown() {},
  });
  const stop = () => tracker.settle('');
  const pushes = AppEventEmitter.addListener('oilPayment', (news) => {
    if (news.state === 'refused') stop();
    else if (news.state === 'paid' && !earlier.includes(news.orderId)) tracker.settle(news.orderId);
  });
  return {
    isAwaited: () => tracker.isAwaited,
    start: () => tracker.start(),
    stop,
    async stopAfterLastLook() {
      if (!tracker.isAwaited) return;
      const finding = await finder.find().catch(() => undefined);
      tracker.settle(finding?.orderId ?? '');
    },
  };
}

/**
 * Finds out the result of a payment that the platform has received, or may have. It waits for the push first, and reads
 * the ledger only afterwards: before that, a ledger without the payment proves nothing.
 */
export function awaitPayment(finder: PaymentFinder) {
  // If the ledger's first answer comes later, it may contain this very payment, which would then count as an older one.
  const canBeRuledOut = finder.earlier !== undefined;
  let isRead = false;
  let isRuledOut = false;
  const outcome = trackPayment(finder, {
    async ask() {
      const { orderId, isAbsent } = await finder.find();
      isRead = true;
      isRuledOut = canBeRuledOut && isAbsent;
      return orderId;
    },
    deadline: PUSH_TIME,
  });
  return {
    stop: outcome.stop,
    /**
     * `refusal` is the platform's message if it has refused the payment. The card may have been charged all the same,
     * so the ledger decides. As long as that can't be read, the result is unknown.
     */
    async untilKnown(refusal?: string) {
      const end = Date.now() + LONGEST_DOUBT;
      let isDoubtTold = false;
      do {
        await outcome.start();
        if (!outcome.isAwaited()) return;
        // The ledger confirms the refusal, and the driver has read the platform's message.
        if (refusal && isRuledOut) return outcome.stop();
        if (!isDoubtTold) tellNotKnown(finder.order.cardNum);
        isDoubtTold = true;
      } while (!isRead && Date.now() < end);
    },
  };
}

/** `showPayment` opens no receipt over another transaction's page, but a driver who waits for it must see it. */
function showOwnPayment(orderId: string) {
  showPayment(orderId);
  const { currentScene, currentParams } = Actions;
  if (currentScene === 'OilItemTransactionDetails' && currentParams.orderId !== orderId) openReceipt(orderId);
}

let doubt: ModalHandle | undefined;

function tellNotKnown(cardNum: string) {
  paymentRunner().hideLoading();
  AppEventEmitter.emit('oilPayment', { state: 'unknown' });
  doubt = showPageModal({
    content: t('labels.paymentNotKnown' /* 支付结果尚未确认，请勿重复支付，请稍后在交易明细… */),
    cancelText: t('labels.close' /* 关闭 */),
    submitText: t('mine.myo_58' /* 交易明细 */),
    onSubmit: () => Actions.push('OilTransactionDetails', { cardNum, firstTab: 'expenditure' }),
    blankBackPress: false,
  });
}

// If the push comes after all, the dialog about the unknown result closes.
AppEventEmitter.addListener('oilPayment', ({ state }) => state !== 'accepted' && doubt?.close());
