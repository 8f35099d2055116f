import { keyValueStorage } from './keyValueStorage.native';

const mockDisk = new Map<string, string>();

jest.mock('@react-native-async-storage/async-storage', () => ({
  getItem: async (key: string) => mockDisk.get(key) ?? null,
  setItem: async (key: string, value: string) => void mockDisk.set(key, value),
  removeItem: async (key: string) => void mockDisk.delete(key),
}));
jest.mock('expo-secure-store', () => ({ getItemAsync: async () => null, setItemAsync: async () => {} }));
jest.mock('expo-crypto', () => ({
  getRandomBytes: (length: number) => crypto.getRandomValues(new Uint8Array(length)),
}));

test('a removal does not overtake the write before it', async () => {
  await Promise.all([keyValueStorage.setItem('Admin-Token', 'abc'), keyValueStorage.removeItem('Admin-Token')]);
  expect(await keyValueStorage.getItem('Admin-Token')).toBeNull();
});

test('a record comes back as it was, and cannot be read from the disk', async () => {
  await keyValueStorage.setItem('user_info', '{"name":"张三"}');
  expect(await keyValueStorage.getItem('user_info')).toBe('{"name":"张三"}');
  expect(Buffer.from(mockDisk.get('user_info') ?? '', 'hex').toString()).not.toContain('name');
});

test.each(['13800000001', 'ab'.repeat(40)])('a record that the key does not open, %s, is not there', async (stored) => {
  mockDisk.set('phone', stored);
  expect(await keyValueStorage.getItem('phone')).toBeNull();
});
