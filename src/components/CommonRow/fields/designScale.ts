import { screenHeight, screenWidth } from 'orvik-app-basic-module';
import { Platform } from 'react-native';

/** For what was designed in pixels, on a screen of 750 by 1334. All else uses `px2dp` and `px2sp`. */
const DENSITY = 2;

const widthFactor = screenWidth / 750;
const heightFactor = screenHeight / 1334;

/** Nothing gets thinner than what the display can draw. */
const visible = (length: number) => (length >= 1 ? Math.ceil(length) : Platform.OS === 'android' ? 1 : 0.5);

export const autoWidth = (pixels: number) => visible(pixels * widthFactor);

export const autoHeight = (pixels: number) => visible(pixels * heightFactor);

/** A text size. */
export const scaleSize = (pixels: number) =>
  Math.round(pixels * Math.min(widthFactor, heightFactor) * DENSITY + 0.5) / DENSITY + 1;
