import { DriverTeamServiceProxy } from '../../src/net/proxies/drivers';
import { answer } from '../answer';
import { holds, page, paging } from '../lists';
import { given } from '../needs';
import { membersOf, teamDriver } from './records';

export const fleetAnswers = [
  answer(DriverTeamServiceProxy)({
    isApplyTeamDriver: ({ driver }) => Boolean(driver.leader),
    isExitDriverTeam: ({ driver }) => (driver.user.isDriverTeam ? { auditState: 'audited' } : null),
    getAuditingCount: () => 1,
    getDriverTeamAudteStatusList: {
      needs: { 'Condition.AuditState': given, ...paging },
      reply: ({ state, driver, query }) => {
        const members = membersOf(state, driver)
          .map(teamDriver)
          .filter(
            ({ auditState, name, loginAccountName }) =>
              ['none', auditState].includes(query['Condition.AuditState']) &&
              holds(query['Condition.SearchKey'], name, loginAccountName),
          );
        return page(members, query);
      },
    },
  }),
];
