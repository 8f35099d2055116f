import { Dimensions } from 'react-native';

const DESIGN_WIDTH = 375;
/** In a browser window the client keeps the width of a large phone. */
export const MAX_WIDTH = 430;

const window = Dimensions.get('window');

/** Size of the client's own area when it started. */
export const screenWidth = Math.min(window.width || DESIGN_WIDTH, MAX_WIDTH);
export const screenHeight = window.height || 667;

const factor = screenWidth / DESIGN_WIDTH;

/** A length of the 375 wide design in layout units. */
export const px2dp = (length: number) => Math.round(length * factor * 2) / 2;

/** A text size of the design; texts shrink less than the layout, so that they stay readable. */
export const px2sp = (size: number) => Math.round(size * Math.max(factor, 0.94) * 2) / 2;
