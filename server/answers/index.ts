import { accountAnswers } from './account';
import { billAnswers } from './bills';
import { configurationAnswers } from './configuration';
import { driverAnswers } from './drivers';
import { fileAnswers } from './files';
import { noticeAnswers } from './notices';
import { pageAnswers } from './pages';
import { passwordAnswers } from './passwords';
import { recognitionAnswers } from './recognition';
import { registrationAnswers } from './registration';
import { transportAnswers } from './transports';
import { weChatAnswers } from './weChat';

export const answers = [
  accountAnswers,
  billAnswers,
  configurationAnswers,
  driverAnswers,
  fileAnswers,
  noticeAnswers,
  passwordAnswers,
  recognitionAnswers,
  registrationAnswers,
  pageAnswers,
  transportAnswers,
  weChatAnswers,
].flat(2);
