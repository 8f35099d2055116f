import { action, observable } from 'mobx';

/** How much waits behind the inner tabs of a screen. */
class Badges {
  readonly counts = observable({ receiptPage: 0, taskPage: 0, driverListBadge: 0, carListBadge: 0 });

  @action set(name: keyof Badges['counts'], count: number | undefined) {
    this.counts[name] = count ?? 0;
  }
}

export const BadgeCounter = new Badges();
