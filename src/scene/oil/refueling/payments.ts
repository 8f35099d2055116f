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

/** How long a push may take, in ms. The ledger, too, has by then what was paid. */
export const PUSH_TIME = 15_000;

/** How long nobody can pay because the ledger cannot be read, in ms. No driver is still at the pump then. */
export const LONGEST_DOUBT = 1_800_000;

/** Pays by card, whatever the page and the card: nobody pays again before it is known how the last payment stands. */
export const paymentRunner = () => runnerOf('fuelPayment');

export interface FuelOrder extends Omit<Refueling, 'defaultOilCard'> {
  cardNum: string;
  /** What the station is to receive. With a payment code the station enters it. */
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

/** Awaits a payment by push or in the ledger, and sees to its receipt. A refusal is told by its push. */
export function trackPayment(
  finder: PaymentFinder,
  options: Pick<OutcomeOptions<string>, 'ask' | 'interval' | 'deadline'>,
) {
  // A reading that arrives later may hold this very payment.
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
 * For a payment that the platform has, or may have. Its push tells how it has ended, or the ledger, once a push would
 * have come: a ledger without it proves nothing earlier.
 */
export function awaitPayment(finder: PaymentFinder) {
  // A first reading that arrives later may hold this very payment, and would rule it out.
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
     * `refusal` is what the platform has said if it has refused, and may have charged the card all the same. As long as
     * the ledger cannot be read, nothing is known.
     */
    async untilKnown(refusal?: string) {
      const end = Date.now() + LONGEST_DOUBT;
      let isDoubtTold = false;
      do {
        await outcome.start();
        if (!outcome.isAwaited()) return;
        // The platform's words hold, and he has read them.
        if (refusal && isRuledOut) return outcome.stop();
        if (!isDoubtTold) tellNotKnown(finder.order.cardNum);
        isDoubtTold = true;
      } while (!isRead && Date.now() < end);
    },
  };
}

/** A mere push opens nothing over a transaction's page, but who waits for a payment must see it. */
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

// A push that comes after all ends the doubt.
AppEventEmitter.addListener('oilPayment', ({ state }) => state !== 'accepted' && doubt?.close());
