import { runInAction } from 'mobx';
import { Failure, Toast } from 'orvik-app-basic-module';
import { AuthApi } from '@/net/services';
import { DriverAuthStore } from '@/stores/certification/certification';
import { sendLog } from './sendLog';

const entry = { customLogType: 'businessIdentity', businessKey: 'YD1', jsonData: '{"longitude":117.07}' };

test.each([
  ['a refusal by the fence', 'tooFar', 'YD1', 'audited', [[entry]]],
  ['another refusal', 'refused', 'YD1', 'audited', []],
  ['a refusal without a waybill', 'tooFar', '', 'audited', []],
  ['a driver who is not certified', 'tooFar', 'YD1', 'auditing', []],
] as const)('what is logged for %s', (_, why, billCode, auditState, logged) => {
  const insert = jest
    .spyOn(AuthApi.getCustomLogService(), 'insertCustomLog')
    .mockClear()
    .mockRejectedValue(new Failure('refused'));
  runInAction(() => {
    DriverAuthStore.record = { id: '1', auditState };
  });
  sendLog(new Failure(why), billCode, { longitude: 117.07 });
  expect(insert.mock.calls).toEqual(logged);
});

test('a driver who is refused without a position learns how to allow it', () => {
  const told = jest.spyOn(Toast, 'fail');
  for (const longitude of [117.07, undefined]) sendLog(new Failure('tooFar'), 'YD1', { longitude });
  expect(told.mock.calls).toEqual([[expect.stringContaining('允许本应用使用位置')]]);
});
