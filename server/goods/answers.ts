import { ScrambleServiceProxy } from '../../src/net/proxies/orders';
import { answer } from '../answer';
import { holds, page, paging } from '../lists';
import { given } from '../needs';
import { found } from '../refusal';
import { withOwnOffer } from './offers';

export const goodsAnswers = [
  answer(ScrambleServiceProxy)({
    getScrambleList: {
      needs: {
        'Condition.VehiclesType': ['cargoTruck', 'cargoVessel'],
        'Condition.IsOnlyShow': given,
        'Condition.OrderType': given,
        'Condition.IsFromAgentCarrier': false,
        'Condition.TimeStart': given,
        'Condition.TimeEnd': given,
        ...paging,
      },
      reply: ({ state, driver, query }) =>
        page(
          state.orders
            .map(withOwnOffer(state, driver))
            .filter(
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
    },
    getScrambleDetail: {
      needs: { id: given },
      reply: ({ state, driver, query }) =>
        withOwnOffer(state, driver)(found(state.orders.find(({ id }) => id === query.id))),
    },
  }),
];
