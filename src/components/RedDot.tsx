import { px2dp } from 'orvik-app-basic-module';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { colors } from '@/shell/base/theme';

/** Says that something new waits here. */
export const RedDot = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View role="img" aria-label={t('labels.news' /* 有新内容 */)} style={[styles.dot, style]} />
);

const styles = StyleSheet.create({
  dot: { width: px2dp(8), height: px2dp(8), borderRadius: px2dp(4), backgroundColor: colors.redDot },
});
