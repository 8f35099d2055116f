import { ApiTokenService, Failure } from 'orvik-app-basic-module';
import { AuthApi } from '@/net/services';
import { session } from '@/shell/base/session';
import { CarTeamStore } from './CarTeamStore';

test('no answer counts as no application for whoever waits, and changes nothing that is known until the log-out', async () => {
  const ask = jest.spyOn(AuthApi.getDriverTeamService(), 'isExitDriverTeam');
  const look = async () => [await CarTeamStore.selectCarTeamStatus(), CarTeamStore.getCarTeamAuthStatus];
  expect(await look()).toEqual(['none', '未认证']);
  expect(ask).not.toHaveBeenCalled();

  ApiTokenService.holdToken('token');
  ask
    .mockResolvedValueOnce({ auditState: 'auditing' })
    .mockRejectedValueOnce(new Failure('refused'))
    .mockResolvedValueOnce(null);
  expect(await look()).toEqual(['auditing', '认证中']);
  expect(await look()).toEqual(['none', '认证中']);
  expect(await look()).toEqual(['none', '认证中']);

  CarTeamStore.setStatus({ isApplyCarTeam: true });
  session.end();
  // If the client still took the next driver for a member, he would not see his bills, even as a leader.
  expect([CarTeamStore.carTeamAuditState, CarTeamStore.isApplyCarTeam]).toEqual(['none', false]);
});
