import { setClock } from 'orvik-app-basic-module/dates';
import { LoginStore } from '@/stores/account/LoginStore';
import { CertificateReminderTime } from './CertificateReminderTime';

test.each([
  ['2026-03-05 23:59', '13800000001', false],
  ['2026-03-06 00:01', '13800000001', true],
  ['2026-04-05 10:00', '13800000001', true],
  ['2026-03-05 10:00', '13800000002', true],
])('a reminder that one driver closed on 5 March is due at %s for %s: %s', async (time, mobile, isDue) => {
  setClock('2026-03-05 09:00');
  LoginStore.mobile = '13800000001';
  await CertificateReminderTime.saveCertificatesReturnLocalTime();
  setClock(time);
  LoginStore.mobile = mobile;
  expect(await CertificateReminderTime.getCertificatesReturnStatus()).toBe(isDue);
});
