import { EnterpriseServiceProxy } from '@/net/proxies/drivers';
import { answer } from '../answer';
import { given } from '../needs';

export const waybillAnswers = [
  answer(EnterpriseServiceProxy)({
    getEnterPriseReporting: {
      needs: { consignmentId: given },
      reply: () => ({
        isOpenTrackReport: true,
        enterpriseCode: '37010001',
        androidSafetyCode: 'android-test-code',
        iosSafetyCode: 'ios-test-code',
        dataUploadType: 'test',
      }),
    },
  }),
];
