import { decodeCode, PHOTO_SIDES } from './decodeCode';

/** A live picture is read several times a second, so it is shrunk further. */
const FRAME_SIDE = 800;

export async function readCodeIn(uri: string) {
  const picture = Object.assign(new Image(), { src: uri });
  await picture.decode();
  for (const side of PHOTO_SIDES) {
    const text = read(picture, picture.naturalWidth, picture.naturalHeight, side);
    if (text) return text;
  }
}

export const readFrame = (video: HTMLVideoElement) =>
  video.videoWidth > 0 ? read(video, video.videoWidth, video.videoHeight, FRAME_SIDE) : undefined;

const canvas = document.createElement('canvas');

function read(picture: CanvasImageSource, fullWidth: number, fullHeight: number, longestSide: number) {
  const factor = Math.min(1, longestSide / Math.max(fullWidth, fullHeight));
  const [width, height] = [Math.ceil(fullWidth * factor), Math.ceil(fullHeight * factor)];
  const context = Object.assign(canvas, { width, height }).getContext('2d', { willReadFrequently: true });
  if (!context) return undefined;
  // What is transparent would be read as black.
  context.fillStyle = '#fff';
  context.fillRect(0, 0, width, height);
  context.drawImage(picture, 0, 0, width, height);
  return decodeCode(context.getImageData(0, 0, width, height));
}
