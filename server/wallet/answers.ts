import { EPayCenterViewNode } from '../../src/model/BillEnums';
import { WalletServiceProxy, WalletViewServiceProxy } from '../../src/net/proxies/wallet';
import { answer } from '../answer';
import { given } from '../needs';

export const walletAnswers = [
  answer(WalletServiceProxy)({
    hasWallet: {
      needs: { EnterpriseId: given },
      reply: ({ driver, query }) => query.EnterpriseId === driver.user.personID && driver.wallet.isOpen,
    },
  }),
  answer(WalletViewServiceProxy)({
    getView: {
      needs: { viewNode: Object.values(EPayCenterViewNode) },
      reply: () => ({ walletChannel: '平安钱包', content: '', viewType: 'none', operType: '' }),
    },
  }),
];
