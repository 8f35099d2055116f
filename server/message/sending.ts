/** The messages that the platform leaves for a driver when something has happened. */
import type { ConsignmentDetail } from '@/model/api';
import { hoursFromNow } from '../dates';
import { found } from '../refusal';
import type { PlatformState } from '../state';
import { type Message, message } from './records';

type Wording = Pick<Message, 'title' | 'content'>;

/** Puts a business message into a driver's box, and tells his clients. Unless said otherwise it is about no bill. */
export function sendMessage(state: PlatformState, phone: string, own: Wording & Partial<Message>) {
  const { user } = found(state.driverWithPhone(phone));
  const usual = { creationTime: hoursFromNow(0), fromBillType: 'none', billCode: '', orderId: '' } as const;
  state.messages.unshift(message(state.messages.length + 100, phone, { ...usual, driverId: user.personID, ...own }));
  state.hub.push(phone, { method: 'Auth.NewWebMessage' });
}

/** A message to the waybill's driver that leads him to it. The news follows the waybill's code. */
export function tellOfWaybill(state: PlatformState, waybill: ConsignmentDetail, title: string, news: string) {
  const { id: orderId, billCode, driverId } = waybill;
  const driver = state.driverWithId(driverId);
  const content = `运单${billCode}${news}`;
  if (driver) sendMessage(state, driver.phone, { title, content, fromBillType: 'consignment', orderId, billCode });
}
