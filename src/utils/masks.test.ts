import { maskedPhone } from './masks';

test.each([
  ['13812345678', '138****5678'],
  ['95588', '955****'],
  [null, ''],
])('%s is masked as "%s"', (phone, masked) => {
  expect(maskedPhone(phone)).toBe(masked);
});
