import { endOfMonth, readDate } from 'orvik-app-basic-module/dates';
import type { IntegralRecordItem } from '@/model/api';

export interface CalendarDay {
  dayNum: number;
  isSign: boolean;
}

/** The days of a month, and how many columns lie before its first in a week that begins on Sunday. */
export function calendarOf(month: Date, signIns: readonly Pick<IntegralRecordItem, 'creationTime'>[]) {
  const signed = new Set(signIns.map(({ creationTime }) => readDate(creationTime)?.getDate()));
  const days = Array.from(
    { length: endOfMonth(month).getDate() },
    (_, index): CalendarDay => ({ dayNum: index + 1, isSign: signed.has(index + 1) }),
  );
  return { blanks: new Date(month.getFullYear(), month.getMonth(), 1).getDay(), days };
}
