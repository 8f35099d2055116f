import type { TeamDriverRecord } from '../../src/model/api';
import { type Driver, roleId } from '../account/records';
import type { PlatformState } from '../state';

export const membersOf = (state: PlatformState, { phone }: Driver) =>
  state.drivers.filter(({ leader }) => leader === phone);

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
