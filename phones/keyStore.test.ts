import { Platform } from 'react-native';
import type { KeyValueStorage } from '@/platform/keyValueStorage';

/** What each service of the phone's key store holds, and how often the usual one fails. */
const mockKeys = new Map<string, string>();
const mockDamage = { failures: 0 };

jest.mock('expo-secure-store', () => {
  const open = ({ keychainService = 'usual' }) => {
    if (keychainService === 'usual' && mockDamage.failures-- > 0) throw new Error('The key store does not open.');
    return keychainService;
  };
  return {
    getItemAsync: async (_: string, place: object) => mockKeys.get(open(place)) ?? null,
    setItemAsync: async (_: string, key: string, place: object) => void mockKeys.set(open(place), key),
  };
});

function startAnew(): KeyValueStorage {
  const disk = require('@react-native-async-storage/async-storage');
  jest.resetModules();
  jest.doMock('@react-native-async-storage/async-storage', () => disk);
  return require('@/platform/keyValueStorage').keyValueStorage;
}

test.each([
  ['is damaged', Number.POSITIVE_INFINITY, 'spare'],
  ['is damaged, and opens now and then', 4, 'spare'],
  ['was only busy', 2, 'usual'],
])('what Android keeps outlasts a run although the key store %s', async (_, failures, place) => {
  mockKeys.clear();
  mockDamage.failures = failures;
  const store = startAnew().setItem('Admin-Token', 'kept');
  await store.catch(() => {});
  const token = await startAnew().getItem('Admin-Token');
  // An iPhone may only be locked: with a new key its driver would lose his records.
  expect([token, ...mockKeys.keys()]).toEqual(Platform.OS === 'ios' ? [null] : ['kept', place]);
});
