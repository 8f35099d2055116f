import { dateOf } from 'orvik-app-basic-module/dates';
import { calendarOf } from './calendar';

test.each([
  [[2026, 2, 17], 0, 28],
  [[2026, 8, 31], 6, 31],
  [[2028, 2, 1], 2, 29],
])('the month of %j has %i blanks and %i days', (month, blanks, length) => {
  expect(calendarOf(dateOf(month), [])).toMatchObject({ blanks, days: { length } });
});

test('a day is marked once, and a time that cannot be read marks none', () => {
  const times = ['2026-08-05 00:00:01', '2026-08-05 23:59:59', '2026/08/31 08:00:00', '昨天'];
  const { days } = calendarOf(
    dateOf([2026, 8, 1]),
    times.map((creationTime) => ({ creationTime })),
  );
  expect(days.filter(({ isSign }) => isSign).map(({ dayNum }) => dayNum)).toEqual([5, 31]);
});
