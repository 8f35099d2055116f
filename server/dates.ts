import dayjs from 'dayjs';

/** Seed data lie around the present, so that lists with a date filter show them. */
export const daysFromNow = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');

export const hoursFromNow = (hours: number) => dayjs().add(hours, 'hour').format('YYYY-MM-DD HH:mm:ss');

/** Whether a time lies on one of the days from the first to the last; an empty bound is none. */
export const isInDays = (time: string, first: string, last: string) =>
  time.slice(0, 10) >= first.slice(0, 10) && (!last || time.slice(0, 10) <= last.slice(0, 10));
