/** How things stand in a fleet, for a change whose answer was lost. */

import type { TeamDriverRecord, TeamDriverStateEnum } from '@/model/api';
import { WHOLE_LIST } from '@/net/endpoint';
import { rowsOf } from '@/net/replies';
import { AuthApi } from '@/net/services';

/** Whether the member's state is no longer the one that his leader's list has shown. */
export async function hasMovedOn({ driverId, auditState }: TeamDriverRecord) {
  const members = await rowsOf(
    AuthApi.getDriverTeamService().getDriverTeamAudteStatusList({ auditState, ...WHOLE_LIST }),
  );
  return !members.some((member) => member.driverId === driverId && member.auditState === auditState);
}

/** The driver's own place in this fleet, if it is in one of these states. */
export async function findOwnFleet(driverTeamId: string, ...states: TeamDriverStateEnum[]) {
  const lists = await Promise.all(
    states.map((auditState) => rowsOf(AuthApi.getDriverTeamService().getDrverTeamList({ auditState, ...WHOLE_LIST }))),
  );
  return lists.flat().find((fleet) => fleet.driverTeamId === driverTeamId);
}

export const fleetCars = () => rowsOf(AuthApi.getCarService().getDriverTeamAllCarr(WHOLE_LIST));

export const hasAnyCar = async (carIds: readonly string[]) =>
  (await fleetCars()).some(({ carId }) => carIds.includes(carId));
