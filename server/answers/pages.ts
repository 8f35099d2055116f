import { HelpCenterServerServiceProxy } from '../../src/net/proxies/configuration';
import { AgreementServiceProxy } from '../../src/net/proxies/waybills';
import { answer, answerAnyone } from '../answer';
import { SIGNED_PAGE } from '../pages/routes';

const pageAddress = (origin: string, page: string, query: Record<string, string>) =>
  `${origin}/Html/${page}?${new URLSearchParams(query)}`;

/** The endpoints that name a web page. */
export const pageAnswers = [
  answerAnyone(HelpCenterServerServiceProxy)({
    getHelpCenterToHtml: ({ origin, query }) => pageAddress(origin, 'help', query),
  }),
  answer(AgreementServiceProxy)({
    getAgreementUrl: ({ origin, query }) => ({ url: pageAddress(origin, 'contract', query) }),
    getTolvaDriverSignUrl: ({ origin, query }) =>
      pageAddress(origin, 'sign', { ...query, redirect_url: `${origin}/Html/${SIGNED_PAGE}` }),
    checkTolvaDriverSign: ({ state, query }) => state.signedContracts.has(query.ConsignmentId ?? ''),
  }),
];
