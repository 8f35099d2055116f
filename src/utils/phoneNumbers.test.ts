import { dialAddress, isSameNumber } from './phoneNumbers';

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
  ['400-123 4567', 'tel:4001234567'],
  ['+86 (10) 12345678', 'tel:+861012345678'],
  ['138?body=<a>', undefined],
  ['13812345678/13912345678', 'tel:13812345678'],
  ['13812345678 13912345678', 'tel:13812345678'],
  ['138 1234 5678 139 1234 5678', undefined],
  ['（0531）88886666转801', 'tel:053188886666'],
  ['0531-88886666-801', 'tel:053188886666'],
  ['138****5678/13912345678', undefined],
  ['暂无', undefined],
  ['**21*13812345678#', undefined],
])('"%s" is dialled as %s', (phone, address) => {
  expect(dialAddress(phone)).toBe(address);
});
