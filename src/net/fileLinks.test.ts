import { ApiTokenService } from 'orvik-app-basic-module';
import type { ImageFileType } from '@/model/files';
import { fileIdOf, getImageUrl } from './fileLinks';

test.each<[ImageFileType, string, string | undefined, string]>([
  ['Normal', 'a&Mode=x', undefined, 'GetFile?token=t%2B1&Mode=view&Id=a%26Mode%3Dx'],
  ['Normal', 'a', 'min', 'GetFile?token=t%2B1&Mode=min&Id=a'],
  ['Normal', 'a', 'huge', 'GetFile?token=t%2B1&Mode=view&Id=a'],
  ['Normal', '', undefined, ''],
  ['Normal', 'https://cdn.example.com/a.png', undefined, 'https://cdn.example.com/a.png'],
  ['Normal', 'content://media/1', undefined, 'content://media/1'],
  ['Bank', 'IC BC', undefined, 'GetBankIconFile?bankCode=IC%20BC&token=t%2B1'],
  ['Video', 'a', undefined, 'GetVideoFile?token=t%2B1&Mode=view&Id=a'],
  ['NoToken', 'a', undefined, 'StaticGetFile?Mode=view&PicViewType=view&IsStatic=true&Id=a'],
])('link of the %s file "%s" in mode %s', (type, id, mode, link) => {
  ApiTokenService.setToken('t+1');
  expect(getImageUrl(type, id, mode).replace(/^.*\/Auth\/File\//, '')).toBe(link);
});

test('the id is found in a link of an earlier login, and in no foreign address', () => {
  ApiTokenService.setToken('earlier');
  const link = getImageUrl('Normal', 'a&b');
  ApiTokenService.setToken('later');
  expect([fileIdOf(link), fileIdOf('https://cdn.example.com/show?Id=7')]).toEqual(['a&b', '']);
});
