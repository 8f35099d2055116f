import { screenHeight, screenWidth } from 'orvik-app-basic-module';
import { Dimensions, Platform, StatusBar } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

const isIOS = Platform.OS === 'ios';
const isWeb = Platform.OS === 'web';

const { top = 0, bottom = 0 } = (isWeb ? undefined : initialWindowMetrics?.insets) ?? {};

/** Phones with a notch have a bar at the lower edge that no button may lie under. */
const isIPhoneX = bottom > 0;
/** Android's row of three buttons is higher than that bar, and the client is drawn behind it. */
const lowerBar = Math.max(34, bottom);
/** That row, while the phone has not said how high it is. */
const threeButtons = 48;

const byPlatform = <Value>(ios: Value, android: Value, web: Value) => (isIOS ? ios : isWeb ? web : android);

/** Fixed values of the client, read once when it starts. */
export const AppGlobal = {
  isIOS,
  isIPhoneX,
  SCREEN_WIDTH: screenWidth,
  SCREEN_FULL_HEIGHT: Platform.OS === 'android' ? Dimensions.get('screen').height : screenHeight,
  StatusBarHeight: byPlatform(isIPhoneX ? Math.max(44, top) : 20, StatusBar.currentHeight ?? 0, 0),
  SafetyHeight: isIPhoneX ? lowerBar : byPlatform(0, threeButtons, 0),
  TabbarHeight: isIPhoneX ? 49 + lowerBar : byPlatform(49, 49 + threeButtons, 56),
} as const;
