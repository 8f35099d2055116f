import { action, computed, observable } from 'mobx';
import { BillReview } from '../../net/services';
import { session } from '../../shell/base/session';
import { ServerSettingStore } from '../../shell/settings/ServerSettingStore';

/** Whether the driver must declare whose ETC card pays the tolls of the order that was asked about last. */
export class EtcDeclaration {
  @observable accessor isShowEct = false;
  private asked = 0;

  @computed get isShowReceiptEct() {
    return this.isShowEct && !ServerSettingStore.storeObj.DriverAcceptNode;
  }

  /** Where drivers do not accept their waybills, they declare it when they load. */
  @computed get isShowLoadEct() {
    return this.isShowEct && ServerSettingStore.storeObj.DriverAcceptNode;
  }

  /** Without an id it only forgets the last answer: for a page that begins to load another record. Never fails. */
  async etcAuthConfirm(carrierOrderId?: string) {
    const question = ++this.asked;
    this.setShown(false);
    if (!carrierOrderId) return;
    const isNeeded = await BillReview.getEtcInvoiceService()
      .etcAuthConfirm(carrierOrderId)
      .catch(() => false);
    if (question === this.asked) this.setShown(isNeeded === true);
  }

  @action private setShown(isShown: boolean) {
    this.isShowEct = isShown;
  }
}

export const EtcStore = new EtcDeclaration();

session.register({ reset: () => void EtcStore.etcAuthConfirm() });
