/** What a shipper does with a driver's records. Each says whether the waybill was at the stage for it. */
import type { ConsignmentDetail } from '@/model/api';
import { roleId } from '../account/records';
import { tellOfWaybill } from '../message/sending';
import type { PlatformState } from '../state';
import { transportOf, viaPoints } from './transports';

type Review = (state: PlatformState, waybill: ConsignmentDetail) => boolean;

export const refuseLoading: Review = (state, waybill) => {
  if (waybill.status !== 'onRoad') return false;
  waybill.loadAditStatus = 'noPass';
  const driver = state.driverWithId(waybill.driverId);
  if (driver) state.hub.push(driver.phone, { method: 'Bill.LoadAduitBack', data: null });
  tellOfWaybill(state, waybill, '装货被退回', '的装货信息未通过审核，请重新提交。');
  return true;
};

export const refuseReceipt: Review = (state, waybill) => {
  if (waybill.status !== 'acceptance') return false;
  Object.assign(waybill, { allowReAcceptance: true, receiptStatus: 'carrierRefused' });
  waybill.statusContent = '回单被退回，请重新签收';
  Object.assign(transportOf(state, waybill), { refusedReason: '磅单不清晰', carrierRemark: '，请重新拍摄卸货磅单' });
  tellOfWaybill(state, waybill, '回单被退回', '的回单被退回，请重新签收。');
  return true;
};

const addViaPoints: Review = (_state, waybill) => {
  const isOpen = ['waitAccept', 'goingLoad', 'loadable', 'onRoad'].includes(waybill.status ?? '');
  if (!isOpen || waybill.orderPattern === 'via') return false;
  Object.assign(waybill, viaPoints(waybill.id));
  return true;
};

const reviews = { refuseLoading, refuseReceipt, addViaPoints };

/** For the page for developers: does this to the driver's first waybill that allows it, and returns its code. */
export function review(state: PlatformState, phone: string, kind: keyof typeof reviews) {
  const driver = state.driverWithPhone(phone);
  const own = state.waybills.filter(({ driverId }) => driver && driverId === roleId(driver));
  return own.find((waybill) => reviews[kind](state, waybill))?.billCode;
}
