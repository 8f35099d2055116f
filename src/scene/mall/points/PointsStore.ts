import { action, observableRef } from 'mobx';
import type { DriverIntegralInfo } from '../../../model/api';
import { ShopApi } from '../../../net/services';
import { RecordLoader } from '../../../shell/base/background';
import { session } from '../../../shell/base/session';
import { AuthStateStore } from '../../../stores/certification/certification';

/** The driver's points, as all pages of the mall show them. Whatever changes them loads them again. */
class Points {
  @observableRef accessor info: Partial<DriverIntegralInfo> | undefined;

  private readonly loader = new RecordLoader(
    () => ShopApi.getIntegralService().getDriverIntegralInfo(AuthStateStore.getRoleId()),
    (info) => this.set(info),
  );

  load() {
    void this.loader.load();
  }

  @action set(info: DriverIntegralInfo | undefined) {
    this.info = info;
  }
}

export const PointsStore = new Points();

session.register({ reset: () => PointsStore.set(undefined) });
