import { NOT_SET } from 'orvik-app-basic-module/dates';
import { type DateBusinessType, dateIsValid, getLaterDate, validityOf } from './recognisedDates';

test.each([
  ['2024年5月1日', '2024-05-01', '2024-5-1'],
  ['2024年5月', '2024-05', '2024-5'],
  ['2024.05.01', '2024-05-01', '2024-05-01'],
  ['2024/5/1 08:00', '2024-05-01', '2024-5-1 08:00'],
  ['5-1-2024', '05-01-2024', '5-1-2024'],
  ['长期', '', '2099-12-31'],
  ['2024-13-01', '', ''],
  ['2023年2月29日', '', ''],
  ['检验有效期至 2024-05 京A', '', ''],
  [null, '', ''],
])('%s is the date "%s" and the validity "%s"', (text, date, validity) => {
  expect([dateIsValid(text), validityOf(text)]).toEqual([date, validity]);
});

test.each<[string, string | undefined, DateBusinessType, string | undefined]>([
  ['2025-03', '', '行驶证有效期至', '2025-03-31'],
  ['2025-03', NOT_SET, '行驶证年审期限结束', '2025-03-31'],
  ['2025-2', '', '行驶证年审期限开始', '2024-02-29'],
  ['2025-03-10', undefined, '行驶证年审期限开始', '2024-03-10'],
  ['2025-03-10', '2026-03-31 00:00:00', '行驶证有效期至', '2026-03-31'],
  ['2025-03-10', '2024-03-31 00:00:00', '行驶证有效期至', '2025-03-10'],
  ['', '2026-03-31 00:00:00', '行驶证有效期至', '2026-03-31 00:00:00'],
  ['2025-03-00', undefined, '行驶证有效期至', undefined],
])('"%s" recognised over "%s" for %s gives %s', (recognised, held, type, expected) => {
  expect(getLaterDate(recognised, held, type)).toBe(expected);
});
