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
