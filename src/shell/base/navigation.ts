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

/**
 * For a modal that belongs to no page. It is hidden while the driver is elsewhere, and closes with the page below it.
 */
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
 * For an event that reaches all drivers in the same second, such as a restart of the platform. Each client asks at a
 * random time within half a minute, or at once when its driver opens another page, which may need the answer. Returns
 * what cancels the wait.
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

/**
 * Gives the request's result, but fails if the driver has gone to another page: a late answer must not open one there.
 */
export async function whileHere<Result>(request: Promise<Result>) {
  const hasGoneOn = watchNavigation();
  const result = await session.during(request);
  if (hasGoneOn()) throw new Failure('dropped');
  return result;
}
