import { rowsOf } from '@/net/replies';
import { BillReview } from '@/net/services';
import { wasTold } from '@/stores/oil/oilCharge';
import type { FuelOrder } from './payments';

/** What the ledger says of a payment. */
interface Finding {
  /** Also missing if the ledger was not read before the payment, or shows another station or amount for it. */
  orderId?: string;
  /** The ledger has no new payment at all. */
  isAbsent: boolean;
}

/**
 * Looks for an order's payment in the card's ledger. The order has no id, and the phone's clock may be wrong. So the
 * payment must have the order's station and amount, and be new in the ledger. One whose receipt the driver has seen is
 * not it: the ledger may show an earlier payment later than its push.
 */
export class PaymentFinder {
  /** Create it before the order is sent. After a restart, pass the ids that were stored with the order as `earlier`. */
  constructor(
    readonly order: FuelOrder,
    private readonly isItsAmount = (_amount: number) => true,
    /** The ids of the payments that the ledger held when it was first read. */
    public earlier?: readonly string[],
  ) {
    this.catchUp();
  }

  /** Reads the ledger if the first try has failed. Call it after a successful request, before anything can be paid. */
  catchUp() {
    if (!this.earlier) this.read().catch(() => {});
  }

  /** Fails when the ledger cannot be read. */
  async find(): Promise<Finding> {
    const { earlier } = this;
    const unheard = (await this.read()).filter(
      ({ orderId }) => !earlier?.includes(String(orderId)) && !wasTold(String(orderId)),
    );
    const payment = unheard.find(
      ({ stationName, amount }) => stationName === this.order.itemData.stationName && this.isItsAmount(Number(amount)),
    );
    return { orderId: earlier && payment && String(payment.orderId), isAbsent: unheard.length === 0 };
  }

  private async read() {
    const { cardNum } = this.order;
    const query = { cardNum, skipCount: 0, maxResultCount: 20 };
    const payments = await rowsOf(BillReview.getOilCardService().getOilCardConsumeList(query));
    this.earlier ??= payments.map(({ orderId }) => String(orderId));
    return payments;
  }
}
