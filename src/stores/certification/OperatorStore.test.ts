import { AuthApi } from '@/net/services';
import { OperatorStore } from './OperatorStore';

jest.useFakeTimers();

const operator = (id: string, areaName: string) => ({ id, name: id, orgcode: id, areaName });

test.each([
  ['江苏省苏州市', 'south'],
  ['四川省成都市', 'platform'],
])('the platform and the operators under it are offered; in %s "%s" comes preselected', async (area, id) => {
  const childrens = [operator('north', '山东省-济南市'), operator('south', '江苏省-南京市')];
  const nodes = [{ ...operator('platform', ''), childrens }];
  jest.spyOn(AuthApi.getEnterpriseService(), 'getOperatorList').mockResolvedValue({ nodes });
  jest.spyOn(AuthApi.getLoginService(), 'getLoginArea').mockResolvedValue(area);
  OperatorStore.getOperatorList();
  await jest.runAllTimersAsync();
  expect(OperatorStore.operatorList.map((item) => item.id)).toEqual(['platform', 'north', 'south']);
  expect(OperatorStore.defaultOperatorItem?.id).toBe(id);
});
