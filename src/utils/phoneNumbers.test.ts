import { dialAddress, isSameNumber, typedNumber, typedPhone } from './phoneNumbers';

test.each([
  ['13812345678', '+86 138-1234-5678', true],
  ['13812345678', '008613812345678', true],
  ['010-12345678', '+86 10 1234 5678', true],
  ['13812345678', '13812345679', false],
  ['86123456', '123456', false],
  ['', '未知', false],
])('"%s" and "%s" are the same number: %s', (dialled, logged, isSame) => {
  expect(isSameNumber(dialled, logged)).toBe(isSame);
});

test.each([
  ['138 0000 0001', '13800000001'],
  ['+86 138-0000-0001', '13800000001'],
  ['\u202d8613800000001\u202c', '13800000001'],
  ['+8', '+8'],
  ['86138', '86138'],
  ['138000000012', '13800000001'],
  ['138500000001', '13800000001', '13800000001'],
])('"%s" is entered as "%s"', (text, phone, before = '') => {
  expect(typedPhone(text, before)).toBe(phone);
});

test.each([
  ['370102 19820315 4519 ', '370102198203154519'],
  ['3701021982031545190', '370102198203154519'],
  ['3709102198203154519', '370102198203154519', '370102198203154519'],
  ['3701021982031545190', '3701021982031545190', '37010219820315451900'],
])('of 18 characters "%s" is entered as "%s"', (text, number, before = '') => {
  expect(typedNumber(text, before, 18)).toBe(number);
});

test.each([
  ['400-123 4567', 'tel:4001234567'],
  ['+86 (10) 12345678', 'tel:+861012345678'],
  ['138?body=<a>', undefined],
  ['13812345678/13912345678', undefined],
  ['暂无', undefined],
  ['**21*13812345678#', undefined],
])('"%s" is dialled as %s', (phone, address) => {
  expect(dialAddress(phone)).toBe(address);
});
