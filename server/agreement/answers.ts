import { HelpCenterServerServiceProxy } from '../../src/net/proxies/configuration';
import { AgreementServiceProxy } from '../../src/net/proxies/waybills';
import { answer, answerAnyone } from '../answer';
import { SIGNED_PAGE } from '../pages/routes';

const pageAddress = (origin: string, page: string, query: Record<string, string>) =>
  `${origin}/Html/${page}?${new URLSearchParams(query)}`;

export const agreementAnswers = [
  answerAnyone(HelpCenterServerServiceProxy)({
    getHelpCenterToHtml: ({ origin, query }) => pageAddress(origin, 'help', query),
  }),
  answer(AgreementServiceProxy)({
    getAgreementUrl: ({ origin, query }) => ({ url: pageAddress(origin, 'contract', query) }),
    getTolvaDriverSignUrl: ({ origin, query }) =>
      pageAddress(origin, 'sign', { ...query, redirect_url: `${origin}/Html/${SIGNED_PAGE}` }),
    getAgreementTemps: () => ({ totalCount: 0, items: [] }),
    signAgreementAgainByDriver: () => ({ code: 0, message: '' }),
    checkTolvaDriverSign: ({ state, query }) => state.signedContracts.has(query.ConsignmentId ?? ''),
  }),
];
