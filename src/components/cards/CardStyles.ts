import { px2sp, space } from 'orvik-app-basic-module';
import { StyleSheet } from 'react-native';
import { colors, textStyles } from '@/shell/base/theme';

/** The texts of cards. Where to drive and whom to call are read in the sun, on a grey ground, so none of them is pale. */
export const CardStyles = StyleSheet.create({
  billCardTitle: textStyles.title,
  billCardSubTitle: textStyles.title,
  billCardPhoneNumber: textStyles.link,
  billCardContent: { fontSize: px2sp(12), color: colors.textSoft },
  /** Gives a line of small text the touch area of a control without moving what stands around it. */
  touchArea: { minHeight: 44, justifyContent: 'center', paddingVertical: space.m, marginVertical: -space.m },
});
