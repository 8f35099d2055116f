import { accountAnswers } from './account';
import { billAnswers } from './bills';
import { configurationAnswers } from './configuration';
import { driverAnswers } from './drivers';
import { fileAnswers } from './files';
import { transportAnswers } from './transports';

export const answers = [
  accountAnswers,
  billAnswers,
  configurationAnswers,
  driverAnswers,
  fileAnswers,
  transportAnswers,
].flat(2);
