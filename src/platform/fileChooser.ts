export type PhotoSource = 'camera' | 'album';

export interface ChosenFile {
  uri: string;
  name: string;
}

/** A JPEG; its size is in pixels. */
export interface Photo extends ChosenFile {
  width: number;
  height: number;
}

export interface ChosenDocument extends ChosenFile {
  /** A phone does not always tell. */
  bytes: number | undefined;
}

export interface PhotoLimits {
  /** The longer side, in pixels. */
  maxSize: number;
  /** For a picture that may be higher than wide. */
  maxWidth?: number;
  /** From 0 to 1. */
  quality: number;
}

/** A square of a picture, in pixels. */
export interface Square {
  x: number;
  y: number;
  side: number;
}

/** The system's camera, album and documents. A choice gives nothing when the driver leaves it. */
export interface FileChooser {
  /** Asks the driver where the system wants that. */
  mayUse(source: PhotoSource): Promise<boolean>;
  /** False where the system takes any file for a photo, as a computer's browser does. */
  readonly hasSystemCamera: boolean;
  /** The system may hand a photo over long after the driver has picked it: some lie in the cloud. */
  readonly fetchesPhotos: boolean;
  choosePicture(source: PhotoSource): Promise<ChosenFile | undefined>;
  chooseDocument(): Promise<ChosenDocument | undefined>;
  /** The picture, or a square of it, within the limits. Fails when the file is no picture. */
  render(uri: string, limits: PhotoLimits, square?: Square): Promise<Omit<Photo, 'name'>>;
}

export declare const fileChooser: FileChooser;
