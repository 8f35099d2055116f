import { OnceTouch, px2dp } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { textStyles } from '@/shell/base/theme';

/** Stands in the keypad of a sheet that asks for the pay password. */
export const ForgottenLink = ({ onPress }: { onPress: () => void }) => (
  <OnceTouch style={styles.link} onPress={onPress}>
    <Text style={textStyles.link}>{t('labels.forgottenPwd' /* 忘记密码？ */)}</Text>
  </OnceTouch>
);

const styles = StyleSheet.create({
  link: { alignSelf: 'flex-end', justifyContent: 'center', minHeight: 44, paddingHorizontal: px2dp(32) },
});
