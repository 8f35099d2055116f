import { BugsnagHelper, OnceTouch, Picture, px2dp, space, Toast, throttle, useLatest } from 'orvik-app-basic-module';
import { useState, useSyncExternalStore } from 'react';
import { AppState, StyleSheet, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { type CameraFailure, CameraView } from '@/platform/camera';
import { readCodeIn } from '@/platform/codeReader';
import { fileChooser } from '@/platform/fileChooser';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { Images } from '@/shell/base/Images';
import { colors } from '@/shell/base/theme';
import { ScanFrameView } from './ScanFrameView';

/** A code that is held before the camera is read again and again; it is passed on once in this time. */
const SCAN_INTERVAL = 2000;

interface QrScannerViewProps {
  onScanResult: (text: string) => void;
  /** While this is false, another page lies on top and the camera is off, as it is in the background. */
  isVisible: boolean;
}

/** Reads QR codes with the camera, or from a picture of the album. */
export function QrScannerView({ onScanResult, isVisible }: QrScannerViewProps) {
  const listener = useLatest(onScanResult);
  const [pass] = useState(() => throttle(SCAN_INTERVAL, (text: string) => listener.current(text)));
  const [failure, setFailure] = useState<CameraFailure>();
  const isInFront = useSyncExternalStore(
    watchAppState,
    () => !['background', 'inactive'].includes(AppState.currentState),
  );
  return (
    <View style={styles.scanner}>
      {isVisible && isInFront && (
        <CameraView onCode={pass} onReady={() => setFailure(undefined)} onFailure={setFailure} />
      )}
      <ScanFrameView
        hintText={t(failure ? failureTexts[failure] : 'qrcode.qrs_68' /* 将二维码/条码放入框内，即可自动扫描 */)}
        isShowScanBar={!failure}
      />
      <OnceTouch style={styles.album} aria-label={t('labels.album' /* 相册 */)} onPress={() => scanAlbum(pass)}>
        <Picture source={Images.common.icon_album} style={styles.icon} />
      </OnceTouch>
    </View>
  );
}

/**
 * What the screen says when the camera fails. It stays open, since the driver can still choose a picture of the code.
 */
const failureTexts = {
  refused: 'appDriverHint:toast.cameraPermissions' /* 请检查相机或相册权限 */,
  missing: 'camera.unavailable' /* 无法打开相机 */,
  broken: 'camera.unavailable' /* 无法打开相机 */,
} as const;

function watchAppState(listener: () => void) {
  const subscription = AppState.addEventListener('change', listener);
  return () => subscription.remove();
}

async function scanAlbum(pass: (text: string) => void) {
  const picture = await fileChooser.choosePicture('album').catch((error: Error) => {
    Toast.fail(t('appDriverHint:toast.goWrong' /* 呀，出了一点小状况! */));
    BugsnagHelper.notify(error);
  });
  if (!picture) return;
  const loading = Toast.loading(t('appDriverHint:toast.loading' /* 加载中··· */));
  const text = await readCodeIn(picture.uri).catch(() => undefined);
  loading.hide();
  if (text) pass(text);
  else Toast.fail(t('appDriverHint:toast.qrcode82' /* 二维码识别失败 */));
}

const styles = StyleSheet.create({
  scanner: { flex: 1, overflow: 'hidden' },
  album: {
    position: 'absolute',
    right: px2dp(24),
    bottom: px2dp(32) + AppGlobal.SafetyHeight,
    padding: space.m,
    borderRadius: 26,
    backgroundColor: colors.backdrop,
  },
  icon: { width: 28, height: 28 },
});
