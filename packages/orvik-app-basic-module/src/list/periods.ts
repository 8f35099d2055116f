import { addMonths, endOfMonth, formatDate, today } from '../dates';
import type { DateRange } from '../hostScenes';

/** Year and month, such as "2024-2". */
export const MONTH_FORMAT = 'YYYY-M';

const untilToday = (months: number): DateRange => ({
  startTime: formatDate(addMonths(today(), -months)),
  endTime: formatDate(today()),
});

/** The range of the month in which a day lies. */
export function monthOf(day: Date): DateRange {
  return { startTime: `${formatDate(day, MONTH_FORMAT)}-1`, endTime: formatDate(endOfMonth(day), 'YYYY-M-D') };
}

/** What a list begins with. Above it the driver then chooses other days, or with `thisMonth` another month. */
export const periods = {
  threeMonths: () => untilToday(3),
  oneMonth: () => untilToday(1),
  thisMonth: () => monthOf(today()),
};

export type Period = keyof typeof periods;
