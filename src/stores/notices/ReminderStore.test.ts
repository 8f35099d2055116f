import { runInAction } from 'mobx';
import { DriverAuthStore } from '@/stores/certification/certification';
import { CertificateReminderTime } from './CertificateReminderTime';
import { ReminderStore } from './ReminderStore';

const arrive = (auditState: string) => runInAction(() => Object.assign(DriverAuthStore, { record: { auditState } }));
const settle = () => new Promise((resolve) => setTimeout(resolve));

test('a slow storage does not remind of a sending back that is over', async () => {
  let answer = (_isDue: boolean) => {};
  const reading = new Promise<boolean>((resolve) => {
    answer = resolve;
  });
  jest.spyOn(CertificateReminderTime, 'getCertificatesReturnStatus').mockReturnValue(reading);
  arrive('auditRepulse');
  arrive('auditing');
  await settle();
  answer(true);
  await settle();
  expect(ReminderStore.isCertificateReturn).toBe(false);
  arrive('auditRepulse');
  await settle();
  expect(ReminderStore.isCertificateReturn).toBe(true);
});
