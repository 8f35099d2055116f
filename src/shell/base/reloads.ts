import { reaction, when } from 'mobx';
import type { PagedQuery } from 'orvik-app-basic-module/list';
import { AppEventEmitter, type AppEventName } from './events';
import type { PagePlace } from './PagePlace';
import { session } from './session';

/** In ms. Longer than `RequestFilter` shares a running request, whose answer may be older than the event. */
const BURST_TIME = 350;

type Spot = Pick<PagePlace, 'isVisible'>;

/** Reloads after any of these events: once for a burst, and not until the place is visible. Returns what ends this. */
export function watchForReload(place: Spot, events: readonly AppEventName[], reload: () => void) {
  let isDue = false;
  let cancel = () => {};
  const run = () => {
    isDue = false;
    reload();
  };
  const askLater = () => {
    if (isDue) return;
    isDue = true;
    const timer = setTimeout(() => {
      cancel = when(() => place.isVisible, run);
    }, BURST_TIME);
    cancel = () => clearTimeout(timer);
  };
  const subscriptions = events.map((name) => AppEventEmitter.addListener(name, askLater));
  return () => {
    cancel();
    for (const { remove } of subscriptions) remove();
  };
}

/**
 * For events that may not concern the list at all. They wait until the driver is near its top: a reload takes him
 * there, away from the further page that he reads.
 */
export const topOfList = (place: Spot, list: Pick<PagedQuery<unknown>, 'isAtTop' | 'pages'>): Spot => ({
  get isVisible() {
    return place.isVisible && (list.isAtTop || list.pages < 2);
  },
});

/** Events about what others have done. They may wait until the driver is back at the top of the list. */
const news: readonly AppEventName[] = ['newMessage', 'loadingReturnEvent', 'locationEvent', 'fleetNews', 'moneyMoved'];

/**
 * Reloads a driver's list after a login, a return to the client or to the list's home tab, and these events, and empties
 * it at a log-out. Gives the functions that end this.
 */
export function keepFresh(
  place: Spot,
  events: readonly AppEventName[],
  list: Pick<PagedQuery<unknown>, 'setRows' | 'refresh' | 'isAtTop' | 'pages'>,
) {
  const isNews = (name: AppEventName) => news.includes(name);
  return [
    watchForReload(place, ['login', ...events.filter((name) => !isNews(name))], list.refresh),
    watchForReload(topOfList(place, list), ['foreground', 'homeTabPress', ...events.filter(isNews)], list.refresh),
    emptyAtLogOut(list),
  ];
}

/** The next driver must not see these rows while his own are on their way. */
const emptyAtLogOut = (list: Pick<PagedQuery<unknown>, 'setRows'>) =>
  reaction(
    () => session.isOpen,
    (isOpen) => isOpen || list.setRows([]),
  );
