import { Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { DriverConsumeReply, StationFuelItem } from '@/model/api';
import { StorageKeys } from '@/model/StorageKeys';
import { StorageUtil } from '@/platform/StorageUtil';
import { checkOilCardPassword } from '@/scene/oil/cardPassword';
import { fuelsNow } from '@/scene/oil/stationPrices';
import { Actions } from '@/shell/base/Actions';
import { inBackground } from '@/shell/base/background';
import { AppEventEmitter } from '@/shell/base/events';
import { hasPriceChanged, sayPriceChanged } from '@/shell/base/priceCheck';
import { session } from '@/shell/base/session';
import { balanceText } from '@/shell/settings/NumberFormat';
import { LoginStore } from '@/stores/account/LoginStore';
import { product } from '@/utils/decimal';
import { PaymentFinder } from './PaymentFinder';
import { awaitPayment, driverConsume, type FuelOrder, LONGEST_DOUBT, paymentRunner } from './payments';

type CardOrder = Required<FuelOrder>;

/** The amount in the field; the empty text if there is none. "12." counts as 12, since digits may follow. */
export const amountIn = (text: string) => /^(\d+\.\d+)$|^(\d+)\.?$/.exec(text)?.slice(1).join('') ?? '';

/** What the card is charged when the station receives this amount. */
export const actualPayment = (money: string, { maincard_subcard_rate: rate }: StationFuelItem) =>
  balanceText(product(money, rate || 0));

function finderFor(order: CardOrder, earlier?: readonly string[]) {
  // The ledger may show either of the two amounts, and the platform may round differently.
  const amounts = [order.money, actualPayment(order.money, order.selectFuel)].map(Number);
  return new PaymentFinder(order, (amount) => amounts.some((one) => Math.abs(one - amount) < 0.015), earlier);
}

/**
 * Asks for the card's password, pays once, and tells the driver the result. `showFuel` gets the fuel with its current
 * prices: if the card would be charged another amount with them, nothing is paid.
 */
export function payByCard(order: CardOrder, showFuel: (fuel: StationFuelItem) => void) {
  const { money, selectFuel, itemData } = order;
  const finder = finderFor(order);

  async function isChargedOtherwise() {
    const fuels = await fuelsNow(itemData, selectFuel.fuel_name);
    const fuel = fuels?.find(({ fuel_no }) => String(fuel_no) === String(selectFuel.fuel_no));
    if (!fuel?.maincard_subcard_rate) return false;
    showFuel(fuel);
    return actualPayment(money, fuel) !== actualPayment(money, selectFuel);
  }

  checkOilCardPassword(
    () => hasPriceChanged(isChargedOtherwise),
    (hasChanged) => {
      Actions.popTo('CoBrandedCardRefueling');
      if (hasChanged) return sayPriceChanged();
      finder.catchUp();
      inBackground(pay(order, finder), () => {});
    },
  );
}

async function pay(order: CardOrder, finder: PaymentFinder) {
  const key = storageKey();
  const payment: OpenPayment = { order, earlier: finder.earlier, sentAt: Date.now() };
  void StorageUtil.saveObjectData(key, payment);
  await follow(finder, () => driverConsume(order), t('appDriverHint:toast.loading' /* 加载中··· */));
  void StorageUtil.clearData(key);
}

/**
 * Blocks further payments until the result of this one is known. Fails if the driver is logged out before: the stored
 * payment then waits for his next login.
 */
function follow(finder: PaymentFinder, send: () => Promise<DriverConsumeReply | undefined>, loading?: string) {
  const outcome = awaitPayment(finder);
  const end = paymentRunner().run(
    () => ({
      loading,
      requestPromise: send,
      dealResponse(reply) {
        if (reply?.isSuccess !== false) return outcome.untilKnown();
        outcome.stop();
        tellRefused(reply.message || t('appDriverHint:toast.refuelingFailed' /* 加油失败 */));
      },
      dealNoAnswer(refusal) {
        if (refusal) tellRefused(refusal);
        return outcome.untilKnown(refusal);
      },
    }),
    {
      dealCatch() {
        outcome.stop();
        lookAtCardAgain();
      },
    },
  );
  return session.during(end);
}

function tellRefused(message: string) {
  Toast.fail(message);
  lookAtCardAgain();
}

/** A payment is mostly refused because less is left on the card than the page shows. So the balance is loaded again. */
const lookAtCardAgain = () => AppEventEmitter.emit('moneyMoved');

/** A payment that was under way when Android ended the client, the browser was closed, or its driver was logged out. */
interface OpenPayment {
  order: CardOrder;
  earlier?: readonly string[];
  sentAt: number;
}

const storageKey = () => `${StorageKeys.FUEL_PAYMENT}-${LoginStore.mobile}`;

async function takeUp() {
  const key = storageKey();
  const payment = await session.during(StorageUtil.getObjectData<OpenPayment>(key));
  if (!payment) return;
  // Without a loading toast: the driver may be on any page. The refuelling page itself says why he can't pay.
  if (Math.abs(Date.now() - payment.sentAt) < LONGEST_DOUBT)
    await follow(finderFor(payment.order, payment.earlier), async () => undefined);
  void StorageUtil.clearData(key);
}

session.register({ open: () => inBackground(takeUp(), () => {}) });
