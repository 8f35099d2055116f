import { handleTotalMass, unitChange } from './units';

test.each([
  [1.5, '1500'],
  ['32.3', '32300'],
  [1.0005, '1001'],
  ['0', '0'],
  [0, ''],
  [undefined, ''],
  ['12t', 'NaN'],
])('%j times a thousand is "%s"', (value, expected) => {
  expect(unitChange(value)).toBe(expected);
});

test.each([
  ['31,000kg', '31'],
  ['约.4495.5.0千克.', '4.4955'],
  ['8805.', '8.805'],
  ['--', '0'],
  ['', ''],
])('"%s" is "%s" tonnes', (text, tonnes) => {
  expect(handleTotalMass(text)).toBe(tonnes);
});
