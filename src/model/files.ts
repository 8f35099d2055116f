export const ImageFileType = { Normal: 'Normal', Bank: 'Bank', Video: 'Video', NoToken: 'NoToken' } as const;

export type ImageFileType = (typeof ImageFileType)[keyof typeof ImageFileType];

/** Which document the camera is about to see. */
export const CameraMantleType = {
  General: 'general',
  IDCardFront: 'IDCardFront',
  IDCardBack: 'IDCardBack',
  BankCard: 'bankCard',
  DriverJust: 'driverJust',
  DriverBack: 'driverBack',
  ChapterJust: 'chapterJust',
  ChapterBackFront: 'chapterBackFront',
  ChapterBackBack: 'chapterBackBack',
  Transport: 'transport',
  PoundList: 'poundList',
} as const;

export type CameraMantleType = (typeof CameraMantleType)[keyof typeof CameraMantleType];

/** A photo of the driver, cut to a square. */
export interface CroppedImage {
  /** Where it lies on the device. */
  path: string;
  filename: string;
}

export interface AttachmentUploadResult {
  /** The file's name as the driver sees it. */
  propertyEnclosureName: string;
  /** The file's id. */
  propertyEnclosure: string;
}
