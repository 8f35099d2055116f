import { runInAction } from 'mobx';
import type { DriverCar } from '@/model/api';
import { settings } from '@/shell/settings/settings';
import { Grab } from './Grab';
import { carrierRefusal, pickRefusal, typeRefusal } from './vehicleChecks';

type Car = Partial<DriverCar>;

const tractor: Car = { carType: '重型半挂牵引车', carryCapacity: 40 };
const trailer: Car = { carType: '重型平板半挂车', plateNumber: '鲁A22K8挂', carryCapacity: 33 };
const expired: Car = { drivinglicenseEndTime: '2020-01-01' };

const beStrict = (isStrict: boolean) =>
  runInAction(() =>
    Object.assign(settings, {
      isOpenOverdueDispatch: !isStrict,
      trailerRequiredConfiguration: isStrict,
    }),
  );

test.each<[Car, boolean, string | undefined]>([
  [{ ...expired, carryCapacity: 0 }, true, '证件已过期！'],
  [{ ...expired, carryCapacity: '0' }, false, '车辆载重不能为0'],
  [{ carryCapacity: '', isBind: false }, true, 'C类驾驶证不能选择载重超过4.5吨的车辆'],
  [expired, false, undefined],
])('picking %j with a strict operator (%p): %p', (car, isStrict, refusal) => {
  beStrict(isStrict);
  expect(pickRefusal(car)).toBe(refusal);
});

test.each([
  ['重型半挂牵引车,重型平板半挂车', '牵引车', false, true],
  ['重型半挂牵引车,重型平板半挂车', '重型罐式半挂车', true, false],
  ['重型半挂牵引车', '重型罐式半挂车', true, true],
  ['重型平板半挂车,', '重型罐式货车', false, true],
  ['重型半挂牵引车', '', false, false],
  [null, '重型罐式货车', false, true],
])('an order for %p and a %p (trailer: %p): allowed is %p', (allowed, carType, isTrailer, isAllowed) => {
  expect(!typeRefusal(allowed, { carType }, isTrailer)).toBe(isAllowed);
});

test.each<[Car, Car, boolean, string | undefined]>([
  [{}, {}, false, '请选择车辆'],
  [{ ...tractor, carryCapacity: '0' }, trailer, false, '车辆载重不能为0'],
  [{ ...tractor, ...expired }, trailer, true, '车辆证件已过期！'],
  [tractor, {}, true, '请选择挂车'],
  [tractor, {}, false, undefined],
  [tractor, { ...trailer, carryCapacity: 0 }, false, '挂车载重不能为0'],
  [tractor, { ...trailer, ...expired }, true, '挂车证件已过期！'],
  [{ carType: '重型罐式货车' }, { carryCapacity: 0 }, true, undefined],
])('sending %j with %j to a strict operator (%p): %p', (carItem, trailerCarItem, isStrict, refusal) => {
  beStrict(isStrict);
  const grab = new Grab({ id: 'order', vehiclesType: 'cargoTruck' });
  grab.choose({ carItem, trailerCarItem });
  expect(carrierRefusal(grab)).toBe(refusal);
});

test('a vessel must be chosen, unless an earlier bid has named it', () => {
  const order = {
    id: 'order',
    vehiclesType: 'cargoVessel',
    scrambleClass: 'biddingPrice',
    scrambleType: 'none',
  } as const;
  expect(carrierRefusal(new Grab(order))).toBe('请选择船舶');
  const bid = { driverScrambleStatus: 'priced', driverQty: 2000, driverCarId: 'ship', carType: '干散货船' } as const;
  expect(carrierRefusal(new Grab({ ...order, ...bid }))).toBeUndefined();
});
