import { OilCardServiceProxy } from '../../src/net/proxies/wallet';
import { answer } from '../answer';
import { given } from '../needs';

export const oilAnswers = [
  answer(OilCardServiceProxy)({
    getMyOilCard: { needs: { belong: '', isRefresh: false }, reply: () => null },
    updateMyMobileRetry: { needs: { id: given }, reply: () => null },
  }),
];
