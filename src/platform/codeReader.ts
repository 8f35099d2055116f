/** The text of the QR code in a picture of this phone; nothing when it shows none. Fails when the file is no picture. */
export declare function readCodeIn(uri: string): Promise<string | undefined>;
