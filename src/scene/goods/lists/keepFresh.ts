import { reaction } from 'mobx';
import { NetWorkStore } from 'orvik-app-basic-module';
import type { AppEventName } from '../../../shell/base/events';
import { watchForReload } from '../../../shell/base/reloads';
import type { Place } from '../../../shell/base/seen';

/**
 * Reloads a list of the receipt tab when the driver comes back to it, after a login, and after these events.
 * Gives what ends that.
 */
export const keepFresh = (place: Pick<Place, 'isSeen'>, events: readonly AppEventName[], refresh: () => void) => [
  // Any change of tab will do: the reload waits until the list is seen again.
  watchForReload(place, ['ReceiptPageTab', 'login', ...events], refresh),
  // Its empty view loses the reload button with the return of the network, and would say that there is nothing.
  reaction(
    () => NetWorkStore.isConnected,
    (isConnected) => isConnected && refresh(),
  ),
];
