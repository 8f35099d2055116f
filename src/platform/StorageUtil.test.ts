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

test('a full storage is an answer: no callback for a write, one for a removal, and no phone number in the log', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(keyValueStorage, 'setItem').mockRejectedValue(new Error('13800000001 does not fit'));
  jest.spyOn(keyValueStorage, 'removeItem').mockRejectedValue(new Error());
  const [saved, cleared] = [jest.fn(), jest.fn()];
  expect(await StorageUtil.saveStringData('13800000001', 'YD1', saved)).toBe(false);
  expect(await StorageUtil.clearData('phone', cleared)).toBe(false);
  expect([saved.mock.calls.length, cleared.mock.calls.length]).toEqual([0, 1]);
  expect(warn.mock.calls.join(' ')).toBe('save ***:,Error clear phone:,Error');
});
