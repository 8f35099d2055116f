import { cipherSettings } from './appProfile';
import { Decrypt, Encrypt } from './TextCipher';

beforeAll(() => {
  cipherSettings.keyPieces = ['abcdefg', 'hijklmno', 'pqrstuvwxyz', '012345'];
  cipherSettings.iv = '8051739264817352';
});

test.each([
  ['', 32],
  ['15 characters..', 32],
  ['16 characters...', 64],
  ['货运司机端', 32],
  ['货运司机端口', 64],
])('"%s" is wrapped in %d hex digits and comes back', (text, length) => {
  const wrapped = Encrypt(text);
  expect(wrapped).toMatch(new RegExp(`^[0-9A-F]{${length}}$`));
  expect(Decrypt(wrapped)).toBe(text);
});

test('the platform reads what other clients of it have written', () => {
  expect(Encrypt('orvik123')).toBe('EE8099C9B2679077A4F7539FDF02FBFE');
});
