import type { TextKey } from '@/i18n/tables';
import type { CameraMantleType } from '@/model/files';

/** Where something that the driver knows lies on the document, in per cent of its width and height. */
export interface Landmark {
  label: TextKey;
  left: number;
  top: number;
  width: number;
  height: number;
}

export interface Frame {
  /** Width by height. */
  shape: number;
  hint: TextKey;
  /** They tell which side is meant, and which way is up. */
  landmarks?: readonly Landmark[];
}

// By their sizes in millimetres.
const CARD = 85.6 / 54;
const LICENCE = 88 / 60;
const BOOKLET = 105 / 75;
const SLIP = 140 / 93;

const seal: Landmark = { label: 'camera.seal', left: 5, top: 54, width: 24, height: 36 };

/** What the camera draws for each kind of document. */
export const frames: Record<CameraMantleType, Frame | undefined> = {
  general: undefined,
  IDCardFront: {
    shape: CARD,
    hint: 'camera.IDCardFront',
    landmarks: [{ label: 'camera.portrait', left: 62, top: 14, width: 31, height: 60 }],
  },
  IDCardBack: {
    shape: CARD,
    hint: 'camera.IDCardBack',
    landmarks: [{ label: 'camera.emblem', left: 6, top: 8, width: 20, height: 34 }],
  },
  bankCard: {
    shape: CARD,
    hint: 'camera.bankCard',
    landmarks: [{ label: 'camera.cardNumber', left: 7, top: 52, width: 86, height: 16 }],
  },
  driverJust: {
    shape: LICENCE,
    hint: 'camera.driverJust',
    landmarks: [seal, { label: 'camera.portrait', left: 71, top: 41, width: 25, height: 52 }],
  },
  driverBack: { shape: LICENCE, hint: 'camera.driverBack' },
  // A vessel's papers are taken with this frame, too: it must not name the vehicle licence, nor show its seal.
  chapterJust: { shape: LICENCE, hint: 'camera.chapterJust' },
  chapterBackFront: {
    shape: LICENCE,
    hint: 'camera.chapterBackFront',
    landmarks: [{ label: 'camera.barcode', left: 52, top: 78, width: 43, height: 15 }],
  },
  chapterBackBack: { shape: LICENCE, hint: 'camera.chapterBackBack' },
  transport: { shape: BOOKLET, hint: 'camera.transport' },
  poundList: { shape: SLIP, hint: 'camera.poundList' },
};
