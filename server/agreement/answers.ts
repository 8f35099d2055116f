import { HelpCenterServerServiceProxy } from '@/net/proxies/configuration';
import { AgreementServiceProxy } from '@/net/proxies/waybills';
import { answer, answerAnyone } from '../answer';
import { given } from '../needs';
import { SIGNED_PAGE } from '../pages/routes';
import { found } from '../refusal';
import { contractAnswers } from './contracts';

const pageAddress = (origin: string, page: string, query: Record<string, string>) =>
  `${origin}/Html/${page}?${new URLSearchParams(query)}`;

export const agreementAnswers = [
  ...contractAnswers,
  answerAnyone(HelpCenterServerServiceProxy)({
    getHelpCenterToHtml: {
      needs: { TypeId: given, AccountType: 'driver' },
      reply: ({ origin, query }) => pageAddress(origin, 'help', query),
    },
  }),
  answer(AgreementServiceProxy)({
    getAgreementUrl: {
      needs: { type: 'platformCarriertoDriverAgreement', isFundCollectionTreaty: false },
      reply: ({ origin, query }) => ({ url: pageAddress(origin, 'contract', query) }),
    },
    getTolvaDriverSignUrl: {
      needs: { ConsignmentId: given },
      reply: ({ origin, query }) =>
        pageAddress(origin, 'sign', { ...query, redirect_url: `${origin}/Html/${SIGNED_PAGE}` }),
    },
    getAgreementTemps: {
      needs: { AgreementTemplateType: 'driverStatementAgreement', isOpen: 'all' },
      reply: () => ({ totalCount: 0, items: [] }),
    },
    diverBeginSignAgreementAgain: {
      needs: { sysCode: given },
      reply({ state, body: { sysCode } }) {
        found(state.waybillWithCode(sysCode));
        return { needSign: state.contractsToSign.has(sysCode) };
      },
    },
    signAgreementAgainByDriver: {
      needs: { sysCode: given },
      reply({ state, body: { sysCode } }) {
        found(state.waybillWithCode(sysCode));
        return state.contractsToSign.delete(sysCode) ? { code: 0, message: '' } : { code: 1, message: '合同无需补签' };
      },
    },
    checkTolvaDriverSign: {
      needs: { ConsignmentId: given },
      reply: ({ state, query }) => state.signedContracts.has(query.ConsignmentId),
    },
  }),
];
