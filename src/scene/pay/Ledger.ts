import { action, observableRef, runInAction } from 'mobx';
import { formatDate } from 'orvik-app-basic-module/dates';
import { type PageAsked, PageSize } from 'orvik-app-basic-module/list';
import { t } from '@/i18n/I18nManager';
import type { BalanceTradeTypeEnum, PaymentItem, PaymentList } from '@/model/api';
import { PayCenter } from '@/net/services';
import { DriverList } from '@/shell/base/DriverList';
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
export class Ledger extends DriverList<PaymentItem, Filter> {
  /** The totals of the month and type that are shown; none while they are not known. */
  @observableRef accessor totals: PaymentList['totalInfo'] | undefined;
  private latest: PageAsked<Filter> | undefined;

  constructor() {
    super({
      request: (asked) => (asked.skipCount === 0 ? this.load(asked) : pageOf(asked)),
      pageSize: PageSize.usual,
      filter: { tradeType: 'none' },
      period: 'thisMonth',
      events: ['moneyMoved'],
      // Money that comes back may go by the number under which it left.
      keyOf: ({ id, createTime }) => id && `${id} ${createTime}`,
    });
  }

  private async load(asked: PageAsked<Filter>) {
    this.begin(asked);
    const answer = await pageOf(asked);
    if (asked === this.latest) runInAction(() => (this.totals = answer?.totalInfo));
    return answer;
  }

  @action private begin(asked: PageAsked<Filter>) {
    if (asked.filter !== this.latest?.filter || asked.startTime !== this.latest.startTime) this.totals = undefined;
    this.latest = asked;
  }
}

const pageOf = ({ filter: { tradeType }, startTime, skipCount, maxResultCount }: PageAsked<Filter>) =>
  PayCenter.getWalletService().getPaymentList({
    date: formatDate(startTime, 'YYYY-MM'),
    tradeType,
    skipCount,
    maxResultCount,
  });
