import { EnterpriseServiceProxy } from '../../src/net/proxies/drivers';
import { ConsignmentServiceProxy } from '../../src/net/proxies/waybills';
import { answer } from '../answer';
import { given } from '../needs';

export const MAP_KEY = 'standIn0map0key0for0the0web0page';

export const detailAnswers = [
  answer(ConsignmentServiceProxy)({
    getTrackMapConfigInfo: () => ({ webKey: MAP_KEY }),
  }),
  answer(EnterpriseServiceProxy)({
    getScoreByEnterpriseId: { needs: { id: given }, reply: ({ query }) => 98 - 3 * (Number(query.id.at(-1)) || 0) },
  }),
];
