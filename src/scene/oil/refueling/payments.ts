/** What both ways of refuelling share: the order, and learning how its payment has ended. */
import type { ModalHandle } from 'orvik-app-basic-module';
import { t } from '../../../i18n/I18nManager';
import type { OilConsumeItem } from '../../../model/api';
import { quietly } from '../../../net/quiet';
import { BillReview } from '../../../net/services';
import { Actions } from '../../../shell/base/Actions';
import { AppEventEmitter } from '../../../shell/base/events';
import { type OutcomeOptions, OutcomeTracker } from '../../../shell/base/OutcomeTracker';
import type { Refueling } from '../../../shell/base/scenes';
import { showPageModal } from '../../../shell/modals/PemoModal';
import { AuthStateStore } from '../../../stores/certification/certification';
import { showPayment } from '../../../stores/oil/oilCharge';

/** How long a push may take, in ms. */
export const PUSH_TIME = 15_000;

export interface FuelOrder extends Omit<Refueling, 'defaultOilCard'> {
  cardNum: string;
  /** What the station is to receive. With a payment code the station enters it. */
  money?: string;
}

/** Gives the id of the payment, once the card's ledger holds it. */
export type PaymentFinder = () => Promise<string | undefined>;

export const driverConsume = ({ itemData, selectFuel, carNumber, cardNum, money }: FuelOrder) =>
  BillReview.getOilCardService().driverConsume({
    driverId: AuthStateStore.getRoleId(),
    si_id: Number(itemData.stationId) || 0,
    car_no: carNumber,
    oilCardNumber: cardNum,
    fuel_no: selectFuel.fuel_no,
    money,
  });

/**
 * To be called before the order goes out. The platform gives it no id, and the phone's clock may be wrong: so the
 * payment is the one that the ledger did not hold before, at this station and for this amount.
 */
export function paymentFinder(order: FuelOrder, isItsAmount = (_amount: number) => true): PaymentFinder {
  const isAlike = ({ stationName, amount }: OilConsumeItem) =>
    stationName === order.itemData.stationName && isItsAmount(Number(amount));
  let earlier = latestPayments(order.cardNum);
  return async () => {
    const [before, now] = await Promise.all([earlier, latestPayments(order.cardNum)]);
    if (before)
      return now?.find((item) => isAlike(item) && !before.some(({ orderId }) => orderId === item.orderId))?.orderId;
    // Nothing can be told from an older payment, but what comes after this reading can.
    earlier = Promise.resolve(now);
  };
}

const latestPayments = (cardNum: string) =>
  quietly(() =>
    BillReview.getOilCardService().getOilCardConsumeList({ cardNum, skipCount: 0, maxResultCount: 20 }),
  ).then(
    (reply) => reply?.items ?? undefined,
    () => undefined,
  );

/** A push tells the driver by itself and only ends the waiting; a payment that is found by asking is shown here. */
export function trackPayment(options: Omit<OutcomeOptions<string>, 'onResult'>) {
  const tracker = new OutcomeTracker<string>({ ...options, onResult: (orderId) => orderId && showPayment(orderId) });
  const pushes = AppEventEmitter.addListener('oilPayment', (news) => news !== 'accepted' && stop());
  function stop() {
    pushes.remove();
    tracker.settle('');
  }
  return { start: () => tracker.start(), stop };
}

/** For a payment that the platform has, or may have. */
export const awaitPayment = (cardNum: string, ask: PaymentFinder) =>
  trackPayment({ ask, deadline: PUSH_TIME, onUnknown: () => tellNotKnown(cardNum) });

let doubt: ModalHandle | undefined;

function tellNotKnown(cardNum: string) {
  AppEventEmitter.emit('oilPayment', 'unknown');
  doubt = showPageModal({
    content: t('labels.paymentNotKnown'),
    cancelText: t('labels.close'),
    submitText: t('mine.myo_58'),
    onSubmit: () => Actions.push('OilTransactionDetails', { cardNum, firstTab: 'expenditure' }),
    blankBackPress: false,
  });
}

// A push that comes after all ends the doubt.
AppEventEmitter.addListener('oilPayment', (news) => news !== 'accepted' && doubt?.close());
