/** The agreement by which a leader collects his member's freight, as both of them see it. */
import { DriverTeamServiceProxy } from '@/net/proxies/drivers';
import { AgreementServiceProxy } from '@/net/proxies/waybills';
import { roleId } from '../account/records';
import { answer, type DriverCall } from '../answer';
import { given } from '../needs';
import { contractNumbers, hasJoined, membershipIn, onRoll } from './records';

const TITLE = '资金代收协议';
const TYPE = 'fundCollectionTreaty';

const needs = { DriverId: given, DriverTeamId: given } as const;

export const fleetAgreementAnswers = [
  answer(AgreementServiceProxy)({
    getFundCollectionAgreementConfig: ({ state }) => ({
      type: TYPE,
      title: TITLE,
      requiredImg: state.settings.collectionProof === 'required',
    }),
  }),
  answer(DriverTeamServiceProxy)({
    getAgmentInfo: {
      needs,
      reply: (call) => (named(call) ? { helpCenter: TYPE, title: TITLE } : {}),
    },
    getAvailableDriverTeam: {
      needs,
      reply(call) {
        const standing = named(call);
        if (!standing) return null;
        const { member, membership } = standing;
        const isSigned = hasJoined(membership);
        return {
          ...(isSigned ? contractNumbers(member, membership) : { contractNo: '', entrustContractNo: '' }),
          auditState: membership.auditState === 'quiting' ? 'audited' : membership.auditState,
          agreementUrlId: membership.agreementUrlId ?? '',
          agreementStatus: isSigned ? 'used' : 'none',
        };
      },
    },
  }),
];

type Asking = Pick<DriverCall<unknown>, 'state' | 'driver'> & { query: Record<keyof typeof needs, string> };

/** A member asks about himself, a leader about somebody on his roll. */
function named({ state, driver, query: { DriverId, DriverTeamId } }: Asking) {
  if (DriverId !== roleId(driver)) return onRoll(state, driver, DriverId, DriverTeamId);
  const membership = membershipIn(driver, DriverTeamId);
  return membership && { member: driver, membership };
}
