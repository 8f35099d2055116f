import { StorageKeys } from '../model/StorageKeys';
import { keyValueStorage } from './keyValueStorage';

const known = new Set<string>(Object.values(StorageKeys));

/** Some keys are phone numbers or end in one: only those of the table are written out. */
const nameOf = (key: string) => (known.has(key) ? key : '***');

/** Runs a write and says whether it worked; the callback is called only then. Never fails. */
async function report(operation: string, key: string, write: () => Promise<void>, callback?: () => void) {
  let worked = false;
  try {
    await write();
    worked = true;
    callback?.();
  } catch (error) {
    console.warn(`${operation} ${nameOf(key)}:`, error instanceof Error ? error.name : 'failed');
  }
  return worked;
}

/** The one way to the records that the client keeps between runs. */
export const StorageUtil = {
  saveStringData: (key: string, value: string, callback?: () => void) =>
    report('save', key, () => keyValueStorage.setItem(key, value), callback),

  async getStringData(key: string, callback?: (value: string) => void) {
    const value = ((await keyValueStorage.getItem(key)) ?? '').replaceAll('"', '');
    callback?.(value);
    return value;
  },

  saveObjectData: (key: string, value: unknown, callback?: () => void) =>
    report('save', key, () => keyValueStorage.setItem(key, JSON.stringify(value)), callback),

  /** The stored record, or the empty text when there is none. */
  async getObjectData<T>(key: string, callback?: (value: T | '') => void): Promise<T | ''> {
    const stored = await keyValueStorage.getItem(key);
    const value: T | '' = stored ? JSON.parse(stored) : '';
    callback?.(value);
    return value;
  },

  /** The callback is called whether the removal worked or not. */
  async clearData(key: string, callback?: () => void) {
    const worked = await report('clear', key, () => keyValueStorage.removeItem(key));
    callback?.();
    return worked;
  },
};
