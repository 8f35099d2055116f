import { OnceTouch, px2sp, radius, shieldLastTap, space, useScreenWidth } from 'orvik-app-basic-module';
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Image, StatusBar, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { t } from '@/i18n/I18nManager';
import { CameraMantleType } from '@/model/files';
import { type CameraFailure, type CameraHandle, CameraView } from '@/platform/camera';
import { fileChooser } from '@/platform/fileChooser';
import { AppGlobal } from '@/shell/base/AppGlobal';
import { colors } from '@/shell/base/theme';
import { DocumentFrame } from './DocumentFrame';
import { frames } from './frames';

/** How long a camera may take to start before the system's is offered, in ms. */
const PATIENCE = 6000;

export interface CameraScreenProps {
  mantle?: CameraMantleType;
  onPicture(uri: string): void;
  onCancel(): void;
  /** The driver asks for the system's camera in place of this one. */
  onFallBack(): void;
  /** There is no way to a photo. */
  onFailure(failure: CameraFailure): void;
}

type Step = 'starting' | 'slow' | 'ready' | 'shooting' | 'failed' | { taken: string };

/** The driver takes a photo through the frame of its document, looks at it, and keeps it or takes another. */
export default function CameraScreen({ mantle = CameraMantleType.General, ...events }: CameraScreenProps) {
  const camera = useRef<CameraHandle>(null);
  const [step, setStep] = useState<Step>('starting');
  const taken = typeof step === 'object' ? step.taken : undefined;
  const isStarting = step === 'starting' || step === 'slow';
  const frame = frames[mantle];
  const width = Math.min(useScreenWidth(), widthFor(useWindowDimensions().height));

  useEffect(() => {
    if (step !== 'starting' || !fileChooser.hasSystemCamera) return;
    const timer = setTimeout(() => setStep('slow'), PATIENCE);
    return () => clearTimeout(timer);
  }, [step]);

  function fail(failure: CameraFailure) {
    // In some browsers the fallback accepts any file as a photo, so it must not replace a camera that exists.
    const mayFallBack = failure === 'missing' || (failure === 'broken' && fileChooser.hasSystemCamera);
    if (mayFallBack) setStep('failed');
    else events.onFailure(failure);
  }

  function shoot() {
    setStep('shooting');
    camera.current?.takePicture().then(
      (uri) => setStep({ taken: uri }),
      () => fail('broken'),
    );
  }

  function takeAgain() {
    // The button under the finger means "cancel" from now on: the second half of a double tap must not reach it.
    shieldLastTap();
    setStep('starting');
  }

  return (
    <View style={styles.screen}>
      <StatusBar barStyle="light-content" />
      <View style={styles.stage}>
        <View style={{ width, height: width / SHAPE }}>
          {taken ? (
            <Image
              style={styles.fill}
              source={{ uri: taken }}
              resizeMode="contain"
              aria-label={t('labels.picture' /* 图片 */)}
            />
          ) : (
            step !== 'failed' && (
              <CameraView ref={camera} onReady={() => isStarting && setStep('ready')} onFailure={fail} />
            )
          )}
          {frame && (step === 'ready' || step === 'shooting') && <DocumentFrame {...frame} />}
          <View style={styles.notice}>
            {(isStarting || step === 'shooting') && <ActivityIndicator color={colors.white} size="large" />}
            {step === 'failed' && <Text style={styles.text}>{t('camera.unavailable' /* 无法打开相机 */)}</Text>}
            {(step === 'slow' || step === 'failed') && (
              <OnceTouch style={styles.fallBack} onPress={events.onFallBack}>
                <Text style={styles.text}>{t('camera.useSystem' /* 使用系统相机 */)}</Text>
              </OnceTouch>
            )}
          </View>
        </View>
      </View>
      <View style={styles.bar}>
        <OnceTouch style={styles.button} round={taken} onPress={taken ? takeAgain : events.onCancel}>
          <Text style={styles.text}>{t(taken ? 'camera.again' /* 重拍 */ : 'commons.com_83' /* 取消 */)}</Text>
        </OnceTouch>
        <View style={styles.shutterPlace}>
          {!taken && (
            <OnceTouch
              style={[styles.shutter, step !== 'ready' && styles.dimmed]}
              aria-label={t('camera.shutter' /* 快门 */)}
              disable={step !== 'ready'}
              onPress={shoot}
            >
              <View style={styles.shutterCore} />
            </OnceTouch>
          )}
        </View>
        {taken ? (
          <OnceTouch style={styles.button} onPress={() => events.onPicture(taken)}>
            <Text style={[styles.text, styles.keep]}>{t('camera.keep' /* 使用照片 */)}</Text>
          </OnceTouch>
        ) : (
          <View style={styles.button} />
        )}
      </View>
    </View>
  );
}

const SHUTTER = 72;
const BAR = SHUTTER + 48;
/** The shape of a phone's sensor, so that the photo holds what the driver saw and no more. */
const SHAPE = 3 / 4;

/** Width of the picture between the two bars. The window may grow after the start, when a map beside it is closed. */
const widthFor = (height: number) => (height - AppGlobal.StatusBarHeight - BAR - AppGlobal.SafetyHeight) * SHAPE;

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    paddingTop: AppGlobal.StatusBarHeight,
    paddingBottom: AppGlobal.SafetyHeight,
    backgroundColor: colors.black,
  },
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  fill: { flex: 1 },
  notice: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', gap: space.xl },
  fallBack: {
    minHeight: 44,
    paddingHorizontal: space.xl,
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.white,
    borderRadius: radius.round,
  },
  bar: { height: BAR, flexDirection: 'row', alignItems: 'center' },
  button: { flex: 1, minHeight: 56, alignItems: 'center', justifyContent: 'center' },
  text: { textAlign: 'center', fontSize: px2sp(17), color: colors.white },
  keep: { fontWeight: 'bold' },
  shutterPlace: { width: SHUTTER, height: SHUTTER, marginHorizontal: space.l },
  shutter: { flex: 1, padding: space.xs, borderWidth: 3, borderColor: colors.white, borderRadius: SHUTTER / 2 },
  shutterCore: { flex: 1, borderRadius: SHUTTER / 2, backgroundColor: colors.white },
  dimmed: { opacity: 0.4 },
});
