import { ScrambleServiceProxy } from '../../src/net/proxies/orders';
import { answer } from '../answer';
import { holds, page } from '../lists';
import { found } from '../refusal';

export const goodsAnswers = [
  answer(ScrambleServiceProxy)({
    getScrambleList: ({ state, query }) =>
      page(
        state.orders.filter(
          (order) =>
            holds(query['Condition.VehiclesType'], order.vehiclesType) &&
            holds(
              query['Condition.QueryKey'],
              order.billCode,
              order.goods,
              order.deliveryAddress,
              order.receivingAddress,
            ),
        ),
        query,
      ),
    getScrambleDetail: ({ state, query }) => found(state.orders.find(({ id }) => id === query.id)),
  }),
];
