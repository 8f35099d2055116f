import { observableRef, runInAction } from 'mobx';
import { formatDate } from 'orvik-app-basic-module/dates';
import { type PagedRequest, PageSize } from 'orvik-app-basic-module/list';
import { t } from '@/i18n/I18nManager';
import type { BalanceTradeTypeEnum, PaymentItem, PaymentList } from '@/model/api';
import { PayCenter } from '@/net/services';
import { LiveList } from '@/shell/base/LiveList';
import { balanceText } from '@/shell/settings/NumberFormat';

const tradeTypes = {
  none: { name: 'pay.bal_73' /* 全部 */, sign: '' },
  recharge: { name: 'pay.bal_72' /* 充值 */, sign: '+' },
  withdraw: { name: 'pay.bal_322' /* 提现 */, sign: '-' },
  moneyIn: { name: 'pay.bal_78' /* 余额收款 */, sign: '+' },
  moneyOut: { name: 'pay.bal_81' /* 余额付款 */, sign: '-' },
} as const satisfies Record<BalanceTradeTypeEnum, unknown>;

export const tradeTypeChips = () =>
  Object.entries(tradeTypes).map(([value, { name }]) => ({ title: t(name), value: value as BalanceTradeTypeEnum }));

/** The one place that reads a row's amount and kind: no real platform has confirmed the names of these two fields. */
export function readEntry({ money, tradeType = 'none' }: PaymentItem) {
  const known = tradeType === 'none' ? undefined : tradeTypes[tradeType];
  const amount = balanceText(money);
  return {
    isRecharge: tradeType === 'recharge',
    isWithdrawal: tradeType === 'withdraw',
    kind: t(known?.name ?? 'mine.details' /* 明细 */),
    amount: known && amount ? known.sign + amount.replace('-', '') : amount,
  };
}

interface Filter {
  tradeType: BalanceTradeTypeEnum;
}

/** What came into the wallet and left it in one month. */
export class Ledger extends LiveList<PaymentItem, Filter> {
  @observableRef private accessor latestTotals: PaymentList['totalInfo'] | undefined;

  constructor() {
    super({
      request: (asked) => this.load(asked),
      pageSize: PageSize.usual,
      filter: { tradeType: 'none' },
      period: 'thisMonth',
      events: ['moneyMoved'],
      // Money that is paid back may have the same id as the payment by which it left.
      keyOf: ({ id, createTime }) => id && `${id} ${createTime}`,
    });
  }

  /** The sums of the month and type that are shown; none before their rows have come. */
  get totals() {
    return this.pages > 0 ? this.latestTotals : undefined;
  }

  private async load(asked: PagedRequest<Filter>) {
    const { filter, startTime, skipCount, maxResultCount } = asked;
    const answer = await PayCenter.getWalletService().getPaymentList({
      date: formatDate(startTime, 'YYYY-MM'),
      tradeType: filter.tradeType,
      skipCount,
      maxResultCount,
    });
    if (skipCount === 0 && this.isAwaited(asked)) runInAction(() => (this.latestTotals = answer?.totalInfo));
    return answer;
  }
}
