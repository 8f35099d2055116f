import type { Id } from '@/model/api';
import { IntegralMallServiceProxy, IntegralOrderServiceProxy } from '@/net/proxies/mall';
import { product } from '@/utils/decimal';
import { answer } from '../answer';
import { daysFromNow, hoursFromNow } from '../dates';
import { holds, page, paging } from '../lists';
import { given } from '../needs';
import { found, invalid, refused } from '../refusal';
import type { PlatformState } from '../state';
import { bookPoints, scoreOf } from './points';
import { type MallOrder, merchant } from './records';

const statuses = {
  waitPay: { orderStatus: 'waitPay', orderStatus_Text: '待支付' },
  pay: { orderStatus: 'pay', orderStatus_Text: '已完成' },
  cancel: { orderStatus: 'cancel', orderStatus_Text: '已取消' },
} as const;

export const mallGoodsAnswers = [
  answer(IntegralMallServiceProxy)({
    integralGoodsClassify_List: {
      needs: { 'Condition.ShowDisabled': false, ...paging },
      reply: ({ state, query }) => page(state.mall.classes, query),
    },
    integralGoods_List: {
      needs: { 'Condition.ListingStatus': 'listing', ...paging },
      reply: ({ state, query }) => {
        const { 'Condition.GoodsName': key, 'Condition.GoodsClassifyId': wanted } = query;
        const hits = state.mall.goods.filter(
          ({ isListed, goodsName, classifyId }) =>
            isListed && holds(key, goodsName) && (!wanted || classifyId === wanted),
        );
        const rows = hits.map(({ goodsIntroduce: _, ...row }) => row);
        return page(rows, query);
      },
    },
    integralGoods_Detail: { needs: { Id: given }, reply: ({ state, query }) => goodsWithId(state, query.Id) },
  }),
  answer(IntegralOrderServiceProxy)({
    exchangeGoods: {
      needs: { goodsId: given, goodsNum: given },
      reply: ({ state, driver, body }) => exchange(state, driver.phone, body.goodsId, body.goodsNum).id,
    },
    getIntegralOrderList: {
      needs: paging,
      reply: ({ state, driver, query }) => {
        const hits = ordersOf(state, driver.phone).filter((order) =>
          holds(query['Condition.GoodsName'], order.goodsName),
        );
        return page(hits, query);
      },
    },
    getIntegralOrderById: {
      needs: { IntegralOrderId: given },
      reply: ({ state, driver, query }) => ownOrder(state, driver.phone, query.IntegralOrderId),
    },
    cancelOrder: {
      needs: { integralOrderId: given },
      reply: ({ state, driver, body }) => {
        const order = ownOrder(state, driver.phone, body.integralOrderId);
        if (order.orderStatus !== 'waitPay') throw refused(`订单${order.orderStatus_Text}，不能取消`);
        Object.assign(order, statuses.cancel);
        goodsWithId(state, order.goodsId).stock += Number(order.goodsNum);
        bookPoints(state, driver.phone, Number(order.num), `取消兑换${order.goodsName}`, 'cancelOrder');
      },
    },
  }),
];

export function exchange(state: PlatformState, phone: string, goodsId: Id, goodsNum: number) {
  const goods = goodsWithId(state, goodsId);
  const { goodsName, goodsPicture, exchangeMaxNumber: limit } = goods;
  const num = Number(goods.exchangeIntegral) * goodsNum;
  if (!Number.isInteger(goodsNum) || goodsNum < 1) throw invalid('GoodsNum', '兑换数量不正确');
  if (!goods.isListed) throw refused('商品已下架');
  if (goodsNum > (Number(limit) || Infinity)) throw refused(`该商品限购${limit}份`);
  if (goodsNum > goods.stock) throw refused('库存不足');
  if (num > scoreOf(state, phone)) throw refused('积分不足');

  const number = state.mall.orders.length + 1;
  const order: MallOrder = {
    ...statuses.waitPay,
    ...merchant,
    id: `mall-order-${number}`,
    orderCode: `JF${daysFromNow(0).replaceAll('-', '')}${String(number).padStart(4, '0')}`,
    goodsId,
    goodsName,
    goodsPicture,
    goodsNum,
    num,
    extMoney: Number(product(goods.extMoney, goodsNum)),
    driverMobileNo: phone,
    creationTime: hoursFromNow(0),
  };
  state.mall.orders.unshift(order);
  goods.stock -= goodsNum;
  bookPoints(state, phone, -num, `兑换${goodsName}`, 'exchange');
  return order;
}

/** The merchant gives the driver what he has ordered. Says how many orders were waiting. */
export function handOutOrders(state: PlatformState, phone: string) {
  const waiting = ordersOf(state, phone).filter(({ orderStatus }) => orderStatus === 'waitPay');
  for (const order of waiting) Object.assign(order, statuses.pay);
  return waiting.length;
}

const goodsWithId = (state: PlatformState, id: Id) => found(state.mall.goods.find((goods) => goods.id === id));

const ordersOf = (state: PlatformState, phone: string) =>
  state.mall.orders.filter(({ driverMobileNo }) => driverMobileNo === phone);

const ownOrder = (state: PlatformState, phone: string, id: Id) =>
  found(ordersOf(state, phone).find((order) => order.id === id));
