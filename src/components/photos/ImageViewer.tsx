import { OnceTouch, px2sp, radius, space, useScreenWidth } from 'orvik-app-basic-module';
import { useState } from 'react';
import { ActivityIndicator, Image, StyleSheet, Text, useWindowDimensions } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { colors } from '@/shell/base/theme';
import type { PanelProps } from '@/shell/modals/panels';
import { useZoom } from './useZoom';
import { ZoomStage } from './ZoomStage';

/** One picture over the whole screen, to be enlarged and moved. A tap closes it. */
export default function ImageViewer({ config, modal }: PanelProps<'EnlargeImg'>) {
  const close = () => modal.close();
  const screen = { width: useScreenWidth(), height: useWindowDimensions().height };
  const { handlers, pictureStyle } = useZoom({ picture: screen, frame: screen }, close);
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  return (
    <>
      <ZoomStage {...handlers}>
        {state === 'failed' ? (
          <Text style={styles.text}>{t('labels.pictureFailed' /* 图片加载失败 */)}</Text>
        ) : (
          <Image
            style={pictureStyle}
            source={{ uri: config.modalData }}
            resizeMode="contain"
            aria-label={t('labels.picture' /* 图片 */)}
            onLoad={() => setState('shown')}
            onError={() => setState('failed')}
          />
        )}
        {state === 'loading' && <ActivityIndicator style={StyleSheet.absoluteFill} color={colors.white} size="large" />}
      </ZoomStage>
      <OnceTouch style={styles.close} onPress={close}>
        <Text style={styles.text}>{t('labels.close' /* 关闭 */)}</Text>
      </OnceTouch>
    </>
  );
}

const styles = StyleSheet.create({
  close: {
    position: 'absolute',
    top: AppGlobal.StatusBarHeight + 8,
    right: 8,
    minHeight: 44,
    paddingHorizontal: space.l,
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  text: { fontSize: px2sp(15), color: colors.white },
});
