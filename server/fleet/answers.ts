import { DriverTeamServiceProxy } from '../../src/net/proxies/drivers';
import { answer } from '../answer';

export const fleetAnswers = [
  answer(DriverTeamServiceProxy)({ isApplyTeamDriver: () => false, getAuditingCount: () => 1 }),
];
