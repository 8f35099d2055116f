import type { DriverScrambleStatus, ScrambleOrder } from '@/model/api';
import { FindGoodsOrderTypeEnum, IsOnlyShowOrderEnum, ScrambleHistoryStatusEnum } from '@/model/BillEnums';
import { ScrambleServiceProxy } from '@/net/proxies/orders';
import { answer, answerAnyone } from '../answer';
import { hoursFromNow } from '../dates';
import { holds, page, paging } from '../lists';
import { given } from '../needs';
import { kilometresTo, seenFrom } from './distance';
import { withOwnOffer } from './offers';

const days = { 'Condition.TimeStart': given, 'Condition.TimeEnd': given } as const;

/** The states of an offer that each filter of the history stands for. */
const outcomes: Record<string, DriverScrambleStatus[]> = {
  priced: ['priced'],
  faild: ['bidders', 'closed'],
  success: ['winning', 'assginTurcked'],
};

export const goodsListAnswers = [
  answerAnyone(ScrambleServiceProxy)({
    getScrambleList: {
      needs: {
        'Condition.VehiclesType': ['cargoTruck', 'cargoVessel'],
        'Condition.IsOnlyShow': Object.values(IsOnlyShowOrderEnum),
        'Condition.OrderType': Object.values(FindGoodsOrderTypeEnum),
        'Condition.IsFromAgentCarrier': false,
        ...days,
        ...paging,
      },
      reply({ state, driver, query }) {
        const now = hoursFromNow(0);
        const position = [query['Condition.DriverLongitude'], query['Condition.DriverLatitude']] as const;
        const nearestFirst = (one: ScrambleOrder, other: ScrambleOrder) =>
          kilometresTo(one, ...position) - kilometresTo(other, ...position) || newestFirst(one, other);
        const orders = state.orders
          .filter(
            (order) =>
              isOpen(order, now) &&
              order.vehiclesType === query['Condition.VehiclesType'] &&
              ['none', kindOf(order)].includes(query['Condition.IsOnlyShow']) &&
              isWithin(order.orderDate, query) &&
              mentions(order, query['Condition.QueryKey']),
          )
          .sort(query['Condition.OrderType'] === 'distance' ? nearestFirst : newestFirst);
        const { items, totalCount } = page(orders, query);
        // A guest sees every order like a driver who has made no offer.
        const shown = driver ? withOwnOffer(state, driver) : asUntouched;
        return { items: items.map(shown).map(seenFrom(...position)), totalCount };
      },
    },
  }),
  answer(ScrambleServiceProxy)({
    getScrambleHistoryList: {
      needs: { 'Condition.Status': Object.values(ScrambleHistoryStatusEnum), ...days, ...paging },
      reply({ state, driver, query }) {
        const statuses = outcomes[query['Condition.Status']];
        const attempts = state.offers
          .filter(({ phone }) => phone === driver.phone)
          .flatMap(({ orderId }) => state.orders.filter(({ id }) => id === orderId))
          .map(withOwnOffer(state, driver))
          // This request has no position, so the orders get no distance.
          .map(seenFrom(undefined, undefined))
          .filter(
            (order) =>
              (!statuses || statuses.some((status) => status === order.driverScrambleStatus)) &&
              isWithin(order.driverTime, query) &&
              mentions(order, query['Condition.QueryKey']),
          );
        return { items: page(attempts, query).items };
      },
    },
  }),
];

const isOpen = ({ qty, autoEndTime }: ScrambleOrder, now: string) =>
  Number(qty) > 0 && !(autoEndTime && autoEndTime < now);

const kindOf = ({ scrambleClass }: ScrambleOrder) => (scrambleClass === 'none' ? 'normal' : scrambleClass);

/** The first and the last day are included. */
function isWithin(time: string | undefined, query: Record<keyof typeof days, string>) {
  const day = time?.slice(0, 10) ?? '';
  return day >= query['Condition.TimeStart'].slice(0, 10) && day <= query['Condition.TimeEnd'].slice(0, 10);
}

const mentions = (order: ScrambleOrder, key: string) =>
  holds(key, order.billCode, order.goods, order.shipperName, order.deliveryAddress, order.receivingAddress);

const newestFirst = (one: ScrambleOrder, other: ScrambleOrder) =>
  Number(String(one.orderDate) < String(other.orderDate)) - Number(String(one.orderDate) > String(other.orderDate));

const asUntouched = (order: ScrambleOrder): ScrambleOrder => ({ driverScrambleStatus: 'none', ...order });
