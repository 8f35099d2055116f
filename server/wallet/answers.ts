import { AccountServiceProxy } from '@/net/proxies/account';
import { DataPayServiceServiceProxy } from '@/net/proxies/billing';
import { WalletServiceProxy } from '@/net/proxies/wallet';
import { type Driver, holderOf, roleId } from '../account/records';
import { decipher } from '../account/smsCodes';
import { answer } from '../answer';
import { page, paging } from '../lists';
import { given } from '../needs';
import { found, refused } from '../refusal';
import { bankPageAnswers, openBankPage } from './bankPages';
import { ledgerAnswers } from './ledger';
import { payPasswordAnswers } from './payPassword';
import { keepsBalance, withdrawableFen, yuan } from './records';
import { viewAnswers } from './views';
import { withdrawalAnswers } from './withdrawals';

/** Refuses the `pwd` with which a card is to be changed or unbound, unless it is the one that the channel asks for. */
export function checkCardProof({ wallet, password }: Driver, pwd: string | undefined) {
  if (keepsBalance(wallet) ? !pwd || pwd !== wallet.payPassword : decipher(pwd) !== password) throw refused('密码错误');
}

export const walletAnswers = [
  answer(WalletServiceProxy)({
    hasWallet: {
      needs: { EnterpriseId: given },
      reply: ({ driver, query }) =>
        [driver.user.personID, roleId(driver)].includes(query.EnterpriseId) && driver.wallet.isOpen,
    },
    balance({ driver }) {
      const { wallet } = driver;
      if (!wallet.isOpen) return { receiverChannel: wallet.receiverChannel };
      const { name, idNo } = holderOf(driver);
      return {
        balance: yuan(wallet.balanceFen),
        drowMoney: yuan(withdrawableFen(wallet)),
        persion_Commission: yuan(wallet.feeFen),
        receiverChannel: wallet.receiverChannel,
        walletId: wallet.walletId,
        walletNo: wallet.walletNo,
        bankCerName: name,
        ctfId: idNo,
      };
    },
    getBankCardList: { needs: paging, reply: ({ driver, query }) => page(driver.wallet.cards, query) },
    deleteBankCard: {
      needs: { id: given, pwd: given },
      reply: (call) => {
        const { wallet } = call.driver;
        const card = found(wallet.cards.find(({ id }) => id === call.body.id));
        checkCardProof(call.driver, call.body.pwd);
        if (!card.canUnBindCard) throw refused('该银行卡不能解绑');
        const unbind = () => {
          wallet.cards = wallet.cards.filter((other) => other !== card);
        };
        if (wallet.channel === '宝付') {
          return { contentType: 'url', content: openBankPage(call, { title: '解绑银行卡', confirm: unbind }) };
        }
        unbind();
        return { contentType: 'none', content: '' };
      },
    },
    upLoadCertificateNoData: {
      needs: { id: given },
      reply: ({ driver, body }) => {
        const card = found(driver.wallet.cards.find(({ walletInfoId }) => walletInfoId === body.id));
        if (!card.canUpCertificateNoData) throw refused('实名信息无需更新');
        card.canUpCertificateNoData = false;
      },
    },
  }),
  answer(AccountServiceProxy)({
    validPwd: { needs: { pwd: given }, reply: ({ driver, query }) => decipher(query.pwd) === driver.password },
  }),
  answer(DataPayServiceServiceProxy)({
    getCurrentDataPayConfig: ({ state: { settings } }) =>
      settings.holderCheck === 'none'
        ? { dataPayStatus: 'disable', dataPayChannel: 'none', dataPayType: 'none' }
        : { dataPayStatus: 'enable', dataPayChannel: 'guiZhouDataPay', dataPayType: settings.holderCheck },
  }),
  ...viewAnswers,
  ...payPasswordAnswers,
  ...withdrawalAnswers,
  ...ledgerAnswers,
  ...bankPageAnswers,
];
