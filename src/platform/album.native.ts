import { Asset, requestPermissionsAsync } from 'expo-media-library';
import type { View } from 'react-native';
import { captureRef, releaseCapture } from 'react-native-view-shot';

export async function saveToAlbum(view: View) {
  const file = await captureRef(view, { format: 'jpg', quality: 0.8 });
  try {
    // Only to add pictures: the driver's own stay unseen.
    if (!(await requestPermissionsAsync(true, [])).granted) throw new Error('The album is not allowed.');
    await Asset.create(file.startsWith('/') ? `file://${file}` : file);
  } finally {
    releaseCapture(file);
  }
}
