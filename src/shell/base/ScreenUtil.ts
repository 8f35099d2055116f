import { screenHeight, screenWidth } from 'orvik-app-basic-module';
import { PixelRatio, Platform, StyleSheet } from 'react-native';
import { roundDecimal } from '../../utils/decimal';

const DESIGN = { width: 375, height: 667, titleBar: 64 };

const whole = (length: number) => Math.floor(Number(roundDecimal(length, 2)));

/** The window as it was when the client started, and sizes in whole units of it. Style sheets use `px2dp`. */
export const ScreenUtil = {
  IS_IOS: Platform.OS === 'ios',
  IS_ANDROID: Platform.OS === 'android',
  WIDTH: screenWidth,
  HEIGHT: screenHeight,
  WIDTH_SCALE: screenWidth / DESIGN.width,
  HEIGHT_SCALE: screenHeight / DESIGN.height,
  PIXEL_RATIO: PixelRatio.get(),
  CONTAINER: {
    flex: 1,
    width: screenWidth,
    height: screenHeight,
    flexDirection: 'column',
    justifyContent: 'flex-start',
    alignItems: 'center',
    backgroundColor: '#EFEFEF',
  },

  normalizeW: (size: number) => whole((screenWidth / DESIGN.width) * size),

  normalizeH: (size: number) => whole(((screenHeight - DESIGN.titleBar) / (DESIGN.height - DESIGN.titleBar)) * size),

  /** A width in the display's own pixels. */
  normalizeBorder: (width = 1) =>
    width === 1 ? StyleSheet.hairlineWidth : width / ([3, 2].find((ratio) => PixelRatio.get() >= ratio) ?? 1),
} as const;
