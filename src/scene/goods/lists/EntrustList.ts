import type { PageAsked } from 'orvik-app-basic-module/list';
import type { ConsignmentDetail } from '@/model/api';
import { openRefusal, openTransfer } from '@/scene/goods/otherAnswers';
import { Actions } from '@/shell/base/Actions';
import { DriverList } from '@/shell/base/DriverList';
import { watchForReload } from '@/shell/base/reloads';
import type { Place } from '@/shell/base/seen';
import { session } from '@/shell/base/session';
import { askAhead, EntrustStore } from '@/stores/waybill/EntrustStore';

/** The waybills that wait for the driver's answer, and what their cards do. */
export class EntrustList extends DriverList<ConsignmentDetail> {
  constructor(private readonly place: Pick<Place, 'isSeen'>) {
    super({ request: (asked) => this.request(asked), events: ['newMessage', 'PerformTasks'] });
  }

  /** Its count stands on a badge, which is also seen beside another list. */
  override watch(badge: Pick<Place, 'isSeen'>) {
    return [...super.watch(badge), watchForReload(this.place, ['ReceiptPageTab'], this.refresh)];
  }

  /** Asks the platform, past the memory of the first page. */
  readonly onRefresh = () => {
    EntrustStore.forget();
    this.refresh();
  };

  /** It is accepted on its page, where the contract is ticked. */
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

  private async request(asked: PageAsked) {
    // Lists are asked for one after the other, so the one that the driver looks at is let in first.
    if (!this.place.isSeen) await session.pause(0);
    return EntrustStore.waitAccept(asked);
  }
}

export const askForFirstOffers = () => askAhead(EntrustStore.waitAccept, { filter: {}, startTime: '', endTime: '' });
