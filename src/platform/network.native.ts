import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';
import { AppState } from 'react-native';

/** In ms. Android may tell of a loss that is long over, and then no more: without a network nothing would be sent. */
const NEXT_LOOK = 2000;

export function watchNetwork(listener: (isConnected: boolean) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tell = ({ isConnected }: NetworkState) => {
    clearTimeout(timer);
    // Android calls any network lost while the client is behind another app.
    if (isConnected === false && AppState.currentState === 'background') return;
    listener(isConnected !== false);
    if (isConnected === false) lookAgain();
  };
  const lookAgain = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      getNetworkStateAsync().then((state) => (state.isConnected === false ? lookAgain() : tell(state)), lookAgain);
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
