import { px2dp, px2sp } from 'orvik-app-basic-module';
import { StyleSheet } from 'react-native';
import { colors } from '@/shell/base/theme';

const centred = { alignItems: 'center', justifyContent: 'center' } as const;
/** Of the buttons that a page ends in, alone or side by side. */
export const ROUND = 22;
const large = { ...centred, minHeight: Math.max(44, px2dp(40)) };

const one = { ...large, width: '100%' } as const;
const circular = { ...large, width: '90%', marginHorizontal: '5%', borderRadius: ROUND } as const;
const two = { ...large, width: '50%' } as const;
const three = { ...large, width: px2dp(120) };
const card = { ...centred, minWidth: px2dp(80), minHeight: px2dp(32), paddingHorizontal: px2dp(6), borderRadius: 8 };
const min = { ...centred, minWidth: px2dp(50), minHeight: px2dp(20), borderRadius: 10 };

/** The shapes of buttons and the styles of their labels. */
export const ButtonStyles = StyleSheet.create({
  oneButtonMain: { ...one, backgroundColor: colors.theme },
  oneButtonAuxiliary: { ...one, backgroundColor: colors.disabled },
  oneCircularButtonMain: { ...circular, backgroundColor: colors.theme },
  oneCircularAuxiliary: { ...circular, backgroundColor: colors.disabled },
  twoButtonMain: { ...two, backgroundColor: colors.theme },
  twoButtonAuxiliary: { ...two, backgroundColor: colors.themeLight },
  threeButtonMain: { ...three, backgroundColor: colors.theme },
  threeButtonAuxiliary: { ...three, backgroundColor: colors.themeLight },
  cardButtonMain: { ...card, backgroundColor: colors.theme },
  cardButtonAuxiliary: { ...card, borderWidth: 1, borderColor: '#ccc', backgroundColor: '#fff' },
  minButtonMain: { ...min, backgroundColor: colors.theme },
  minButtonAuxiliary: { ...min, borderWidth: 1, borderColor: colors.theme, backgroundColor: '#fff' },
  maxMainText: { fontSize: px2sp(13), color: '#fff' },
  maxAuxiliaryText: { fontSize: px2sp(13), color: colors.themeText },
  minMainText: { fontSize: px2sp(11), color: '#fff' },
  minAuxiliaryText: { fontSize: px2sp(11), color: colors.themeText },
  minAuxiliaryBlackText: { fontSize: px2sp(11), color: colors.textSoft },
});
