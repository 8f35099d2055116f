import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { StationFuelItem } from '@/model/api';
import { checkOilCardPassword } from '@/scene/oil/cardPassword';
import { fuelsNow } from '@/scene/oil/stationPrices';
import { Actions } from '@/shell/base/Actions';
import { hasPriceChanged, sayPriceChanged } from '@/shell/base/priceCheck';
import { balanceText } from '@/shell/settings/NumberFormat';
import { product } from '@/utils/decimal';
import { PaymentFinder } from './PaymentFinder';
import { awaitPayment, driverConsume, type FuelOrder, paymentRunner } from './payments';

/** The amount that the field shows, as it is typed; the empty text for none. Digits may be about to follow a point. */
export const amountIn = (text: string) => /^(\d+\.\d+)$|^(\d+)\.?$/.exec(text)?.slice(1).join('') ?? '';

/** What the card is charged when the station receives this amount. */
export const actualPayment = (money: string, { maincard_subcard_rate: rate }: StationFuelItem) =>
  balanceText(product(money, rate || 0));

/**
 * Asks for the card's password, pays once, and tells how that has ended. When the card would be charged another amount
 * by now, `showFuel` gets the fuel with its new prices, and nothing is paid.
 */
export function payByCard(order: Required<FuelOrder>, showFuel: (fuel: StationFuelItem) => void) {
  const { money, selectFuel, itemData } = order;
  const charged = actualPayment(money, selectFuel);
  // The ledger names one of the two, and the platform may round the other way.
  const isItsAmount = (amount: number) => [money, charged].some((one) => Math.abs(Number(one) - amount) < 0.015);
  const finder = new PaymentFinder(order, isItsAmount);

  const isChargedOtherwise = async () => {
    const fuels = await fuelsNow(itemData, selectFuel.fuel_name);
    const fuel = fuels?.find(({ fuel_no }) => String(fuel_no) === String(selectFuel.fuel_no));
    if (!fuel?.maincard_subcard_rate || actualPayment(money, fuel) === charged) return false;
    showFuel(fuel);
    return true;
  };

  checkOilCardPassword(
    () => hasPriceChanged(isChargedOtherwise),
    (hasChanged) => {
      Actions.popTo('CoBrandedCardRefueling');
      if (hasChanged) return sayPriceChanged();
      finder.catchUp();
      pay(finder);
    },
  );
}

function pay(finder: PaymentFinder) {
  const outcome = awaitPayment(finder);
  void paymentRunner().run(
    () => ({
      loading: t('appDriverHint:toast.loading' /* 加载中··· */),
      requestPromise: () => driverConsume(finder.order),
      dealResponse(reply) {
        if (reply?.isSuccess !== false) return outcome.untilKnown();
        outcome.stop();
        Toast.fail(reply.message || t('appDriverHint:toast.refuelingFailed' /* 加油失败 */));
      },
      dealNoAnswer(refusal) {
        if (refusal) Toast.fail(refusal);
        return outcome.untilKnown(refusal);
      },
    }),
    { dealCatch: outcome.stop },
  );
}
