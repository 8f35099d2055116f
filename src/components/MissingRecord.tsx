import { OutlinedButton, px2dp } from 'orvik-app-basic-module';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { t } from '../i18n/I18nManager';
import type { Missing } from '../shell/base/NeededRecord';
import { colors } from '../shell/base/theme';

/** Stands in the place of a `NeededRecord` until that has come. */
export const MissingRecord = ({ hasFailed, retry }: Missing) => (
  <View style={styles.place}>
    {hasFailed ? (
      <OutlinedButton text={t('labels.loadAgain')} onPress={retry} />
    ) : (
      <ActivityIndicator color={colors.theme} aria-label={t('labels.loading')} />
    )}
  </View>
);

const styles = StyleSheet.create({ place: { height: px2dp(220), alignItems: 'center', justifyContent: 'center' } });
