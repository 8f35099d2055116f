import { OnceTouch, px2dp, px2sp, screenHeight, space, useScreenWidth } from 'orvik-app-basic-module';
import { Image, StyleSheet, Text, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import type { Photo, Square } from '@/platform/fileChooser';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { colors } from '@/shell/base/theme';
import { useZoom } from './useZoom';
import { ZoomStage } from './ZoomStage';
import { framedSquare } from './zoom';

/** The round frame is the hole in a ring that is wider than the screen. */
const RING = screenHeight / 2;

interface CropperProps {
  photo: Photo;
  onCut: (square: Square) => void;
  onCancel: () => void;
}

/** The driver moves and enlarges a photo behind a round frame. */
export function Cropper({ photo, onCut, onCancel }: CropperProps) {
  const side = useScreenWidth() - px2dp(48);
  const factor = side / Math.min(photo.width, photo.height);
  const { zoom, handlers, pictureStyle } = useZoom({
    picture: { width: photo.width * factor, height: photo.height * factor },
    frame: { width: side, height: side },
  });
  return (
    <>
      <ZoomStage {...handlers}>
        <Image style={pictureStyle} source={{ uri: photo.uri }} />
        <View style={[styles.ring, ringAround(side)]} />
      </ZoomStage>
      <View style={styles.buttons}>
        <OnceTouch style={styles.button} onPress={onCancel}>
          <Text style={styles.text}>{t('components.pemo_21' /* 取消 */)}</Text>
        </OnceTouch>
        <OnceTouch style={styles.button} onPress={() => onCut(framedSquare(photo, side, zoom))}>
          <Text style={styles.text}>{t('components.pemo_108' /* 确定 */)}</Text>
        </OnceTouch>
      </View>
    </>
  );
}

const ringAround = (side: number) => ({
  width: side + 2 * RING,
  height: side + 2 * RING,
  borderRadius: side / 2 + RING,
});

const styles = StyleSheet.create({
  ring: {
    position: 'absolute',
    borderWidth: RING,
    borderColor: 'rgba(0,0,0,0.6)',
  },
  buttons: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: AppGlobal.SafetyHeight,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  button: { minHeight: 56, paddingHorizontal: space.xl, justifyContent: 'center' },
  text: { fontSize: px2sp(17), color: colors.white },
});
