import { observable, reaction, runInAction } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { useEffect } from 'react';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail } from '@/model/api';
import { BillReview } from '@/net/services';
import { isByVessel } from '@/stores/certification/certification';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';
import type { NodePhotos } from './NodePhotos';

/** What is loaded or unloaded. Where the operator leaves that to the weighbridge, the driver can't enter it. */
export class SheetQuantity {
  /** What the platform has: the weighbridge's figure, or that of an earlier record. */
  @observable accessor known = '';

  constructor(
    private readonly waybill: ConsignmentDetail,
    private readonly photos: NodePhotos,
  ) {}

  /** Follows the operator's setting also while the sheet is open. A vessel stands on no weighbridge. */
  get isWeighed() {
    return TaskProcessStore.isOpenAutoFill && !isByVessel(this.waybill);
  }

  /** What the sheet shows and sends. */
  shown(typed = this.known) {
    return this.isWeighed ? this.known : typed;
  }

  /** Fills in the weighbridge's figure and photos. False if they are needed and can't be had; the driver knows why. */
  async weigh({ billCode, status }: ConsignmentDetail) {
    if (!this.isWeighed || this.known) return true;
    try {
      const record = await BillReview.getConsignmentService().getPoundRoomAutoRecordInfo({ billCode, status });
      if (record?.carno && record.netwetght) {
        this.photos.borrow(record.paperimage);
        this.photos.handIn(record.paperimage);
        runInAction(() => (this.known = String(record.netwetght)));
        return true;
      }
      Toast.fail(t('appDriverHint:toast.noBangDanData' /* 暂无榜单数据 */));
    } catch (reason) {
      Failure.tell(reason);
    }
    // The weighbridge may be broken, and the operator may have switched its figures off.
    TaskProcessStore.getPoundRoomSet();
    return false;
  }
}

/**
 * Asks the weighbridge when the sheet opens, and again when the operator's setting comes or changes. Otherwise the
 * quantity's row would be locked and empty.
 */
export const useWeighing = (form: { quantity: SheetQuantity; weigh(): unknown }) =>
  useEffect(
    () =>
      reaction(
        () => form.quantity.isWeighed,
        () => form.weigh(),
        { fireImmediately: true },
      ),
    [form],
  );
