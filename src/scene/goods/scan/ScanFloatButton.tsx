import { observer } from 'mobx-react-lite';
import { ApiTokenService, OnceTouch, Picture, px2dp, Toast } from 'orvik-app-basic-module';
import { StyleSheet, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { fileChooser } from '@/platform/fileChooser';
import { Actions } from '@/shell/base/Actions';
import { Images } from '@/shell/base/Images';
import { colors } from '@/shell/base/theme';
import { AuthStateStore } from '@/stores/certification/certification';
import { ScanResultHandler } from '@/stores/grab/ScanResultHandler';
import { ScanStateStore } from './ScanStateStore';

export const SCAN_BUTTON_SIZE = px2dp(65);

/** Floats at the lower edge of the goods. While it ducks, a press only brings it up. */
export const ScanFloatButton = observer(() => {
  const { showScan } = ScanStateStore;
  return (
    <OnceTouch
      style={styles.button}
      aria-label={t('labels.scan' /* 扫码 */)}
      aria-expanded={showScan}
      round={String(showScan)}
      onPress={showScan ? skipQRCode : () => ScanStateStore.setScanState(true)}
    >
      <View style={[styles.disc, !showScan && styles.ducked]}>
        <Picture
          source={showScan ? Images.scan : Images.icon_iconfont_down}
          style={showScan ? styles.code : styles.caret}
          tintColor={colors.onTheme}
        />
      </View>
    </OnceTouch>
  );
});

async function skipQRCode() {
  // What is scanned passes a gate that waits for a certification on its way.
  const mayTake = AuthStateStore.isCanSeeFindGoods || !AuthStateStore.isKnown;
  if (!ApiTokenService.getToken() || !mayTake)
    Toast.fail(t('appDriverHint:toast.loginAndAuthedTips' /* 请登录并认证后再操作 */));
  else if (await fileChooser.mayUse('camera').catch(() => false))
    Actions.push('QRCodeScreen', { callBack: ScanResultHandler.queryIsOverdue });
  else Toast.fail(t('appDriverHint:toast.cameraPermissions' /* 请检查相机或相册权限 */));
}

const styles = StyleSheet.create({
  button: { position: 'absolute', bottom: 0, alignSelf: 'center', minHeight: 44, justifyContent: 'flex-end' },
  disc: {
    width: SCAN_BUTTON_SIZE,
    height: SCAN_BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 3,
    borderColor: colors.white,
    borderRadius: SCAN_BUTTON_SIZE / 2,
    backgroundColor: colors.theme,
  },
  ducked: { height: px2dp(33), borderBottomWidth: 0, borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  code: { width: px2dp(34), height: px2dp(34) },
  caret: { width: px2dp(18), height: px2dp(18) },
});
