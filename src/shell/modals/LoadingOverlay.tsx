import { type ModalHandle, Modals, radius, space } from 'orvik-app-basic-module';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { session } from '@/shell/base/session';
import { colors, textStyles } from '@/shell/base/theme';

/** Blocks the whole client while a task of several steps runs. Its caller must hide it again, also after a failure. */
class Loading {
  private overlay: ModalHandle | undefined;

  showLoading() {
    this.overlay ??= Modals.show({
      content: () => <LoadingOverlay />,
      label: t('labels.loading' /* 加载中... */),
      isAppWide: true,
      closesOnBack: false,
      closesOnBackdrop: false,
    });
  }

  hideLoading() {
    this.overlay?.close();
    this.overlay = undefined;
  }
}

export const LoadingStore = new Loading();

session.register({ reset: () => LoadingStore.hideLoading() });

const LoadingOverlay = () => (
  <View style={styles.box} role="status" testID="loadingOverlay">
    <ActivityIndicator size="large" color={colors.theme} />
    <Text style={styles.text}>{t('labels.loading' /* 加载中... */)}</Text>
  </View>
);

const styles = StyleSheet.create({
  box: { padding: 40, borderRadius: radius.card, backgroundColor: colors.white },
  text: { ...textStyles.body, marginTop: space.m },
});
