import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';
import { AppState } from 'react-native';

export function watchNetwork(listener: (isConnected: boolean) => void) {
  const tell = ({ isConnected }: NetworkState) => listener(isConnected !== false);
  const read = () => void getNetworkStateAsync().then(tell, () => {});
  read();
  const changes = addNetworkStateListener(tell);
  // Changes in the background are not always reported.
  const returns = AppState.addEventListener('change', (state) => state === 'active' && read());
  return () => {
    changes.remove();
    returns.remove();
  };
}
