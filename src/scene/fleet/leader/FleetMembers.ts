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

/** How a request names a member. A missing id is the platform's to refuse. */
export const idsOf = ({ driverId, driverTeamId }: TeamDriverRecord) => ({
  driverId: driverId ?? '',
  driverTeamId: driverTeamId ?? '',
});

/** Everybody who has a standing in the leader's fleet, and what the leader can do with him. */
export class FleetMembers extends LiveList<TeamDriverRecord> {
  /** How many they are, also while the leader searches among them. */
  @observable accessor size = 0;
  /** On a slow line the leader goes on with the next member. */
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
      // Who has left may ask to join again.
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
