import { DriverServiceProxy } from '../../src/net/proxies/drivers';
import { OilCardServiceProxy } from '../../src/net/proxies/wallet';
import { AgreementServiceProxy } from '../../src/net/proxies/waybills';
import { answer } from '../answer';

/** What the notices of the whole app ask for and send. */
export const noticeAnswers = [
  answer(AgreementServiceProxy)({ signAgreementAgainByDriver: () => ({ code: 0, message: '' }) }),
  answer(DriverServiceProxy)({
    getCertificateOut: ({ driver: { papers } }) => (papers?.cardTips ? `您的${papers.cardTips}已过期，请及时更新` : ''),
  }),
  answer(OilCardServiceProxy)({ getMyOilCard: () => null, updateMyMobileRetry: () => null }),
];
