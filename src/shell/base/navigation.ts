import { observable, when } from 'mobx';
import { Failure, type ModalOptions, Modals } from 'orvik-app-basic-module';
import { Actions } from './Actions';
import { session } from './session';

/** The selected tab of the main screen, which writes it. */
export const homeTab = observable.box(0);

/** Where the driver is: on a scene, and on the main one on a tab. Whoever observes it hears of a change. */
export const sceneAndTab = () =>
  Actions.currentScene === 'MainScreen' ? `${Actions.currentId} ${homeTab.get()}` : Actions.currentId;

/** Tells later whether the driver has gone elsewhere. */
export function watchNavigation() {
  const start = sceneAndTab();
  return () => sceneAndTab() !== start;
}

/** For a modal that belongs to no page: it waits below what is opened over the driver's place, and goes with that. */
export function showHere({ onClose, ...options }: ModalOptions) {
  const scene = Actions.currentScene ?? 'MainScreen';
  const isAway = watchNavigation();
  const end = () => {
    stopWatching();
    onClose?.();
  };
  const modal = Modals.show({ ...options, isAway, onClose: end });
  const stopWatching = when(
    () => isAway() && !Actions.isOpen(scene),
    () => modal.close(),
  );
}

/** In ms. */
const LONGEST_WAIT = 30_000;

/**
 * For what reaches all drivers in the same second, such as a restart of the platform or new settings: each client asks
 * some time within half a minute, but at once when its driver goes on to another page, which may need the answer. Gives
 * what ends the wait.
 */
export function stagger(ask: () => void) {
  const hasGoneOn = watchNavigation();
  const end = () => {
    clearTimeout(timer);
    stopWatching();
  };
  const askNow = () => {
    end();
    ask();
  };
  const timer = setTimeout(askNow, Math.random() * LONGEST_WAIT);
  const stopWatching = when(hasGoneOn, askNow);
  return end;
}

/** What the request gives, as long as the driver stays where he is: a late page must not open over another. */
export async function whileHere<Result>(request: Promise<Result>) {
  const hasGoneOn = watchNavigation();
  const result = await session.during(request);
  if (hasGoneOn()) throw new Failure('dropped');
  return result;
}
