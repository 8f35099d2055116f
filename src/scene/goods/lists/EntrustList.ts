import { ApiTokenService } from 'orvik-app-basic-module';
import { type PageAsked, PagedQuery, PageSize } from 'orvik-app-basic-module/list';
import type { ConsignmentDetail } from '../../../model/api';
import { Actions } from '../../../shell/base/Actions';
import type { Search } from '../../../shell/base/DriverList';
import { keepFresh, watchForReload } from '../../../shell/base/reloads';
import type { Place } from '../../../shell/base/seen';
import { AuthStateStore } from '../../../stores/certification/certification';
import { askAhead, EntrustStore } from '../../../stores/waybill/EntrustStore';

/** The waybills that wait for the driver's answer, and what their cards do. */
export class EntrustList {
  readonly query = new PagedQuery<ConsignmentDetail, Search>({
    request: (page) => this.request(page),
    pageSize: PageSize.short,
  });

  constructor(private readonly place: Pick<Place, 'isSeen'>) {}

  /** Its count stands on a badge, which is also seen beside another list. */
  watch(badge: Pick<Place, 'isSeen'>) {
    return [
      ...keepFresh(badge, ['foreground', 'PerformTasks'], this.query),
      watchForReload(this.place, ['ReceiptPageTab'], this.query.refresh),
    ];
  }

  /** Past the memory of the first page. */
  readonly onRefresh = () => {
    EntrustStore.forget();
    this.query.refresh();
  };

  readonly search = (key: string) => this.query.setFilter({ key });

  /** It is accepted on its page, where the contract is ticked. */
  skipDetail({ billCode, isPrePay, carrierAssignMode: assignMode }: ConsignmentDetail) {
    if (!billCode) return;
    Actions.push('SourceOfGoodsPage', { billCode, findGoods: false, isPrePay, assignMode, onUpdate: this.onRefresh });
  }

  clickReject({ id }: ConsignmentDetail) {
    if (AuthStateStore.isReject()) Actions.push('RefuseReasonPage', { ConsignmentId: id, update: this.onRefresh });
  }

  transfer({ id }: ConsignmentDetail) {
    Actions.push('MyDriver', { consignmentId: id, refreshList: this.onRefresh });
  }

  private async request(page: PageAsked<Search>) {
    // Lists are asked for one after the other, so the one that the driver looks at is let in first.
    if (!this.place.isSeen) await new Promise((resolve) => setTimeout(resolve, 0));
    return ApiTokenService.getToken() ? EntrustStore.waitAccept(page) : { items: [] };
  }
}

export const askForFirstOffers = () => askAhead(EntrustStore.waitAccept, { filter: {}, startTime: '', endTime: '' });
