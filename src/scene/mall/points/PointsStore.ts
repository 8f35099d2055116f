import { action, observableRef } from 'mobx';
import type { DriverIntegralInfo } from '@/model/api';
import { ShopApi } from '@/net/services';
import { RecordLoader } from '@/shell/base/background';
import { session } from '@/shell/base/session';
import { AuthStateStore } from '@/stores/certification/certification';
import { NOT_KNOWN } from '@/utils/values';

/** The driver's points, which all pages of the mall share. Code that changes them calls `load` afterwards. */
class Points {
  @observableRef private accessor info: Partial<DriverIntegralInfo> | undefined;

  private readonly loader = new RecordLoader(
    () => ShopApi.getIntegralService().getDriverIntegralInfo(AuthStateStore.getRoleId()),
    (info) => this.set(info ?? {}),
  );

  get score() {
    return this.info ? (this.info.score ?? 0) : NOT_KNOWN;
  }

  get monthScore() {
    return this.info ? (this.info.monthScore ?? 0) : NOT_KNOWN;
  }

  get level() {
    return this.info?.level;
  }

  load() {
    void this.loader.load();
  }

  @action set(info: Partial<DriverIntegralInfo> | undefined) {
    this.info = info;
  }
}

export const PointsStore = new Points();

session.register({ reset: () => PointsStore.set(undefined) });
