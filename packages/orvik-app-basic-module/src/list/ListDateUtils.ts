import { addMonths, endOfMonth, formatDate, today } from '../dates';
import type { DateRange } from '../hostScenes';

/** The date filter above a list: none, a range of days, or a month. */
export const TimeViewType = { 空视图: 'none', 按天视图: 'days', 按月视图: 'month' } as const;

export type TimeViewType = (typeof TimeViewType)[keyof typeof TimeViewType];

/** The range that a list starts with: three months, or that of published goods. */
export const DateType = { 三个月: 'threeMonths', 货源: 'goods' } as const;

export type DateType = (typeof DateType)[keyof typeof DateType];

/** Year and month, such as "2024-2". */
export const MONTH_FORMAT = 'YYYY-M';

const monthsBack: Record<DateType, number> = { threeMonths: 3, goods: 1 };

export const ListDateUtils = {
  /** Every range ends today. */
  getDetaultDate: (dateType: DateType = DateType.三个月): DateRange => ({
    startTime: formatDate(addMonths(today(), -monthsBack[dateType])),
    endTime: formatDate(today()),
  }),
};

/** The range of the month in which a day lies. */
export function monthOf(day: Date): DateRange {
  const month = formatDate(day, MONTH_FORMAT);
  return { startTime: `${month}-1`, endTime: `${month}-${endOfMonth(day).getDate()}` };
}

export interface DateFilter {
  timeViewType?: TimeViewType;
  /** Gives the first range of days, unless there is an `inputDate`. Later changes of either are not followed. */
  dateType?: DateType;
  inputDate?: DateRange;
}

/** What a list asks for first, and what its head names. */
export const firstDatesOf = ({ timeViewType, dateType, inputDate }: DateFilter): DateRange =>
  inputDate ?? (timeViewType === TimeViewType.按月视图 ? monthOf(today()) : ListDateUtils.getDetaultDate(dateType));
