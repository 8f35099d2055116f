import type { ConsignmentDetail } from '@/model/api';
import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { LoginStore } from '@/stores/account/LoginStore';
import { amountsOf, quantityFault } from './checks';

type Goods = Partial<ConsignmentDetail>;

const tonnes: Goods = { unitType: 'ton', unitName: '吨' };
const squares: Goods = { unitType: 'square', unitName: '方', proportion: 0.5 };
const boxes: Goods = { unitType: 'other', unitName: '箱' };
const ship: Goods = { ...tonnes, vehiclesType: 'cargoVessel' };

beforeAll(() =>
  ServerSettingStore.setData([
    { key: 'CarLoadUpper', value: '49' },
    { key: 'ShipLoadUpper', value: '10000' },
  ]),
);

const upTo = (limit: string) => `请输入正确装车数量(0<数量<=${limit})`;

test.each<[string, Goods, string | undefined]>([
  ['', tonnes, '请输入装车数量'],
  ['0', tonnes, upTo('49吨')],
  ['0.001', tonnes, undefined],
  ['49', tonnes, undefined],
  ['49.', tonnes, undefined],
  ['49.0001', tonnes, upTo('49吨')],
  ['1.2.3', tonnes, upTo('49吨')],
  ['1e1', tonnes, upTo('49吨')],
  ['98', squares, undefined],
  ['98.1', squares, upTo('98方')],
  ['500', boxes, undefined],
  ['0', boxes, '请输入装车数量'],
  ['10000', ship, undefined],
  ['10001', ship, upTo('10000吨')],
  ['50', {}, upTo('49')],
  ['50', { unitType: 'cube', unitName: '车' }, upTo('49吨')],
])('a quantity of "%s" of %j', (quantity, goods, fault) => {
  expect(quantityFault('loaded', quantity, goods)).toBe(fault);
});

test('where a waybill names neither truck nor vessel, a ship owner loads a vessel', () => {
  const faultOf = () => quantityFault('loaded', '3000', { ...tonnes, vehiclesType: 'none' });
  expect(faultOf()).toBe(upTo('49吨'));
  LoginStore.keepUser({ accountType: 'shipOwner' });
  expect(faultOf()).toBeUndefined();
});

test.each<[string, Goods, number, string | number]>([
  ['032.', tonnes, 32, '32'],
  ['10', squares, 5, '10'],
  ['28.4', { unitType: 'cube', proportion: 0.5 }, 28.4, 1],
  ['10', {}, 0, '10'],
])('"%s" of %j is posted as %d tonnes and %j units', (quantity, goods, tonNumber, unitAmount) => {
  expect(amountsOf(quantity, goods)).toEqual({ tonNumber, unitAmount });
});
