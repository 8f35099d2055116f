import { NOT_SET, setClock } from 'orvik-app-basic-module/dates';
import { getCarCertificateStatus, getCarInfo, getCertificateStatus, getOverdueTips } from './certificateExpiry';

beforeEach(() => setClock('2024-01-15 14:30:00'));

test.each([
  ['2024-01-14 23:59:59', 'Expired'],
  ['2024-01-15 00:00:00', 'Expired'],
  ['2024/01/16', 'ExpiringSoon'],
  ['2024-01', 'ExpiringSoon'],
  ['2023-12', 'Expired'],
  ['2099-12-31', 'None'],
  ['长期', 'None'],
  [NOT_SET, 'None'],
  [null, 'None'],
  ['2024-13-45', 'Expired'],
])('a paper that ends %s is %s', (end, status) => {
  expect(getCertificateStatus(end)).toBe(status);
});

test.each([
  ['2024-01-15', '2024-04-15', '2024-04-16'],
  ['2024-03-31', '2024-07-01', '2024-07-02'],
  ['2024-05-31', '2024-08-31', '2024-09-01'],
  ['2023-11-30', '2024-03-02', '2024-03-03'],
])('on %s the warning reaches to %s and not to %s', (today, lastWarned, firstSafe) => {
  setClock(today);
  expect([lastWarned, firstSafe].map(getCertificateStatus)).toEqual(['ExpiringSoon', 'None']);
});

test('of several papers the worst counts, and only for a party that is checked', () => {
  const ends = ['2024-02-01', '', '2023-06-30'];
  expect([getOverdueTips(true, ends), getOverdueTips(false, ends)]).toEqual(['Expired', 'None']);
});

test('of several vehicles the refused one and the worst warning are shown', () => {
  const sound = {
    auditState: 'audited',
    transportationlicenseEndTime: NOT_SET,
    drivinglicenseEndTime: '2030-01-01',
  } as const;
  const refused = { auditState: 'auditReject', drivinglicenseEndTime: '2024-02-01' } as const;
  const expired = { auditState: 'audited', drivinglicenseEndTime: '2023-06-30' } as const;
  expect(getCarInfo([sound, refused])).toEqual({ auditState: 'auditReject', overdueTips: 'ExpiringSoon' });
  expect(getCarInfo([refused, expired]).overdueTips).toBe('Expired');
  expect(getCarInfo([])).toEqual({ auditState: 'none', overdueTips: 'None' });
  expect([sound, refused].map((car) => getCarCertificateStatus(car)?.tips)).toEqual([undefined, '证件即将过期']);
});
