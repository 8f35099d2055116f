/** Copies of photos that have yet to reach the platform: they outlast a system that ends the client meanwhile. */
export interface UnsentPhotos {
  /** Gives the copy's name. */
  keep(uri: string): Promise<string>;
  /** Gives a photo like any new one in the copy's place, if that is still there. */
  take(name: string): Promise<string | undefined>;
  /** Never fails. */
  drop(name: string): void;
  /** Never fails. */
  clear(): void;
}

export declare const unsentPhotos: UnsentPhotos;
