/** How a card gets into a wallet, and is changed there. */
import { randomUUID } from 'node:crypto';
import type { AddBankCardInput, EWalletChannel } from '@/model/api';
import { WalletServiceProxy } from '@/net/proxies/wallet';
import { type Driver, holderOf } from '../account/records';
import { answer } from '../answer';
import { demand, given, type Need } from '../needs';
import { found, refused } from '../refusal';
import type { PlatformState } from '../state';
import { checkCardProof } from './answers';
import { openBankPage } from './bankPages';
import { BAD_CARD, bankOfCard } from './banks';
import { bankCard, keepsBalance, type Wallet } from './records';

type EnteredCard = Pick<AddBankCardInput, 'cardNumber' | 'bankName' | 'phoneNumber' | 'openedBankNodeCode'>;

/** How long a driver takes to answer the SMS of a bank that binds its cards itself. */
const BANK_SMS_TIME = 5000;

const openedByFirstCard: EWalletChannel[] = ['Orvik', '虚拟钱包'];

const cardNeeds = { cardNumber: given, holderName: given, certificateNo: given, bankName: given } as const;

const atBranch = { phoneNumber: given, openedBankNodeCode: given } as const;

/** What each channel requires for a new card in addition. One that is not listed requires the phone number. */
const addingNeeds: Partial<Record<EWalletChannel, { [Name in keyof AddBankCardInput]?: Need }>> = {
  虚拟钱包: {},
  平安钱包: { ...atBranch, requestNo: given, verifyCode: given },
  浦发E存管: atBranch,
  民生: { phoneNumber: given, bankCode: given, provinceCode: given, cityCode: given },
};

export const bindingAnswers = [
  answer(WalletServiceProxy)({
    c_PreBindCard: {
      needs: { cardNumber: given, phoneNumber: given },
      reply({ state, origin, driver, body }) {
        const { wallet } = driver;
        const { cardNumber, phoneNumber } = body;
        if (wallet.channel === '平安钱包') demand({ ...body }, { ...atBranch, bankName: given });
        const bank = bankOfCard(cardNumber);
        if (!wallet.isOpen) throw refused('请先开户');
        if (!bank) throw refused(BAD_CARD);
        if (!/^1\d{10}$/.test(phoneNumber)) throw refused('预留手机号与银行记录不符');
        const isBaofu = wallet.channel === '宝付';
        if (isBaofu && bank.icon === 'CMB') {
          const card = cardOf(driver, { cardNumber, phoneNumber, bankName: bank.name });
          state.later(BANK_SMS_TIME, () => wallet.cards.push(card));
          return { isCMBCard: true, contentType: 'none' };
        }
        const requestNo = randomUUID();
        wallet.preBinding = { requestNo, cardNumber, phoneNumber };
        state.smsCodes.issue(phoneNumber, scopeOf(requestNo));
        return isBaofu && bank.icon === 'CCB'
          ? {
              requestNo,
              isCMBCard: false,
              contentType: 'url',
              content: openBankPage({ state, origin }, { title: '银行卡快捷支付签约' }),
            }
          : { requestNo, isCMBCard: false, contentType: 'none' };
      },
    },

    addBankCard: {
      needs: { ...cardNeeds, cardType: 'personal' },
      reply({ state, driver, body }) {
        const { wallet } = driver;
        demand({ ...body }, addingNeeds[wallet.channel] ?? { phoneNumber: given });
        if (!wallet.isOpen && !openedByFirstCard.includes(wallet.channel)) throw refused('请先开户');
        const objection = objectionTo(body, driver);
        if (objection) throw refused(objection);
        if (wallet.cards.some(({ cardNumber }) => cardNumber === body.cardNumber)) throw refused('该银行卡已绑定');
        if (body.requestNo || mustPreBind(wallet)) redeemPreBinding(state, wallet, body);
        wallet.cards.push(cardOf(driver, body));
        wallet.isOpen = true;
        return { messageType: 'none', message: '', needSetPassword: keepsBalance(wallet) && !wallet.payPassword };
      },
    },

    updateBankCard: {
      needs: { ...cardNeeds, bankCardId: given },
      reply({ driver, body }) {
        const card = found(driver.wallet.cards.find(({ id }) => id === body.bankCardId));
        checkCardProof(driver, body.pwd);
        const objection = objectionTo(body, driver);
        if (objection) throw refused(objection);
        Object.assign(card, cardOf(driver, { phoneNumber: card.loginNo, ...body }), { id: card.id });
      },
    },
  }),
];

/** Why a bank does not accept these particulars as the driver's own. Undefined when it accepts them. */
export function objectionTo(
  { holderName, certificateNo, cardNumber }: { holderName: string; certificateNo: string; cardNumber?: string },
  driver: Driver,
) {
  const { name, idNo } = holderOf(driver);
  if (holderName !== name || certificateNo !== idNo) return '姓名或身份证号与认证信息不一致';
  return cardNumber === undefined || bankOfCard(cardNumber) ? undefined : BAD_CARD;
}

export const cardOf = (
  driver: Driver,
  { cardNumber, bankName, phoneNumber = '', openedBankNodeCode = '' }: EnteredCard,
) => {
  const bank = found(bankOfCard(cardNumber));
  return bankCard(holderOf(driver), {
    cardNumber,
    bankName: bankName || bank.name,
    bankIcon: bank.icon,
    loginNo: phoneNumber,
    openedBankNodeCode,
  });
};

const mustPreBind = ({ channel, cards }: Wallet) =>
  channel === '平安钱包' || (channel === '宝付' && cards.length === 0);

const scopeOf = (requestNo: string) => `bindCard ${requestNo.slice(0, 8)}`;

/** Only the driver's newest request for a code counts, with its own code, card and phone number. */
function redeemPreBinding(state: PlatformState, wallet: Wallet, body: AddBankCardInput) {
  const { requestNo, cardNumber, phoneNumber } = wallet.preBinding ?? {};
  const isSame = body.requestNo === requestNo && body.cardNumber === cardNumber && body.phoneNumber === phoneNumber;
  if (!requestNo || !phoneNumber || !isSame) throw refused('预绑卡信息已失效，请重新获取验证码');
  state.smsCodes.redeem(phoneNumber, scopeOf(requestNo), body.verifyCode ?? '');
  wallet.preBinding = undefined;
}
