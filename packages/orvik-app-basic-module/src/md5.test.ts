import { hex_md5 } from 'orvik-app-basic-module/md5';

test('a pay password is digested as the server expects it', () => {
  expect(hex_md5('123456')).toBe('e10adc3949ba59abbe56e057f20f883e');
});
