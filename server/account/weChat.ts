import type { AggregationPayState, WxLoginRequest } from '@/model/api';
import { LoginServiceProxy } from '@/net/proxies/account';
import { AggregationPayServiceProxy } from '@/net/proxies/wallet';
import { answer, answerAnyone } from '../answer';
import { grabPaid } from '../goods/paidGrabs';
import { demand, given } from '../needs';
import { invalid, refused } from '../refusal';
import type { PlatformState } from '../state';
import { notePayment } from '../waybill/orderPayment';
import { type Driver, newcomer } from './records';

/**
 * There is no WeChat to ask. So the browser's stand-in begins a login code with the user's id, and the id of a payment
 * with its result.
 */
const meaningOf = (issued: string) => issued.split('.')[0];

const payments: AggregationPayState[] = [
  { transactionStatus: 'success', transactionStatusDescription: '支付成功' },
  { transactionStatus: 'paying', transactionStatusDescription: '支付处理中，请稍后查看' },
  { transactionStatus: 'fail', transactionStatusDescription: '支付失败' },
];

const driverWithOpenId = (state: PlatformState, openId: string) =>
  state.drivers.find(({ user }) => user.driverAppOpenId === openId);

/** A phone that the platform does not know gets an account, without a password. */
function bind(state: PlatformState, { openId, accountName = '', scope, code }: WxLoginRequest) {
  demand({ scope, code }, { scope: 'logon', code: given });
  const known = state.driverWithPhone(accountName);
  if (known?.user.driverAppOpenId) throw refused('该手机号已绑定其他微信');
  state.smsCodes.redeem(accountName, 'logon', code ?? '');
  const driver = known ?? { ...newcomer(accountName, '', '通过微信注册'), password: undefined };
  if (!known) state.drivers.push(driver);
  driver.user.driverAppOpenId = openId;
}

/**
 * No mini program reports the payment, so the platform books it when the client first asks about it. The id consists of
 * the result, the time, and a waybill with the option, or an order with the vehicle, the trailer and the quantity.
 */
function bookPayment(state: PlatformState, driver: Driver, id: string) {
  const [outcome, , subject, carrierId = '', trailerId, ...qty] = id.split('.');
  if (!subject) return;
  const isGrab = state.orders.some((order) => order.id === subject);
  const isPaid = outcome === 'success';
  if (!isGrab) notePayment(state, driver, id);
  else if (isPaid) grabPaid(state, driver, subject, carrierId, Number(qty.join('.')), trailerId);
  state.weChatPayments.add(id);
  const msg = isGrab ? 'Scramble' : 'PayBack';
  state.hub.push(driver.phone, { method: 'Bill.PaySubmitScrambleResult', data: id, code: Number(isPaid), msg });
}

export const weChatAnswers = [
  answerAnyone(LoginServiceProxy)({
    getCodeTypeKey: {
      needs: { codeType: 'driverWechatSet' },
      reply: ({ state }) => (state.settings.weChatLogin === 'on' ? 'on' : ''),
    },
    getWxOpenId: {
      needs: { wxcode: given, terminalWxType: 'driver', IsDriver: '1' },
      reply: ({ state, query }) => {
        const openId = `openid-${meaningOf(query.wxcode)}`;
        return { openId, haveUser: Boolean(driverWithOpenId(state, openId)) };
      },
    },
    wxLogin: {
      needs: { openId: given, terminalWxType: 'driver', terminal: 'app', isDriver: '1' },
      reply: ({ state, body }) => {
        if (!body.openId) throw invalid('OpenId', '缺少微信用户标识');
        if (body.accountName) bind(state, body);
        const driver = driverWithOpenId(state, body.openId);
        if (!driver) throw refused('该微信尚未绑定手机号');
        return { tokenValue: state.openSession(driver) };
      },
    },
  }),
  answer(AggregationPayServiceProxy)({
    refreshOrder: {
      needs: {},
      reply: ({ state, driver, body }) => {
        const id = String(body);
        const payment = payments.find(({ transactionStatus }) => transactionStatus === meaningOf(id));
        if (!payment) throw refused('支付订单不存在');
        if (!state.weChatPayments.has(id)) bookPayment(state, driver, id);
        return payment;
      },
    },
  }),
];
