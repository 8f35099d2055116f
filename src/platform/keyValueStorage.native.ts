import { chacha20poly1305 } from '@noble/ciphers/chacha.js';
import { bytesToHex, bytesToUtf8, concatBytes, hexToBytes, utf8ToBytes } from '@noble/ciphers/utils.js';
import { hmac } from '@noble/hashes/hmac.js';
import { sha1 } from '@noble/hashes/legacy.js';
import AsyncStorage from '@react-native-async-storage/async-storage';
import { getRandomBytes } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';
import { Platform } from 'react-native';
import { StorageKeys } from '@/model/StorageKeys';
import { SerialQueue } from '@/utils/SerialQueue';
import type { KeyValueStorage } from './keyValueStorage';

const KEY_NAME = 'storage-key';
const NONCE_LENGTH = 12;
/**
 * Readable while the phone is locked: a waybill's way is recorded then, too. An iPhone's backup must not hold the key.
 */
const usualPlace: SecureStore.SecureStoreOptions = {
  keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
};
/** What is damaged in Android's key store can be neither read nor replaced. */
const sparePlace = { ...usualPlace, keychainService: 'spare' };
const PAUSE = 200;

/** The area tree is large and no secret: deciphering it would hold up every start of a cheap phone. */
const isPlain = (name: string) => name === StorageKeys.AreaKey;

async function keyIn(place: SecureStore.SecureStoreOptions) {
  const stored = await SecureStore.getItemAsync(KEY_NAME, place);
  if (stored) return hexToBytes(stored);
  const key = getRandomBytes(32);
  await SecureStore.setItemAsync(KEY_NAME, bytesToHex(key), place);
  return key;
}

/** For the whole run: a key store that never opens must not hold up each record. */
let triesLeft = 3;

/** With another key, the records of before count as not there. */
async function loadKey(): Promise<Uint8Array> {
  // An iPhone may only be locked.
  if (Platform.OS === 'ios') return keyIn(usualPlace);
  try {
    // A damaged key store may open now and then, and the newest records have the spare key.
    const hasSpare = await SecureStore.getItemAsync(KEY_NAME, sparePlace);
    return await keyIn(hasSpare ? sparePlace : usualPlace);
  } catch {
    if (triesLeft-- <= 0) return keyIn(sparePlace);
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    return loadKey();
  }
}

let key: Uint8Array | undefined;

/**
 * Some records are named after their driver's phone number, which the next one must not find. A keyed digest is safe
 * with SHA-1, too, while loading SHA-2 takes a sixth of the start's own work.
 */
async function nameOnDisk(name: string) {
  if (!/\d{11}/.test(name)) return name;
  key ??= await loadKey();
  return bytesToHex(hmac(sha1, key, utf8ToBytes(name)));
}

async function encipher(text: string) {
  key ??= await loadKey();
  const nonce = getRandomBytes(NONCE_LENGTH);
  return bytesToHex(concatBytes(nonce, chacha20poly1305(key, nonce).encrypt(utf8ToBytes(text))));
}

/** A backup brings records to a new phone, but not their key: they count as not there. */
async function decipher(stored: string) {
  key ??= await loadKey();
  try {
    const bytes = hexToBytes(stored);
    return bytesToUtf8(chacha20poly1305(key, bytes.subarray(0, NONCE_LENGTH)).decrypt(bytes.subarray(NONCE_LENGTH)));
  } catch {
    return null;
  }
}

/** A write waits for the key, so a removal that was asked for later could otherwise overtake it. */
const queue = new SerialQueue();

export const keyValueStorage: KeyValueStorage = {
  getItem: (name) =>
    queue.addRequest(async () => {
      const stored = await AsyncStorage.getItem(await nameOnDisk(name));
      return stored === null || isPlain(name) ? stored : decipher(stored);
    }),
  setItem: (name, value) =>
    queue.addRequest(async () =>
      AsyncStorage.setItem(await nameOnDisk(name), isPlain(name) ? value : await encipher(value)),
    ),
  removeItem: (name) => queue.addRequest(async () => AsyncStorage.removeItem(await nameOnDisk(name))),
};
