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
  /** Drawn into the frame, to show which side of the paper is meant and which way is up. */
  landmarks?: readonly Landmark[];
}

// By their sizes in millimetres.
const CARD = 85.6 / 54;
const LICENCE = 88 / 60;
const BOOKLET = 105 / 75;
const SLIP = 140 / 93;

const seal: Landmark = { label: 'camera.seal' /* 印章 */, left: 5, top: 54, width: 24, height: 36 };

/** What the camera draws for each kind of document. */
export const frames: Record<CameraMantleType, Frame | undefined> = {
  general: undefined,
  IDCardFront: {
    shape: CARD,
    hint: 'camera.IDCardFront' /* 请将身份证人像面放入框内 */,
    landmarks: [{ label: 'camera.portrait' /* 人像 */, left: 62, top: 14, width: 31, height: 60 }],
  },
  IDCardBack: {
    shape: CARD,
    hint: 'camera.IDCardBack' /* 请将身份证国徽面放入框内 */,
    landmarks: [{ label: 'camera.emblem' /* 国徽 */, left: 6, top: 8, width: 20, height: 34 }],
  },
  bankCard: {
    shape: CARD,
    hint: 'camera.bankCard' /* 请将银行卡卡号面放入框内 */,
    landmarks: [{ label: 'camera.cardNumber' /* 卡号 */, left: 7, top: 52, width: 86, height: 16 }],
  },
  driverJust: {
    shape: LICENCE,
    hint: 'camera.driverJust' /* 请将驾驶证主页放入框内 */,
    landmarks: [seal, { label: 'camera.portrait' /* 人像 */, left: 71, top: 41, width: 25, height: 52 }],
  },
  driverBack: { shape: LICENCE, hint: 'camera.driverBack' /* 请将驾驶证副页放入框内 */ },
  // A vessel's papers are taken with this frame, too: it must not name the vehicle licence, nor show its seal.
  chapterJust: { shape: LICENCE, hint: 'camera.chapterJust' /* 请将证件放入框内 */ },
  chapterBackFront: {
    shape: LICENCE,
    hint: 'camera.chapterBackFront' /* 请将行驶证副页正面放入框内 */,
    landmarks: [{ label: 'camera.barcode' /* 条形码 */, left: 52, top: 78, width: 43, height: 15 }],
  },
  chapterBackBack: { shape: LICENCE, hint: 'camera.chapterBackBack' /* 请将行驶证副页反面放入框内 */ },
  transport: { shape: BOOKLET, hint: 'camera.transport' /* 请将道路运输证放入框内 */ },
  poundList: { shape: SLIP, hint: 'camera.poundList' /* 请将磅单放入框内 */ },
};
