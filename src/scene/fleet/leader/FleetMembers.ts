import { observable, runInAction } from 'mobx';
import { PageSize } from 'orvik-app-basic-module/list';
import type { TeamDriverRecord } from '@/model/api';
import { AuthApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter } from '@/shell/base/events';
import { LiveList } from '@/shell/base/LiveList';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { fleetChange } from '@/stores/fleet/fleetChange';
import { hasMovedOn } from '@/stores/fleet/lookUps';

export const asksToJoin = ({ auditState }: TeamDriverRecord) => auditState === 'none' || auditState === 'auditing';

/** The ids by which a request names a member. If one is missing, it is for the platform to refuse. */
export const idsOf = ({ driverId, driverTeamId }: TeamDriverRecord) => ({
  driverId: driverId ?? '',
  driverTeamId: driverTeamId ?? '',
});

/** Everybody in the leader's fleet, also those who ask to join or to leave, and what the leader can do with each. */
export class FleetMembers extends LiveList<TeamDriverRecord> {
  /** The number of all members, also while the leader searches for some of them. */
  @observable accessor size = 0;
  /** One runner for each member: on a slow line the leader can release the next one meanwhile. */
  private readonly releases = new Map<string | undefined, RequestRunner>();

  constructor() {
    super({
      request: async ({ filter, skipCount, maxResultCount }) => {
        const answer = await AuthApi.getDriverTeamService().getDriverTeamAudteStatusList({
          searchKey: filter.key,
          auditState: 'none',
          skipCount,
          maxResultCount,
        });
        if (answer && !filter.key && skipCount === 0) runInAction(() => (this.size = answer.totalCount ?? 0));
        return answer;
      },
      pageSize: PageSize.usual,
      // A driver who has left the fleet may ask to join it again.
      keyOf: ({ id, auditState }) => id && `${id} ${auditState}`,
      events: ['fleetChanged', 'fleetNews'],
    });
  }

  review(item: TeamDriverRecord) {
    Actions.push('CarLeaderShenHePage', { item, isShowRelieveTab: item.auditState === 'quiting' });
  }

  chooseDefaultCar({ driverId, loginAccountName: driverPhone }: TeamDriverRecord) {
    Actions.push('DefaultCarSet', { driverId, driverPhone, callBack: () => AppEventEmitter.emit('fleetChanged') });
  }

  release(member: TeamDriverRecord) {
    const release = this.releases.get(member.driverId) ?? new RequestRunner();
    this.releases.set(member.driverId, release);
    void release.run(() =>
      fleetChange({
        send: () => AuthApi.getDriverTeamService().unbindDriverTeam(idsOf(member)),
        isMade: () => hasMovedOn(member),
        done: () => AppEventEmitter.emit('fleetChanged'),
      }),
    );
  }
}
