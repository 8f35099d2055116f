import { readOrderCode } from './orderCode';

test.each([
  ['https://a.cn/#/goods?from=poster&orderId=3f2a-9_C', { orderId: '3f2a-9_C' }],
  ['x?sourceorderId=other&orderId=own', { orderId: 'own' }],
  ['x?scramble_orderId=7', { orderId: '7' }],
  ['x?orderId=a%2Db', { orderId: 'a-b' }],
  ['x?note=orderId', 'foreign'],
  ['x?orderId=a=b', 'foreign'],
  ['HY88000001', 'faulty'],
  ['x?next=y?orderId=1', 'faulty'],
  ['x?orderId=', 'faulty'],
  ['x?orderId=..%2F..%2FAuth', 'faulty'],
  ['x?orderId=a%252Db', 'faulty'],
  ['x?orderId=%E0', 'faulty'],
  [`x?orderId=${'9'.repeat(65)}`, 'faulty'],
])('the code "%s" reads as %j', (text, code) => {
  expect(readOrderCode(text)).toEqual(code);
});
