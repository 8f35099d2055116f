import type { ImageSourcePropType } from 'react-native';
import type { CameraMantleType } from '@/model/files';
import type { UploadFileOptions } from '@/shell/files/ImageFileUtil';
import type { OcrConfig } from './OcrManager';

/** The place of one page of a certificate. */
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
  /** The photo is covered, and a tap on it tells this. */
  privateTips?: string;
  testID?: string;
}

/** A row of a form's table of photos. Its slot, its check and its caption all follow from it. */
export interface Photo extends Omit<ImageSlotConfig, 'imageUrl' | 'hideRow'> {
  /** Only then it has a slot, and is checked. */
  isAskedFor: boolean;
  /** For a photo that has a slot, and yet can be done without at times. */
  isOptional?: () => boolean;
  /** For a page of a certificate that exists in two forms: the one to which it belongs. */
  pageOf?: 'booklet' | 'card';
  /** What the driver is told when he submits without it. */
  missing: string;
}
