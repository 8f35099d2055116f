import type { PagedRequest } from 'orvik-app-basic-module/list';
import type { ConsignmentDetail } from '@/model/api';
import { openRefusal, openTransfer } from '@/scene/goods/refuseOrTransfer';
import { Actions } from '@/shell/base/Actions';
import { LiveList } from '@/shell/base/LiveList';
import type { PagePlace } from '@/shell/base/PagePlace';
import { watchForReload } from '@/shell/base/reloads';
import { session } from '@/shell/base/session';
import { EntrustStore, prefetchFirstPage } from '@/stores/waybill/EntrustStore';

/** The waybills that wait for the driver's answer, and what their cards do. */
export class EntrustList extends LiveList<ConsignmentDetail> {
  constructor(private readonly place: Pick<PagePlace, 'isVisible'>) {
    super({ request: (asked) => this.request(asked), events: ['newMessage', 'PerformTasks'] });
  }

  /** `badge` is the page whose badge shows the number of waybills: it is seen also while another list is selected. */
  override watch(badge: Pick<PagePlace, 'isVisible'>) {
    return [...super.watch(badge), watchForReload(this.place, ['ReceiptPageTab'], this.refresh)];
  }

  /** Asks the platform, and not the cache of the first page. */
  readonly onRefresh = () => {
    EntrustStore.clearCache();
    this.refresh();
  };

  /** Opens the waybill's page. The driver accepts it there, where he ticks the contract. */
  skipDetail({ billCode, isPrePay, carrierAssignMode: assignMode }: ConsignmentDetail) {
    if (!billCode) return;
    Actions.push('SourceOfGoodsPage', { billCode, findGoods: false, isPrePay, assignMode, onUpdate: this.onRefresh });
  }

  clickReject({ id }: ConsignmentDetail) {
    openRefusal(id, this.onRefresh);
  }

  transfer(waybill: ConsignmentDetail) {
    openTransfer(waybill, this.onRefresh);
  }

  private async request(asked: PagedRequest) {
    // The requests of lists are sent one after the other, so the list that the driver looks at is let in first.
    if (!this.place.isVisible) await session.wait(0);
    return EntrustStore.waitAccept(asked);
  }
}

export const askForFirstOffers = () =>
  prefetchFirstPage(EntrustStore.waitAccept, { filter: {}, startTime: '', endTime: '' });
