import { addMonths, endOfMonth, formatDate, today } from '../dates';
import type { DateRange } from '../hostScenes';

/** The date filter above a list: none, a range of days, or a month. */
export const TimeViewType = { 空视图: 'none', 按天视图: 'days', 按月视图: 'month' } as const;

export type TimeViewType = (typeof TimeViewType)[keyof typeof TimeViewType];

/** The range that a list starts with: three months, or that of published goods. */
export const DateType = { 三个月: 'threeMonths', 货源: 'goods' } as const;

export type DateType = (typeof DateType)[keyof typeof DateType];

export const YearMonthDayType = { Year: 'year', Month: 'month', Day: 'day' } as const;

export interface ListDates extends DateRange {
  /** Year and month, such as "2024-2". */
  monthDate?: string;
}

export const MONTH_FORMAT = 'YYYY-M';

const monthsBack: Record<DateType, number> = { threeMonths: 3, goods: 1 };

export const ListDateUtils = {
  /** Every range ends today. */
  getDetaultDate: (dateType: DateType = DateType.三个月): Required<ListDates> => ({
    startTime: formatDate(addMonths(today(), -monthsBack[dateType])),
    endTime: formatDate(today()),
    monthDate: formatDate(today(), MONTH_FORMAT),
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
  inputDate?: ListDates;
}

/** What a list asks for first, and what its head names. */
export const firstDatesOf = ({ timeViewType, dateType, inputDate }: DateFilter): ListDates =>
  inputDate ?? (timeViewType === TimeViewType.按月视图 ? monthOf(today()) : ListDateUtils.getDetaultDate(dateType));
