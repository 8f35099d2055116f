import dayjs from 'dayjs';
import type { CarAuthRecord, DriverAuthRecord } from '@/model/api';
import { daysFromNow } from '../dates';

/** The papers that the operator watches, by the fields that hold their last day. */
const watched = {
  driver: {
    idCardEndTime: '身份证',
    driverLicenseEndTime: '驾驶证',
    workQualificationeEndTime: '从业资格证',
    continuingEducationEndTime: '继续教育证明',
  },
  car: { drivinglicenseEndTime: '行驶证', transportationlicenseEndTime: '道路运输证', annualReviewEndTime: '年审' },
  shipOwner: { idCardEndTime: '身份证', qianFaEndDate: '船员证书' },
  ship: { certificateEnTime: '船检证书' },
};

const WARNING_MONTHS = 3;

/** The papers that have run out, or will within so many months. One with an unreadable date counts, too. */
export function endingWithin(months: number, kind: keyof typeof watched, record: object | null) {
  const limit = dayjs(daysFromNow(0)).add(months, 'month');
  const { driverExtOutput, carExtOutput }: Partial<DriverAuthRecord & CarAuthRecord> = record ?? {};
  const dates: Record<string, unknown> = { ...record, ...driverExtOutput, ...carExtOutput };
  return Object.entries(watched[kind]).flatMap(([field, name]) => {
    const end = dates[field];
    return end && !dayjs(String(end)).isAfter(limit, 'day') ? { field, name } : [];
  });
}

/** Whether papers that were approved may be handed in again. */
export const isRenewable = (kind: keyof typeof watched, record: object | null) =>
  endingWithin(WARNING_MONTHS, kind, record).length > 0;
