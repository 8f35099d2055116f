import type { BalanceTradeTypeEnum, BankCardItem, ETransactionStatus, EWalletChannel, PayChannel } from '@/model/api';
import { hoursFromNow } from '../dates';
import { digestOf } from '../payPasswords';

/** A driver's account at the bank or payment company of his operator. Every driver has one, opened or not. */
export interface Wallet {
  channel: EWalletChannel;
  /** Whether the channel's steps are the client's own screens, or pages of the bank: by address, or as a form. */
  view: 'orvik' | 'url' | 'form';
  isOpen: boolean;
  walletId: string;
  walletNo: string;
  receiverChannel: PayChannel;
  /** The digest of the pay password; none until one is set. */
  payPassword?: string;
  /** The first card is the one that the client suggests. */
  cards: BankCardItem[];
  /** The card for which its bank has sent the last code. */
  preBinding?: { requestNo: string; cardNumber: string; phoneNumber: string };
  balanceFen: number;
  /** The part of the balance that cannot be withdrawn. */
  heldFen: number;
  /** The fee for one withdrawal. */
  feeFen: number;
  /** The newest first. */
  ledger: LedgerRow[];
  /** The driver has allowed the payment company to deduct money for his fleet. */
  hasEntrusted: boolean;
  /** He has signed this on the company's page. The platform notices it only when the client asks it to check. */
  hasSignedEntrust?: boolean;
}

export interface LedgerRow {
  /** For a withdrawal this is also its `belongId`. */
  id: string;
  tradeType: Exclude<BalanceTradeTypeEnum, 'none'>;
  /** Without a sign: the trade type says which way it went. */
  fen: number;
  status: ETransactionStatus;
  /** "YYYY-MM-DD HH:mm:ss" */
  time: string;
  outTradeNo: string;
  /** The bill that was paid; for any other row its own id. */
  dataSourceId: string;
  payerName?: string;
  withdrawal?: { card: BankCardItem; feeFen: number; balanceFen: number; remark?: string };
}

/** The pay password of all wallets in the seed. */
export const PAY_PASSWORD = '135790';

export const toFen = (amount: unknown) => Math.round(Number(amount) * 100);

export const yuan = (fen: number) => fen / 100;

const balanceChannels: EWalletChannel[] = ['浦发', '网商', '宝付', '招商交易管家', '民生', '平安钱包', '浦发E存管'];

/** The other channels pay straight onto the card, and guard it with the login password. */
export const keepsBalance = ({ channel }: Wallet) => balanceChannels.includes(channel);

export const withdrawableFen = ({ balanceFen, heldFen }: Wallet) => balanceFen - heldFen;

export interface Holder {
  phone: string;
  name: string;
  idNo: string;
}

export const bankCard = ({ phone, name, idNo }: Holder, own: Partial<BankCardItem> = {}): BankCardItem => {
  const cardNumber = own.cardNumber ?? withCheckDigit(`6222021602${phone.slice(-8)}`);
  return {
    id: `card-${cardNumber}`,
    cardNumber,
    bankName: '中国工商银行',
    bankIcon: 'ICBC',
    holderName: name,
    certificateNo: idNo,
    loginNo: phone,
    openedBankNodeCode: '102451000013',
    pubCardType: 'receiveAccount',
    pubCardType_Text: '收款账户',
    bankCardType_Text: '储蓄卡',
    auditStatus: 'audited',
    canUnBindCard: true,
    walletInfoId: `wallet-${phone}`,
    canUpCertificateNoData: true,
    ...own,
  };
};

/** Completes a card number by its check digit. */
function withCheckDigit(digits: string) {
  const total = [...digits]
    .reverse()
    .map((digit, place) => Number(digit) * (place % 2 === 0 ? 2 : 1))
    .reduce((sum, value) => sum + (value > 9 ? value - 9 : value), 0);
  return `${digits}${(10 - (total % 10)) % 10}`;
}

export const ledgerRow = (
  number: number,
  tradeType: LedgerRow['tradeType'],
  fen: number,
  own: Partial<LedgerRow> = {},
): LedgerRow => ({
  id: `trade-${number}`,
  tradeType,
  fen,
  status: '成功',
  time: hoursFromNow(0),
  outTradeNo: `JY88${String(number).padStart(8, '0')}`,
  dataSourceId: `trade-${number}`,
  ...own,
});

export const unopenedWallet = (phone: string, own: Partial<Wallet> = {}): Wallet => ({
  channel: '平安钱包',
  view: 'orvik',
  isOpen: false,
  walletId: `wallet-${phone}`,
  walletNo: `3088${phone.slice(-10)}`,
  receiverChannel: '钱包',
  cards: [],
  balanceFen: 0,
  heldFen: 0,
  feeFen: 100,
  ledger: [],
  hasEntrusted: false,
  ...own,
});

/** An opened wallet with a card and the pay password, but without money. */
export const openedWallet = (holder: Holder, own: Partial<Wallet> = {}) =>
  unopenedWallet(holder.phone, {
    isOpen: true,
    payPassword: digestOf(PAY_PASSWORD),
    cards: [bankCard(holder)],
    ...own,
  });

/** What has become of some wallets of the seed since they were opened, by their holder's phone. */
export const seedMoney: Record<string, (wallet: Wallet) => Partial<Wallet>> = {
  '13800000001': ({ cards: [card] }) => ({
    balanceFen: 177_480,
    ledger: [
      ledgerRow(3, 'withdraw', 100_000, {
        time: hoursFromNow(-1.5),
        withdrawal: card && { card, feeFen: 100, balanceFen: 177_480 },
      }),
      ledgerRow(2, 'moneyIn', 257_480, {
        time: hoursFromNow(-2),
        dataSourceId: 'settlement-1',
        payerName: '山东鲁运物流有限公司',
      }),
      ledgerRow(1, 'recharge', 20_000, { time: hoursFromNow(-200) }),
    ],
  }),
  '13800000004': () => ({
    balanceFen: 1_250_000,
    heldFen: 200_000,
    ledger: [
      ledgerRow(5, 'moneyIn', 514_960, {
        time: hoursFromNow(-24),
        dataSourceId: 'settlement-5',
        payerName: '山东鲁运物流有限公司',
      }),
      ledgerRow(4, 'recharge', 735_040, { time: hoursFromNow(-30) }),
    ],
  }),
};
