import dayjs from 'dayjs';

/** Seed data lie around the present, so that lists with a date filter show them. */
export const daysFromNow = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');

export const hoursFromNow = (hours: number) => dayjs().add(hours, 'hour').format('YYYY-MM-DD HH:mm:ss');
