import { Toast } from 'orvik-app-basic-module';
import { checkTrailerPlate, isVehiclePlate } from './plateRules';

const vehicles = {
  ordinary: {},
  'new energy': { energyTypeName: '纯电动(新能源)' },
  'farm tractor': { carType: '手扶拖拉机', energyTypeName: '新能源' },
};

test.each([
  ['ordinary', '京A27391 京A2739挂 京A2739学 京A2739领 使A27391 京I27391 鲁A8K356', true],
  ['ordinary', '京AI7391 京A2739O 港A27391 京a27391 京A273918 京A2739 京AB739领', false],
  ['new energy', '京AD27391 京A27391D 京ADF2739', true],
  ['new energy', '京A27391 京A27391I 京A273918 京ADFA739', false],
  ['farm tractor', '鲁2739184', true],
  ['farm tractor', '鲁A27391 鲁AD27391 鲁273918', false],
] as const)('%s: %s are plates: %s', (kind, plates, isPlate) => {
  expect(plates.split(' ').filter((plate) => isVehiclePlate(plate, vehicles[kind]) !== isPlate)).toEqual([]);
});

test.each([
  ['京A1234挂', true, false],
  ['使A1234挂', true, false],
  ['京A12345', false, true],
  ['京A1234学', false, true],
  ['京A1234', false, true],
  ['京A123挂', false, false],
  ['京AI234挂', false, false],
  ['京a1234挂', false, false],
])("%s is a trailer's plate: %s; the driver is told of the mark: %s", (plate, isPlate, isTold) => {
  const told = jest.spyOn(Toast, 'fail').mockImplementation().mockClear();
  expect(checkTrailerPlate(plate)).toBe(isPlate);
  expect(told.mock.calls).toEqual(isTold ? [['车牌号必须带挂']] : []);
});
