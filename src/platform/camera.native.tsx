import { CameraView as SystemCameraView } from 'expo-camera';
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import type { CameraViewProps } from './camera';

export function CameraView({ ref, onReady, onFailure, onCode }: CameraViewProps) {
  const view = useRef<SystemCameraView>(null);
  useImperativeHandle(ref, () => ({
    async takePicture() {
      const picture = await view.current?.takePictureAsync({ quality: 0.9 });
      if (!picture) throw new Error('The camera has given no picture.');
      return picture.uri;
    },
  }));
  return (
    <SystemCameraView
      ref={view}
      style={StyleSheet.absoluteFill}
      facing="back"
      // Without this, a photo that the driver takes sideways lies on its side if an iPhone's screen is locked upright.
      responsiveOrientationWhenOrientationLocked
      barcodeScannerSettings={onCode && { barcodeTypes: ['qr'] }}
      onBarcodeScanned={onCode && (({ data }) => onCode(data))}
      onCameraReady={onReady}
      onMountError={() => onFailure('broken')}
    />
  );
}
