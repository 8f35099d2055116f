import { mallGoodsAnswers } from './goods';
import { learningAnswers } from './learning';
import { pointsAnswers } from './points';
import { webShopAnswers } from './webShop';

export const mallAnswers = [...learningAnswers, ...mallGoodsAnswers, ...pointsAnswers, ...webShopAnswers];
