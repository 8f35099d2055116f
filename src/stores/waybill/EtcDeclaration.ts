import { action, computed, observable } from 'mobx';
import { Failure } from 'orvik-app-basic-module';
import { BillReview } from '@/net/services';
import { settings } from '@/shell/settings/settings';

/** Whether the driver must declare whose ETC card pays the tolls of one order. Each page or form has its own. */
export class EtcDeclaration {
  @observable accessor isShowEct = false;
  private asked = 0;

  @computed get isShowReceiptEct() {
    return this.isShowEct && !settings.isSkipDriverAcceptNode;
  }

  /** Where drivers do not accept their waybills, they declare it when they load. */
  @computed get isShowLoadEct() {
    return this.isShowEct && settings.isSkipDriverAcceptNode;
  }

  /** Until the answer, and without one, no declaration is asked for. Never fails. */
  async etcAuthConfirm(carrierOrderId?: string) {
    const question = ++this.asked;
    this.setShown(false);
    if (!carrierOrderId) return;
    const isNeeded = await BillReview.getEtcInvoiceService().etcAuthConfirm(carrierOrderId).catch(Failure.tell);
    if (question === this.asked) this.setShown(isNeeded === true);
  }

  @action private setShown(isShown: boolean) {
    this.isShowEct = isShown;
  }
}
