import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';
import { AppState, Platform } from 'react-native';

/**
 * In ms. Android may report a loss of the network that is long over, and nothing afterwards. So the client looks again:
 * while it believes that there is no network, it sends nothing.
 */
const NEXT_LOOK = 2000;

const ANDROID_10 = 29;

/** A phone that can't tell, as Android 11 now and then, may well have a network. Before Android 10 that means "none". */
const isOff = ({ isConnected, type }: NetworkState) =>
  isConnected === false && (type !== 'UNKNOWN' || Number(Platform.Version) < ANDROID_10);

export function watchNetwork(listener: (isConnected: boolean) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tell = (state: NetworkState) => {
    clearTimeout(timer);
    // Android calls any network lost while the client is behind another app.
    if (isOff(state) && AppState.currentState === 'background') return;
    listener(!isOff(state));
    if (isOff(state)) lookAgain();
  };
  const lookAgain = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      getNetworkStateAsync().then((state) => (isOff(state) ? lookAgain() : tell(state)), lookAgain);
    }, NEXT_LOOK);
  };
  const read = () => void getNetworkStateAsync().then(tell, () => {});
  read();
  const changes = addNetworkStateListener(tell);
  // Changes in the background are not always reported.
  const returns = AppState.addEventListener('change', (state) => state === 'active' && read());
  return () => {
    clearTimeout(timer);
    changes.remove();
    returns.remove();
  };
}
