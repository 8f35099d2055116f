/** How things stand in a fleet, for a change whose answer was lost. */

import type { TeamDriverRecord, TeamDriverStateEnum } from '@/model/api';
import { rowsOf } from '@/net/replies';
import { AuthApi } from '@/net/services';

/** Far more than any fleet has. */
const ALL = { skipCount: 0, maxResultCount: 1000 };

/** The member no longer stands where his leader's list has shown him. */
export async function hasMovedOn({ driverId, auditState }: TeamDriverRecord) {
  const members = await rowsOf(AuthApi.getDriverTeamService().getDriverTeamAudteStatusList({ auditState, ...ALL }));
  return !members.some((member) => member.driverId === driverId && member.auditState === auditState);
}

/** The driver's own place in this fleet, if it is in one of these states. */
export async function findOwnFleet(driverTeamId: string, ...states: TeamDriverStateEnum[]) {
  const lists = await Promise.all(
    states.map((auditState) => rowsOf(AuthApi.getDriverTeamService().getDrverTeamList({ auditState, ...ALL }))),
  );
  return lists.flat().find((fleet) => fleet.driverTeamId === driverTeamId);
}

export const fleetCars = () => rowsOf(AuthApi.getCarService().getDriverTeamAllCarr(ALL));

export const hasAnyCar = async (carIds: readonly string[]) =>
  (await fleetCars()).some(({ carId }) => carIds.includes(carId));
