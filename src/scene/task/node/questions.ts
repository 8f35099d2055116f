/** What several sheets ask when they open. None of it fails: the driver is told, and a default holds. */
import { Failure, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail } from '@/model/api';
import { BillReview } from '@/net/services';
import { session } from '@/shell/base/session';
import { TaskProcessStore } from '@/stores/waybill/TaskProcessStore';
import type { NodePhotos } from './NodePhotos';

/** Whether the shipper wants to know when the truck has left the factory; nothing when he could not be asked. */
export const needsDeliveryTime = ({ id }: ConsignmentDetail) =>
  BillReview.getConsignmentService()
    .getShipperSettingByConsignmentId({ consignmentId: id, settingKey: 'DriverDeliveryTimeSet' })
    .then((setting) => setting?.value === '1')
    .catch(Failure.tell);

/** The quantity that the weighbridge has recorded for the waybill's present node. Its photos go to the driver's. */
export async function weighedQuantity({ billCode, status }: ConsignmentDetail, photos: NodePhotos) {
  try {
    const request = BillReview.getConsignmentService().getPoundRoomAutoRecordInfo({ billCode, status });
    const record = await session.during(request);
    if (record?.carno && record.netwetght) {
      photos.borrow(record.paperimage);
      photos.handIn(record.paperimage);
      return String(record.netwetght);
    }
    Toast.fail(t('appDriverHint:toast.noBangDanData' /* 暂无榜单数据 */));
  } catch (reason) {
    Failure.tell(reason);
  }
  // It may be broken, and the operator have switched its figures off.
  TaskProcessStore.getPoundRoomSet();
  return undefined;
}
