import { File } from 'expo-file-system';
import { Asset, getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library';
import { shareAsync } from 'expo-sharing';
import type { View } from 'react-native';
import { captureRef, releaseCapture } from 'react-native-view-shot';
import { isAllowed } from './explained';

export const isSurelySaved = true;

export async function saveToAlbum(view: View, _name: string, { isKept = false } = {}) {
  // Only to add pictures: the driver's own stay unseen.
  const mayAdd = await isAllowed(
    'album',
    () => getPermissionsAsync(true, []),
    () => requestPermissionsAsync(true, []),
  );
  if (!mayAdd) throw new Error('The album is not allowed.');
  const file = await captureRef(view, { format: 'jpg', quality: 0.8 });
  const uri = file.startsWith('/') ? `file://${file}` : file;
  try {
    await Asset.create(uri);
  } finally {
    if (!isKept) releaseCapture(file);
  }
  return uri;
}

export function snapshotExists(uri: string) {
  try {
    return new File(uri).exists;
  } catch {
    // After an update an iPhone's old path lies outside the app.
    return false;
  }
}

/** The type only chooses the apps that are offered; they read the picture for what it is. */
export const shareSnapshot = (uri: string) => shareAsync(uri, { mimeType: 'image/png' });
