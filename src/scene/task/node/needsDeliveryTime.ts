import { Failure } from 'orvik-app-basic-module';
import type { ConsignmentDetail } from '@/model/api';
import { BillReview } from '@/net/services';

/** Whether the shipper wants to know when the truck has left the factory; nothing when he could not be asked. */
export const needsDeliveryTime = ({ id }: ConsignmentDetail) =>
  BillReview.getConsignmentService()
    .getShipperSettingByConsignmentId({ consignmentId: id, settingKey: 'DriverDeliveryTimeSet' })
    .then((setting) => setting?.value === '1')
    .catch(Failure.tell);
