import { t } from '@/i18n/I18nManager';
import type { DriverScrambleStatus, GoodsRecord, ScrambleOrder } from '@/model/api';

/** If the driver's earlier offer is in one of these states, he may make another. */
const openStatuses: readonly (DriverScrambleStatus | undefined)[] = [
  'none',
  'bidders',
  'assginTurcked',
  'priced',
  'closed',
];

const transferTexts = {
  none: 'ReceiptPage.FindGoodsUtils.row85_1' /* 抢单转单 */,
  appointment: 'ReceiptPage.FindGoodsUtils.row85_2' /* 预约转单 */,
  biddingPrice: 'ReceiptPage.FindGoodsUtils.row85_3' /* 竞价转单 */,
  telReserve: 'ReceiptPage.FindGoodsUtils.row85_4' /* 电议转单 */,
} as const;

const takesBids = ({ scrambleClass, scrambleType }: ScrambleOrder) =>
  scrambleClass === 'biddingPrice' && (scrambleType === 'none' || scrambleType === 'scrambleHasPrice');

/**
 * What the lists and the hub need to know about taking an order. It is loaded at the start of the client, so it stays
 * small. What a driver chooses for one order is in a `Grab`, so there is nothing to reset here.
 */
export const FindGoodsUtils = {
  /** The driver has a bid standing on the order. */
  isRebid: (order: ScrambleOrder) =>
    takesBids(order) && order.driverScrambleStatus === 'priced' && Boolean(Number(order.driverQty)),

  /** Whether the order has a button with which to take it. */
  isShowAppointment({ isOnlyShowOrder, scrambleClass, driverScrambleStatus }: ScrambleOrder) {
    if (isOnlyShowOrder) return false;
    const takesOffers = scrambleClass === 'appointment' || scrambleClass === 'biddingPrice';
    return !takesOffers || openStatuses.includes(driverScrambleStatus);
  },

  getButtonText(order: ScrambleOrder, isPaid = false): string {
    if (FindGoodsUtils.isRebid(order)) return t('ReceiptPage.FindGoodsUtils.row110' /* 再次竞价 */);
    if (takesBids(order)) return t('ReceiptPage.FindGoodsUtils.row111' /* 竞价 */);
    if (order.scrambleClass === 'appointment') return t('ReceiptPage.FindGoodsUtils.row102' /* 预约 */);
    if (order.scrambleClass === 'telReserve') return t('ReceiptPage.FindGoodsUtils.row115' /* 电议 */);
    if (order.scrambleClass === 'none' && isPaid) return t('ReceiptPage.FindGoodsUtils.row96' /* 支付并抢单 */);
    return t('ReceiptPage.FindGoodsUtils.row95' /* 抢单 */);
  },

  /** For a fleet's leader who acts for one of his drivers. */
  getTransferOrderBtnText: ({ scrambleClass }: GoodsRecord) =>
    t((scrambleClass && transferTexts[scrambleClass]) || 'ReceiptPage.FindGoodsPage.row275' /* 转单 */),
};
