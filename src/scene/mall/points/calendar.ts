import { daysInMonth, formatDate, partsOf } from 'orvik-app-basic-module/dates';
import type { IntegralRecordItem } from '@/model/api';

export interface CalendarDay {
  dayNum: number;
  isSign: boolean;
}

/** The days of a month, and how many columns lie before its first in a week that begins on Sunday. */
export function calendarOf(month: Date, signIns: readonly Pick<IntegralRecordItem, 'creationTime'>[]) {
  const [year, monthNumber] = partsOf(month);
  const signed = new Set(signIns.map(({ creationTime }) => Number(formatDate(creationTime, 'D'))));
  const days = Array.from(
    { length: daysInMonth(year, monthNumber) },
    (_, index): CalendarDay => ({ dayNum: index + 1, isSign: signed.has(index + 1) }),
  );
  return { blanks: new Date(year, monthNumber - 1, 1).getDay(), days };
}
