import { space } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { ExpandableText } from '@/components/cards/ExpandableText';
import { t } from '@/i18n/I18nManager';
import { colors, textStyles } from '@/shell/base/theme';

/** The `key` folds the text up again when a list uses the row for another remark. */
export const Remark = ({ text }: { text?: string }) =>
  text ? (
    <ExpandableText key={text} numberOfLines={1} containerStyle={styles.row} style={styles.text}>
      <Text style={styles.label}>{t('components.coo_261' /* 备注： */)}</Text>
      {text}
    </ExpandableText>
  ) : null;

const styles = StyleSheet.create({
  row: { marginTop: space.s },
  label: { color: colors.themeText },
  text: textStyles.note,
});
