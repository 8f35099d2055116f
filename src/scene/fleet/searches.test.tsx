import { ApiTokenService } from 'orvik-app-basic-module';
import { CommonList } from 'orvik-app-basic-module/list';
import { act } from 'react';
import { create } from 'react-test-renderer';
import { AuthApi } from '@/net/services';
import MyDriver from './leader/MyDriver';
import ChooseCarLeader from './member/ChooseCarLeader';

test.each([
  ['a driver his leader', () => <ChooseCarLeader />, 'getAppDriverTeamList'],
  ['a leader who is to drive', () => <MyDriver consignmentId="w" />, 'getDriverTeamAudteStatusList'],
] as const)('%s finds by a number that is copied from his contacts', async (_name, draw, endpoint) => {
  jest.spyOn(ApiTokenService, 'getToken').mockReturnValue('token');
  const search = jest.spyOn(AuthApi.getDriverTeamService(), endpoint).mockResolvedValue({ items: [] });
  const page = await act(async () => create(draw()));
  await act(async () => page.root.findByType(CommonList).props.list.search('138 0000 0012'));
  expect(search).toHaveBeenLastCalledWith(expect.objectContaining({ searchKey: '13800000012' }));
});
