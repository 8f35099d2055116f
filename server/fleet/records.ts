import type { TeamDriverRecord } from '../../src/model/api';
import { type Driver, roleId } from '../account/records';
import { found } from '../refusal';
import type { PlatformState } from '../state';

export const membersOf = (state: PlatformState, { phone }: Driver) =>
  state.drivers.filter(({ leader }) => leader === phone);

/** The caller, or the one of his drivers who has this id. Anybody else is refused like one who does not exist. */
export const selfOrMember = (state: PlatformState, caller: Driver, id: string | undefined) =>
  found([caller, ...membersOf(state, caller)].find((driver) => roleId(driver) === id));

/** A member as his leader's list shows him. */
export const teamDriver = (member: Driver): TeamDriverRecord => ({
  id: roleId(member),
  driverId: member.user.personID,
  driverTeamId: `team-${member.leader}`,
  auditState: 'audited',
  name: member.papers?.name ?? member.phone,
  loginAccountName: member.phone,
  bindCars: member.cars.flatMap(({ plateNumber }) => plateNumber ?? []),
});
