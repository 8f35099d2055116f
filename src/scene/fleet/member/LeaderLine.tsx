import { space } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { textStyles } from '@/shell/base/theme';
import { captioned } from '@/utils/values';

/** Heads a page that is about one fleet. */
export const LeaderLine = ({ name }: { name: string | undefined }) => (
  <Text style={styles.line}>{captioned(`${t('car_leader.dri_74' /* 车队长 */)}:`, name)}</Text>
);

const styles = StyleSheet.create({ line: { ...textStyles.title, marginTop: space.l, textAlign: 'center' } });
