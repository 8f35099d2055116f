import { calendarOf } from './calendar';

test.each([
  [new Date(2026, 1, 17), 0, 28],
  [new Date(2026, 7, 31), 6, 31],
  [new Date(2028, 1, 1), 2, 29],
])('the month of %s has %i blanks and %i days', (month, blanks, length) => {
  expect(calendarOf(month, [])).toMatchObject({ blanks, days: { length } });
});

test('a day is marked once, and a time that cannot be read marks none', () => {
  const times = ['2026-08-05 00:00:01', '2026-08-05 23:59:59', '2026/08/31 08:00:00', '昨天'];
  const { days } = calendarOf(
    new Date(2026, 7, 1),
    times.map((creationTime) => ({ creationTime })),
  );
  expect(days.filter(({ isSign }) => isSign).map(({ dayNum }) => dayNum)).toEqual([5, 31]);
});
