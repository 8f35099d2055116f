import { screen } from '@testing-library/react-native/pure';
import { Toast } from 'orvik-app-basic-module';
import { devPages } from '@/dev/pages';
import testIds from '@/model/testIds.json';
import { Actions, openDevPage } from '@/shell/base/Actions';
import type { SceneKey } from '@/shell/base/scenes';
import { session } from '@/shell/base/session';
import { scenes } from '@/start/scenes';
import { LoginStore } from '@/stores/account/LoginStore';
import { drivers } from '../e2e/client';
import { logIn, press, rest, sees, shownTexts, startClient, until, withId } from './client';
import { platform } from './device';
import { expectReadable } from './look';
import { takeRedrawn } from './redraws';
import { NOBODY, type Stop, tour } from './tour';

/**
 * How many components a scene may draw again while it opens. Most draw fifty, and lists 270. Where one answer draws the
 * whole page again, the part that shows it needs an `observer` of its own. On a busy machine a list draws its rows twice.
 */
const MOST_REDRAWN = 400;

let driver: string = drivers.certified;

beforeAll(async () => {
  await startClient({ as: driver });
  // What the start draws again is no scene's.
  await rest();
});

test.each(Object.keys(scenes) as SceneKey[])('%s', async (key) => {
  const { params, ...stop } = tour[key](platform);
  await visit(() => Actions.push(key, params as never), stop);
});

test.each(Object.keys(devPages))('/dev/%s', (path) =>
  visit(() => openDevPage(path), {
    // The first is the title.
    shows: () => expect(shownTexts().length).toBeGreaterThan(1),
  }),
);

test.each(Object.entries(testIds.TestTabbar))('%s', (_name, tab) =>
  visit(() => press(withId(tab)), {
    shows: () => expect(screen.getByTestId(tab).props.accessibilityState.selected).toBe(true),
  }),
);

type Look = Pick<Stop<SceneKey>, 'as' | 'shows' | 'isInTab'>;

async function visit(open: () => unknown, { as = drivers.certified, shows, isInTab }: Look) {
  await changeDriver(as);
  takeRedrawn();
  await open();
  try {
    await (typeof shows === 'function' ? until(() => shows(screen)) : sees(shows));
    await rest();
    // What stands for a part whose code could not be loaded.
    expect(shownTexts()).not.toContain('重试');
    const redrawn = takeRedrawn();
    const count = redrawn.reduce((sum, [, times]) => sum + times, 0);
    expect(count > MOST_REDRAWN ? redrawn : []).toEqual([]);
    await expectReadable(isInTab);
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
    // The message about the login would lie over the next scene's title.
    Toast.hideMessages();
    driver = next;
  }
  Actions.reset('MainScreen');
  await rest();
}
