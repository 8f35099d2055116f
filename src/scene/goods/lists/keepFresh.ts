import type { PagedQuery } from 'orvik-app-basic-module/list';
import type { AppEventName } from '../../../shell/base/events';
import { emptyAtLogOut, reloadOnReconnect, watchForReload } from '../../../shell/base/reloads';
import type { Place } from '../../../shell/base/seen';

/**
 * Reloads a list of the receipt tab when the driver comes back to it, after a login, and after these events.
 * Gives what ends that.
 */
export const keepFresh = <Row>(
  place: Pick<Place, 'isSeen'>,
  events: readonly AppEventName[],
  query: Pick<PagedQuery<Row>, 'list' | 'refresh'>,
) => [
  // Any change of tab will do: the reload waits until the list is seen again.
  watchForReload(place, ['ReceiptPageTab', 'login', ...events], query.refresh),
  reloadOnReconnect(query.refresh),
  emptyAtLogOut(query),
];
