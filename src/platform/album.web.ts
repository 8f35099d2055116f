import type { View } from 'react-native';

export async function saveToAlbum(view: View, name: string) {
  const { captureRef } = await import('react-native-view-shot');
  const picture = await captureRef(view, { format: 'jpg', quality: 0.8, result: 'data-uri' });
  Object.assign(document.createElement('a'), { href: picture, download: `${name}.jpg` }).click();
}
