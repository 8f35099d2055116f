import { drawJpeg } from './drawJpeg.web';
import type { FileChooser } from './fileChooser';
import { factorOf } from './photoSize';

/** Must be called soon after a tap, or the browser opens nothing. */
const choose = (accept: string, capture?: string) =>
  new Promise<File | undefined>((resolve) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept, hidden: true });
    if (capture) input.setAttribute('capture', capture);
    const finish = () => {
      resolve(input.files?.[0]);
      input.remove();
    };
    input.addEventListener('change', finish);
    input.addEventListener('cancel', finish);
    // Safari reports no choice for an input that is not in the page.
    document.body.append(input);
    input.click();
  });

/** Not by `decode`: the drawing would decode a large photo once more. */
const load = (uri: string) =>
  new Promise<HTMLImageElement>((resolve, reject) => {
    const picture = new Image();
    picture.onload = () => resolve(picture);
    picture.onerror = () => reject(new DOMException('The file is no picture that the browser knows.', 'EncodingError'));
    picture.src = uri;
  });

/** In pixels. The drawing of a larger photo would stop a slow phone's page for half a minute. */
const HUGE = 50_000_000;

/** `createImageBitmap` works in the background, so the page does not freeze. */
async function shrink(uri: string, { width, height }: { width: number; height: number }) {
  const file = await (await fetch(uri)).blob();
  return createImageBitmap(file, { resizeWidth: width, resizeHeight: height, resizeQuality: 'high' });
}

const describe = (file: File | undefined) =>
  file && { uri: URL.createObjectURL(file), name: file.name, bytes: file.size };

export const fileChooser: FileChooser = {
  mayUse: async () => true,

  get hasSystemCamera() {
    return 'capture' in HTMLInputElement.prototype;
  },

  fetchesPhotos: false,

  choosePicture: (source) => choose('image/*', source === 'camera' ? 'environment' : undefined).then(describe),

  chooseDocument: () => choose('.pdf,.doc,.docx').then(describe),

  async render(uri, { maxSize, maxWidth = maxSize, quality }, square) {
    const picture = await load(uri);
    const [fullWidth, fullHeight] = square ? [square.side, square.side] : [picture.naturalWidth, picture.naturalHeight];
    const factor = square ? maxSize / square.side : factorOf(fullWidth, fullHeight, maxWidth, maxSize);
    const part = { x: square?.x ?? 0, y: square?.y ?? 0, width: fullWidth, height: fullHeight };
    const size = { width: Math.round(fullWidth * factor), height: Math.round(fullHeight * factor) };
    if (!square && fullWidth * fullHeight > HUGE) {
      const small = await shrink(uri, size);
      return { uri: await drawJpeg(small, { x: 0, y: 0, ...size }, size, quality), ...size };
    }
    return { uri: await drawJpeg(picture, part, size, quality), ...size };
  },
};
