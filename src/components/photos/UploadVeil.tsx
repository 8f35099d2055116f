import { observer } from 'mobx-react-lite';
import { OnceTouch, px2sp, space } from 'orvik-app-basic-module';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { colors } from '@/shell/base/theme';
import { percentOf } from '@/shell/files/ImageFileUtil';
import type { Upload } from '@/shell/files/Uploads';

/** Lies over a picture that has no id yet: it shows the progress, and after a failure offers another try. */
export const UploadVeil = observer(({ upload }: { upload: Upload }) => {
  if (upload.hasFailed) {
    return (
      <OnceTouch style={styles.veil} onPress={() => upload.retry()}>
        <Text style={styles.text}>
          {upload.isSmall
            ? t('labels.uploadAgain' /* 上传失败，点击重试 */)
            : t('labels.unreadablePhoto' /* 照片无法读取，请直接拍照，或换成它的截图 */)}
        </Text>
      </OnceTouch>
    );
  }
  const percent = percentOf(upload.progress);
  return (
    <View
      style={styles.veil}
      role="progressbar"
      aria-label={t('appDriverHint:toast.uploading' /* 正在上传... */)}
      aria-valuenow={percent}
    >
      <Text style={styles.text}>{percent}%</Text>
      <View style={styles.track}>
        <View style={[styles.done, { width: `${percent}%` }]} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  veil: {
    ...StyleSheet.absoluteFill,
    padding: space.s,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.veil,
  },
  text: { textAlign: 'center', fontSize: px2sp(15), color: colors.white },
  track: { width: '70%', height: 3, marginTop: space.s, backgroundColor: 'rgba(255,255,255,0.4)' },
  done: { height: '100%', backgroundColor: colors.theme },
});
