import { screen } from '@testing-library/react-native/pure';
import { devPages } from '@/dev/pages';
import { Actions, openDevPage } from '@/shell/base/Actions';
import type { SceneKey } from '@/shell/base/scenes';
import { session } from '@/shell/base/session';
import { scenes } from '@/start/scenes';
import { LoginStore } from '@/stores/account/LoginStore';
import { drivers } from '../e2e/client';
import { logIn, rest, sees, shownTexts, startClient, until } from './client';
import { platform } from './device';
import { takeRedrawn } from './redraws';
import { NOBODY, type Stop, tour } from './tour';

/**
 * So many components may be drawn again while a scene opens; most have fifty. Where one answer draws the whole page
 * again, the part that shows it wants an `observer` of its own.
 */
const MOST_REDRAWN = 300;

let driver: string = drivers.certified;

beforeAll(() => startClient({ as: driver }));

test.each(Object.keys(scenes) as SceneKey[])('%s', async (key) => {
  const { as, params, shows } = tour[key](platform);
  await visit(() => Actions.push(key, params as never), shows, as);
});

test.each(Object.keys(devPages))('/dev/%s', (path) =>
  visit(
    () => openDevPage(path),
    // The first is the title.
    () => expect(shownTexts().length).toBeGreaterThan(1),
  ),
);

async function visit(open: () => void, shows: Stop<SceneKey>['shows'], as: string = drivers.certified) {
  await changeDriver(as);
  takeRedrawn();
  open();
  try {
    await (typeof shows === 'function' ? until(() => shows(screen)) : sees(shows));
    await rest();
    // What stands for a part whose code could not be loaded.
    expect(shownTexts()).not.toContain('重试');
    const redrawn = takeRedrawn();
    const count = redrawn.reduce((sum, [, times]) => sum + times, 0);
    expect(count > MOST_REDRAWN ? redrawn : []).toEqual([]);
  } finally {
    Actions.popTo('MainScreen');
    await rest();
  }
}

async function changeDriver(next: string) {
  // A fault of the last scene may have logged him out, which must not fail all that follow.
  if (!session.isOpen) driver = NOBODY;
  if (next === driver && Actions.depth === 0 && Actions.currentScene === 'MainScreen') return;
  if (next !== driver) {
    if (driver !== NOBODY) LoginStore.loginOut();
    Actions.reset('LoginScreen');
    if (next !== NOBODY) await logIn(next);
    driver = next;
  }
  Actions.reset('MainScreen');
  await rest();
}
