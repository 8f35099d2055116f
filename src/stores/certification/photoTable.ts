import type { ImageSourcePropType } from 'react-native';
import type { CameraMantleType } from '@/model/files';
import type { UploadFileOptions } from '@/shell/files/ImageFileUtil';
import type { OcrConfig } from './OcrManager';

/** The photo slot for one page of a certificate. */
export interface ImageSlotConfig {
  /** The field that gets the photo's file id. */
  imageKey: string;
  /** The file's id, not its address. */
  imageUrl?: string | null;
  placeHolderImage?: ImageSourcePropType;
  bottomTitle?: string;
  cameraMantleType?: CameraMantleType;
  scope?: UploadFileOptions['photoScope'];
  hideRow?: boolean;
  ocrConfig?: OcrConfig;
  /** If set, the photo is covered, and a tap on it shows this text. */
  privateTips?: string;
  testID?: string;
}

/** A photo that a form knows. Its slot, its check and its caption all come from this record. */
export interface Photo extends Omit<ImageSlotConfig, 'imageUrl' | 'hideRow'> {
  /** False: the photo has no slot, and is not checked. */
  isAskedFor: boolean;
  /** True: the photo has a slot, but may be missing. */
  isOptional?: () => boolean;
  /** For a certificate that exists as a booklet and as a card: to which of them this page belongs. */
  pageOf?: 'booklet' | 'card';
  /** What the driver is told when he submits without this photo. */
  missing: string;
}
