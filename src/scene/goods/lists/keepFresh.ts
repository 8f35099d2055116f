import type { AppEventName } from '../../../shell/base/events';
import { reloadOnReconnect, watchForReload } from '../../../shell/base/reloads';
import type { Place } from '../../../shell/base/seen';

/**
 * Reloads a list of the receipt tab when the driver comes back to it, after a login, and after these events.
 * Gives what ends that.
 */
export const keepFresh = (place: Pick<Place, 'isSeen'>, events: readonly AppEventName[], refresh: () => void) => [
  // Any change of tab will do: the reload waits until the list is seen again.
  watchForReload(place, ['ReceiptPageTab', 'login', ...events], refresh),
  reloadOnReconnect(refresh),
];
