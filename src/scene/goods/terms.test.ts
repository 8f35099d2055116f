import type { ScrambleOrder } from '@/model/api';
import { haveSameTerms } from './terms';

const plan: ScrambleOrder = {
  id: 'plan',
  scrambleClass: 'none',
  isTransportPriceShow: true,
  price: '132',
  priceUnit_txt: '元/吨',
  deliveryName: '成品库',
  receivingName: '加工中心',
  receivingAddress: '诚信大道519号',
  goodsName: '热轧卷板',
  planQty: 33,
  qty: 33,
};

type Change = Record<string, unknown>;

test.each<[kind: 'goods' | 'an offer', sameFor: Change, notFor: Change]>([
  ['an offer', { price: '132.00' }, { price: '40' }],
  ['an offer', { price: 132, unitPrice: 131 }, { price: null, unitPrice: 131 }],
  ['an offer', { price: 132 }, { priceUnit_txt: '元/车' }],
  ['an offer', { planQty: '33.0', qty: 33 }, { planQty: 20 }],
  ['an offer', { deliveryAddress: null, carTypeName: '' }, { receivingAddress: '诚信大道520号' }],
  ['an offer', { transprotViaList: [], status: 'backout' }, { transprotViaList: [{ name: '中转仓' }] }],
  ['an offer', { lossRate: '0.00', comment: null }, { deliveryTime: '2027-01-02 08:00:00' }],
  ['an offer', { deliveryTime: '0001-01-01 00:00:00' }, { payWay_Text: '收货方付', comment: '卸货费自理' }],
  ['goods', { emissionTypeNameStr: '国六' }, { cargoDamageVerifyType_Text: '按比例', lossRate: 3, lossUnit_Text: '‰' }],
  ['goods', { moreCompensation: '0.00' }, { moreCompensationMultiple: 2 }],
  ['goods', { riseWeight: 0 }, { riseWeight: '0.5', riseWeightUnit_Text: '吨' }],
  ['goods', { qty: 1, planQty: 1, orderPayOptions: [{ optionsPrice: 20 }] }, { price: '40' }],
  ['goods', { scrambleLowestPrice: '0.00', driverScrambleStatus: 'bidders' }, { scrambleLowestPrice: '140' }],
  ['goods', { scrambleHighestQty: '20', carTypeName: '平板车' }, { goodsName: '焦炭' }],
  ['goods', { deliveryDistance: '12km', autoEndTime: '2027-01-01' }, { receivingName: '码头' }],
])('the terms of %s are the same with %j, and not with %j', (kind, same, other) => {
  const isSameWith = (change: Change) => haveSameTerms(plan, { ...plan, ...change }, kind === 'goods');
  expect([isSameWith(same), isSameWith(other)]).toEqual([true, false]);
});

test('a price that the driver may not see does not count', () => {
  const hidden = { ...plan, isTransportPriceShow: false };
  expect(haveSameTerms(hidden, { ...hidden, price: '40' }, true)).toBe(true);
});

test.each([
  ['20.00', true],
  ['30', false],
])('a fee of 20 that has become %s leaves the terms as they were: %s', (optionsPrice, isSame) => {
  const atFee = (price: string) => ({
    ...plan,
    orderPaymentIsOpen: true,
    orderPayOptions: [{ optionsId: 'first', optionsName: '优先装车', optionsPrice: price }],
  });
  expect(haveSameTerms(atFee('20'), atFee(optionsPrice), true)).toBe(isSame);
});
