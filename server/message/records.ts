import type { MessageListItem } from '../../src/model/api';
import { driverId } from '../account/records';
import { hoursFromNow } from '../dates';

export interface Message extends MessageListItem {
  driverId: string;
}

export const message = (number: number, driverPhone: string, own: Partial<Message> = {}): Message => ({
  id: `message-${number}`,
  driverId: driverId(driverPhone),
  title: '新运单',
  content: '您有一张新的运单，请及时接单。',
  isRead: false,
  creationTime: hoursFromNow(-5 * number),
  topUp: false,
  fromBillType: 'consignment',
  status: 'waitAccept',
  billCode: 'YD88000001',
  orderId: 'waybill-1',
  contentParams: JSON.stringify({ CarrierName: '山东鲁运物流有限公司' }),
  ...own,
});

export const seedMessages = (): Message[] => [
  message(1, '13800000001'),
  message(2, '13800000001', {
    title: '运费到账',
    content: '运单YD88000002的运费2574.80元已到账。',
    isRead: true,
    fromBillType: 'settleAccount',
    status: 'acceptance',
    billCode: 'YD88000002',
    orderId: 'waybill-2',
  }),
  message(3, '13800000004', { billCode: 'YD88000005', orderId: 'waybill-5' }),
];
