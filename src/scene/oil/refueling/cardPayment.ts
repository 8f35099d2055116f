import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { StationFuelItem } from '@/model/api';
import { checkOilCardPassword } from '@/scene/oil/cardPassword';
import { Actions } from '@/shell/base/Actions';
import { runnerOf } from '@/shell/base/runners';
import { balanceText } from '@/shell/settings/NumberFormat';
import { product } from '@/utils/decimal';
import { PaymentFinder } from './PaymentFinder';
import { awaitPayment, driverConsume, type FuelOrder } from './payments';

export const paymentRunner = () => runnerOf('fuelPayment');

/** The amount that the field shows, as it is typed; the empty text for none. Digits may be about to follow a point. */
export const amountIn = (text: string) => /^(\d+\.\d+)$|^(\d+)\.?$/.exec(text)?.slice(1).join('') ?? '';

/** What the card is charged when the station receives this amount. */
export const actualPayment = (money: string, { maincard_subcard_rate: rate }: StationFuelItem) =>
  balanceText(product(money, rate || 0));

/** Asks for the card's password, pays once, and tells how that has ended. */
export function payByCard(order: Required<FuelOrder>) {
  const amounts = [order.money, actualPayment(order.money, order.selectFuel)];
  // The ledger names one of the two, and the platform may round the other way.
  const finder = new PaymentFinder(order, (amount) => amounts.some((one) => Math.abs(Number(one) - amount) < 0.015));
  checkOilCardPassword(() => {
    Actions.popTo('CoBrandedCardRefueling');
    finder.catchUp();
    pay(finder);
  });
}

function pay(finder: PaymentFinder) {
  const outcome = awaitPayment(finder);
  void paymentRunner().run(
    () => ({
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: () => driverConsume(finder.order),
      dealResponse(reply) {
        if (reply?.isSuccess !== false) return outcome.start();
        outcome.stop();
        Toast.fail(reply.message || t('appDriverHint:toast.refuelingFailed' /* 加油失败 */));
      },
      dealNoAnswer(refusal) {
        if (!refusal) return outcome.start();
        Toast.fail(refusal);
        return outcome.checkRefusal();
      },
    }),
    { dealCatch: outcome.stop },
  );
}
