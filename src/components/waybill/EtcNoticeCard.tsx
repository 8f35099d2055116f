import { px2sp, radius, space } from 'orvik-app-basic-module';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { TickRow } from '@/components/TickRow';
import { t } from '@/i18n/I18nManager';
import { colors, textStyles } from '@/shell/base/theme';

interface EtcNoticeCardProps {
  isTicked: boolean;
  onChange: (isTicked: boolean) => void;
  style?: StyleProp<ViewStyle>;
}

/** The declaration about toll invoices. While it is not ticked, its host refuses to go on with "labels.etcRefusal". */
export const EtcNoticeCard = ({ isTicked, onChange, style }: EtcNoticeCardProps) => (
  <View style={[styles.card, style]}>
    <View style={styles.texts}>
      <Text style={textStyles.title}>
        {t('labels.etcTitle' /* 重要提示 */)}
        <Text style={styles.stressed}>{t('labels.etcRequired' /* （必选） */)}</Text>
      </Text>
      <Text style={styles.declaration}>
        {t('labels.etcDeclaration' /* 本人是此次运单产生的通行费发票ETC卡的开户人或… */)}
      </Text>
    </View>
    <TickRow
      label={t('labels.etcAgree' /* 我已知晓并同意以上 */) + t('labels.etcTitle' /* 重要提示 */)}
      isTicked={isTicked}
      onTick={() => onChange(!isTicked)}
    >
      {t('labels.etcAgree' /* 我已知晓并同意以上 */)}
      <Text style={styles.stressed}>{t('labels.etcTitle' /* 重要提示 */)}</Text>
      <Text>！</Text>
    </TickRow>
  </View>
);

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.l,
    marginTop: space.l,
    borderRadius: radius.card,
    backgroundColor: colors.themeLight,
  },
  texts: { paddingHorizontal: space.m, paddingTop: space.m },
  declaration: { ...textStyles.label, marginTop: space.s, lineHeight: px2sp(19) },
  stressed: { color: colors.alert },
});
