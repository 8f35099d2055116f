import { screenHeight, systemBars } from 'orvik-app-basic-module';
import { Dimensions, Platform } from 'react-native';

/** Fixed values of the client, read once when it starts. */
export const AppGlobal = {
  isIOS: Platform.OS === 'ios',
  SCREEN_FULL_HEIGHT: Platform.OS === 'android' ? Dimensions.get('screen').height : screenHeight,
  StatusBarHeight: systemBars.upper,
  SafetyHeight: systemBars.lower,
  TabbarHeight: Platform.OS === 'web' ? 56 : 49 + systemBars.lower,
} as const;
