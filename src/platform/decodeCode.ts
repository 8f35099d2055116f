import decodeQR, { type Image } from 'qr/decode.js';

/** The longer side that a photo is shrunk to: enough for a code on a poster, and a cheap phone is done in a moment. */
export const PHOTO_SIDE = 1200;

export function decodeCode(pixels: Image) {
  try {
    return decodeQR(pixels);
  } catch {
    return undefined;
  }
}
