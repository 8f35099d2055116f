import type { PaymentItem } from '@/model/api';
import { BalanceTradeTypeEnum } from '@/model/BillEnums';
import { WalletServiceProxy } from '@/net/proxies/wallet';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { page, paging } from '../lists';
import { given } from '../needs';
import { Fault } from '../refusal';
import type { PlatformState } from '../state';
import { keepsBalance, type LedgerRow, ledgerRow, type Wallet, yuan } from './records';

/** Writes a row into the wallet's ledger, under a number that no other row of the platform has. */
export function book(
  { drivers }: PlatformState,
  wallet: Wallet,
  tradeType: LedgerRow['tradeType'],
  fen: number,
  own: Partial<LedgerRow>,
) {
  const number = 1000 + drivers.flatMap((driver) => driver.wallet.ledger).length;
  const row = ledgerRow(number, tradeType, fen, own);
  wallet.ledger.unshift(row);
  return row;
}

/** Money arrives, and the driver hears of it. A channel without a balance hands it on to his card. */
export function payIn(
  state: PlatformState,
  { wallet, phone }: Driver,
  tradeType: 'recharge' | 'moneyIn',
  fen: number,
  own: Partial<LedgerRow> = {},
) {
  if (!wallet.isOpen) return false;
  book(state, wallet, tradeType, fen, own);
  if (keepsBalance(wallet)) wallet.balanceFen += fen;
  state.hub.push(phone, { method: 'Pay' });
  return true;
}

const itemOf = ({ id, tradeType, fen, status, time, outTradeNo, dataSourceId, payerName }: LedgerRow): PaymentItem => ({
  id,
  tradeType,
  money: yuan(fen),
  dataSourceId,
  outTradeNo,
  payerName,
  transactionStatus_Text: status,
  createTime: time.replace(' ', 'T'),
  createTime_str: time,
});

const totalOf = (rows: LedgerRow[], ...tradeTypes: LedgerRow['tradeType'][]) =>
  yuan(
    rows
      .filter(({ tradeType, status }) => tradeTypes.includes(tradeType) && status !== '失败')
      .reduce((sum, { fen }) => sum + fen, 0),
  );

export const ledgerAnswers = [
  answer(WalletServiceProxy)({
    getPaymentList: {
      needs: { 'Condition.Date': given, 'Condition.TradeType': Object.values(BalanceTradeTypeEnum), ...paging },
      reply({ driver, query }) {
        const month = query['Condition.Date'];
        if (!/^\d{4}-\d\d$/.test(month)) throw new Fault(400, `Condition.Date is "${month}", not a month`);
        const rows = driver.wallet.ledger.filter(
          ({ time, tradeType }) => time.startsWith(month) && ['none', tradeType].includes(query['Condition.TradeType']),
        );
        return {
          totalInfo: { InMoney: totalOf(rows, 'recharge', 'moneyIn'), OutMoney: totalOf(rows, 'withdraw', 'moneyOut') },
          items: page(rows, query).items.map(itemOf),
        };
      },
    },
  }),
];
