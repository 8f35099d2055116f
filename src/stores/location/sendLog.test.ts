import { runInAction } from 'mobx';
import { AuthApi } from '@/net/services';
import { DriverAuthStore } from '@/stores/certification/certification';
import { sendLog } from './sendLog';

const FENCE = '您不在电子围栏范围内';
const entry = { customLogType: 'businessIdentity', businessKey: 'YD1', jsonData: '{"longitude":117.07}' };

test.each([
  ['a refusal by the fence', FENCE, 'YD1', 'audited', [[entry]]],
  ['another refusal', '服务器繁忙', 'YD1', 'audited', []],
  ['a list of errors', [FENCE], 'YD1', 'audited', []],
  ['a refusal without a waybill', FENCE, '', 'audited', []],
  ['a driver who is not certified', FENCE, 'YD1', 'auditing', []],
] as const)('what is logged for %s', (_, failure, billCode, auditState, logged) => {
  const insert = jest.spyOn(AuthApi.getCustomLogService(), 'insertCustomLog').mockClear().mockRejectedValue([]);
  runInAction(() => {
    DriverAuthStore.record = { id: '1', auditState };
  });
  sendLog(failure, billCode, { longitude: 117.07 });
  expect(insert.mock.calls).toEqual(logged);
});
