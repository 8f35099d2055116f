import { action, observableRef } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { PageSize } from 'orvik-app-basic-module/list';
import { t } from '@/i18n/I18nManager';
import type { CarAuthRecord, TeamCarRecord } from '@/model/api';
import { AuthApi } from '@/net/services';
import { Actions } from '@/shell/base/Actions';
import { AppEventEmitter } from '@/shell/base/events';
import { LiveList } from '@/shell/base/LiveList';
import type { PagePlace } from '@/shell/base/PagePlace';
import { RequestRunner } from '@/shell/base/RequestRunner';
import { PickerDataStore } from '@/stores/certification/PickerDataStore';
import { fleetChange } from '@/stores/fleet/fleetChange';
import { fleetCars, hasAnyCar } from '@/stores/fleet/lookUps';

/** The vehicles of the leader's fleet, and those of them that he has ticked for removal. */
export class FleetCars extends LiveList<TeamCarRecord> {
  /** In the order in which they were ticked. */
  @observableRef accessor selectedCarIds: readonly string[] = [];
  private readonly opener = new RequestRunner();

  constructor(private readonly page: Pick<PagePlace, 'isVisible'>) {
    super({
      request: async ({ skipCount, maxResultCount }) => {
        const answer = await AuthApi.getCarService().getDriverTeamAllCarr({ skipCount, maxResultCount });
        // A ticked vehicle may stand further down the list than on its first page.
        if (skipCount === 0 && this.selectedCarIds.length > 0)
          this.keepTicksOf(await fleetCars().catch(() => answer?.items ?? []));
        return answer;
      },
      pageSize: PageSize.usual,
      keyOf: ({ carId }) => carId,
      // A pushed message may say that a vehicle has been reviewed.
      events: ['refreshLiseter', 'newMessage'],
    });
  }

  @action toggle(carId: string) {
    const others = this.selectedCarIds.filter((id) => id !== carId);
    this.selectedCarIds = others.length < this.selectedCarIds.length ? others : [...others, carId];
  }

  readonly removal = () => {
    const carIds = this.selectedCarIds;
    return fleetChange({
      send: () => AuthApi.getCarService().deleteAvailableCar(carIds),
      isMade: async () => !(await hasAnyCar(carIds)),
      done: () => {
        Toast.success(t('appDriverHint:toast.operationSuccessful' /* 操作成功 */));
        this.keepTicksOf([]);
        AppEventEmitter.emit('refreshLiseter');
      },
    });
  };

  readonly create = () => this.openForm(t('appDriverHint:toast.loading' /* 加载中··· */), async () => ({}));

  edit(carId: string) {
    this.openForm(t('appDriverHint:toast.car_leader49' /* 车辆信息获取中... */), async () => {
      const data = await AuthApi.getCarService().getCarDetail(carId);
      // Without the vehicle's record the form would create a second vehicle.
      if (!data) Toast.fail(t('appDriverHint:toast.getError' /* 获取失败 */));
      return data && { data };
    });
  }

  private openForm(loading: string, find: () => Promise<{ data?: CarAuthRecord } | undefined>) {
    void this.opener.run(() => ({
      loading,
      requestPromise: () => Promise.all([find(), PickerDataStore.getCarDictionaryData()]),
      isWanted: () => this.page.isVisible,
      dealResponse: ([params, hasLists]) => params && hasLists && Actions.push('CreateCar', params),
    }));
  }

  /**
   * Drops the ticks of vehicles that have left the fleet or are under review: they must not be removed with the others.
   */
  @action private keepTicksOf(rows: readonly TeamCarRecord[]) {
    this.selectedCarIds = this.selectedCarIds.filter((id) =>
      rows.some(({ carId, auditState }) => carId === id && auditState === 'audited'),
    );
  }
}
