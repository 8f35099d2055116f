import { OilCardServiceProxy } from '../../src/net/proxies/wallet';
import { answer } from '../answer';

export const oilAnswers = [answer(OilCardServiceProxy)({ getMyOilCard: () => null, updateMyMobileRetry: () => null })];
