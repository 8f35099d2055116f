import { AuthApi } from '@/net/services';
import { AreaStore } from './AreaStore';

async function download(answer: unknown) {
  jest.spyOn(AuthApi.getAreaService(), 'getTreeArea').mockResolvedValue(answer as never);
  AreaStore.download_city();
  await jest.runAllTimersAsync();
}

test('only a tree with provinces is kept, for this run and the next', async () => {
  jest.useFakeTimers();
  const hebei = { name: '河北省', code: '130000', pyCode: 'hbs', childrens: [] };
  await download([]);
  expect(AreaStore.isAreaFromStore()).toBeUndefined();
  await download([{ name: '台湾省' }, hebei]);
  for (const useless of [null, [], {}]) await download(useless);
  expect(AreaStore.getArea()).toEqual([hebei]);
  AreaStore.tree = [];
  await AreaStore.getAreaFromStore();
  expect(AreaStore.getArea()).toEqual([hebei]);
});

test('a tree that has come is asked for again after a day', async () => {
  await download([{ name: '河北省' }]);
  const request = jest.mocked(AuthApi.getAreaService().getTreeArea).mockClear();
  for (const hours of [23, 2]) {
    jest.advanceTimersByTime(hours * 3_600_000);
    AreaStore.renew();
  }
  await jest.runAllTimersAsync();
  expect(request).toHaveBeenCalledTimes(1);
});
