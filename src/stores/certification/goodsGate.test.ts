import { runInAction } from 'mobx';
import { ApiTokenService } from 'orvik-app-basic-module';
import type { AuditState } from '@/model/api';
import * as modals from '@/shell/modals/PemoModal';
import { DriverAuthStore, ShipownerAuthStore } from './certification';
import { dealUnLogin } from './goodsGate';

test.each<[AuditState, string]>([
  ['auditing', '知道了'],
  ['auditReject', '去认证'],
])('a newcomer whose papers as a ship owner are %s reads "%s" at the goods', async (auditState, submitText) => {
  const show = jest.spyOn(modals, 'showPageModal').mockImplementation();
  ApiTokenService.holdToken('token');
  runInAction(() => {
    Object.assign(DriverAuthStore, { isFechAuthSuccess: true });
    Object.assign(ShipownerAuthStore, { record: { auditState } });
  });
  expect(await dealUnLogin()).toBe(true);
  expect(show.mock.lastCall).toMatchObject([{ submitText }]);
});
