import { useRoute } from '@react-navigation/native';
import { px2dp, px2sp } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { TitleBar } from '../components/TitleBar';
import { t } from '../i18n/I18nManager';
import { Actions } from '../shell/base/Actions';
import { colors } from '../shell/base/theme';

/** A page that is still to come, with a way back. */
export default function PlainScene({ title }: { title?: string }) {
  const { name } = useRoute();
  const leave = () => (Actions.depth > 0 ? Actions.pop() : Actions.replace('MainScreen'));
  return (
    <View style={styles.page}>
      <TitleBar title={title || name} onBack={leave} />
      <Text style={styles.text}>{t('labels.notBuilt')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  text: { marginTop: px2dp(120), textAlign: 'center', fontSize: px2sp(15), color: colors.textSoft },
});
