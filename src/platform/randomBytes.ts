/** Bytes that nobody can guess. */
export declare function randomBytes(count: number): Uint8Array;
