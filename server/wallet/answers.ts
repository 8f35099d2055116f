import { WalletServiceProxy, WalletViewServiceProxy } from '../../src/net/proxies/wallet';
import { answer } from '../answer';

export const walletAnswers = [
  answer(WalletServiceProxy)({ hasWallet: ({ driver }) => driver.hasWallet }),
  answer(WalletViewServiceProxy)({
    getView: () => ({ walletChannel: '平安钱包', content: '', viewType: 'none', operType: '' }),
  }),
];
