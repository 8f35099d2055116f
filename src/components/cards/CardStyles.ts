import { px2sp, space } from 'orvik-app-basic-module';
import { StyleSheet } from 'react-native';
import { colors } from '@/shell/base/theme';

/** The texts of cards. Where to drive and whom to call are read in the sun, on a grey ground, so none of them is pale. */
export const CardStyles = StyleSheet.create({
  billCardTitle: { fontSize: px2sp(15), color: colors.text, fontWeight: 'bold' },
  billCardSubTitle: { fontSize: px2sp(13), color: colors.text, fontWeight: 'bold' },
  billCardPhoneNumber: { fontSize: px2sp(13), color: colors.themeText },
  billCardContent: { fontSize: px2sp(11), color: colors.textSoft },
  /** Gives a line of small text the touch area of a control without moving what stands around it. */
  touchArea: { minHeight: 44, justifyContent: 'center', paddingVertical: space.m, marginVertical: -space.m },
});
