import type { TokenStorage } from 'orvik-app-basic-module';

export type KeyValueStorage = TokenStorage;

/** Texts by key that outlive the run; on a phone they are enciphered with a key from its keychain. */
export declare const keyValueStorage: KeyValueStorage;
