import { ServerSettingStore } from '@/shell/settings/ServerSettingStore';
import { getAuthMaximumTonnage, getMaximumTonnage, getVessetMaximumTonnage, isRequired } from './loadLimits';

test.each([
  ['32.3', '5000', [32.3, 32_300, 5000, 5000]],
  ['', '', [99, 99_000, 99_000, 99_000]],
  ['不限', '不限', [99, 99_000, 99_000, 99_000]],
  ['0', '0', [99, 99_000, 99_000, 99_000]],
])('the settings "%s" and "%s" give the limits %j', (car, vessel, limits) => {
  ServerSettingStore.setData([
    { key: 'CarLoadUpper', value: car },
    { key: 'ShipLoadUpper', value: vessel },
  ]);
  expect([
    getMaximumTonnage('cargoTruck'),
    getAuthMaximumTonnage(),
    getMaximumTonnage('cargoVessel'),
    getVessetMaximumTonnage(),
  ]).toEqual(limits);
});

test.each([
  ['4501', '0', [true, false]],
  [4500, '0', [false, false]],
  [4500, '1', [false, true]],
  [31_000, '1', [true, false]],
  ['', '1', [false, false]],
])(
  'with %j kg and the judgement of light trucks at %s, heavy and basic fields are required: %j',
  (mass, value, required) => {
    ServerSettingStore.setData([{ key: 'ValidTotalMass', value }]);
    expect([isRequired(true, false, mass), isRequired(false, false, mass)]).toEqual(required);
    expect(isRequired(true, true, mass)).toBe(true);
  },
);
