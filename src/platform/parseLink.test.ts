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

test("a build with a scheme of the operator's own is opened by that one alone", () => {
  jest.resetModules();
  jest.doMock('../../app.json', () => ({ expo: { scheme: 'operator' } }));
  const own: typeof import('./parseLink') = require('./parseLink');
  const links = ['operator://findGoods?id=7', 'orvik://findGoods?id=7'].map(own.parseLink);
  expect(links).toEqual([{ host: 'findGoods', id: '7' }, undefined]);
});
