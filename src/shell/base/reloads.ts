import { reaction, when } from 'mobx';
import { NetWorkStore } from 'orvik-app-basic-module';
import type { PagedQuery } from 'orvik-app-basic-module/list';
import { AppEventEmitter, type AppEventName } from './events';
import type { Place } from './seen';
import { session } from './session';

/** In ms. Longer than a question is shared, so that no answer is older than the events. */
const BURST_TIME = 350;

/** Reloads after any of the events: once for a burst, and not before the place is seen. The result ends that. */
export function watchForReload(place: Pick<Place, 'isSeen'>, events: readonly AppEventName[], reload: () => void) {
  let cancel: (() => void) | undefined;
  const run = () => {
    cancel = undefined;
    reload();
  };
  const ask = () => {
    if (cancel) return;
    const timer = setTimeout(() => {
      if (place.isSeen) run();
      else cancel = when(() => place.isSeen, run);
    }, BURST_TIME);
    cancel = () => clearTimeout(timer);
  };
  const subscriptions = events.map((name) => AppEventEmitter.addListener(name, ask));
  return () => {
    cancel?.();
    for (const { remove } of subscriptions) remove();
  };
}

/** For what only might bring new rows: a driver who reads further down would lose his place by a reload. */
export const topOf = (place: Pick<Place, 'isSeen'>, list: Pick<PagedQuery<unknown>, 'isAtTop'>) => ({
  get isSeen() {
    return place.isSeen && list.isAtTop;
  },
});

/** Reloads a driver's list after a login and after these events, and empties it at a log-out. Gives what ends that. */
export function keepFresh(
  place: Pick<Place, 'isSeen'>,
  events: readonly AppEventName[],
  list: Pick<PagedQuery<unknown>, 'setRows' | 'refresh' | 'isAtTop'>,
) {
  const top = topOf(place, list);
  // He may only have been on the phone with a shipper.
  const isReturn = (name: AppEventName) => name === 'foreground';
  return [
    watchForReload(place, ['login', ...events.filter((name) => !isReturn(name))], list.refresh),
    watchForReload(top, events.filter(isReturn), list.refresh),
    reloadOnReconnect(top, list.refresh),
    emptyAtLogOut(list),
  ];
}

/** A list's empty view loses its reload button with the return of the network, and would say that there is nothing. */
function reloadOnReconnect(place: Pick<Place, 'isSeen'>, reload: () => void) {
  let cancel: (() => void) | undefined;
  const stop = reaction(
    () => NetWorkStore.isConnected,
    (isConnected) => {
      cancel?.();
      cancel = isConnected ? when(() => place.isSeen, reload) : undefined;
    },
  );
  return () => {
    cancel?.();
    stop();
  };
}

/** The next driver must not see these rows while his own are on their way. */
const emptyAtLogOut = (list: Pick<PagedQuery<unknown>, 'setRows'>) =>
  reaction(
    () => session.isOpen,
    (isOpen) => isOpen || list.setRows([]),
  );
