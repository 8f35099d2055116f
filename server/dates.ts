const HOUR = 3_600_000;
/** The platform's times are Beijing's, wherever it runs. */
const AHEAD_OF_UTC = 8 * HOUR;

/** Seed data lie around the present, so that lists with a date filter show them. */
export const daysFromNow = (days: number) => hoursFromNow(24 * days).slice(0, 10);

export const hoursFromNow = (hours: number) =>
  new Date(Date.now() + AHEAD_OF_UTC + hours * HOUR).toISOString().slice(0, 19).replace('T', ' ');

/** Whether a time lies on one of the days from the first to the last. An empty text sets no limit. */
export const isInDays = (time: string, first: string, last: string) =>
  time.slice(0, 10) >= first.slice(0, 10) && (!last || time.slice(0, 10) <= last.slice(0, 10));
