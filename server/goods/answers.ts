import { ScrambleServiceProxy } from '@/net/proxies/orders';
import { answer } from '../answer';
import { given } from '../needs';
import { found } from '../refusal';
import { withOwnOffer } from './offers';

export const goodsAnswers = [
  answer(ScrambleServiceProxy)({
    getScrambleDetail: {
      needs: { id: given },
      reply: ({ state, driver, query }) =>
        withOwnOffer(state, driver)(found(state.orders.find(({ id }) => id === query.id))),
    },
  }),
];
