import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { html } from 'hono/html';
import { LoginServiceProxy } from '@/net/proxies/account';
import { answer } from '../answer';
import { given } from '../needs';
import { layout, sendButton } from '../pages/layout';
import type { PlatformState } from '../state';

export const webShopAnswers = [
  answer(LoginServiceProxy)({
    autoLogin: {
      needs: { token: given },
      reply: ({ state, origin, driver, token, query }) => {
        const isHimself = query.account === driver.user.accountName && query.token === token;
        if (state.settings.mall !== 'OldMall' || !isHimself) return '';
        const ticket = randomUUID();
        state.mall.tickets.set(ticket, driver);
        return `${origin}/Html/shop/${ticket}/home`;
      },
    },
  }),
];

/** The operator's own shop, which knows the driver by his ticket. */
export const webShopRoutes = (current: () => PlatformState) =>
  new Hono().get('/:ticket/:page', (c) => {
    const driver = current().mall.tickets.get(c.req.param('ticket'));
    if (!driver) return c.text('', 401);
    if (c.req.param('page') === 'cart') return c.html(layout('购物车', sendButton('关闭页面', 'closeH5')));
    return c.html(layout('鲁运商城', html`<p>欢迎您，${driver.user.personName}</p><a href="cart">查看购物车</a>`));
  });
