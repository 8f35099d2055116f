import { rowsOf } from '@/net/replies';
import { BillReview } from '@/net/services';
import { wasTold } from '@/stores/oil/oilCharge';
import type { FuelOrder } from './payments';

/** What the ledger says of a payment. */
interface Finding {
  /** Missing also when nobody knows what the ledger held before, or when it writes the payment otherwise. */
  orderId?: string;
  /** The ledger has no new payment at all. */
  isAbsent: boolean;
}

/**
 * Looks for an order's payment in the card's ledger. The platform gives the order no id, and the phone's clock may be
 * wrong: so the payment is the one that the ledger did not hold before, at this station and for this amount. Nor is it
 * one of which the driver has heard: the ledger may be later than the push.
 */
export class PaymentFinder {
  /** To be made before the order goes out. After a restart it gets what the one of then has read. */
  constructor(
    readonly order: FuelOrder,
    private readonly isItsAmount = (_amount: number) => true,
    /** The ids of the payments that the ledger held when it was first read. */
    public earlier?: readonly string[],
  ) {
    this.catchUp();
  }

  /** To be called when the line has just worked, and the payment cannot be in the ledger yet. */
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
