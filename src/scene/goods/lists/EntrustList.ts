import { ApiTokenService } from 'orvik-app-basic-module';
import { PagedQuery } from 'orvik-app-basic-module/list';
import type { ConsignmentDetail } from '../../../model/api';
import { Actions } from '../../../shell/base/Actions';
import { keepFresh } from '../../../shell/base/reloads';
import type { Place } from '../../../shell/base/seen';
import { AuthStateStore } from '../../../stores/certification/certification';
import { EntrustStore, type Search } from '../../../stores/waybill/EntrustStore';
import { CommonUtils } from '../../../utils/CommonUtils';

/** The waybills that wait for the driver's answer, and what their cards do. */
export class EntrustList {
  readonly query = new PagedQuery<ConsignmentDetail, Search>({
    request: async (page) => (ApiTokenService.getToken() ? EntrustStore.waitAccept(page) : { items: [] }),
    pageSize: CommonUtils.PAGE_SIZE_TEN,
  });

  watch(place: Pick<Place, 'isSeen'>) {
    return keepFresh(place, ['ReceiptPageTab', 'foreground', 'PerformTasks'], this.query);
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
}
