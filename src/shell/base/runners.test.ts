import { runInAction } from 'mobx';
import { Toast } from 'orvik-app-basic-module';
import { Actions } from './Actions';
import { homeTab } from './navigation';
import { findAndOpen } from './runners';

const go = (tab: number) => runInAction(() => homeTab.set(tab));

beforeEach(() => {
  jest.spyOn(Actions, 'currentScene', 'get').mockReturnValue('MainScreen');
  go(0);
});

test.each([
  ['stays on his tab', [], 1],
  ['has gone to another tab', [1], 0],
  ['has come back', [1, 0], 1],
])('a page opens for a driver who %s, and its loading toast shows only there', async (_, moves, pages) => {
  const open = jest.fn();
  let find = () => {};
  const leading = findAndOpen('card', () => new Promise<void>((resolve) => (find = resolve)), open);
  for (const tab of moves) go(tab);
  expect(Toast.loadings).toHaveLength(pages);
  find();
  await leading;
  expect([open.mock.calls.length, Toast.loadings]).toEqual([pages, []]);
});
