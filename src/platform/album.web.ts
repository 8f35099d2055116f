import type { View } from 'react-native';
import { withTimeout } from '@/utils/withTimeout';

/** In ms. */
const PATIENCE = 20_000;

const LEFT_OUT = 'data-html2canvas-ignore';

const kept = new Map<string, File>();

export const isSurelySaved = false;

export async function saveToAlbum(view: View, name: string, { isKept = false } = {}) {
  const picture = await withTimeout(capture(view), PATIENCE, 'The pictures of the page do not come.');
  Object.assign(document.createElement('a'), { href: picture, download: `${name}.jpg` }).click();
  const uri = `snapshot:${name}`;
  if (isKept) kept.set(uri, new File([await (await fetch(picture)).blob()], `${name}.jpg`, { type: 'image/jpeg' }));
  return uri;
}

/** The library draws a copy of the whole document, for which the browser may load each picture again. */
async function capture(view: View) {
  const { captureRef } = await import('react-native-view-shot');
  const others = pagesAround(view as unknown as Element);
  for (const other of others) other.setAttribute(LEFT_OUT, '');
  try {
    return await captureRef(view, { format: 'jpg', quality: 0.8, result: 'data-uri' });
  } finally {
    for (const other of others) other.removeAttribute(LEFT_OUT);
  }
}

/** The elements around the view that can be left out of the copy without moving anything else. */
function pagesAround(view: Element): Element[] {
  const parent = view.parentElement;
  if (!parent) return [];
  const others = [...parent.children].filter(
    (other) => other !== view && getComputedStyle(other).position === 'absolute',
  );
  return [...others, ...pagesAround(parent)];
}

export const snapshotExists = (uri: string) => kept.has(uri);

export async function shareSnapshot(uri: string) {
  const file = kept.get(uri);
  if (file) await navigator.share({ files: [file] });
}
