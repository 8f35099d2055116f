import type { AuditState, TeamDriverStateEnum } from '@/model/api';
import { type Driver, roleId } from '../account/records';
import { found, refused } from '../refusal';
import type { PlatformState } from '../state';

export interface Fleet {
  /** The review of its leader's application. */
  auditState: AuditState;
  /** Its vehicles and trailers, whoever owns them; the newest first. */
  carIds: string[];
}

/** A driver's standing in one fleet. It is gone once he has left. */
export interface Membership {
  /** The leader's phone. */
  leader: string;
  auditState: Extract<TeamDriverStateEnum, 'auditing' | 'audited' | 'auditReject' | 'quiting'>;
  /** His freight goes to this leader unless he says otherwise. */
  isCollection: boolean;
  agreementUrlId?: string;
  quitRemark?: string;
}

export const teamId = (leaderPhone: string) => `team-${leaderPhone}`;

/** Whoever has asked to leave belongs to the fleet until he is let go. */
export const hasJoined = ({ auditState }: Membership) => auditState === 'audited' || auditState === 'quiting';

export const membershipIn = ({ memberships }: Driver, driverTeamId: string | undefined) =>
  memberships.find(({ leader }) => teamId(leader) === driverTeamId);

/** Everybody with a membership in this leader's fleet in any state, so also applicants and rejected ones. */
export const rollOf = (state: PlatformState, { phone }: Driver) =>
  state.drivers.flatMap((member) => {
    const membership = membershipIn(member, teamId(phone));
    return membership ? { member, membership } : [];
  });

export const membersOf = (state: PlatformState, leader: Driver) =>
  rollOf(state, leader).flatMap(({ member, membership }) => (hasJoined(membership) ? member : []));

export const leadersOf = (state: PlatformState, { memberships }: Driver) =>
  memberships.filter(hasJoined).flatMap(({ leader }) => state.driverWithPhone(leader) ?? []);

/** Who is paid for a driver's freight: his default collector, else the first leader whom he has joined, else himself. */
export function payeeOf(state: PlatformState, driver: Driver) {
  const joined = driver.memberships.filter(hasJoined);
  const collecting = joined.find(({ isCollection }) => isCollection) ?? joined[0];
  return state.driverWithPhone(collecting?.leader) ?? driver;
}

/** The caller, or the one of his drivers who has this id. Anybody else is refused like one who does not exist. */
export const selfOrMember = (state: PlatformState, caller: Driver, id: string | undefined) =>
  found([caller, ...membersOf(state, caller)].find((driver) => roleId(driver) === id));

export function fleetOf({ fleet }: Driver) {
  if (fleet?.auditState !== 'audited') throw refused('您还不是车队长');
  return fleet;
}

/** Finds a member for a leader, whose requests name him by his `personID`, and may name only the leader's own fleet. */
export function onRoll(state: PlatformState, leader: Driver, driverId: string, driverTeamId = teamId(leader.phone)) {
  fleetOf(leader);
  const roll = driverTeamId === teamId(leader.phone) ? rollOf(state, leader) : [];
  return found(roll.find(({ member }) => member.user.personID === driverId));
}

/** The member and his leader each hold a contract of their own. */
export const contractNumbers = ({ phone }: Driver, { leader }: Membership) => ({
  contractNo: `DS${leader.slice(-4)}${phone.slice(-4)}`,
  entrustContractNo: `WT${leader.slice(-4)}${phone.slice(-4)}`,
});

export const isFleetContract = (state: PlatformState, code: string) =>
  state.drivers.some((member) =>
    member.memberships.some((one) => hasJoined(one) && Object.values(contractNumbers(member, one)).includes(code)),
  );
