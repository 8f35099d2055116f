import { px2dp, screenHeight, screenWidth } from 'orvik-app-basic-module';
import { Dimensions, PixelRatio, Platform, StatusBar } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

const isIOS = Platform.OS === 'ios';
const isWeb = Platform.OS === 'web';

/** Phones with a notch have a bar at the lower edge that no button may lie under. */
const isIPhoneX = !isWeb && (initialWindowMetrics?.insets.bottom ?? 0) > 0;

const byPlatform = <Value>(ios: Value, android: Value, web: Value) => (isIOS ? ios : isWeb ? web : android);

/** Fixed values of the client, read once when it starts. */
export const AppGlobal = {
  isIOS,
  isIPhoneX,
  SCREEN_WIDTH: screenWidth,
  SCREEN_HEIGHT: screenHeight,
  SCREEN_FULL_HEIGHT: Platform.OS === 'android' ? Dimensions.get('screen').height : screenHeight,
  /** The thinnest line that the display can draw. */
  MINLINE: 1 / PixelRatio.get(),
  /** Page size of the paged lists. */
  MaxResultCount: 20,
  StatusBarHeight: byPlatform(isIPhoneX ? 44 : 20, StatusBar.currentHeight ?? 0, 0),
  SafetyHeight: isIPhoneX ? 34 : byPlatform(0, 26, 0),
  TabbarHeight: isIPhoneX ? 83 : byPlatform(49, 83, 56),
  BottomButtonContainer: px2dp(isIPhoneX ? 82 : 48),
} as const;
