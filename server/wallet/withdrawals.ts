import { randomUUID } from 'node:crypto';
import type { BankCardItem, WithdrawInput, WithdrawReply } from '@/model/api';
import { WalletServiceProxy } from '@/net/proxies/wallet';
import type { Driver } from '../account/records';
import { answer } from '../answer';
import { sendMessage } from '../message/sending';
import { given } from '../needs';
import { asDigest } from '../payPasswords';
import { Fault, found, refused } from '../refusal';
import type { PlatformState } from '../state';
import { bridgeEvent, openBankPage } from './bankPages';
import { book } from './ledger';
import { keepsBalance, toFen, type Wallet, withdrawableFen, yuan } from './records';

/** The bank has carried out the driver's pending withdrawals, or has given the money back. Says how many there were. */
export function endWithdrawals(state: PlatformState, { wallet, phone }: Driver, status: '成功' | '失败') {
  const pending = wallet.ledger.filter((row) => row.tradeType === 'withdraw' && row.status === '处理中');
  for (const row of pending) {
    row.status = status;
    const end = status === '成功' ? '已到账' : '被银行退回，款项已退至钱包';
    sendMessage(state, phone, { title: `提现${status}`, content: `您提现的${yuan(row.fen).toFixed(2)}元${end}。` });
    if (status === '成功') continue;
    wallet.balanceFen += row.fen;
    if (row.withdrawal)
      Object.assign(row.withdrawal, { balanceFen: wallet.balanceFen, remark: '银行退回，款项已退至钱包' });
  }
  if (pending.length > 0) state.hub.push(phone, { method: 'Pay' });
  return pending.length;
}

const cardOf = ({ cards }: Wallet, { bank, payee, cardNo }: WithdrawInput) =>
  cards.find((card) => card.cardNumber === cardNo && card.bankName === bank && card.holderName === payee);

function faultOfAmount(wallet: Wallet, fen: number) {
  if (fen <= wallet.feeFen) return '提现金额须大于手续费';
  return fen > withdrawableFen(wallet) ? '可提现余额不足' : undefined;
}

/** The fee is a part of the amount. */
function takeOut(state: PlatformState, wallet: Wallet, id: string, card: BankCardItem, fen: number) {
  wallet.balanceFen -= fen;
  const withdrawal = { card, feeFen: wallet.feeFen, balanceFen: wallet.balanceFen };
  book(state, wallet, 'withdraw', fen, { id, dataSourceId: id, status: '处理中', withdrawal });
}

const refusal = (message: string): WithdrawReply => ({ isOK: false, message, belongId: '', content: '' });

export const withdrawalAnswers = [
  answer(WalletServiceProxy)({
    withdraw: {
      needs: { bank: given, payee: given, cardNo: given, money: given, password: given },
      reply(call) {
        const { state, body } = call;
        const { wallet } = call.driver;
        const fen = toFen(body.money);
        if (body.money !== yuan(fen)) throw new Fault(400, 'money is no number of whole fen');
        const isConfirmedOnPage = wallet.channel === '宝付';
        if (!wallet.isOpen || !keepsBalance(wallet)) return refusal('该钱包不支持提现');
        if (!isConfirmedOnPage && asDigest(body.password) !== wallet.payPassword) return refusal('支付密码错误');
        const card = cardOf(wallet, body);
        if (!card) return refusal('银行卡未绑定');
        const fault = faultOfAmount(wallet, fen);
        if (fault) return refusal(fault);

        const belongId = randomUUID();
        if (!isConfirmedOnPage) {
          takeOut(state, wallet, belongId, card, fen);
          return { isOK: true, message: '提现申请已提交', belongId, content: '' };
        }
        const content = openBankPage(call, {
          title: `提现${yuan(fen).toFixed(2)}元`,
          confirm() {
            // The balance may have fallen since the page was opened.
            const lateFault = faultOfAmount(wallet, fen);
            if (lateFault) throw refused(lateFault);
            takeOut(state, wallet, belongId, card, fen);
          },
          message: bridgeEvent('onTakeResult', { result: true }),
        });
        return { isOK: true, message: '请在页面中确认提现', belongId, content };
      },
    },
    getWithdrawResult: {
      needs: { tradeId: given },
      reply({ driver, query }) {
        const row = found(driver.wallet.ledger.find(({ id }) => id === query.tradeId));
        const { card, feeFen, balanceFen, remark = '' } = found(row.withdrawal);
        return {
          bankName: card.bankName,
          icon: card.bankIcon,
          withdrawMoney: yuan(row.fen),
          outTradeNo: row.outTradeNo,
          createTime: row.time.replace(' ', 'T'),
          transactionStatus: row.status,
          serviceFee: yuan(feeFen),
          balance: yuan(balanceFen),
          remark,
        };
      },
    },
  }),
];
