import { setClock } from '../dates';
import { Toast } from '../Toast';
import { type DateWheelOptions, dateWheels, longTermTime } from './dateWheels';

/** Opens the wheels, turns them to the labels one after the other, and confirms. */
function pick(options: DateWheelOptions, ...labels: string[]) {
  const onPick = jest.fn();
  const wheels = dateWheels({ rowType: 'comTime', ...options }, onPick);
  if (!wheels?.settle) throw new Error('No wheels.');
  let { positions } = wheels;
  for (const label of labels) {
    const columns = wheels.columnsAt(positions);
    const turned = columns.findIndex(({ items }) => items.includes(label));
    if (turned < 0) throw new Error(`No wheel offers ${label}.`);
    const row = columns[turned]?.items.indexOf(label) ?? 0;
    positions = wheels.settle(positions.with(turned, row), turned);
  }
  wheels.onConfirm(positions);
  const [years = [], , days = []] = wheels.columnsAt(positions).map(({ items }) => items);
  return {
    value: onPick.mock.lastCall[0],
    message: Toast.message?.text,
    years: `${years[0]}-${years.at(-1)}`,
    days: days.length,
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  setClock('2024-03-05 14:20:09');
  Toast.hideMessages();
});

test.each<[DateWheelOptions, string[], unknown]>([
  [{}, [], [2024, 3, 5]],
  [{ select: '0001-01-01 00:00:00', timeType: 's' }, [], [2024, 3, 5, 14, 20, 9]],
  [{ select: '2021-07-09', timeType: 'mi' }, [], [2021, 7, 9, 0, 0]],
  [{ select: '2021/07/09' }, [], [2021, 7, 9]],
  [{ select: ['2021', '07', '09'], timeType: 'm' }, ['12月'], [2021, 12]],
  [{ select: '2124-03-05' }, [], [2124, 3, 5]],
  [{ select: '2024-01-31' }, ['4月'], [2024, 4, 30]],
  [{ select: '2024-02-29' }, ['2023年'], [2023, 2, 28]],
  [{ select: '1998-01-01' }, [], [1998, 1, 1]],
  [{ select: '1995-06-01' }, ['2日'], [1995, 6, 2]],
  [{ format: 'YY-MM-DD HH:mm' }, [], '2024-03-05 HH:mm'],
  [{ format: 'YY-MM-DD HH:mm:SS', timeType: 's' }, ['0时'], '2024-03-05 00:20:09'],
  [{ rowType: 'date', select: '2001-01-01' }, ['6日'], '2024年-3月-6日'],
])('%j turned to %j gives %j without a message', (options, labels, value) => {
  expect(pick(options, ...labels)).toMatchObject({ value, message: undefined });
});

const tooEarly = '选择时间不能小于当前时间！';

test.each<[DateWheelOptions, string[], number[], string]>([
  [{ select: '2025-01-15', startTime: [2024, 2, 10] }, ['2024年'], [2024, 2, 15], tooEarly],
  [{ select: '2025-01-31', startTime: [2024, 2, 10] }, ['2024年'], [2024, 2, 29], tooEarly],
  [{ select: '2025-01-09', startTime: [2024, 2, 10] }, ['2024年'], [2024, 2, 10], tooEarly],
  [{ timeType: 'mi', startTime: [2024, 3, 5, 8, 30] }, ['0时'], [2024, 3, 5, 8, 30], tooEarly],
  [{ select: '1995-06-01', startTime: [1998, 2, 23] }, [], [1998, 6, 1], tooEarly],
  [{ endTime: [2024, 4, 20], endTimeTips: '签收时间' }, ['5月'], [2024, 4, 5], '选择时间不能大于签收时间！'],
  [{ select: '2030-01-01', endTime: [2024, 2, 31] }, [], [2024, 1, 1], '选择时间不能大于当前时间！'],
])('%j turned to %j is held at %j', (options, labels, value, message) => {
  expect(pick(options, ...labels)).toMatchObject({ value, message });
});

test.each<[DateWheelOptions, string]>([
  [{}, '1998年-2098年'],
  [{ select: '2099-12-31' }, '1998年-2099年'],
  [{ startTime: [2020], endTime: [2026], length: null }, '2020年-2026年'],
  [{ startTime: null }, '1980年-2030年'],
  [{ startTime: [], endTime: [2030], length: 10 }, '2020年-2030年'],
  [{ rowType: 'date' }, '1824年-2024年'],
  [{ rowType: 'date', futureTime: 50 }, '2024年-2074年'],
])('%j offers the years %s', (options, years) => {
  expect(pick(options).years).toBe(years);
});

test('the day wheel holds the days of the shown month only', () => {
  const february = (year: number) => pick({ select: [year, 1, 1] }, '2月').days;
  expect([2000, 2023, 2024, 2100].map(february)).toEqual([29, 28, 29, 28]);
});

test('a long term is a day of the calendar also when it is chosen on a leap day', () => {
  setClock('2000-02-29');
  expect(longTermTime({ rowType: 'comTime' })).toEqual([2100, 2, 28]);
});
