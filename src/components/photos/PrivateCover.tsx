import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { colors, textStyles } from '@/shell/base/theme';

/** Marks the placeholder of a private picture, which would otherwise look like a photo that is still to be taken. */
export const PrivateCover = () => (
  <View style={styles.band}>
    <Text style={styles.text}>{t('labels.pictureHidden' /* 已隐藏 */)}</Text>
  </View>
);

const styles = StyleSheet.create({
  band: {
    ...StyleSheet.absoluteFill,
    top: '28%',
    bottom: '28%',
    justifyContent: 'center',
    backgroundColor: colors.line,
    pointerEvents: 'none',
  },
  text: { ...textStyles.label, textAlign: 'center' },
});
