import {
  addDays,
  addMonths,
  addYears,
  DateFormat,
  type DateInput,
  dateOf,
  formatDate,
  isLongTerm,
  isNotSet,
  NOT_SET,
  readDate,
  readEndDate,
  setClock,
  today,
} from 'orvik-app-basic-module/dates';

test.each<[DateInput, string]>([
  ['2024-03-05 09:07:02', '2024-03-05 09:07:02'],
  ['2024-03-05T09:07:02.1234567', '2024-03-05 09:07:02'],
  ['2024/3/5 9:07', '2024-03-05 09:07:00'],
  ['2024.03.05', '2024-03-05 00:00:00'],
  [' 2024年3月5日 ', '2024-03-05 00:00:00'],
  ['2024年-3月-5日', '2024-03-05 00:00:00'],
  ['2024年3月', '2024-03-01 00:00:00'],
  ['20240305', '2024-03-05 00:00:00'],
  ['03-05-2024', '2024-03-05 00:00:00'],
  ['2024-02-29', '2024-02-29 00:00:00'],
  ['长期', '2099-12-31 00:00:00'],
  [['2024', '03', '05'], '2024-03-05 00:00:00'],
  [[2024, 3, 5, 0, 0, 59], '2024-03-05 00:00:59'],
  [Date.UTC(2024, 2, 5, 1), '2024-03-05 09:00:00'],
])('%j is read as %s', (input, expected) => {
  expect(formatDate(input, DateFormat.second)).toBe(expected);
});

test.each<[DateInput]>([
  ['2023-02-29'],
  ['2100-02-29'],
  ['2024-04-31'],
  ['2024-13-01'],
  ['2025-03-00'],
  ['2024-03-05 24:00:00'],
  ['24-03-05'],
  ['检验有效期至'],
  [['']],
  [[]],
  [Number.NaN],
])('%j is no date', (input) => {
  expect(readDate(input)).toBeUndefined();
});

test.each([
  ['2024-03-05 08:00:00', '2024-03-05T00:00:00.000Z'],
  ['2024-03-05', '2024-03-04T16:00:00.000Z'],
  ['2024-03-05T08:00:00Z', '2024-03-05T08:00:00.000Z'],
])('%s is a time in Beijing unless it names its zone', (text, moment) => {
  expect(readDate(text)?.toISOString()).toBe(moment);
});

test.each<[DateInput, boolean, boolean]>([
  [NOT_SET, true, false],
  ['0001-01-01T00:00:00', true, false],
  ['0001-01-01T00:00:00Z', true, false],
  ['', true, false],
  [null, true, false],
  ['2098-12-31', false, false],
  ['2099-01-01 00:00:00', false, true],
  ['2126/03/05', false, true],
  ['永久', false, true],
])('%j is not set: %s, is a long term: %s', (input, notSet, longTerm) => {
  expect([isNotSet(input), isLongTerm(input), formatDate(input) === '']).toEqual([notSet, longTerm, notSet]);
});

test('a month without a day ends on its last day', () => {
  expect(['2024-02', '2025年3月', '2025-03-01'].map((text) => formatDate(readEndDate(text)))).toEqual([
    '2024-02-29',
    '2025-03-31',
    '2025-03-01',
  ]);
});

test.each([
  [addMonths, [2024, 1, 31], 1, '2024-2-29'],
  [addMonths, [2024, 5, 31], -3, '2024-2-29'],
  [addMonths, [2024, 1, 31], -2, '2023-11-30'],
  [addYears, [2024, 2, 29], -1, '2023-2-28'],
  [addDays, [2024, 12, 31], 1, '2025-1-1'],
])('%p moves %j by %d to %s', (move, parts, amount, expected) => {
  expect(formatDate(move(dateOf(parts), amount), 'YYYY-M-D')).toBe(expected);
});

test('the clock can be stopped and runs again', () => {
  setClock('2023-11-30 23:59:59');
  expect(formatDate(today(), DateFormat.second)).toBe('2023-11-30 00:00:00');
  setClock();
  expect(Date.now() - today().getTime()).toBeLessThan(24 * 3_600_000);
});
