import { basicColors, hostColors, px2dp, px2sp } from 'orvik-app-basic-module';
import { Platform, type ViewStyle } from 'react-native';
import { appProfile } from '@/utils/appProfile';
import { paled, readableOn } from '@/utils/shades';

const theme = appProfile.themeColor;
const themePale = paled(theme, 0.16);

export const colors = {
  ...basicColors,
  theme,
  /** The theme colour where it is text: darker, so that it can be read in the sun. */
  themeText: readableOn(themePale, theme),
  plateBlue: '#2B76E4',
  plateGreen: '#26C44B',
  themeLight: paled(theme, 0.06),
  disabled: '#e1e1e1',
  separator: '#f5f5f5',
  /** The ground of a highlighted tag. */
  themePale,
  /** Where goods are loaded. */
  start: '#2fb266',
  carrier: '#4C678F',
  inProgress: '#40a9ff',
  redDot: '#FF1F37',
  /** Over a picture that is being worked on. */
  veil: 'rgba(0,0,0,0.6)',
  backdrop: 'rgba(0,0,0,0.4)',
} as const;

hostColors.themeText = colors.themeText;

/** A ground that runs from colour to colour, written as inside CSS's `linear-gradient`. */
export const gradient = (stops: string): ViewStyle => ({
  [Platform.OS === 'web' ? 'backgroundImage' : 'experimental_backgroundImage']: `linear-gradient(${stops})`,
});

/** The kinds of text on a screen. A style sheet spreads one and adds where it stands. */
export const textStyles = {
  /** Of a sheet, or of what a page is about. */
  heading: { fontSize: px2sp(17), fontWeight: 'bold', color: colors.text },
  /** Of a card or a section. */
  title: { fontSize: px2sp(15), fontWeight: 'bold', color: colors.text },
  body: { fontSize: px2sp(14), color: colors.text },
  /** Names a value. */
  label: { fontSize: px2sp(13), color: colors.textSoft },
  value: { fontSize: px2sp(13), color: colors.text },
  link: { fontSize: px2sp(13), color: colors.themeText },
  /** A hint, a time, a count. */
  note: { fontSize: px2sp(12), color: colors.placeholder },
} as const;

/** The frame of a card on a page's grey ground, with its gap to what stands above it. */
export const whiteCard = { marginTop: px2dp(10), padding: px2dp(12), borderRadius: px2dp(8), backgroundColor: '#fff' };

/** The ground of the head of a home tab. */
export const headGradient = gradient('#F9DFC4, #F7F3EB');
