import { DateFormat, formatDate, isNotSet, readDate } from 'orvik-app-basic-module/dates';
import { t } from '@/i18n/I18nManager';
import type { ConsignmentDetail, GoodsRecord, Num } from '@/model/api';
import { isEmpty } from '@/utils/values';

export type Maybe<Value> = Value | null | undefined;

/** The empty text for a missing amount, so that no unit stands alone. */
export const withUnit = (amount: Maybe<Num>, unit: Maybe<string>) => (isEmpty(amount) ? '' : `${amount}${unit ?? ''}`);

/** When the goods are to be carried or, if that is not known, when they were published. */
export function getTime(record: GoodsRecord) {
  const times = [record.deliveryTime, record.receivingTime, record.orderDate];
  const [from, to, published] = times.map((time) => formatDate(time));
  return from && to ? `${from} ~ ${to}` : withUnit(published, ` ${t('components.car_592' /* 发布 */)}`);
}

/** Cuts off who wrote a remark, as in "【调度】：". Another heading, such as "【严禁】：", belongs to the remark and stays. */
export const getComment = (text: Maybe<string>) =>
  text?.replace(/[[【](调度员?|货主|承运商|平台)[\]】][:：]\s*/g, '') ?? '';

export function getWeightUnit(record: Maybe<Pick<GoodsRecord, 'unitType' | 'unitName'>>) {
  if (!record?.unitType) return '';
  if (record.unitType === 'ton' || record.unitType === 'cube') return t('components.car_437' /* 吨 */);
  return record.unitType === 'square' ? t('components.car_439' /* 方 */) : (record.unitName ?? '');
}

/**
 * Before the trip the days that it may take, on the road its deadline, and afterwards whether the driver has kept that.
 */
export function getTransitDayTips(record: Maybe<Partial<ConsignmentDetail>>, isPlan: boolean) {
  const { transitDay, receivingTime, arrivedTime, status } = record ?? {};
  if (isPlan || status === 'goingLoad' || status === 'loadable')
    return transitDay ? transitDay + t('components.car_470' /* 天 */) : '';
  if (status === 'onRoad') return isNotSet(receivingTime) ? '' : receivingTime + t('components.car_479' /* 截止 */);
  const [deadline, arrival] = [readDate(receivingTime), readDate(arrivedTime)];
  if (!deadline || !arrival || !transitDay) return '';
  return t(arrival > deadline ? 'components.car_493_1' /* 超时 */ : 'components.car_493_2' /* 准时 */);
}

/** Once the shipper has confirmed the receipt, the cards show how far the payment has got. */
export const isAtPayment = (record: GoodsRecord) => record.receiptStatus === 'shipperConfirm';

export const statusTextOf = (record: GoodsRecord) => (isAtPayment(record) ? record.payStatus_Text : record.status_Text);

/** The time of the text that `statusTextOf` gives. A payment without a time shows when the goods were signed for. */
export function statusTimeOf(waybill: Pick<ConsignmentDetail, 'receiptStatus' | 'lastPayTime_Text' | 'statusTime'>) {
  const [paid, since] = [waybill.lastPayTime_Text, waybill.statusTime].map((time) =>
    formatDate(time, DateFormat.minute),
  );
  if (!isAtPayment(waybill)) return since;
  return paid || (since && t('labels.signedAt' /* {{time}} 签收 */, { time: since }));
}
