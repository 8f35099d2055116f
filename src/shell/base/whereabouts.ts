import { autorun, observable, when } from 'mobx';
import { Failure, type LoadingToast, Toast } from 'orvik-app-basic-module';
import { t } from '@/i18n/I18nManager';
import { Actions } from './Actions';
import { runnerOf } from './runners';
import { session } from './session';

/** The selected tab of the main screen, which writes it. */
export const homeTab = observable.box(0);

/** Where the driver is: on a scene, and on the main one on a tab. Whoever observes it hears of a change. */
export const whereabouts = () =>
  Actions.currentScene === 'MainScreen' ? `${Actions.currentId} ${homeTab.get()}` : Actions.currentId;

/** In ms. */
const LONGEST_WAIT = 30_000;

/**
 * For what reaches all drivers in the same second, such as a restart of the platform or new settings: each client asks
 * some time within half a minute, but at once when its driver goes on to another page, which may need the answer. Gives
 * what ends the wait.
 */
export function stagger(ask: () => void) {
  const start = whereabouts();
  const end = () => {
    clearTimeout(timer);
    stopWatching();
  };
  const askNow = () => {
    end();
    ask();
  };
  const timer = setTimeout(askNow, Math.random() * LONGEST_WAIT);
  const stopWatching = when(() => whereabouts() !== start, askNow);
  return end;
}

/** What the request gives, as long as the driver stays where he is: a late page must not open over another. */
export async function whileHere<Result>(request: Promise<Result>) {
  const start = whereabouts();
  const result = await session.during(request);
  if (whereabouts() !== start) throw new Failure('dropped');
  return result;
}

/**
 * Finds out which page to open, once at a time from each place. When the driver has gone elsewhere meanwhile, nothing
 * opens, and no loading toast stands over what he does there.
 */
export async function leadOn<Result>(subject: string, find: () => Promise<Result>, open: (found: Result) => unknown) {
  const start = whereabouts();
  const isHere = () => whereabouts() === start;
  const runner = runnerOf(`${subject} ${start}`);
  if (runner.isRunning) return;
  let loading: LoadingToast | undefined;
  const stopWatching = autorun(() => {
    loading?.hide();
    loading = isHere() ? Toast.loading(t('appDriverHint:toast.loading' /* 加载中··· */)) : undefined;
  });
  await runner.run(() => ({ requestPromise: find, dealResponse: open, isWanted: isHere }));
  stopWatching();
  loading?.hide();
}
