import { accountAnswers } from './account/answers';
import { passwordAnswers } from './account/passwords';
import { registrationAnswers } from './account/registration';
import { weChatAnswers } from './account/weChat';
import { agreementAnswers } from './agreement/answers';
import { billAnswers } from './bill/answers';
import { certificationAnswers } from './certification/answers';
import { recognitionAnswers } from './certification/recognition';
import { fileAnswers } from './files/answers';
import { fleetAnswers } from './fleet/answers';
import { goodsAnswers } from './goods/answers';
import { messageAnswers } from './message/answers';
import { oilAnswers } from './oil/answers';
import { settingAnswers } from './settings/answers';
import { vehicleAnswers } from './vehicle/answers';
import { walletAnswers } from './wallet/answers';
import { waybillAnswers } from './waybill/answers';

export const answers = [
  accountAnswers,
  passwordAnswers,
  registrationAnswers,
  weChatAnswers,
  agreementAnswers,
  billAnswers,
  certificationAnswers,
  recognitionAnswers,
  fileAnswers,
  fleetAnswers,
  goodsAnswers,
  messageAnswers,
  oilAnswers,
  settingAnswers,
  vehicleAnswers,
  walletAnswers,
  waybillAnswers,
].flat(2);
