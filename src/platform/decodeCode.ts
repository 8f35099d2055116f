import decodeQR, { type Image } from 'qr/decode.js';

/** The longer sides that a photo is shrunk to, one after the other: a cheap phone finds most codes in the small one. */
export const PHOTO_SIDES = [600, 1200];

export function decodeCode(pixels: Image) {
  try {
    return decodeQR(pixels);
  } catch {
    return undefined;
  }
}
