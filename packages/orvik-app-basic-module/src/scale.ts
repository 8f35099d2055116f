import { Dimensions, useWindowDimensions } from 'react-native';

const DESIGN_WIDTH = 375;
/** In a browser window the client keeps the width of a large phone. */
const MAX_WIDTH = 440;

const window = Dimensions.get('window');

/** Size of the client's own area when it started. */
export const screenWidth = Math.min(window.width || DESIGN_WIDTH, MAX_WIDTH);
export const screenHeight = window.height || 667;

/** What must fit beside something else goes by this: a foldable that is closed meanwhile has a narrower one. */
export const useScreenWidth = () => Math.min(useWindowDimensions().width || DESIGN_WIDTH, MAX_WIDTH);

const factor = screenWidth / DESIGN_WIDTH;

/** A length of the 375 wide design in layout units. */
export const px2dp = (length: number) => Math.round(length * factor * 2) / 2;

/** Design sizes up to the first number are shown in the second; larger ones stay. */
const TEXT_STEPS = [
  [12, 13],
  [15, 15],
  [17, 17],
  [20, 20],
] as const;

/** A text size of the design, as one of the few that are shown. Texts grow with the screen and never shrink. */
export function px2sp(size: number) {
  const [, shown] = TEXT_STEPS.find(([upTo]) => size <= upTo) ?? [size, size];
  return Math.round(shown * Math.max(factor, 1) * 2) / 2;
}

/** The distances between things. */
export const space = {
  /** Within a group. */
  xs: px2dp(4),
  /** Between lines, and between cards. */
  s: px2dp(8),
  /** Inside a card. */
  m: px2dp(12),
  /** At the edges of the screen. */
  l: px2dp(16),
  /** Between blocks. */
  xl: px2dp(24),
} as const;

/** The corners of things. */
export const radius = {
  tag: 4,
  /** Also of fields, and of the buttons in cards. */
  card: 8,
  sheet: 16,
  /** Corners of pills and main buttons. */
  round: 24,
} as const;
