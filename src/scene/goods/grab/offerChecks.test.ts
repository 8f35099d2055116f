import { AppInfoStore } from '@/shell/settings/AppInfoStore';
import { bidRefusal, quantityRefusal } from './offerChecks';

// The rule for a bid shows a toast of its own.
jest.useFakeTimers();

test.each([
  ['', '50', '80', false, '请输入竞价金额'],
  ['01', '50', '80', false, '竞价金额输入错误'],
  ['49.5', '50', '80', false, '竞价金额必须大于等于最低单价50'],
  ['100', '50', '80', false, '竞价金额必须小于等于最高单价80'],
  ['50', '50', '80', false, undefined],
  ['80', '50', '80', true, undefined],
  ['9', '50', '80', true, '竞价金额范围：50~80之间'],
  ['900', '50', '0', true, undefined],
  ['9', '50', '', true, '竞价金额范围：50~之间'],
])(
  'a bid of %p between %p and %p (on a line: %p): %p',
  (bid, scrambleLowestPrice, scrambleHighestPrice, isUseLine, refusal) => {
    expect(bidRefusal({ id: 'order', scrambleLowestPrice, scrambleHighestPrice }, bid, isUseLine)).toBe(refusal);
  },
);

test('who bids on a line reads a range that he can keep to, also where the operator keeps whole yuan', () => {
  AppInfoStore.initDecimalPointData({ formatList: [{ key: 'MoneyKeepNum', value: '0' }] });
  const order = { id: 'order', scrambleLowestPrice: '0.35', scrambleHighestPrice: '0.45' };
  expect(bidRefusal(order, '1', true)).toBe('竞价金额范围：0.35~0.45之间');
});

test.each([
  ['', '请输入预抢重量'],
  ['12.34', '预抢重量输入错误'],
  ['9', '抢单数量必须大于等于最低数量10'],
  ['100', '抢单数量必须小于等于最高数量35'],
  ['10', undefined],
  ['35.0', undefined],
])('a quantity of %p between 10 and 35: %p', (quantity, refusal) => {
  expect(quantityRefusal({ id: 'order', scrambleLowestQty: '10', scrambleHighestQty: '35' }, quantity)).toBe(refusal);
});
