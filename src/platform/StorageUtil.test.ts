import { keyValueStorage } from './keyValueStorage';
import { StorageUtil } from './StorageUtil';

afterEach(() => jest.restoreAllMocks());

test('what was never stored is the empty text, and a record that is no JSON is refused', async () => {
  expect([await StorageUtil.getStringData('never'), await StorageUtil.getObjectData('never')]).toEqual(['', '']);
  await StorageUtil.saveObjectData('text', 'abc');
  expect(await StorageUtil.getStringData('text')).toBe('abc');
  await StorageUtil.saveStringData('text', 'abc');
  await expect(StorageUtil.getObjectData('text')).rejects.toThrow(SyntaxError);
});

test('a storage that is full says so, and no phone number gets into the log', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(keyValueStorage, 'setItem').mockRejectedValue(new Error('13800000001 does not fit'));
  jest.spyOn(keyValueStorage, 'removeItem').mockRejectedValue(new Error());
  expect(await StorageUtil.saveStringData('13800000001', 'YD1')).toBe(false);
  expect(await StorageUtil.clearData('phone')).toBe(false);
  expect(warn.mock.calls.join(' ')).toBe('save ***:,Error clear phone:,Error');
});
