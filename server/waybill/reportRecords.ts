import type { ExceptionReport } from '@/model/api';
import { hoursFromNow } from '../dates';

export interface StoredException extends ExceptionReport {
  consignmentId: string;
}

export const exceptionNames = {
  goods: '货物异常',
  truck: '车辆异常',
  loading: '装载异常',
  weather: '天气异常',
  traffic: '交通异常',
  other: '其他异常',
} as const;

export const exception = (consignmentId: string, own: ExceptionReport = {}): StoredException => ({
  consignmentId,
  exceptionTime: hoursFromNow(0),
  exceptionType_Text: exceptionNames.weather,
  exceptionContent: '大雾封路，在沂源服务区等候，预计晚到三小时。',
  attachs: 'pic-loading',
  ...own,
});

/** The newest first. */
export const seedExceptions = () => [
  exception('waybill-4', {
    exceptionTime: hoursFromNow(-6),
    replyTime: hoursFromNow(-5),
    exceptionReply: '已通知收货方，请注意安全。',
  }),
];
