import { Failure, Toast } from 'orvik-app-basic-module';
import { AuthApi } from '@/net/services';
import { OperatorStore } from './OperatorStore';
import { PickerDataStore } from './PickerDataStore';

jest.useFakeTimers();
jest.spyOn(OperatorStore, 'getOperatorList').mockImplementation(() => {});

const item = (name: string, alias?: string) => ({ id: `id-${name}`, name, alias });
const names = (list: readonly { name: string }[]) => list.map(({ name }) => name);

jest
  .spyOn(AuthApi.getDataDictionaryService(), 'getDataDictionaries')
  .mockResolvedValue([item('重型半挂牵引车', '牵引车'), item('重型平板半挂车', '平板'), item('专项作业车')]);

async function settled<Result>(promise: Promise<Result>) {
  await jest.advanceTimersByTimeAsync(1000);
  return promise;
}

test("the vehicles' lists go by their aliases, are asked for once by all, and again after five minutes", async () => {
  const request = jest.spyOn(AuthApi.getDataDictionaryService(), 'getCarEnergy_Color_NoType').mockResolvedValue({
    energyList: [item('diesel', '柴油'), item('other', '')],
    colorList: [{ ...item('yellow', '黄色'), carNoTypeList: [item('big', '大型汽车')] }],
  });
  const asking = [PickerDataStore.getCarDictionaryData(), PickerDataStore.getCarDictionaryData()];
  expect(await settled(Promise.all(asking))).toEqual([true, true]);
  const { carEnergySourceTypeList, commonCarTypeList, handCarCarTypeList } = PickerDataStore;
  expect(
    [carEnergySourceTypeList, commonCarTypeList, handCarCarTypeList, PickerDataStore.plateTypesOf('黄色')].map(names),
  ).toEqual([['柴油'], ['牵引车'], ['平板'], ['大型汽车']]);

  await jest.advanceTimersByTimeAsync(298_000);
  await settled(PickerDataStore.getCarDictionaryData());
  expect(request).toHaveBeenCalledTimes(1);
  // The phone sleeps, and only its own clock goes on.
  jest.setSystemTime(Date.now() + 1000);
  await settled(PickerDataStore.getCarDictionaryData());
  expect(request).toHaveBeenCalledTimes(2);
});

test('enterprises that do not come are missed aloud, and fill their list when the network is back', async () => {
  const failure = jest.spyOn(Toast, 'fail');
  jest
    .spyOn(AuthApi.getCarService(), 'getAppAuditedEnterpriseData')
    .mockRejectedValueOnce(new Failure('refused'))
    .mockResolvedValue({ items: [{ enterpriseId: 'e1', enterpriseName: '鲁运', orgCode: '001' }] });
  expect(await settled(PickerDataStore.getDriverDictionaryData())).toBe(false);
  await jest.advanceTimersByTimeAsync(5000);
  expect(failure.mock.calls).toEqual([['配置获取失败']]);
  expect(PickerDataStore.belongingEnterpriseList).toEqual([
    { id: '', name: '个体司机', orgCode: '' },
    { id: 'e1', name: '鲁运', orgCode: '001' },
  ]);
});
