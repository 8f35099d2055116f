import { File } from 'expo-file-system';
import { decodeCode, PHOTO_SIDES } from './decodeCode';
import { fileChooser } from './fileChooser';

// The package's own entry brings its encoder too, which needs Node.
const decodeJpeg: typeof import('jpeg-js').decode = require('jpeg-js/lib/decoder');

/** Android reads codes in pictures only with Google's services, which these phones lack. */
export async function readCodeIn(uri: string) {
  for (const maxSize of PHOTO_SIDES) {
    const jpeg = await fileChooser.render(uri, { maxSize, quality: 0.8 });
    const text = decodeCode(decodeJpeg(await new File(jpeg.uri).bytes(), { useTArray: true }));
    if (text) return text;
  }
}
