import { gcm } from '@noble/ciphers/aes.js';
import { bytesToHex, bytesToUtf8, concatBytes, hexToBytes, utf8ToBytes } from '@noble/ciphers/utils.js';
import AsyncStorage from '@react-native-async-storage/async-storage';
import { getRandomBytes } from 'expo-crypto';
import * as SecureStore from 'expo-secure-store';
import type { KeyValueStorage } from './keyValueStorage';

const KEY_NAME = 'storage-key';
const NONCE_LENGTH = 12;

async function loadKey() {
  const stored = await SecureStore.getItemAsync(KEY_NAME);
  if (stored) return hexToBytes(stored);
  const key = getRandomBytes(32);
  await SecureStore.setItemAsync(KEY_NAME, bytesToHex(key));
  return key;
}

let key: Promise<Uint8Array> | undefined;
const storageKey = () => {
  key ??= loadKey().catch((error) => {
    key = undefined;
    throw error;
  });
  return key;
};

export const keyValueStorage: KeyValueStorage = {
  async getItem(name) {
    const stored = await AsyncStorage.getItem(name);
    if (stored === null) return null;
    const bytes = hexToBytes(stored);
    const cipher = gcm(await storageKey(), bytes.subarray(0, NONCE_LENGTH));
    return bytesToUtf8(cipher.decrypt(bytes.subarray(NONCE_LENGTH)));
  },
  async setItem(name, value) {
    const nonce = getRandomBytes(NONCE_LENGTH);
    const cipher = gcm(await storageKey(), nonce);
    await AsyncStorage.setItem(name, bytesToHex(concatBytes(nonce, cipher.encrypt(utf8ToBytes(value)))));
  },
  removeItem: (name) => AsyncStorage.removeItem(name),
};
