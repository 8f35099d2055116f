import { observable, runInAction } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import type { AuditState, DriverAuthRecord, UserInfo } from '@/model/api';
import { AuthApi } from '@/net/services';
import { session } from '@/shell/base/session';
import { AuthStateStore, DriverAuthStore, isShowButton, ShipownerAuthStore } from './certification';

const papers = jest.spyOn(AuthApi.getDriverServiceProxyService(), 'getCurrentDriver');
const account = observable<{ userInfo: Partial<UserInfo> }>({ userInfo: {} });
AuthStateStore.follow(account);

const hold = (store: object, record: object) => runInAction(() => Object.assign(store, { record }));
const become = (accountType: UserInfo['accountType']) =>
  runInAction(() => Object.assign(account.userInfo, { accountType }));

beforeEach(() => {
  jest.useFakeTimers();
  session.end();
  become('person');
  Toast.hideMessages();
});

test("only the driver's own waybills get buttons, and none before he is known", () => {
  expect([undefined, ''].map(isShowButton)).toEqual([false, false]);
  hold(DriverAuthStore, { id: 'own' });
  expect(['own', 'other', undefined].map(isShowButton)).toEqual([true, false, false]);
});

test('the role follows the user record, and with it whose papers count', () => {
  hold(DriverAuthStore, { id: 'driver', name: '张建国', auditState: 'audited' });
  hold(ShipownerAuthStore, { id: 'owner', auditState: 'auditReject' });
  const answers = () => [AuthStateStore.getRoleId(), AuthStateStore.getRoleName(), AuthStateStore.isReject()];
  expect(answers()).toEqual(['driver', '张建国', true]);
  become('shipOwner');
  expect(answers()).toEqual(['owner', '', false]);
  expect(Toast.message?.text).toBe('认证拒绝的船东不能进行该操作');
});

test.each<[AuditState, boolean, boolean]>([
  ['none', false, true],
  ['auditing', true, true],
  ['audited', true, true],
  ['auditRepulse', false, true],
  ['auditReject', false, false],
])('%s: sees goods %s, may work on his tasks %s', (auditState, seesGoods, mayWork) => {
  hold(DriverAuthStore, { auditState });
  expect([AuthStateStore.isCanSeeFindGoods, AuthStateStore.isReject()]).toEqual([seesGoods, mayWork]);
});

test('nobody is told that he has no papers while they are yet to come', () => {
  const refusal = () => {
    AuthStateStore.sayNotCertified('language.ind_26' /* 资料认证通过后才能进行该操作 */);
    return Toast.message?.text;
  };
  expect(refusal()).toMatch('暂时无法确认认证状态');
  hold(DriverAuthStore, { auditState: 'none' });
  expect(refusal()).toBe('资料认证通过后才能进行该操作');
});

test('an answer that was asked for before a submission does not undo it', async () => {
  let answer = (_record: DriverAuthRecord) => {};
  papers.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  papers.mockRejectedValueOnce(new Failure('refused')).mockResolvedValue({ id: 'own', auditState: 'auditing' });
  void DriverAuthStore.load();
  await jest.advanceTimersByTimeAsync(0);
  DriverAuthStore.markSubmitted({ name: '陈小龙' });
  answer({ id: '', auditState: 'none' });
  await jest.advanceTimersByTimeAsync(2000);
  expect(DriverAuthStore).toMatchObject({ auditState: 'auditing', isFechAuthSuccess: false });
  await jest.advanceTimersByTimeAsync(5000);
  expect([AuthStateStore.getRoleId(), DriverAuthStore.isFechAuthSuccess]).toEqual(['own', true]);
});

test('a ship owner who is refused has his papers as a driver asked for', () => {
  const ask = jest.spyOn(AuthStateStore, 'getAuthInfo').mockImplementation();
  const review = (shipOwnerState: AuditState) => runInAction(() => Object.assign(account.userInfo, { shipOwnerState }));
  session.begin('token');
  session.open();
  review('none');
  review('auditing');
  expect(ask).not.toHaveBeenCalled();
  session.load(account.userInfo as UserInfo);
  expect(ask).toHaveBeenCalledTimes(1);
  review('auditReject');
  expect(ask).toHaveBeenCalledTimes(2);
});
