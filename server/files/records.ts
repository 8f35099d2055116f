export interface StoredFile {
  type: string;
  bytes: Uint8Array<ArrayBuffer>;
}
