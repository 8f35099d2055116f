import { px2dp, px2sp } from 'orvik-app-basic-module';
import { StyleSheet } from 'react-native';
import { colors } from '../../shell/base/theme';

/** The colours of cards, and their text sizes in design units. */
export const ThemePalette = {
  color: {
    text_routine_color: colors.text,
    text_second_auxiliary_color: colors.faded,
    text_four_auxiliary_color: '#AAAAAA',
    bg_line_color: colors.separator,
    button_color: colors.theme,
    card_color_unit: '#5A7CAB',
  },
  size: { text_title: 15, text: 13, auxiliary: 11 },
} as const;

const { color, size } = ThemePalette;

export const CardStyles = StyleSheet.create({
  billCardTitle: { fontSize: px2sp(size.text_title), color: color.text_routine_color, fontWeight: 'bold' },
  // Where to drive and whom to call are read in the sun, on a grey ground: the palette's greys are too pale for that.
  billCardSubTitle: { fontSize: px2sp(size.text), color: colors.text, fontWeight: 'bold' },
  billCardUnit: { fontSize: px2sp(size.auxiliary), color: color.card_color_unit },
  billCardPhoneNumber: { fontSize: px2sp(size.text), color: colors.themeText },
  billCardContent: { fontSize: px2sp(size.auxiliary), color: colors.textSoft },
  /** Gives a line of small text the touch area of a control without moving what stands around it. */
  touchArea: { minHeight: 44, justifyContent: 'center', paddingVertical: px2dp(12), marginVertical: -px2dp(12) },
});
