import { basicColors, hostColors, px2sp, radius, space } from 'orvik-app-basic-module';
import { Platform, type ViewStyle } from 'react-native';
import { chosenByDeveloper } from '@/platform/developerChoice';
import { ChannelConfig, themeOf } from '@/utils/appProfile';
import { inkOn, paled, readableOn } from '@/utils/shades';

/** The skin of the home tabs. The build chooses it, or a developer for his own browser. */
export const uiChannel = chosenByDeveloper('uiTemplate') || ChannelConfig.uiTemplate;

/** The ink of whatever stands on this ground. */
export const labelOn = (ground: string) => inkOn(ground, [basicColors.white, basicColors.text]);

const theme = themeOf(uiChannel);
const themePale = paled(theme, 0.16);

/** Nobody writes a colour by hand: an operator may have any theme. */
export const colors = {
  ...basicColors,
  /** Grounds, lines and icons; never a text. */
  theme,
  /** Links, states, what is selected. */
  themeText: readableOn(themePale, theme),
  /** Whatever stands on `theme`. */
  onTheme: labelOn(theme),
  /** The ground of what is chosen or stressed. */
  themePale,
  themeLight: paled(theme, 0.06),
  plateBlue: '#1f6ad8',
  plateGreen: '#26C44B',
  plateYellow: '#FFC629',
  /** What is under way. */
  inProgress: '#1f6ad8',
  /** Where goods are loaded. */
  start: '#177a41',
  carrier: '#4C678F',
  redDot: '#FF1F37',
  disabled: '#e1e1e1',
  separator: '#f5f5f5',
  /** Behind photos. */
  black: '#000000',
  /** Over a picture that is being worked on. */
  veil: 'rgba(0,0,0,0.6)',
  backdrop: 'rgba(0,0,0,0.4)',
} as const;

Object.assign(hostColors, { theme, themeText: colors.themeText });

/** A ground that runs from colour to colour, written as inside CSS's `linear-gradient`. */
export const gradient = (stops: string): ViewStyle => ({
  [Platform.OS === 'web' ? 'backgroundImage' : 'experimental_backgroundImage']: `linear-gradient(${stops})`,
});

/** For a short text that may wrap: a browser then makes its lines equally long and leaves no character alone. */
export const balanced: object = Platform.OS === 'web' ? { textWrap: 'balance' } : {};

/** The kinds of text on a screen. A style sheet spreads one and adds where it stands. */
export const textStyles = {
  /** Title of a sheet, or of what a page is about. */
  heading: { fontSize: px2sp(17), fontWeight: 'bold', color: colors.text },
  /** Title of a card or a section. */
  title: { fontSize: px2sp(15), fontWeight: 'bold', color: colors.text },
  /** What is read, and the value that a label names. */
  body: { fontSize: px2sp(15), color: colors.text },
  /** Names a value. */
  label: { fontSize: px2sp(15), color: colors.textSoft },
  link: { fontSize: px2sp(15), color: colors.themeText },
  /** What something costs. */
  price: { fontSize: px2sp(15), fontWeight: 'bold', color: colors.alert },
  /** A hint, a time, a count. */
  note: { fontSize: px2sp(12), color: colors.placeholder },
  /** In a badge. */
  count: { fontSize: 12, textAlign: 'center', color: colors.white },
} as const;

/** The frame of a card on a page's grey ground, with its gap to what stands above it. */
export const whiteCard = {
  marginTop: space.s,
  padding: space.m,
  borderRadius: radius.card,
  backgroundColor: colors.white,
};

/** The ground of the head of a home tab, and of the second skin's whole pages. */
export const headGradient = gradient(`${themePale}, ${colors.page}`);
