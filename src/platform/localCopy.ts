/** A downloaded file on this device. Its address holds no token, so it can be handed on. */
export interface LocalCopy {
  uri: string;
  /** Gives it to an app that the driver chooses; a browser saves it. */
  handOver(): Promise<void>;
  remove(): void;
}

/** The name must be one without folders. */
export declare function makeLocalCopy(content: ArrayBuffer, name: string, type: string): LocalCopy;
