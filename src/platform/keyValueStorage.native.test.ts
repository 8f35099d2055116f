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

beforeEach(() => mockDisk.clear());

test('a removal does not overtake the write before it', async () => {
  await Promise.all([keyValueStorage.setItem('Admin-Token', 'abc'), keyValueStorage.removeItem('Admin-Token')]);
  expect(await keyValueStorage.getItem('Admin-Token')).toBeNull();
});

test('a record comes back as it was, and the disk tells neither what it says nor whose it is', async () => {
  const name = 'reminder-13800000001';
  await keyValueStorage.setItem(name, '{"name":"张三"}');
  expect(await keyValueStorage.getItem(name)).toBe('{"name":"张三"}');
  const [[hidden = '', stored = ''] = []] = mockDisk;
  expect(`${hidden},${stored}`).toMatch(/^[\da-f]{40},[\da-f]+$/);
  expect(Buffer.from(stored, 'hex').toString()).not.toContain('name');
  await keyValueStorage.removeItem(name);
  expect(await keyValueStorage.getItem(name)).toBeNull();
});

test.each(['13800000001', 'ab'.repeat(40)])('a record that the key does not open, %s, is not there', async (stored) => {
  mockDisk.set('phone', stored);
  expect(await keyValueStorage.getItem('phone')).toBeNull();
});
