import { decodeHtml, encodeHtml } from './html';

test.each([
  ['运费 <5000\n没到账　', '运费&lt;5000没到账', '运费<5000没到账'],
  [`<a href="x">'`, '&lt;ahref=&quot;x&quot;&gt;&#39;', `<ahref="x">'`],
  ['&lt;', '&amp;lt;', '&lt;'],
  ['回电 13800138000 \n13900139000', '回电13800138000&nbsp;13900139000', '回电13800138000 13900139000'],
  [' \t', '', ''],
])('%j is kept as %j and shown as %j', (typed, kept, shown) => {
  expect([encodeHtml(typed), decodeHtml(kept)]).toEqual([kept, shown]);
});

test("the platform's own entities are read as far as they are known", () => {
  expect(decodeHtml('已&nbsp;处理&copy;')).toBe('已 处理&copy;');
});
