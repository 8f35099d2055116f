import { parseLink } from './parseLink';

test.each([
  ['https://site.example/findGoods?id=HY2026%2F001', { host: 'findGoods', id: 'HY2026/001' }],
  ['orvik://findGoods?id=7&autoNode=x', { host: 'findGoods', id: '7' }],
  ['orvik://register/?promotionCode=1234#top', { host: 'register', promotionCode: '1234' }],
  ['https://site.example/findGoods?id=%E0%A4%A', { host: 'findGoods', id: '%E0%A4%A' }],
  ['https://site.example/', undefined],
  ['wx0123abcd://oauth?code=1', undefined],
  ['javascript:alert(1)', undefined],
])('%s', (url, link) => {
  expect(parseLink(url)).toEqual(link);
});
