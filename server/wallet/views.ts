import type { EPayCenterViewNode as Node, WalletViewOutput } from '@/model/api';
import { EPayCenterViewNode } from '@/model/BillEnums';
import { WalletViewServiceProxy } from '@/net/proxies/wallet';
import { answer } from '../answer';
import { openBankPage } from './bankPages';
import type { Wallet } from './records';

type View = Pick<WalletViewOutput, 'viewType' | 'content'>;

/** The step that is due, which need not be the one that was asked for. */
function ownScreen({ channel, isOpen, payPassword, cards }: Wallet, node: Node): View {
  const is = (...nodes: Node[]) => nodes.includes(node);
  if (!isOpen && is('提现', '支付明细')) return { viewType: 'orvik', content: '开通' };
  if (channel === '网商' && isOpen && !payPassword && is('提现', '银行卡管理')) {
    return { viewType: 'orvik', content: '设置支付密码' };
  }
  if (channel === '宝付' && isOpen && cards.length === 0 && is('银行绑卡', '银行卡管理')) {
    return { viewType: 'none', content: '预绑银行卡' };
  }
  return { viewType: 'orvik', content: node };
}

const formFor = (address: string) => `<form method="post" action="${address}"></form>
<script>document.forms[0].submit()</script>`;

export const viewAnswers = [
  answer(WalletViewServiceProxy)({
    getView: {
      needs: { viewNode: Object.values(EPayCenterViewNode) },
      reply: (call) => {
        const { wallet } = call.driver;
        const node = call.query.viewNode as Node;
        const common = { walletChannel: wallet.channel, operType: '' };
        if (wallet.view === 'orvik' || node === '支付通道') return { ...common, ...ownScreen(wallet, node) };
        const address = openBankPage(call, { title: node });
        return { ...common, viewType: wallet.view, content: wallet.view === 'url' ? address : formFor(address) };
      },
    },
  }),
];
