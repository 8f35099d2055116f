/** Becoming a fleet's leader, and all that he decides about its members. */
import type { TeamDriverRecord } from '@/model/api';
import { DriverServiceProxy, DriverTeamServiceProxy } from '@/net/proxies/drivers';
import { type Driver, roleId } from '../account/records';
import { answer } from '../answer';
import type { Verdict } from '../certification/audit';
import { recordOf } from '../certification/driver';
import { holds, page, paging } from '../lists';
import { given } from '../needs';
import { found, refused } from '../refusal';
import type { PlatformState } from '../state';
import { usableCars } from '../vehicle/lists';
import { hasJoined, type Membership, onRoll, rollOf, teamId } from './records';

interface Standing {
  member: Driver;
  membership: Membership;
}

const decisions = ['audited', 'auditReject'] as const;

export const leaderAnswers = [
  answer(DriverTeamServiceProxy)({
    isExitDriverTeam: ({ driver: { fleet } }) => (fleet ? { auditState: fleet.auditState } : null),
    addDriverTeam({ driver }) {
      if (driver.papers?.auditState !== 'audited') throw refused('请先完成司机认证');
      if (driver.memberships.some(hasJoined)) throw refused('车队成员不能申请车队长');
      if (['auditing', 'audited'].includes(driver.fleet?.auditState ?? 'none')) throw refused('您已提交过车队长申请');
      driver.fleet = { auditState: 'auditing', carIds: [] };
    },

    getAuditingCount: ({ state, driver }) =>
      rollOf(state, driver).filter(({ membership }) => membership.auditState === 'auditing').length,
    getDriverTeamAudteStatusList: {
      needs: { 'Condition.AuditState': given, ...paging },
      reply({ state, driver, query }) {
        const members = rollOf(state, driver)
          .map((standing) => teamDriver(state, standing))
          .filter(({ auditState }) => ['none', auditState].includes(query['Condition.AuditState']))
          .filter(({ name, loginAccountName }) => holds(query['Condition.SearchKey'], name, loginAccountName));
        return page(members, query);
      },
    },

    updateDriverStatus: {
      needs: { driverId: given, auditState: decisions },
      reply({ state, driver, body }) {
        const { member, membership } = onRoll(state, driver, body.driverId);
        if (membership.auditState !== 'auditing') return false;
        membership.auditState = body.auditState === 'audited' ? 'audited' : 'auditReject';
        tell(state, member);
        return true;
      },
    },
    getDriverQuitDetail: {
      needs: { DriverId: given, DriverTeamId: given },
      reply: ({ state, driver, query }) => ({
        quitRemark: onRoll(state, driver, query.DriverId, query.DriverTeamId).membership.quitRemark,
      }),
    },
    unbindDriverTeamByTeam: {
      needs: { driverId: given, driverTeamId: given, auditState: decisions },
      reply({ state, driver, body }) {
        const standing = onRoll(state, driver, body.driverId, body.driverTeamId);
        if (standing.membership.auditState !== 'quiting') throw refused('该司机没有申请解除');
        if (body.auditState === 'audited') return release(state, standing);
        Object.assign(standing.membership, { auditState: 'audited', quitRemark: undefined });
        tell(state, standing.member);
      },
    },
    unbindDriverTeam: {
      needs: { driverId: given, driverTeamId: given },
      reply: ({ state, driver, body }) => release(state, onRoll(state, driver, body.driverId, body.driverTeamId)),
    },
  }),
  answer(DriverServiceProxy)({
    getDriverDetail: {
      needs: { DriverID: given },
      reply({ state, driver, query }) {
        const known = [driver, ...rollOf(state, driver).map(({ member }) => member)];
        return found(recordOf(found(known.find((one) => roleId(one) === query.DriverID))) ?? undefined);
      },
    },
  }),
];

/** The operator decides on a driver's application to lead a fleet. Gives the number of applications. */
export function reviewFleet(state: PlatformState, driver: Driver, verdict: Verdict) {
  if (!driver.fleet) return 0;
  driver.fleet.auditState = verdict;
  driver.user.isDriverTeam = verdict === 'audited';
  state.hub.push(driver.phone, { method: 'Auth.UpdateDriverTeamStatus' });
  return 1;
}

function release(state: PlatformState, { member, membership }: Standing) {
  member.memberships = member.memberships.filter((other) => other !== membership);
  tell(state, member);
}

const tell = (state: PlatformState, { phone }: Driver) =>
  state.hub.push(phone, { method: 'Auth.DriverStatusInDriverTeam' });

/** A member as his leader's list shows him. */
export function teamDriver(state: PlatformState, { member, membership }: Standing): TeamDriverRecord {
  const plateOf = (carId?: string) => usableCars(state, member).find(({ id }) => id === carId)?.plateNumber ?? [];
  return {
    id: roleId(member),
    driverId: member.user.personID,
    driverTeamId: teamId(membership.leader),
    auditState: membership.auditState,
    name: member.papers?.name ?? member.phone,
    loginAccountName: member.phone,
    headPicture: member.user.headPicture,
    defCarInfo: [member.defaultCar?.carId, member.defaultCar?.guaCarId].flatMap(plateOf).join(' / '),
    bindCars: member.cars.flatMap(({ plateNumber }) => plateNumber ?? []),
  };
}
