import { StyleSheet, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { colors } from '@/shell/base/theme';

/** A thin bar along the top of a page; `progress` goes from 0 to 1. */
export const PageProgressBar = ({ progress = 0 }: { progress?: number }) => (
  <View
    role="progressbar"
    aria-label={t('appDriverHint:toast.loading' /* 加载中··· */)}
    aria-valuenow={Math.round(progress * 100)}
    style={[styles.bar, { width: `${progress * 100}%` }]}
  />
);

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, left: 0, height: 2, backgroundColor: colors.theme },
});
