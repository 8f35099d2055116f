import { action, observable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { px2sp } from 'orvik-app-basic-module';
import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/I18nManager';
import { onBackKey } from '../../platform/backKey';
import { session } from '../base/session';
import { colors } from '../base/theme';

/** Blocks the whole client while something of several steps runs. Whoever raises it lowers it on every way out. */
class Loading {
  @observable accessor isShowLoading = false;

  @action showLoading() {
    this.isShowLoading = true;
  }

  @action hideLoading() {
    this.isShowLoading = false;
  }
}

export const LoadingStore = new Loading();

session.register({ reset: () => LoadingStore.hideLoading() });

export const LoadingOverlay = observer(() => (LoadingStore.isShowLoading ? <Cover /> : null));

function Cover() {
  useEffect(() => onBackKey(() => true), []);
  return (
    <View style={styles.layer}>
      <View style={styles.box} role="status" testID="loadingOverlay">
        <ActivityIndicator size="large" color={colors.theme} />
        <Text style={styles.text}>{t('labels.loading')}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 900,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.backdrop,
  },
  box: { padding: 40, borderRadius: 10, backgroundColor: '#fff' },
  text: { marginTop: 10, fontSize: px2sp(14), color: colors.text },
});
