import { StorageKeys } from '@/model/StorageKeys';
import { keyValueStorage } from './keyValueStorage';

const known = new Set<string>(Object.values(StorageKeys));

/** Some keys are phone numbers or end in one: only those of the table are written out. */
const nameOf = (key: string) => (known.has(key) ? key : '***');

/** Says whether a write or a removal worked. Never fails. */
async function report(operation: string, key: string, change: () => Promise<void>) {
  try {
    await change();
    return true;
  } catch (error) {
    console.warn(`${operation} ${nameOf(key)}:`, error instanceof Error ? error.name : 'failed');
    return false;
  }
}

/** The one way to the records that the client keeps between runs. */
export const StorageUtil = {
  saveStringData: (key: string, value: string) => report('save', key, () => keyValueStorage.setItem(key, value)),

  getStringData: async (key: string) => ((await keyValueStorage.getItem(key)) ?? '').replaceAll('"', ''),

  saveObjectData: (key: string, value: unknown) =>
    report('save', key, () => keyValueStorage.setItem(key, JSON.stringify(value))),

  /** The stored record, or the empty text when there is none. */
  async getObjectData<T>(key: string): Promise<T | ''> {
    const stored = await keyValueStorage.getItem(key);
    return stored ? JSON.parse(stored) : '';
  },

  clearData: (key: string) => report('clear', key, () => keyValueStorage.removeItem(key)),
};
