import type { View } from 'react-native';

const kept = new Map<string, File>();

export async function saveToAlbum(view: View, name: string, { isKept = false } = {}) {
  const { captureRef } = await import('react-native-view-shot');
  const picture = await captureRef(view, { format: 'jpg', quality: 0.8, result: 'data-uri' });
  Object.assign(document.createElement('a'), { href: picture, download: `${name}.jpg` }).click();
  const uri = `snapshot:${name}`;
  if (isKept) kept.set(uri, new File([await (await fetch(picture)).blob()], `${name}.jpg`, { type: 'image/jpeg' }));
  return uri;
}

export const snapshotExists = (uri: string) => kept.has(uri);

export async function shareSnapshot(uri: string) {
  const file = kept.get(uri);
  if (file) await navigator.share({ files: [file] });
}
