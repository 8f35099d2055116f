import { AuthApi } from '@/net/services';
import { session } from '@/shell/base/session';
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

test('a tree is asked for again after a day, however often the client starts, and for a new login', async () => {
  await download([{ name: '河北省' }]);
  const request = jest.mocked(AuthApi.getAreaService().getTreeArea).mockClear();
  const asked = async (hours: number) => {
    jest.advanceTimersByTime(hours * 3_600_000);
    AreaStore.tree = [];
    void AreaStore.renewOld();
    await jest.runAllTimersAsync();
    return request.mock.calls.length;
  };
  expect([await asked(23), await asked(2), await asked(1)]).toEqual([0, 1, 1]);
  session.end();
  expect(await asked(0)).toBe(2);
});
