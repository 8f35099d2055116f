import { quietly } from '@/net/quiet';
import { BillReview } from '@/net/services';
import type { FuelOrder } from './payments';

/**
 * Looks for an order's payment in the card's ledger. The platform gives the order no id, and the phone's clock may be
 * wrong: so the payment is the one that the ledger did not hold before, at this station and for this amount.
 */
export class PaymentFinder {
  /** The ids of the first reading that has succeeded. */
  earlier: readonly string[] | undefined;

  /** To be made before the order goes out. */
  constructor(
    readonly order: FuelOrder,
    private readonly isItsAmount = (_amount: number) => true,
  ) {
    void this.read();
  }

  /** For a moment at which the line has just worked, and the payment cannot be in the ledger yet. */
  catchUp() {
    if (!this.earlier) void this.read();
  }

  /**
   * Gives the payment's id, the empty text when the ledger lacks it, and nothing when that can't be told: without an
   * earlier reading it can't be told from an older one.
   */
  async find() {
    const isComparable = this.earlier !== undefined;
    const payments = await this.read();
    const payment = payments?.find(
      ({ orderId, stationName, amount }) =>
        !this.earlier?.includes(String(orderId)) &&
        stationName === this.order.itemData.stationName &&
        this.isItsAmount(Number(amount)),
    );
    if (payment) return String(payment.orderId);
    return payments && isComparable ? '' : undefined;
  }

  private async read() {
    const { cardNum } = this.order;
    const reply = await quietly(() =>
      BillReview.getOilCardService().getOilCardConsumeList({ cardNum, skipCount: 0, maxResultCount: 20 }),
    ).catch(() => undefined);
    if (!reply) return undefined;
    const payments = reply.items ?? [];
    this.earlier ??= payments.map(({ orderId }) => String(orderId));
    return payments;
  }
}
