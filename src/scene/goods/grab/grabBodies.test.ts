import type { ScrambleOrder } from '@/model/api';
import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { Grab } from './Grab';
import { grabBody, offerBody } from './grabBodies';

const earlierBid = {
  scrambleClass: 'biddingPrice',
  scrambleType: 'none',
  driverScrambleStatus: 'priced',
  driverQty: 28,
  driverCarId: 'earlier',
} as const;

test.each<[Partial<ScrambleOrder>, number | undefined, unknown]>([
  [{ unitType: 'ton' }, 33, 33],
  [{ unitType: 'ton' }, 0, 49],
  [{ unitType: 'cube' }, 33, 1],
  [{ unitType: 'other', proportion: 1.5 }, 33, 22],
  [{ unitType: 'other' }, 33, 0],
  [{ unitType: 'ton', publishUnitType: 'cube' }, 33, '1'],
  [{ unitType: 'ton', ...earlierBid }, 33, 28],
])('%j with a 49 t vehicle and a %p t trailer is taken in the quantity %p', (order, carryCapacity, qty) => {
  const grab = new Grab({ id: 'order', vehiclesType: 'cargoTruck', ...order });
  grab.choose({ carItem: { carryCapacity: 49 }, trailerCarItem: { carryCapacity } });
  expect(offerBody(grab).qty).toBe(qty);
});

test('a second bid is for the quantity that he has entered, where the operator lets him name one', () => {
  ServerSettingStore.setData([{ key: 'DriverScrambleCustomCount', value: '1' }]);
  const grab = new Grab({ id: 'order', vehiclesType: 'cargoTruck', unitType: 'ton', ...earlierBid });
  grab.choose({ grabOrderCount: '25' });
  expect(offerBody(grab).qty).toBe('25');
});

test('a leader bids with the vehicle that he is shown, whatever he has bid himself', () => {
  const grab = new Grab({ id: 'order', vehiclesType: 'cargoTruck', ...earlierBid }, { isTeamerScramble: true });
  grab.choose({ carItem: { carId: 'shown' } });
  expect(offerBody(grab).carId).toBe('shown');
});

test('a vessel is grabbed in the fields of a vehicle, under an id of its own each time', () => {
  const grab = new Grab({ id: 'order', vehiclesType: 'cargoVessel' });
  grab.choose({ vesselItem: { shipId: 'ship', shipName: '苏张货', tripartiteId: '413', shipType_Text: '干散货船' } });
  const body = grabBody(grab);
  expect(body).toMatchObject({
    vehiclesType: 'cargoVessel',
    carId: 'ship',
    plateNumber: '413',
    carType: '干散货船',
    shipName: '苏张货',
  });
  expect(body.randomGuid).not.toBe(grabBody(grab).randomGuid);
});
