import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { html } from 'hono/html';
import { SpaBankWalletServiceProxy, WalletServiceProxy } from '@/net/proxies/wallet';
import { holderOf } from '../account/records';
import { answer } from '../answer';
import { given } from '../needs';
import { layout, sendButton } from '../pages/layout';
import { refused } from '../refusal';
import type { PlatformState } from '../state';

/** A page of a bank or payment company, made for one purpose. It knows its driver without a token. */
export interface BankPage {
  title: string;
  /** What happens when the driver confirms, once. A refusal that it throws is shown on the page. */
  confirm?: () => void;
  /** The message that the page then sends to the client. By default it asks to be closed. */
  message?: string | object;
}

/** A call of the client's bridge, as the payment company makes it. */
export const bridgeEvent = (eventName: string, data?: unknown) => ({
  event: 'onRecvBF',
  jsonResult: { eventName, data },
});

/** Gives the page's address. */
export function openBankPage({ state, origin }: { state: PlatformState; origin: string }, page: BankPage) {
  const ticket = randomUUID();
  state.bankPages.set(ticket, page);
  return `${origin}/Html/wallet/${ticket}`;
}

const lapsed = layout('页面已失效', sendButton('返回商户', bridgeEvent('onCloseH5')));

export const bankPageRoutes = (current: () => PlatformState) =>
  new Hono()
    .on(['GET', 'POST'], '/:ticket', (c) => {
      const ticket = c.req.param('ticket');
      const page = current().bankPages.get(ticket);
      if (!page) return c.html(lapsed);
      const form = html`<form method="post" action="${ticket}/done"><button>确认</button></form>`;
      // A page that ends with a plain message is shown without the bridge: the driver gives up by going back.
      const giveUp = typeof page.message === 'string' ? '' : sendButton('放弃', bridgeEvent('onCloseH5'));
      return c.html(layout(page.title, html`${form}${giveUp}`));
    })
    .post('/:ticket/done', (c) => {
      const { bankPages } = current();
      const page = bankPages.get(c.req.param('ticket'));
      if (!page) return c.html(lapsed);
      bankPages.delete(c.req.param('ticket'));
      try {
        page.confirm?.();
      } catch (refusal) {
        return c.html(layout((refusal as Error).message, sendButton('返回商户', bridgeEvent('onCloseH5'))));
      }
      return c.html(layout('已完成', sendButton('返回商户', page.message ?? bridgeEvent('onCloseH5'))));
    });

export const bankPageAnswers = [
  answer(WalletServiceProxy)({
    sign_Auth: {
      needs: { certificateNo: given, certificateName: given },
      reply: (call) => {
        const { name, idNo } = holderOf(call.driver);
        if (call.body.certificateNo !== idNo || call.body.certificateName !== name) throw refused('身份信息不符');
        return { content: openBankPage(call, { title: '民生银行账户服务授权', message: 'closeH5' }) };
      },
    },
    get_Sign_Pay_EntrustData: {
      needs: {},
      reply: ({ driver: { wallet } }) => ({
        isNewTeamPay: wallet.channel === '宝付',
        isSign_Pay_Entrusted: wallet.hasEntrusted,
      }),
    },
    sign_Pay_Entrust: {
      needs: {},
      reply: (call) => {
        const { wallet } = call.driver;
        if (!wallet.isOpen) return { isOK: false, content: '' };
        const confirm = () => {
          wallet.hasSignedEntrust = true;
        };
        return { isOK: true, content: openBankPage(call, { title: '委托扣款授权', confirm }) };
      },
    },
    onSign_Pay_Entrusted: {
      needs: {},
      reply: ({ driver: { wallet } }) => {
        wallet.hasEntrusted ||= wallet.hasSignedEntrust === true;
      },
    },
  }),
  answer(SpaBankWalletServiceProxy)({
    registerBehaviorRecordInfo: {
      needs: { walletId: given },
      reply: (call) => {
        const { isOpen, walletId } = call.driver.wallet;
        if (!isOpen || call.body.walletId !== walletId) throw refused('钱包不存在');
        return { agreementUrl: openBankPage(call, { title: '平安银行电子账户服务协议', message: 'closeH5' }) };
      },
    },
  }),
];
