import { px2dp, px2sp } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { t } from '../i18n/I18nManager';
import { colors } from '../shell/base/theme';

/** Stands where a feature is still to come. */
export const NotBuilt = () => <Text style={styles.text}>{t('labels.notBuilt')}</Text>;

const styles = StyleSheet.create({
  text: { marginTop: px2dp(120), textAlign: 'center', fontSize: px2sp(15), color: colors.textSoft },
});
