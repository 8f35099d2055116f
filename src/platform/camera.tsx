import type { ReactNode, Ref } from 'react';

export interface CameraHandle {
  /** Gives the address of a JPEG of what the view shows. Not before `onReady`; the picture may stand still afterwards. */
  takePicture(): Promise<string>;
}

/** `missing`: the device has no camera. `broken`: it may have one, which does not start or has stopped. */
export type CameraFailure = 'refused' | 'missing' | 'broken';

export interface CameraViewProps {
  ref?: Ref<CameraHandle>;
  /** The picture runs. */
  onReady(): void;
  onFailure(failure: CameraFailure): void;
  /** Searches the picture for QR codes. Called with a code's text again and again, as long as the code is in sight. */
  onCode?(text: string): void;
}

/**
 * The live picture of the back camera, which fills its parent. It holds the camera for as long as it is drawn.
 * A phone must have the permission already (`fileChooser.mayUse`); a browser asks for it now.
 */
export declare function CameraView(props: CameraViewProps): ReactNode;
