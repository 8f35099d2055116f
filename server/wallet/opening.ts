import type { EWalletChannel, OpenWalletInput } from '@/model/api';
import { BankType } from '@/model/BillEnums';
import { SpaBankWalletServiceProxy, WalletServiceProxy } from '@/net/proxies/wallet';
import { holderOf } from '../account/records';
import { answer } from '../answer';
import { demand, given, type Need } from '../needs';
import { asDigest } from '../payPasswords';
import { found, refused } from '../refusal';
import { cardOf, objectionTo } from './binding';

const card = { lostPhone: given, bankAccount: given, bankName: given } as const;
const atBranch = { ...card, pufaHouseBankCode: given } as const;

/** What each channel requires besides name and identity number. One that is not listed opens no wallet on request. */
const openingNeeds: Partial<Record<EWalletChannel, { [Name in keyof OpenWalletInput]?: Need }>> = {
  Orvik: { ...card, holderName: given, loginNo: given, cardNumber: given, enterprise_ChinaPay: given },
  浦发: { ...atBranch, payPassword: given, email: given, bankTypes: Object.values(BankType) },
  网商: card,
  宝付: {},
  中信: { ...atBranch, payPassword: given, enterprise_ChinaPay: given },
  农业银行: { ...atBranch, bankNameProvCode: given },
  建设银行: { ...atBranch, enterprise_ChinaPay: given },
  招商银行: card,
  招商交易管家: { ...card, payPassword: given },
  民生: { ...card, payPassword: given, bankCode: given, province_Code: given, city_Code: given, sex: given },
  平安钱包: { lostPhone: given, payPassword: given },
  浦发E存管: { ...atBranch, payPassword: given },
  平安银企直联: atBranch,
  中信智能快付: card,
};

export const openingAnswers = [
  answer(WalletServiceProxy)({
    open: {
      needs: { customerName: given, certificateNo: given },
      // A second request replaces the card and keeps the money.
      reply({ driver, body }) {
        const { wallet } = driver;
        const needs = openingNeeds[wallet.channel];
        if (!needs) throw refused('当前支付通道不支持开户');
        demand({ ...body }, needs);
        const { customerName: holderName, certificateNo, bankAccount: cardNumber, bankName = '', payPassword } = body;
        if (payPassword !== undefined) asDigest(payPassword);
        const message = objectionTo({ holderName, certificateNo, cardNumber }, driver);
        if (message) return { isOK: false, message };

        if (cardNumber) {
          const entered = {
            cardNumber,
            bankName,
            phoneNumber: body.lostPhone,
            openedBankNodeCode: body.pufaHouseBankCode,
          };
          wallet.cards = [cardOf(driver, entered)];
        }
        wallet.payPassword = payPassword ?? wallet.payPassword;
        wallet.isOpen = true;
        return {
          isOK: true,
          ...(wallet.channel === '平安钱包' && { spaBankWalletData: { walletId: wallet.walletId } }),
        };
      },
    },
  }),
  answer(SpaBankWalletServiceProxy)({
    getEJZBCustInformationQuery: {
      needs: { WalletId: given },
      reply({ driver, query }) {
        found(driver.wallet.isOpen && driver.wallet.walletId === query.WalletId);
        const { name, idNo } = holderOf(driver);
        return { custName: name, idCode_Show: `${idNo.slice(0, 6)}********${idNo.slice(-4)}` };
      },
    },
  }),
];
