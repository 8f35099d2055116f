import { computed, observable, runInAction } from 'mobx';
import { Failure } from 'orvik-app-basic-module';
import { BillReview } from '@/net/services';
import { settings } from '@/shell/settings/settings';

/** Whether the driver must declare whose ETC card pays the tolls of one order. Each page or form has its own. */
export class EtcDeclaration {
  @observable accessor isShowEct = false;

  @computed get isShowReceiptEct() {
    return this.isShowEct && !settings.isSkipDriverAcceptNode;
  }

  /** Where drivers do not accept their waybills, they declare it when they load. */
  @computed get isShowLoadEct() {
    return this.isShowEct && settings.isSkipDriverAcceptNode;
  }

  /** Until an answer has come, no declaration is asked for. Never fails. */
  async etcAuthConfirm(carrierOrderId?: string) {
    if (!carrierOrderId) return;
    const isNeeded = await BillReview.getEtcInvoiceService().etcAuthConfirm(carrierOrderId).catch(Failure.tell);
    runInAction(() => {
      this.isShowEct = isNeeded ?? this.isShowEct;
    });
  }
}
