import { runInAction } from 'mobx';
import { AuthApi } from '@/net/services';
import { LoginStore } from '@/stores/account/LoginStore';
import { DriverAuthStore, ShipownerAuthStore } from '@/stores/certification/certification';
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

test.each([
  ['person', 'none', 'none', true],
  ['person', 'auditReject', 'none', false],
  ['person', 'auditReject', 'auditReject', true],
  ['shipOwner', 'none', 'none', false],
] as const)(
  "a %s whose papers as a ship owner are %s, and as a driver %s, is led to a driver's certification: %s",
  (accountType, shipOwnerState, auditState, isLed) => {
    LoginStore.keepUser({ accountType, shipOwnerState });
    runInAction(() => Object.assign(DriverAuthStore, { record: { auditState, timestamp: '2026-01-01' } }));
    expect(ReminderStore.isShowAuthTips).toBe(isLed);
  },
);

test.each([
  ['person', DriverAuthStore],
  ['shipOwner', ShipownerAuthStore],
] as const)('after a login a certified %s hears which of his papers have run out', async (accountType, papers) => {
  jest.spyOn(AuthApi.getDriverServiceProxyService(), 'getCertificateOut').mockResolvedValue(`${accountType}已过期`);
  LoginStore.keepUser({ accountType });
  LoginStore.isLogin = true;
  runInAction(() => Object.assign(papers, { record: { auditState: 'audited' } }));
  await settle();
  expect(ReminderStore.expireTips).toBe(`${accountType}已过期`);
});
