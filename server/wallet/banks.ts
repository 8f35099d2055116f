/** The banks, branches and regions that the platform knows. */
import regions from '@/components/CommonRow/fields/RegionCodeTable.json';
import type { BankBranch, BankCardInfo } from '@/model/api';
import { BankLogoServiceProxy, WalletServiceProxy } from '@/net/proxies/wallet';
import { answer } from '../answer';
import { holds, page, paging } from '../lists';
import { given } from '../needs';

export const BAD_CARD = '银行卡号有误，请核对后重试';

const banks = [
  { name: '中国工商银行', icon: 'ICBC', number: '102', cardsBeginWith: '622202' },
  { name: '中国农业银行', icon: 'ABC', number: '103', cardsBeginWith: '622848' },
  { name: '中国银行', icon: 'BOC', number: '104', cardsBeginWith: '621661' },
  { name: '中国建设银行', icon: 'CCB', number: '105', cardsBeginWith: '621700' },
  { name: '中信银行', icon: 'CITIC', number: '302', cardsBeginWith: '622690' },
  { name: '中国民生银行', icon: 'CMBC', number: '305', cardsBeginWith: '622622' },
  { name: '平安银行', icon: 'SPABANK', number: '307', cardsBeginWith: '623058' },
  { name: '招商银行', icon: 'CMB', number: '308', cardsBeginWith: '622588' },
  { name: '浦发银行', icon: 'SPDB', number: '310', cardsBeginWith: '621792' },
  { name: '农村信用社', icon: 'RCU', number: '402', cardsBeginWith: '62' },
];

const places = ['济南分行营业部', '济南历城支行', '济南槐荫支行', '青岛市北支行', '临沂兰山支行', '徐州云龙支行'];

const branches = banks.flatMap(({ name, number }) =>
  places.map((place, index): BankBranch => ({ branchName: name + place, branchNo: `${number}4510000${index + 1}3` })),
);

/** Nothing for a number that is no card's. Any 16 to 19 digits that begin with 62 are one. */
export const bankOfCard = (cardNumber: string) =>
  /^\d{16,19}$/.test(cardNumber)
    ? banks.find(({ cardsBeginWith }) => cardNumber.startsWith(cardsBeginWith))
    : undefined;

export function cardInfoOf(cardNumber: string): BankCardInfo {
  const bank = bankOfCard(cardNumber);
  if (!bank)
    return {
      validated: false,
      message: BAD_CARD,
      bankCode: '',
      bankName: '',
      cardType: 'none',
      cardType_Text: '无',
      icon: '',
    };
  const { name: bankName, icon } = bank;
  return { validated: true, message: '', bankCode: icon, bankName, cardType: 'dC', cardType_Text: '储蓄卡', icon };
}

export const bankAnswers = [
  answer(WalletServiceProxy)({
    getOrgList: {
      needs: paging,
      reply: ({ query }) =>
        page(
          branches.filter(({ branchName }) => holds(query['Condition.branchName'], branchName)),
          query,
        ),
    },
    getBankList: {
      needs: {},
      reply: ({ query }) =>
        banks
          .filter(({ name }) => holds(query.BankName, name))
          .map(({ name, number }) => ({ bank_name: name, bank_no: number })),
    },
    getProvCodeList: () => regions.map(({ name, code }) => ({ provName: name, provCode: code })),
    getCityCodeList: {
      needs: { proviceCode: regions.map(({ code }) => code) },
      reply: ({ query }) =>
        regions
          .filter(({ code }) => code === query.proviceCode)
          .flatMap(({ childrens }) => childrens.map(({ name, code }) => ({ name, code }))),
    },
  }),
  answer(BankLogoServiceProxy)({
    getCardInfo: {
      needs: { CardNumber: given },
      reply: ({ query }) => cardInfoOf(query.CardNumber),
    },
  }),
];
