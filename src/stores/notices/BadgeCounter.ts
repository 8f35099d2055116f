import { action, observable } from 'mobx';

/** The counts on the inner tabs of a screen. Kept here, so that a badge that is drawn later still finds its count. */
class Badges {
  readonly counts = observable({ receiptPage: 0, taskPage: 0, driverListBadge: 0, carListBadge: 0 });

  readonly setReceiptPageCount = this.setterOf('receiptPage');
  readonly setTaskPageCount = this.setterOf('taskPage');
  readonly setDriverListCount = this.setterOf('driverListBadge');
  readonly setCarListCount = this.setterOf('carListBadge');

  private setterOf(name: keyof Badges['counts']): (count?: number) => void {
    return action((count?: number) => {
      this.counts[name] = count ?? 0;
    });
  }
}

export const BadgeCounter = new Badges();
