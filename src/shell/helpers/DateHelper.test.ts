import { NOT_SET, setClock } from 'orvik-app-basic-module/dates';
import { DateHelper } from './DateHelper';

beforeAll(() => setClock('2024-08-10T12:00:00'));

test.each([
  ['2024-08-10 12:05:00', '刚刚'],
  ['2024-08-10 11:58:01', '刚刚'],
  ['2024-08-10 11:00:01', '59分钟前'],
  ['2024-08-09 12:01:00', '23小时前'],
  ['2024-07-12 12:00:00', '29天前'],
  ['2024-06-06 12:00:00', '2个月前'],
  [NOT_SET, ''],
])('%s was "%s"', (time, text) => {
  expect(DateHelper.formatTimeDifference(time)).toBe(text);
});

test.each([
  ['2024-08-11 14:05:30', '1 天 02 : 05 截止 ', 93_930],
  ['2024/08/10 11:59:00', '0 天 00 : 00 截止 ', -60],
  [NOT_SET, '0 天 00 : 00 截止 ', 0],
])('until %s there is "%s"', (end, text, seconds) => {
  const { timeArray, totalSeconds } = DateHelper.getAutoEndTimeArray(end);
  expect([timeArray.map(({ count, unit }) => count + unit).join(''), totalSeconds]).toEqual([text, seconds]);
});

test('a position in a video shows hours only when it has some', () => {
  const positions = [0, 5.9, 65, 3725, 90_000].map(DateHelper.formatSecondsToMinutesAndSeconds);
  expect(positions).toEqual(['0', '0:05', '1:05', '1:02:05', '1:00:00']);
});
