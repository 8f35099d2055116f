import Constants from 'expo-constants';
import { Platform, StatusBar } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

const isIOS = Platform.OS === 'ios';
/** Android's row of three buttons. */
const HIGHEST_BAR = 48;
// Android tells neither height before it has a window, and the script may start earlier.
const { top, bottom } = initialWindowMetrics?.insets ?? { top: 0, bottom: isIOS ? 0 : HIGHEST_BAR };

export const systemBars = {
  upper: isIOS ? (bottom > 0 ? Math.max(44, top) : 20) : StatusBar.currentHeight || Constants.statusBarHeight,
  lower: bottom > 0 ? Math.max(34, bottom) : 0,
};
