import { accountAnswers } from './account/answers';
import { agreementAnswers } from './agreement/answers';
import { billAnswers } from './bill/answers';
import { certificationAnswers } from './certification/answers';
import { evaluationAnswers } from './evaluation/answers';
import { fileAnswers } from './files/answers';
import { fleetAnswers } from './fleet/answers';
import { goodsAnswers } from './goods/answers';
import { choiceAnswers } from './goods/choices';
import { grabAnswers } from './goods/grabs';
import { goodsListAnswers } from './goods/lists';
import { offerAnswers } from './goods/offers';
import { publicityAnswers } from './goods/publicity';
import { locationAnswers } from './location/answers';
import { mallAnswers } from './mall/answers';
import { messageAnswers } from './message/answers';
import { oilAnswers } from './oil/answers';
import { settingAnswers } from './settings/answers';
import { taxAnswers } from './tax/answers';
import { vehicleAnswers } from './vehicle/answers';
import { vehicleListAnswers } from './vehicle/lists';
import { walletAnswers } from './wallet/answers';
import { bankAnswers } from './wallet/banks';
import { bindingAnswers } from './wallet/binding';
import { openingAnswers } from './wallet/opening';
import { waybillAnswers } from './waybill/answers';
import { assignmentAnswers } from './waybill/assignments';
import { checkAnswers } from './waybill/checks';
import { detailAnswers } from './waybill/details';
import { waybillListAnswers } from './waybill/lists';
import { nodeAnswers } from './waybill/nodes';
import { orderPaymentAnswers } from './waybill/orderPayment';
import { reportAnswers } from './waybill/reports';

export const answers = [
  accountAnswers,
  agreementAnswers,
  assignmentAnswers,
  bankAnswers,
  billAnswers,
  bindingAnswers,
  certificationAnswers,
  checkAnswers,
  detailAnswers,
  orderPaymentAnswers,
  evaluationAnswers,
  fileAnswers,
  fleetAnswers,
  goodsAnswers,
  goodsListAnswers,
  choiceAnswers,
  grabAnswers,
  offerAnswers,
  locationAnswers,
  mallAnswers,
  messageAnswers,
  nodeAnswers,
  oilAnswers,
  openingAnswers,
  publicityAnswers,
  reportAnswers,
  settingAnswers,
  taxAnswers,
  vehicleAnswers,
  vehicleListAnswers,
  walletAnswers,
  waybillAnswers,
  waybillListAnswers,
].flat(2);
