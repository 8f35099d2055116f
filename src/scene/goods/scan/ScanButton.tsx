import { ApiTokenService, OnceTouch, Picture, px2dp, space, Toast } from 'orvik-app-basic-module';
import { StyleSheet, Text } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { fileChooser } from '@/platform/fileChooser';
import { Actions } from '@/shell/base/Actions';
import { Images } from '@/shell/base/Images';
import { colors, textStyles } from '@/shell/base/theme';
import { AuthStateStore } from '@/stores/certification/certification';
import { ScanResultHandler } from '@/stores/grab/ScanResultHandler';

/** Reads the code of an order that a shipper shows. */
export const ScanButton = () => (
  <OnceTouch style={styles.button} onPress={skipQRCode}>
    <Picture source={Images.scan} style={styles.icon} tintColor={colors.themeText} />
    <Text style={textStyles.link}>{t('labels.scan' /* 扫码 */)}</Text>
  </OnceTouch>
);

async function skipQRCode() {
  // While the driver's certification loads he may scan: `ScanResultHandler` waits for it before the goods open.
  const mayTake = AuthStateStore.isCanSeeFindGoods || !AuthStateStore.isKnown;
  if (!ApiTokenService.getToken() || !mayTake)
    Toast.fail(t('appDriverHint:toast.loginAndAuthedTips' /* 请登录并认证后再操作 */));
  else if (await fileChooser.mayUse('camera').catch(() => false))
    Actions.push('QRCodeScreen', { callBack: ScanResultHandler.queryIsOverdue });
  else Toast.fail(t('appDriverHint:toast.cameraPermissions' /* 请检查相机或相册权限 */));
}

const styles = StyleSheet.create({
  button: { minHeight: 44, flexDirection: 'row', alignItems: 'center', columnGap: space.xs },
  icon: { width: px2dp(20), height: px2dp(20) },
});
